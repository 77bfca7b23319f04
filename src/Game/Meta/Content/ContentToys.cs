/*
 * Builds the two pictures that notices show when a world cannot be fetched: a broken chain for a
 * server that is not found, and an overfull case for a device without room. Either is built when
 * it is first read and then kept in its property, so later notices share one Portrait. The Make
 * methods join coloured shapes into one mesh, which the Portrait wraps.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>Why a world does not come.</summary>
static class ContentToys
{
    /// <summary>A chain that does not hold.</summary>
    public static Picture BrokenLink => field ??= new Portrait(MakeBrokenLink(), White, 66);

    /// <summary>A case that does not close any more.</summary>
    public static Picture FullCase => field ??= new Portrait(MakeFullCase(), White, 28);

    static Mesh MakeBrokenLink()
    {
        // The second one is open where it held the first.
        var whole = new MeshBuilder().Add(Link(0, 190), White).Add(Link(180, 370), White).Build();
        // Runs from 0.2 to 0.62 along z, away from its own origin, so the three copies at one
        // point leave its middle free. Their turns of -74, -34 and 6 fan out by 40 to both sides
        // of the links' own -34.
        var spark = Shape.Tube(0.1f, 0.06f, (0, 0, 0.2f), (0, 0, 0.62f));
        return new MeshBuilder()
            .Add(whole, Blue, at: new(-1, 0, -0.62f), turn: new(0, -34, 0))
            .Add(Link(-142, 142), Red, at: new(1.02f, 0, 0.66f), turn: new(0, -34, 0))
            .Add(spark, Gold, at: new(-0.3f, 0, 0.5f), turn: new(0, -74, 0))
            .Add(spark, Gold, at: new(-0.3f, 0, 0.5f), turn: new(0, -34, 0))
            .Add(spark, Gold, at: new(-0.3f, 0, 0.5f), turn: new(0, 6, 0))
            .Build();
    }

    /// <summary>
    /// Lays an arc flat, its Y becoming z, and stretches it by 1.4 along x into an oval. From 0 to
    /// 190 and from 180 to 370 overlap by 10 at both joints and close the ring; from -142 to 142
    /// leaves 76 of 360 open.
    /// </summary>
    static Mesh Link(float from, float to) =>
        Shape.Tube(0.3f, [.. Treasures.Arc(0, 0, 0.66f, from, to).Select(point => (1.4f * point.X, 0f, point.Y))]);

    /// <summary>
    /// The face sits near z = -0.65, half the body's depth of 1.3, so a change of that depth must
    /// move eyes, cheeks and mouth with it.
    /// </summary>
    static Mesh MakeFullCase()
    {
        var tile = Shape.HexTile(0.52f, 0.2f, 0.14f, 0.06f);
        var strap = Shape.Box(0.2f, 1.06f, 1.36f, 0.05f);
        var eye = Shape.Ball(0.085f);
        return new MeshBuilder()
            .Add(Shape.Box(2.5f, 1.02f, 1.3f, 0.2f), Rgb(0xE8A562))
            .AddPair(strap, Rgb(0x8A4B2A), at: new(0.82f, -0.02f, 0))
            .Add(tile, Green, at: new(-0.7f, 1, -0.16f), turn: new(0, 12, 14))
            .Add(tile, Gold, at: new(-0.1f, 1.06f, -0.2f), turn: new(-12, 40, 0))
            .Add(tile, Red, at: new(0.6f, 1, -0.12f), turn: new(0, 20, -12))
            .Add(tile, Blue, at: new(0.24f, 1.26f, -0.14f), turn: new(8, 0, 8))
            .Add(tile, Purple, at: new(-0.44f, 1.24f, -0.1f), turn: new(-6, 30, 10))
            .Add(Shape.Box(2.5f, 0.42f, 1.3f, 0.18f), Rgb(0xF2B878), at: new(0, 1.46f, 0.2f), turn: new(-18, 0, 3))
            .AddPair(eye, Ink, at: new(0.3f, 0.54f, -0.64f), scale: new(1, 1.3f, 0.6f))
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF8F7E), at: new(0.52f, 0.36f, -0.62f), scale: new(1.2f, 0.7f, 0.4f))
            .Add(Shape.Tube(0.04f, (-0.14f, 0.36f, -0.66f), (-0.05f, 0.44f, -0.67f), (0.05f, 0.34f, -0.67f), (0.14f, 0.42f, -0.66f)), Ink)
            .Build();
    }
}
