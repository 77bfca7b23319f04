/*
 * Builds the toys of the fairy tales out of shapes, with the public methods without parameters
 * found and named by ToyShelf as in Sweets. Private helpers such as Book, Cap, Castle and Crown
 * return finished parts, which are then added in White to keep their own colours. Door is public
 * but takes parameters, so ToyShelf passes over it. MushroomHouse returns a Figure because it also
 * has a Mouth; the others return a bare Mesh, which ToyShelf wraps. Turns are in degrees, while
 * the angles given to MathF and Matrix4x4 are in radians.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>The wood where the tales live.</summary>
static class Tales
{
    static readonly Color Leaf = Rgb(0x3CC46B);
    static readonly Color LightLeaf = Rgb(0x6FE08A);
    static readonly Color Page = Rgb(0xFFF6DA);

    /// <summary>Six-sided books below an island that is one itself. They hang down from the ground.</summary>
    public static Mesh BookPile() =>
        new MeshBuilder()
            .Add(Book(3.98f, 0.98f, Red), White, at: new(0, -0.98f, 0), turn: new(0, -60, 0))
            .Add(Book(3.3f, 0.86f, Blue), White, at: new(0.1f, -1.84f, 0), turn: new(0, 9, 0))
            .Add(Book(2.5f, 0.8f, Gold), White, at: new(0, -2.64f, 0), turn: new(0, -67, 0))
            .Build();

    /// <summary>Lies open before the viewer. Its tale begins with a star.</summary>
    public static Mesh OpenBook()
    {
        (float, float)[] leaves = [(0, 0.06f), (1.16f, 0.06f), (1.16f, 0.16f), (0.7f, 0.34f), (0.2f, 0.34f), (0, 0.16f)];
        // The outline is one half of the open book, from the fold at x = 0 to the outer edge.
        // Upright lays its depth of 1.5 towards the viewer, so starting at z 0.75 centres it on
        // the cover.
        var page = new MeshBuilder().Add(Shape.Extrude(1.5f, 0.02f, 0.2f, leaves), Page, at: new(0, 0, 0.75f), turn: Shape.Upright).Build();
        // AddPair sets the page on both sides of the fold.
        var book = new MeshBuilder().Add(Shape.Box(2.5f, 0.1f, 1.66f, 0.05f), Purple).AddPair(page, White);
        // Four lines of writing on the right page, from z 0.36 to -0.36, tilted by -10 degrees
        // because the page falls away to its edge.
        for (int i = 0; i < 4; i++)
            book.Add(Shape.Box(0.62f, 0.03f, 0.06f, 0.01f), Rgb(0xB79BE0), at: new(0.62f, 0.31f, 0.36f - 0.24f * i), turn: new(0, 0, -10));
        (float, float)[] star =
        [
            .. Enumerable
                .Range(0, 10)
                .Select(i => (Turn: MathF.Tau * i / 10, Far: i % 2 == 0 ? 0.4f : 0.2f))
                .Select(p => (p.Far * MathF.Sin(p.Turn), p.Far * MathF.Cos(p.Turn))),
        ];
        // The star's ten points lie 36 degrees apart, by turns 0.4 and 0.2 from the middle, which
        // gives five tips: the first is (0, 0.4), the next (0.12, 0.16). It lies on the left page
        // and so tilts the other way than the writing.
        book.Add(Shape.Extrude(0.08f, 0.03f, 0.06f, star), Gold, at: new(-0.62f, 0.3f, 0), turn: new(0, 0, 8))
            .Add(Shape.Box(0.16f, 0.06f, 0.5f, 0.02f), Red, at: new(0.1f, 0.12f, -0.9f));
        // Tilted as one piece, so that pages, star and ribbon stay together. The turn lowers the
        // front edge by about 0.83 * sin 18 = 0.26, and the lift of 0.24 nearly makes up for it.
        return new MeshBuilder().Add(book.Build(), White, at: new(0, 0.24f, 0), turn: new(-18, 0, 0)).Build();
    }

    public static Figure MushroomHouse()
    {
        // The pane is smaller than the frame but thicker, 0.13 against 0.1, so it shows in front
        // with the wood around it.
        var window = new MeshBuilder()
            .Add(Shape.Cylinder(0.22f, 0.1f, 0.03f), Toybox.Wood)
            .Add(Shape.Cylinder(0.16f, 0.13f, 0.03f), Rgb(0xFFE07A))
            .Build();
        // The blue door is smaller than the wooden one and stands 0.06 further forward, which
        // leaves the wood as its frame. The windows are turned sideways by -42 and 50 degrees to
        // follow the round wall.
        return new(
            new MeshBuilder()
                .Add(Shape.Lathe(0.3f, (1, 0), (0.78f, 0.7f), (0.74f, 1.6f)), Cream)
                .Add(Cap(1.42f, 9), White, at: new(0, 1.4f, 0))
                .Add(Door(0.62f, 0.94f), Toybox.Wood, at: new(-0.1f, 0, -0.8f))
                .Add(Door(0.48f, 0.86f), Rgb(0x4C8DF0), at: new(-0.1f, 0, -0.86f))
                .Add(Shape.Ball(0.05f), Gold, at: new(0.04f, 0.36f, -1.02f))
                .Add(window, White, at: new(0.54f, 0.62f, -0.6f), turn: new(-90, -42, 0))
                .Add(window, White, at: new(-0.62f, 0.62f, -0.52f), turn: new(-90, 50, 0))
                .Add(Shape.Tube(0.17f, (0.7f, 1.9f, 0.3f), (0.74f, 2.6f, 0.3f), (0.96f, 3, 0.3f)), Rgb(0x9A8FC0))
                .Add(Shape.Ring(0.16f, 0.12f), Rgb(0x7A6FA8), at: new(0.94f, 2.94f, 0.3f), turn: new(0, 0, -26))
                .Build()
        )
        {
            // The same point as the upper end of the chimney's tube above; move both together.
            Mouth = new(0.96f, 3, 0.3f),
        };
    }

    /// <summary>
    /// The stem is 0.6 high and the cap begins at 0.4, so the stem ends hidden inside the cap.
    /// </summary>
    public static Mesh Toadstool() =>
        new MeshBuilder().Add(Shape.Lathe(0.1f, (0.2f, 0), (0.13f, 0.6f)), Cream).Add(Cap(0.46f, 5), White, at: new(0, 0.4f, 0)).Build();

    /// <summary>Climbs to a cloud with a castle.</summary>
    public static Mesh Beanstalk()
    {
        var bean = new MeshBuilder();
        // The second strand is half a turn, MathF.PI, ahead of the first, so they wind around each
        // other. In 15 points each rises to 3.08 and draws in from 0.34 to about 0.17.
        for (int strand = 0; strand < 2; strand++)
        {
            (float, float, float)[] line =
            [
                .. Enumerable
                    .Range(0, 15)
                    .Select(i => (Height: 0.22f * i, Turn: 0.85f * i + strand * MathF.PI, Far: 0.34f - 0.012f * i))
                    .Select(p => (p.Far * MathF.Sin(p.Turn), p.Height, p.Far * MathF.Cos(p.Turn))),
            ];
            bean.Add(Shape.Tube(0.2f, 0.12f, line), strand == 0 ? Leaf : LightLeaf);
        }
        // The same angle is written twice: 2.2 radians for the leaf's place and 126 degrees for
        // its turn. They must be changed together, or the leaves no longer point away from the
        // stalk.
        for (int i = 0; i < 6; i++)
            bean.Add(
                Shape.Egg(0.24f, 0.8f),
                i % 2 == 0 ? LightLeaf : Leaf,
                at: Vector3.Transform(new(0, 0.5f + 0.42f * i, -0.24f), Matrix4x4.CreateRotationY(2.2f * i)),
                turn: new(-66, 126 * i, 0),
                scale: new(1, 1, 0.4f)
            );
        // The cloud begins at 2.75, below the strands' ends at 3.08, and so covers them.
        return bean.Add(Sights.Cloud, White, at: new(-0.1f, 2.75f, 0), scale: new(0.92f))
            .Add(Castle(), White, at: new(-0.1f, 3.66f, 0.02f))
            .Build();
    }

    /// <summary>A frog with a crown, and the ball of gold.</summary>
    public static Mesh FrogKing()
    {
        var skin = Rgb(0x62D84E);
        // Each eye is built of balls that get smaller and come further forward, from z -0.12 for
        // the lid to -0.42 for the glint, so that each shows in front of the one before.
        return new MeshBuilder()
            .Add(Shape.Ball(0.52f), skin, at: new(0, -0.04f, 0), scale: new(1.1f, 0.86f, 1))
            .Add(Shape.Ball(0.4f), Rgb(0xE9FBC0), at: new(0, 0, -0.22f), scale: new(1.04f, 0.84f, 0.9f))
            .AddPair(Shape.Ball(0.26f), skin, at: new(0.5f, -0.06f, 0.04f), scale: new(0.9f, 1.2f, 1.2f))
            .AddPair(Shape.Ball(0.15f), Rgb(0x4CC23C), at: new(0.42f, -0.06f, -0.46f), scale: new(1.3f, 0.5f, 1.2f))
            .Add(Shape.Ball(0.5f), skin, at: new(0, 0.54f, -0.06f), scale: new(1.16f, 0.78f, 0.96f))
            .AddPair(Shape.Ball(0.21f), skin, at: new(0.32f, 1.02f, -0.12f))
            .AddPair(Shape.Ball(0.17f), White, at: new(0.32f, 1.08f, -0.22f))
            .AddPair(Shape.Ball(0.1f), Ink, at: new(0.3f, 1.15f, -0.36f), scale: new(0.9f, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.035f), White, at: new(0.27f, 1.27f, -0.42f))
            .Add(Shape.Tube(0.04f, (-0.3f, 0.94f, -0.45f), (0, 0.72f, -0.62f), (0.3f, 0.94f, -0.45f)), Ink)
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF9FB4), at: new(0.42f, 0.8f, -0.38f), scale: new(1.1f, 0.8f, 0.5f))
            .Add(Crown(), White, at: new(0, 1.24f, 0.04f), scale: new(1.15f))
            .Build();
    }

    /// <summary>A pumpkin that became a coach.</summary>
    public static Mesh PumpkinCoach()
    {
        var orange = Rgb(0xFF9130);
        // Each bar crosses the whole wheel, so three of them give six spokes. An even number would
        // lay bars upon each other in pairs.
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(0.32f, 0.1f), Gold, at: new(0, -0.05f, 0))
            .AddAround(3, Shape.Tube(0.035f, (-0.3f, 0, 0), (0.3f, 0, 0)), LightGold, turn: new(0, 15, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, -0.1f, 0))
            .Build();
        // The wheels were made lying down and are stood up by 90 degrees; one pair in front and
        // one behind make four. Both layers of the door lean by 8 degrees with the round side of
        // the pumpkin.
        return new MeshBuilder()
            .AddAround(10, Shape.Ball(0.46f), orange, at: new(0.44f, 0.36f, 0), scale: new(1, 1.2f, 0.74f))
            .Add(Shape.Tube(0.12f, 0.07f, (0, 1.36f, 0), (0, 1.62f, 0), (0.2f, 1.76f, 0)), Leaf)
            .AddAround(5, Shape.Ball(0.2f), Leaf, at: new(0.22f, 1.34f, 0), scale: new(1.3f, 0.4f, 0.8f))
            .Add(Door(0.56f, 0.86f), LightGold, at: new(0, 0.46f, -0.8f), turn: new(8, 0, 0))
            .Add(Door(0.42f, 0.74f), Rgb(0x8A4BD0), at: new(0, 0.5f, -0.86f), turn: new(8, 0, 0))
            .Add(Shape.Box(1.7f, 0.1f, 0.5f, 0.04f), Gold, at: new(0, 0.28f, 0))
            .AddPair(wheel, White, at: new(0.72f, 0.36f, -0.62f), turn: new(90, 0, 0))
            .AddPair(wheel, White, at: new(0.72f, 0.36f, 0.62f), turn: new(90, 0, 0))
            .Build();
    }

    // Its back is on the left, its leaves on the right.
    static Mesh Book(float radius, float height, Color color)
    {
        var cover = Shape.Extrude(0.16f, 0.06f, 0.3f, Outline(radius));
        // A side of a regular hexagon is as long as its radius, so the back is nearly as wide as
        // one side. The gold bands are deeper than it and 0.01 longer at both ends, so they stand
        // out all round.
        var back = new MeshBuilder()
            .Add(Shape.Box(0.98f * radius, height, 0.24f, 0.08f), color)
            .AddPair(Shape.Box(0.14f, height + 0.02f, 0.3f, 0.04f), LightGold, at: new(0.3f * radius, -0.01f, 0))
            .Build();
        // The leaves fill from 0.1 to height - 0.1 and reach 0.06 into both covers, which are 0.16
        // thick, so no gap can be seen.
        var leaves = new MeshBuilder().Add(
            Shape.Extrude(height - 0.2f, 0.02f, 0.2f, Outline(radius - 0.2f)),
            Rgb(0xFFEDBE),
            at: new(0, 0.1f, 0)
        );
        // Two thin lines at thirds of the leaves' height; for a book 0.8 high they lie at 0.3 and
        // 0.5. They are 0.03 wider than the leaves and would otherwise be hidden in them.
        for (int i = 1; i < 3; i++)
            leaves.Add(
                Shape.Extrude(0.035f, 0, 0.2f, Outline(radius - 0.17f)),
                Rgb(0xFFD58A),
                at: new(0, 0.1f + i * (height - 0.2f) / 3, 0)
            );
        // The middle of a hexagon's side is 0.866 of the radius from the centre, and 30 degrees
        // from a corner. With radius 3.3 the back sits 2.76 out, 0.1 inside the edge; it is given
        // the same 30 degrees below, to lie along that side.
        var side = Vector3.Transform(new(0, 0, 0.1f - 0.866f * radius), Space.Turned(0, 30, 0));
        return leaves.Add(cover, color).Add(cover, color, at: new(0, height - 0.16f, 0)).Add(back, White, side, new(0, 30, 0)).Build();

        // Six corners 60 degrees apart; the first, at (0, -radius), fixes where the sides lie that
        // the back relies on.
        static (float, float)[] Outline(float radius) =>
            [.. Enumerable.Range(0, 6).Select(i => MathF.SinCos(MathF.PI / 3 * i)).Select(p => (radius * p.Sin, -radius * p.Cos))];
    }

    // Half a ball with spots, flat below.
    static Mesh Cap(float radius, int spots)
    {
        var cap = new MeshBuilder()
            .Add(Shape.Lathe(0.12f * radius, [.. Treasures.Arc(0, 0, radius, 0, 90)]), Red, scale: new(1, 0.8f, 1))
            .Add(Shape.Cylinder(0.9f * radius, 0.08f * radius, 0.02f), Rgb(0xFFD9C4), at: new(0, -0.03f * radius, 0));
        // They lie flat on it: one on top, and two rows of them.
        var spot = Shape.Ball(0.2f * radius);
        for (int i = 0; i < spots; i++)
        {
            // Degrees above the cap's edge: the first spot near the top, then by turns the lower
            // row at 22 and the upper at 50.
            float high =
                i == 0 ? 78
                : i % 2 == 0 ? 50
                : 22;
            // The first spot is on top, so the other spots - 1 share the circle. With 5 they stand
            // 90 degrees apart, with 9 they stand 45. There must be at least 2, as one alone would
            // divide by zero, and an odd number keeps the rows alternating all the way round.
            float turn = 360f * i / (spots - 1) + 10;
            var place = Space.Turned(0, turn, 0);
            var (sin, cos) = MathF.SinCos(high * MathF.PI / 180);
            // The factor 0.8 is the one by which the cap is flattened; without it the spots would
            // float above it.
            var at = Vector3.Transform(new(0, 0.8f * sin * radius, -cos * radius), place);
            // Sunk and flattened in a mesh of its own, so that both are turned along with the spot
            // and it sinks into the cap, not straight down.
            var flat = new MeshBuilder().Add(spot, Cream, at: new(0, -0.06f * radius, 0), scale: new(1, 0.3f, 1)).Build();
            // Tilts the spot to the slope: hardly at the top, 78 - 90 = -12, and nearly upright in
            // the lower row, 22 - 90 = -68.
            cap.Add(flat, White, at, new(high - 90, turn, 0));
        }
        return cap.Build();
    }

    /// <summary>Round above.</summary>
    public static Mesh Door(float width, float height)
    {
        // Rounding by half the width lets the two upper curves meet in the middle. The lower
        // corners are listed twice, the upper ones once, and only the top comes out round.
        float half = width / 2;
        return new MeshBuilder()
            .Add(
                Shape.Extrude(0.16f, 0.03f, half, (-half, 0), (-half, 0), (half, 0), (half, 0), (half, height), (-half, height)),
                White,
                turn: Shape.Upright
            )
            .Build();
    }

    static Mesh Castle()
    {
        // One tower serves three times: a pair at the sides and a larger one raised in the middle.
        // Its roof begins at 0.78, just inside the shaft's top at 0.8.
        var tower = new MeshBuilder()
            .Add(Shape.Cylinder(0.2f, 0.8f, 0.03f), Cream)
            .Add(Shape.Lathe(0.04f, (0.29f, 0), (0, 0.5f)), Rgb(0x8A5BE8), at: new(0, 0.78f, 0))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.54f, 0.5f, 0.04f), Rgb(0xFFD3E6))
            .AddPair(tower, White, at: new(0.5f, 0, -0.06f))
            .Add(tower, White, at: new(0, 0.3f, 0.1f), scale: new(1.2f, 1.1f, 1.2f))
            .Build();
    }

    /// <summary>
    /// The five points start at 0.16, below the rim at 0.2, so they grow out of the band.
    /// </summary>
    static Mesh Crown() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.24f, 0), (0.3f, 0.2f)), Gold)
            .AddAround(5, Shape.Gem(4, (0.13f, 0), (0, 0.26f)), LightGold, at: new(0, 0.16f, -0.22f))
            .Add(Shape.Ball(0.07f), Red, at: new(0, 0.03f, -0.29f))
            .Build();
}
