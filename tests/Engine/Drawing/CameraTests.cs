/*
 * Checks the way between places in the world and points on the canvas, and which node a finger
 * hits there. The constructor puts a camera high above the ground, looking down by 65 degrees,
 * into a new player's world. HitAt turns a place into a canvas point with ToCanvas and gives it to
 * Hit, so the tests can name what they touch in world coordinates. The last test needs no finger:
 * it measures sprites that show text.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Tests.Drawing;

public sealed class CameraTests : IDisposable
{
    static readonly Mesh Tile = Shape.HexTile(0.86f, 0.205f, 0.17f, 0.06f);

    readonly Player _player = new(_ => null);
    readonly Camera _camera;

    public CameraTests() => _camera = _player.World.Root.Add(new Camera { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) });

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1242, 2688)]
    [InlineData(1600, 900)]
    public void A_place_on_the_ground_is_found_again_through_the_window(int width, int height)
    {
        _player.World.Screen.Resize(new(width, height));
        var place = new Vector3(3.2f, 0.4f, -1.7f);
        // A canvas point stands for a whole line of sight, so the height of the plane has to be
        // given to get the same place back.
        var found = _camera.ToGround(_camera.ToCanvas(place), height: 0.4f);
        Assert.True(Vector3.Distance(place, found) < 1e-3f, $"{found}");

        // The middle of the canvas is what the camera looks at, and up on the canvas is away from the viewer.
        Assert.True(_camera.ToCanvas(_camera.ToWorld(new(0, 0, 20))).Length() < 0.01f);
        Assert.True(_camera.ToCanvas(place + Vector3.UnitZ).Y > _camera.ToCanvas(place).Y);
    }

    [Fact]
    public void A_finger_hits_what_it_sees()
    {
        var stack = Add(new TouchedStack());
        var low = stack.Add(new TouchedTile());
        // This one is not touchable itself: a hit on it goes to the stack above it in the tree.
        // Its top is at 0.215 + 0.205 = 0.42.
        stack.Add(Model(0.215f));
        var behind = Add(new TouchedTile { Position = new(0, 0, 1.6f) });
        var plate = Add(new TouchedTile { Position = new(0, -0.3f, 0) });
        plate.Scale = new(3, 1, 3);
        plate.Layer = 4;
        // Without this bit the camera would not show layer 4, and the plate could not be hit.
        _camera.Layers |= 1 << 4;

        Assert.Equal(stack, HitAt(new(0, 0.42f, 0)));
        Assert.Equal(low, HitAt(new(0, 0.1f, -0.745f)));
        Assert.Equal(behind, HitAt(new(0, 0.2f, 1.6f)));
        // Within the bounds of a tile, but past its slanted side.
        Assert.Equal(plate, HitAt(new(0.85f, -0.1f, -0.7f)));
        Assert.Null(HitAt(new(5, 0, 0)));
        stack.Visible = false;
        Assert.Equal(plate, HitAt(new(0, 0, 0)));
        // Only for others to see.
        plate.Layer = 5;
        Assert.Null(HitAt(new(0, 0, 0)));
    }

    [Fact]
    public void What_is_clear_answers_the_finger_until_it_is_hidden()
    {
        var stack = Add(new TouchedStack());
        var reach = stack.Add(Model(0));
        // A clear colour makes a larger area to touch: 1.2 lies beyond a tile of 0.86, but within
        // one of twice the size.
        reach.Color = Color.Clear;
        reach.Scale = new(2);
        Assert.Equal(stack, HitAt(new(1.2f, 0, 0)));
        reach.Visible = false;
        Assert.Null(HitAt(new(1.2f, 0, 0)));
    }

    [Fact]
    public void A_sprite_that_faces_the_camera_is_hit_in_front_of_what_it_stands_on()
    {
        Add(new TouchedTile());
        var number = Add(
            new TouchedNumber
            {
                Picture = Plain.White,
                Size = Vector2.One,
                Position = new(0, 0.205f, 0),
                FacesCamera = true,
            }
        );
        Assert.Equal(number, HitAt(new(0, 0.205f, 0.3f)));
        // The sprite leans back with its middle on the tile's top, so its half nearer to the
        // viewer dips into the tile. It has to win there, too.
        Assert.Equal(number, HitAt(new(0, 0.205f, -0.3f)));
    }

    [Fact]
    public void A_number_in_the_world_grows_by_its_digits_unless_it_is_given_a_size()
    {
        var style = new TextStyle(50, Color.White);
        var number = Add(new Sprite { Picture = new Lettering("8", style) });
        var digit = number.Size;
        Assert.InRange(digit.Y, 0.5f, 0.8f);
        number.Picture = new Lettering("88", style);
        Assert.Equal(digit * new Vector2(2, 1), number.Size);
        // From here on the given size counts, whatever the digits are.
        number.Size = new(3);
        Assert.Equal(new(3), number.Size);
    }

    /// <summary>
    /// The place only chooses the line of sight: what comes first along it is hit, even if the
    /// place itself lies behind or inside it.
    /// </summary>
    Node? HitAt(Vector3 place) => _camera.Hit(_camera.ToCanvas(place));

    T Add<T>(T node)
        where T : Node => _player.World.Root.Add(node);

    static Model Model(float y) => new() { Mesh = Tile, Position = new(0, y, 0) };

    sealed class TouchedStack : Node, ITouchable;

    sealed class TouchedNumber : Sprite, ITouchable;

    sealed class TouchedTile : Model, ITouchable
    {
        public TouchedTile() => Mesh = Tile;
    }
}
