/*
 * Tests the mesh makers in Shape, and MeshBuilder and Morph, which combine and bend their meshes.
 * The table of solids pairs each mesh with its expected volume, and one theory walks through the
 * triangles of each to prove it closed, facing outwards and of the right size. The other tests
 * cover leaner tiles, creases, colours, the size limit and repeated morphing. TrianglesOf turns a
 * mesh's corner list into triangles, and Spot makes points comparable.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Tests.Shapes;

public sealed class ShapeTests
{
    /// <summary>
    /// Hollow on one side, which a simple fan of triangles would fill. Its area is 2 * 2 - 0.8 *
    /// 1.4 = 2.88, so at a depth of 0.5 with sharp edges it holds 1.44.
    /// </summary>
    static readonly (float, float)[] Horseshoe = [(-1, -1), (-0.4f, -1), (-0.4f, 0.4f), (0.4f, 0.4f), (0.4f, -1), (1, -1), (1, 1), (-1, 1)];

    // Each with the volume it should hold, as near as its straight pieces come to it.
    static readonly Dictionary<string, (Mesh Mesh, float Volume)> Solids = new()
    {
        ["box"] = (Shape.Box(1, 2, 0.5f, 0.1f), 0.97f),
        ["sharp box"] = (Shape.Box(1, 2, 0.5f, 0), 1),
        ["ball"] = (Shape.Ball(0.5f), 0.52f),
        ["egg"] = (Shape.Egg(0.4f, 1), 0.315f),
        ["sharp cylinder"] = (Shape.Cylinder(0.5f, 1, 0), 0.785f),
        ["capsule"] = (Shape.Cylinder(0.25f, 1, 0.25f), 0.164f),
        ["cone"] = (Shape.Lathe(0, (0.5f, 0), (0, 1)), 0.262f),
        ["bowl, drawn downwards"] = (Shape.Lathe(0, (0, 0.2f), (0.8f, 0.2f), (0.8f, 1), (1, 1), (1, 0), (0, 0)), 1.53f),
        ["ring"] = (Shape.Ring(0.5f, 0.2f), 0.1f),
        ["gem"] = (Shape.Gem(6, (0, 0), (1, 0.5f), (0.5f, 1)), 1.19f),
        ["horseshoe"] = (Shape.Extrude(0.5f, 0.05f, 0.1f, Horseshoe), 1.4f),
        ["horseshoe, the other way round and back to its start"] = (
            Shape.Extrude(0.5f, 0, 0, [.. Horseshoe.Reverse(), Horseshoe[^1]]),
            1.44f
        ),
        ["star"] = (Shape.Extrude(0.2f, 0.02f, 0.05f, Outline.Star(5, 1, 0.5f)), 0.28f),
        ["straight rod"] = (Shape.Tube(0.1f, (0, 0, 0), (0, 1, 0)), 0.0356f),
        ["bent rod"] = (Shape.Tube(0.1f, 0.05f, (-0.5f, 0, 0), (-0.5f, 1, 0), (0.5f, 1, 0), (0.5f, 0, 0.3f)), 0.045f),
        ["toy"] = (
            new MeshBuilder()
                .Add(Shape.Box(1, 1, 1, 0), Color.White, at: new(0, 5, 0), turn: new(30, 40, 50), scale: new(2, 1, 1))
                .AddPair(Shape.Box(1, 1, 1, 0), Color.White, at: new(3, 0, 0), turn: new(0, 0, 20))
                .AddAround(3, Shape.Box(1, 1, 1, 0), Color.White, at: new(0, 0, 9))
                .Build(),
            7
        ),
    };

    /// <summary>
    /// Passes names instead of meshes to the theory, which looks the solid up again. A new entry in
    /// the table is thus tested without further work.
    /// </summary>
    public static TheoryData<string> SolidNames => [.. Solids.Keys];

    [Theory]
    [MemberData(nameof(SolidNames))]
    public void A_solid_is_closed_and_faces_outwards(string name)
    {
        var (mesh, expected) = Solids[name];
        var edges = new Dictionary<(Vector3, Vector3), int>();
        float volume = 0;
        foreach (var triangle in TrianglesOf(mesh))
        {
            var (a, b, c) = triangle;
            // Adds the signed volume of the pyramid from the origin to this triangle. Over a
            // closed mesh the parts outside cancel out, and a solid turned inside out would give a
            // negative sum. The product is C with B, not B with C, to match the left-handed order
            // of corners.
            volume += Vector3.Dot(a.Point, Vector3.Cross(c.Point, b.Point)) / 6;
            // For normals of length one, 0.3 allows a lean of about 72 degrees from the flat
            // triangle, so rounded edges pass but a normal pointing inwards fails.
            Assert.All([a, b, c], vertex => Assert.True(Vector3.Dot(vertex.Normal, triangle.Facing) > 0.3f, $"{vertex} turns away"));
            foreach (var edge in new[] { (a, b), (b, c), (c, a) })
            {
                var (from, to) = (Spot(edge.Item1), Spot(edge.Item2));
                // Counts the edge up in its own direction and down in the other. A neighbour walks
                // it the opposite way and brings both back to 0. A hole leaves 1 and -1, and a
                // neighbour facing the wrong way leaves 2 and -2.
                edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
                edges[(to, from)] = edges.GetValueOrDefault((to, from)) - 1;
            }
        }
        Assert.All(edges, edge => Assert.Equal(0, edge.Value));
        // The tolerance of 8% covers the loss from straight pieces. For the toy, the stretched box
        // holds 2, the pair 2 and the three around 3, together 7.
        Assert.Equal(expected, volume, expected * 0.08f);
    }

    [Fact]
    public void A_lying_tile_is_lean_and_open_only_below()
    {
        var tile = Shape.HexTile(0.86f, 0.205f, 0.17f, 0.06f).Lying!;
        Assert.InRange(tile.Vertices.Length, 60, 80);
        // The underside is left out, as no triangle may begin with a normal that points down.
        Assert.DoesNotContain(TrianglesOf(tile), triangle => triangle.A.Normal.Y < 0);
        Assert.Equal(0.205f, tile.High.Y, 0.0001f);
    }

    [Fact]
    public void A_rounding_without_end_makes_a_smooth_profile_except_at_repeated_points()
    {
        // The point given twice keeps a hard edge, even though the rest of the profile is rounded.
        var bell = Shape.Lathe(Shape.Soft, (0.5f, 0), (0.5f, 0), (0.4f, 0.5f), (0, 0.6f));
        // The limits on X and Y pick the rim's vertices at one spot of the circle. A crease needs
        // two there, one for the underside, facing straight down, and one for the wall.
        var rim = bell.Vertices.Where(vertex => vertex.Point is { Y: 0, X: > 0.4999f }).Select(vertex => vertex.Normal).ToArray();
        Assert.Equal(2, rim.Length);
        Assert.Contains(-Vector3.UnitY, rim);
    }

    [Fact]
    public void A_part_keeps_its_own_colours_under_the_colour_it_is_given()
    {
        var red = new MeshBuilder().Add(Shape.Ball(1), Color.Rgb(0xFF0000)).Build();
        var toy = new MeshBuilder().Add(red, Color.White).Add(red, Color.Rgb(0x800000)).Build();
        // The colours multiply: red under white stays FF, and under 0x800000 it becomes 80. In a
        // vertex, red is the lowest byte and alpha the highest, the reverse of what Rgb takes.
        // Distinct keeps the order in which the parts were added.
        Assert.Equal([0xFF0000FF, 0xFF000080], toy.Vertices.Select(vertex => vertex.Color).Distinct());
    }

    [Fact]
    public void A_mesh_that_grows_too_large_says_so()
    {
        var toy = new MeshBuilder();
        var ball = Shape.Ball(1);
        // The error must come from the adding itself, before Build is called, and name the limit.
        var error = Assert.Throws<InvalidOperationException>(() => toy.AddAround(1000, ball, Color.White));
        Assert.Contains("65,536", error.Message);
    }

    [Fact]
    public void A_morph_follows_its_numbers_without_garbage()
    {
        var rest = Shape.Ball(0.5f);
        var morph = new Morph<float>(rest, static (point, squash) => point with { Y = point.Y * (1 - squash) });
        Assert.Equal(rest.Vertices.Select(vertex => vertex.Point), morph.Mesh.Vertices.Select(vertex => vertex.Point));
        int version = morph.Mesh.Version;

        morph.Numbers = 0.5f;
        // The ball's top is at 1, and 1 * (1 - 0.5) = 0.5. The mesh at rest keeps its height, so
        // the morph must work on vertices of its own.
        Assert.Equal(0.5f, morph.Mesh.High.Y, 0.0001f);
        Assert.Equal(1, rest.High.Y, 0.0001f);
        // The version must change with the shape, and stay when the same number is set again, as
        // checked below.
        Assert.NotEqual(version, morph.Mesh.Version);
        // Squashing tilts the surface, so the normals must be worked out anew and lie within about
        // 45 degrees of the triangles.
        Assert.All(TrianglesOf(morph.Mesh), triangle => Assert.True(Vector3.Dot(triangle.A.Normal, triangle.Facing) > 0.7f));

        version = morph.Mesh.Version;
        morph.Numbers = 0.5f;
        Assert.Equal(version, morph.Mesh.Version);

        // Switches between 0 and 1, so each call is a real change and none is passed over as
        // already set.
        Assert.Equal(0, Garbage.Of(() => morph.Numbers = morph.Numbers == 0 ? 1 : 0));
    }

    /// <summary>
    /// Rounds to thousandths, so that vertices at one place count as one point even if they differ
    /// in normal or by a rounding error.
    /// </summary>
    static Vector3 Spot(Vertex vertex) =>
        new(MathF.Round(vertex.Point.X, 3), MathF.Round(vertex.Point.Y, 3), MathF.Round(vertex.Point.Z, 3));

    /// <summary>
    /// Every three corners are indexes into Vertices. It is evaluated lazily, so a mesh must not
    /// change while this is being read.
    /// </summary>
    static IEnumerable<Triangle> TrianglesOf(Mesh mesh) =>
        mesh
            .Corners.Chunk(3)
            .Select(corners => new Triangle(mesh.Vertices[corners[0]], mesh.Vertices[corners[1]], mesh.Vertices[corners[2]]));

    sealed record Triangle(Vertex A, Vertex B, Vertex C)
    {
        // Seen from outside, the corners run against the cross product: space is left-handed.
        public Vector3 Facing => Vector3.Normalize(Vector3.Cross(C.Point - A.Point, B.Point - A.Point));
    }
}
