/*
 * Checks how position, angles and scale of a node turn into its place in the world, with and
 * without a parent. The expected vectors are written out or named through Direction, and
 * AssertNear compares them with some tolerance, as turning leaves small errors in floats. No
 * player is needed, since a node knows its place outside a world.
 */
using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tests.Nodes;

public sealed class PlaceTests
{
    [Theory]
    [InlineData(90, 0, 0, "up", "forward")]
    [InlineData(90, 0, 0, "forward", "down")]
    [InlineData(0, 90, 0, "forward", "right")]
    [InlineData(0, 0, 90, "right", "up")]
    [InlineData(90, 90, 0, "up", "right")]
    [InlineData(90, 0, 90, "right", "forward")]
    [InlineData(0, 90, 90, "up", "forward")]
    public void Angles_turn_about_z_then_x_then_y(float x, float y, float z, string from, string to)
    {
        var node = new Node { Angles = new(x, y, z) };
        // Angles of 90, 90, 0 show the order: x first turns up to forward, then y turns forward to
        // right. The other way round, y would leave up alone and the result would be forward.
        AssertNear(Direction(to), node.ToWorld(Direction(from)));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 45, 60)]
    [InlineData(350, 10, 275)]
    [InlineData(90, 30, 0)]
    [InlineData(270, 200, 0)]
    public void Angles_are_read_as_they_were_set(float x, float y, float z)
    {
        // At 90 or 270 about x, the turns about y and z fall on one axis and cannot be told apart;
        // such cases have z at 0 and must be read back so.
        var angles = new Node { Angles = new(x, y, z) }.Angles;
        AssertNear(new(x, y, z), angles, 0.05f);
    }

    [Fact]
    public void A_child_moves_with_its_parent_and_may_keep_its_place_when_it_changes_hands()
    {
        var ship = new Node
        {
            Position = new(10, 0, 0),
            Angles = new(0, 90, 0),
            Scale = new(2),
        };
        var bird = ship.Add(new Node { Position = new(0, 0, 1) });
        // The bird's 1 forward is doubled by the ship's scale and turned to the right, so it is at
        // 10 + 2 = 12.
        AssertNear(new(12, 0, 0), bird.WorldPosition);
        ship.Position = new(20, 0, 0);
        AssertNear(new(22, 0, 0), bird.WorldPosition);

        var island = new Node { Position = new(0, 5, 0), Angles = new(0, 0, 90) };
        island.Add(bird, keepWorldPlace: true);
        AssertNear(new(22, 0, 0), bird.WorldPosition);
        AssertNear(new(2), bird.Scale);
        AssertNear(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, bird.WorldRotation));

        bird.Position = new(1, 0, 0);
        // The island's right points up, so the bird is 1 above its 5.
        AssertNear(new(0, 6, 0), bird.WorldPosition);
        // Without keepWorldPlace the local 1, 0, 0 stays as it is: the ship doubles it and turns
        // right to backward, which gives -2 in z.
        ship.Add(bird);
        AssertNear(new(20, 0, -2), bird.WorldPosition);
    }

    /// <summary>
    /// Pointing gets a vector of length 3, so it must not rely on a length of 1; down is the
    /// special case, being opposite to where it starts.
    /// </summary>
    [Theory]
    [InlineData("up")]
    [InlineData("down")]
    [InlineData("right")]
    [InlineData("away")]
    public void What_stands_upright_can_point_anywhere(string name) =>
        AssertNear(Direction(name), Vector3.Transform(Vector3.UnitY, Space.Pointing(3 * Direction(name))));

    /// <summary>
    /// Any other name, such as forward or away, means z.
    /// </summary>
    static Vector3 Direction(string name) =>
        name switch
        {
            "up" => Vector3.UnitY,
            "down" => -Vector3.UnitY,
            "right" => Vector3.UnitX,
            _ => Vector3.UnitZ,
        };

    static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"Expected {expected}, got {actual}.");
}
