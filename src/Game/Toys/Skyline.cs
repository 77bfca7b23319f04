/*
 * Builds the houses, vehicles and statue of a harbour city. The plain ones come back as a Mesh,
 * the tug and the lady as a Figure, which adds a point named Mouth. All towers draw their windows
 * through one helper, which repeats the single shared Pane; the tug and the lady share a helper
 * for the face. Fronts look to -Z, and windows are laid 0.01 before a wall, so that the two
 * surfaces do not fight for the same depth. Apart from Pane and the colours nothing is stored, so
 * every call builds anew.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>A city at its harbour.</summary>
static class Skyline
{
    static readonly Color Glass = Rgb(0xBFE8FF);
    static readonly Color Teal = Rgb(0x21B3A6);
    static readonly Color Copper = Rgb(0x74DDBE);
    static readonly Color LightCopper = Rgb(0x9DF0D6);

    // A square that looks towards the viewer, for windows. Its lower edge is on the ground.
    static readonly Mesh Pane = MakePane();

    /// <summary>A house of bricks with its water tank on the roof.</summary>
    public static Mesh BrickHouse() =>
        new MeshBuilder()
            .Add(Shape.Box(1.4f, 1.9f, 1.2f, 0.04f), Rgb(0xF0705C))
            .Add(Shape.Box(1.52f, 0.14f, 1.32f, 0.05f), Cream, at: new(0, 1.84f, 0))
            .Add(Shape.Box(1.46f, 0.12f, 1.26f, 0.05f), Cream, at: new(0, 0.54f, 0))
            .Add(Windows(3, 2, 1.2f, 1), White, at: new(0, 0.76f, -0.61f))
            .Add(Windows(3, 2, 1, 1), White, at: new(0.71f, 0.76f, 0), turn: new(0, -90, 0))
            .Add(Windows(3, 2, 1, 1), White, at: new(-0.71f, 0.76f, 0), turn: new(0, 90, 0))
            .Add(Shape.Box(1, 0.12f, 0.34f, 0.05f), Teal, at: new(0, 0.42f, -0.7f), turn: new(-20, 0, 0))
            .Add(Shape.Box(0.34f, 0.4f, 0.06f, 0.02f), Ink, at: new(0, 0, -0.6f))
            .AddAround(4, Shape.Cylinder(0.04f, 0.4f, 0.01f), Ink, at: new(0.2f, 1.94f, 0.2f))
            .Add(Shape.Cylinder(0.36f, 0.5f, 0.05f), LightWood, at: new(0, 2.26f, 0))
            .Add(Shape.Ring(0.36f, 0.06f), Toybox.Wood, at: new(0, 2.46f, 0))
            .Add(Shape.Lathe(0.04f, (0.44f, 0), (0, 0.34f)), Toybox.Wood, at: new(0, 2.74f, 0))
            .Build();

    /// <summary>
    /// The walls are 0.57 from the middle and the windows 0.58. Front and both sides have them; the
    /// back stays bare. Eight rows share a height of 2.6, so each takes 0.325.
    /// </summary>
    public static Mesh GlassTower() =>
        new MeshBuilder()
            .Add(Shape.Box(1.14f, 3, 1.14f, 0.08f), Rgb(0x4C74E8))
            .Add(Windows(4, 8, 0.96f, 2.6f), White, at: new(0, 0.26f, -0.58f))
            .Add(Windows(4, 8, 0.96f, 2.6f), White, at: new(0.58f, 0.26f, 0), turn: new(0, -90, 0))
            .Add(Windows(4, 8, 0.96f, 2.6f), White, at: new(-0.58f, 0.26f, 0), turn: new(0, 90, 0))
            .Add(Shape.Box(0.8f, 0.2f, 0.8f, 0.05f), Rgb(0x8FB0FF), at: new(0, 2.96f, 0))
            .Add(Shape.Cylinder(0.04f, 0.6f, 0.01f), White, at: new(0.2f, 3.1f, 0))
            .Add(Shape.Ball(0.07f), Red, at: new(0.2f, 3.68f, 0))
            .Build();

    /// <summary>The highest house of the city, which grows thinner by steps.</summary>
    public static Mesh Spire()
    {
        var house = new MeshBuilder();
        // One entry for each step, from the ground up. The loop counts by this array, so the
        // heights must have as many.
        float[] widths = [1.3f, 1, 0.72f];
        float[] heights = [1.9f, 0.95f, 0.6f];
        float foot = 0;
        for (int i = 0; i < widths.Length; i++)
        {
            var (width, height) = (widths[i], heights[i]);
            house
                .Add(Shape.Box(width, height, width, 0.05f), Rgb(0xFFE3C2), at: new(0, foot, 0))
                .Add(Shape.Box(width + 0.1f, 0.1f, width + 0.1f, 0.04f), Rgb(0xFF9F80), at: new(0, foot + height - 0.06f, 0));
            // -1, 0 and 1 are the -X side, the front and the +X side. The back gets no windows.
            for (int side = -1; side <= 1; side++)
            {
                // Turns the place before the front wall round to the side. With a width of 1.3 and
                // side 1, (0, 0.14, -0.66) becomes (0.66, 0.14, 0). The matrix wants radians and
                // the turn on the next line degrees; both must have the same sign, or the windows
                // face into the wall.
                var at = Vector3.Transform(new(0, foot + 0.14f, -width / 2 - 0.01f), Matrix4x4.CreateRotationY(-side * MathF.PI / 2));
                // The counts shrink with the steps: 4 by 5, 3 by 3, then 2 by 1. A fourth step
                // would ask for -1 rows and stay blank, so change this rule when adding one.
                house.Add(Windows(4 - i, 5 - 2 * i, 0.84f * width, height - 0.3f), White, at, new(0, -90 * side, 0));
            }
            // The next step stands on top of this one: the foot is at 0, 1.9, 2.85 and finally
            // 3.45, where the gold tip begins.
            foot += height;
        }
        return house
            .Add(Shape.Lathe(0.1f, (0.32f, 0), (0.26f, 0.3f), (0.05f, 0.6f)), Gold, at: new(0, foot, 0))
            .Add(Shape.Tube(0.05f, 0.02f, (0, foot + 0.5f, 0), (0, foot + 0.95f, 0)), Gold)
            .Build();
    }

    /// <summary>Its front looks to the viewer.</summary>
    public static Mesh Taxi()
    {
        // Two blue boxes make the windows. One is wider than the cabin (0.84 against 0.8) and
        // shows at the sides; the other is longer (0.96 against 0.9) and shows in front and
        // behind.
        var car = new MeshBuilder()
            .Add(Shape.Box(0.92f, 0.42f, 1.8f, 0.14f), Gold, at: new(0, 0.2f, 0))
            .Add(Shape.Box(0.8f, 0.42f, 0.9f, 0.14f), Gold, at: new(0, 0.52f, 0.1f))
            .Add(Shape.Box(0.84f, 0.24f, 0.66f, 0.05f), Rgb(0x4A5FB8), at: new(0, 0.6f, 0.1f))
            .Add(Shape.Box(0.62f, 0.24f, 0.96f, 0.05f), Rgb(0x4A5FB8), at: new(0, 0.6f, 0.1f))
            .Add(Shape.Box(0.4f, 0.14f, 0.18f, 0.04f), White, at: new(0, 0.93f, 0.1f))
            .AddPair(Shape.Ball(0.1f), White, at: new(0.3f, 0.32f, -0.86f))
            .Add(Shape.Box(0.8f, 0.1f, 0.1f, 0.04f), White, at: new(0, 0.24f, -0.87f))
            .AddPair(Roads.Wheel(0.22f, 0.16f), White, at: new(0.42f, 0.22f, -0.54f), turn: new(0, 0, 90))
            .AddPair(Roads.Wheel(0.22f, 0.16f), White, at: new(0.42f, 0.22f, 0.56f), turn: new(0, 0, 90));
        // A band of squares along both doors. They are 0.16 apart and 0.16 wide, and every second
        // one is 0.07 higher, which is a square's own height, so they touch at the corners like a
        // chessboard. At x = 0.465 they lie just outside the body's 0.46.
        for (int i = 0; i < 7; i++)
            car.AddPair(
                Pane,
                Ink,
                at: new(0.465f, 0.42f + 0.07f * (i % 2), 0.16f * (i - 3)),
                turn: new(0, -90, 0),
                scale: new(0.16f, 0.07f, 1)
            );
        return car.Build();
    }

    /// <summary>Warm sausages under a parasol.</summary>
    public static Mesh SausageCart()
    {
        var cart = new MeshBuilder()
            .Add(Shape.Box(1.2f, 0.56f, 0.7f, 0.08f), Rgb(0x3FA9F5), at: new(0, 0.24f, 0))
            .Add(Shape.Box(1.3f, 0.1f, 0.8f, 0.04f), White, at: new(0, 0.78f, 0))
            .Add(Roads.Wheel(0.26f, 0.1f), White, at: new(-0.3f, 0.26f, -0.38f), turn: new(90, 0, 0))
            .Add(Roads.Wheel(0.26f, 0.1f), White, at: new(0.3f, 0.26f, -0.38f), turn: new(90, 0, 0))
            .Add(Shape.Tube(0.15f, (-0.3f, 0, 0), (0.3f, 0, 0)), Rgb(0xF2B566), at: new(-0.16f, 0.98f, -0.06f))
            .Add(Shape.Tube(0.09f, (-0.42f, 0, 0), (0.42f, 0, 0)), Rgb(0xE2553F), at: new(-0.16f, 1.1f, -0.1f))
            .Add(Shape.Cylinder(0.04f, 1.5f, 0.01f), White, at: new(0.44f, 0.8f, 0.1f));
        // One panel of the parasol. Six sides at a distance of 0.72 need about 0.83 each, so a
        // foot of 0.84 closes the ring.
        var cloth = Shape.Extrude(0.06f, 0.02f, 0.04f, (-0.42f, 0), (0.42f, 0), (0.02f, 0.84f), (-0.02f, 0.84f));
        for (int i = 0; i < 6; i++)
        {
            // The extra 30 degrees put a seam at the front instead of the middle of a panel.
            float turn = 60 * i + 30;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            // Places the panel's foot around the pole at (0.44, 0.1). Tilted by 28 degrees, its
            // length of 0.84 covers about 0.74 inwards, enough to reach the pole, and rises about
            // 0.39 to 2.31, where the gold ball hides the tips. Six panels are needed for the two
            // colours to alternate all the way round.
            cart.Add(cloth, i % 2 == 0 ? Red : LightGold, at: new(0.44f - 0.72f * sin, 1.92f, 0.1f - 0.72f * cos), turn: new(-28, turn, 0));
        }
        return cart.Add(Shape.Ball(0.08f), Gold, at: new(0.44f, 2.28f, 0.1f)).Build();
    }

    /// <summary>A tug that smiles. Its bow looks to the viewer.</summary>
    public static Figure Tug()
    {
        (float, float)[] hull = [(0, -1.1f), (0.66f, -0.3f), (0.6f, 0.9f), (-0.6f, 0.9f), (-0.66f, -0.3f)];
        // Built upright and leaned as a whole when it is joined to the hull, so that glass, face
        // and roof stay together.
        var head = new MeshBuilder()
            .Add(Shape.Box(0.94f, 0.84f, 0.76f, 0.16f), White)
            .Add(Shape.Box(0.78f, 0.36f, 0.1f, 0.06f), Glass, at: new(0, 0.38f, -0.38f))
            .Add(Face(), White, at: new(0, 0.58f, -0.47f), scale: new(1, 1, 0.6f))
            .Add(Shape.Box(1.1f, 0.14f, 0.96f, 0.07f), Red, at: new(0, 0.8f, 0))
            .Build();
        // One outline serves three times: the red hull, a wider white rim and a narrower deck. The
        // deck ends at 0.54 and the rim at 0.52, so wood shows inside a white edge. The cabin's 12
        // degrees lift the face a little.
        return new(
            new MeshBuilder()
                .Add(Shape.Extrude(0.5f, 0.16f, 0.3f, hull), Red, at: new(0, -0.06f, 0))
                .Add(Shape.Extrude(0.14f, 0.05f, 0.3f, hull), White, at: new(0, 0.38f, 0), scale: new(1.08f, 1, 1.05f))
                .Add(Shape.Extrude(0.06f, 0.02f, 0.3f, hull), LightWood, at: new(0, 0.48f, 0), scale: new(0.88f, 1, 0.9f))
                .Add(head, White, at: new(0, 0.5f, 0.04f), turn: new(12, 0, 0))
                .Add(Shape.Cylinder(0.2f, 0.9f, 0.04f), Gold, at: new(0, 0.9f, 0.56f))
                .Add(Shape.Cylinder(0.22f, 0.2f, 0.05f), Ink, at: new(0, 1.72f, 0.56f))
                .Add(Shape.Ball(0.2f), White, at: new(0.08f, 1.94f, 0.6f))
                .Add(Shape.Ball(0.27f), White, at: new(0.3f, 2.2f, 0.7f))
                .AddPair(Shape.Ring(0.16f, 0.1f), Ink, at: new(0.68f, 0.3f, 0.3f), turn: new(0, 0, 90))
                .Build()
        )
        {
            // At the top of the funnel, within the first puff of smoke, and not at the smile.
            Mouth = new(0.08f, 2, 0.6f),
        };
    }

    /// <summary>The lady with the torch, on her pedestal.</summary>
    public static Figure Lady()
    {
        (float, float)[] star =
        [
            .. Enumerable
                .Range(0, 16)
                .Select(i => (Turn: MathF.Tau * i / 16, Far: i % 2 == 0 ? 1.36f : 1.04f))
                .Select(p => (p.Far * MathF.Sin(p.Turn), p.Far * MathF.Cos(p.Turn))),
        ];
        // The lady alone, with her hem near y = 0. She is scaled and lifted onto the pedestal
        // later, so the numbers here are not the final heights.
        var lady = new MeshBuilder()
            .Add(Shape.Lathe(0.16f, (0.62f, 0), (0.46f, 0.8f), (0.42f, 1.3f), (0.16f, 1.56f)), Copper)
            .AddAround(12, Shape.Tube(0.07f, 0.04f, (0, 0.04f, -0.58f), (0, 0.8f, -0.45f), (0, 1.2f, -0.41f)), LightCopper)
            .Add(Shape.Tube(0.11f, (-0.36f, 0.72f, -0.2f), (0, 0.9f, -0.46f), (0.38f, 1.34f, -0.16f)), LightCopper)
            // The arm that holds the torch, and the one with the tablet.
            .Add(Shape.Tube(0.15f, 0.11f, (-0.32f, 1.22f, 0), (-0.78f, 1.4f, 0), (-0.84f, 2.3f, 0)), Copper)
            .Add(Shape.Ball(0.14f), Copper, at: new(-0.84f, 2.22f, 0))
            .Add(Shape.Tube(0.14f, (0.34f, 1.26f, 0), (0.6f, 0.9f, -0.06f), (0.4f, 0.78f, -0.4f)), Copper)
            .Add(Shape.Box(0.46f, 0.64f, 0.12f, 0.04f), Rgb(0xC9FBEA), at: new(0.46f, 0.66f, -0.54f), turn: new(-10, 0, -12))
            .Add(Shape.Lathe(0.04f, (0.07f, 0), (0.1f, 0.3f), (0.24f, 0.42f), (0.22f, 0.52f)), Gold, at: new(-0.84f, 2.2f, 0))
            .Add(Shape.Lathe(0.2f, (0.12f, 0), (0.3f, 0.26f), (0, 0.86f)), Rgb(0xFF8A2E), at: new(-0.84f, 2.66f, 0))
            .Add(Shape.Lathe(0.14f, (0.08f, 0), (0.2f, 0.18f), (0, 0.56f)), Rgb(0xFFE45A), at: new(-0.84f, 2.68f, -0.16f))
            .Add(Shape.Ring(0.58f, 0.16f), LightCopper, at: new(0, -0.02f, 0));
        // The head has its own origin under the chin, so that it can be made larger without moving
        // the body.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.48f), Rgb(0x4FC2A2), at: new(0, 0, 0.1f), scale: new(1.06f, 1, 0.94f))
            .Add(Shape.Ball(0.44f), LightCopper, at: new(0, 0, -0.06f))
            .Add(Face(), White, at: new(0, 0.48f, -0.47f), turn: new(6, 0, 0))
            .Add(Shape.Tube(0.09f, (-0.45f, 0.56f, -0.06f), (-0.3f, 0.88f, -0.2f), (0.3f, 0.88f, -0.2f), (0.45f, 0.56f, -0.06f)), Copper);
        // Seven rays, 0.42 radians or about 24 degrees apart, from -72 to 72 degrees around the
        // top.
        for (int i = -3; i <= 3; i++)
        {
            var (sin, cos) = MathF.SinCos(0.42f * i);
            // The rays spread from (0, 0.48), the middle of the head. They start at 0.4, still
            // inside it, and end at 0.84; the middle one runs from a height of 0.88 to 1.32.
            head.Add(Shape.Tube(0.08f, 0.02f, (0.4f * sin, 0.48f + 0.4f * cos, 0), (0.84f * sin, 0.48f + 0.84f * cos, 0)), Copper);
        }
        lady.Add(head.Build(), White, at: new(0, 1.38f, -0.02f), scale: new(1.16f));
        // The pedestal is stacked from below: the star to 0.34, a slab from 0.3 to 0.5, the
        // tapered block to 1.3, a slab from 1.24 to 1.4, and the lady from 1.38. Raise one layer
        // and all those above must follow. The star's 16 points alternate between far and near,
        // which gives eight tips.
        var statue = new MeshBuilder()
            .Add(Shape.Extrude(0.34f, 0.06f, 0.06f, star), Rgb(0xE7A880))
            .Add(Shape.Box(1.3f, 0.2f, 1.3f, 0.06f), Cream, at: new(0, 0.3f, 0))
            .Add(Shape.Gem(4, (0.78f, 0), (0.68f, 0.8f)), Rgb(0xFFD9B5), at: new(0, 0.5f, 0), turn: new(0, 45, 0))
            .Add(Shape.Box(1.2f, 0.16f, 1.2f, 0.06f), Cream, at: new(0, 1.24f, 0))
            .Add(lady.Build(), White, at: new(0, 1.38f, 0), scale: new(1.08f))
            .Build();
        // Lies in the flame of the torch. The torch is at x = -0.84, and -0.84 * 1.08 is about
        // -0.9; the flame starts at 2.66 * 1.08 + 1.38, about 4.25. It is written by hand, so
        // adjust it when the lady's scale or place changes.
        return new(statue) { Mouth = new(-0.9f, 4.5f, 0) };
    }

    // Rows of windows on a wall, most of them lit.
    static Mesh Windows(int columns, int rows, float width, float height)
    {
        var windows = new MeshBuilder();
        // The room for one window with its margins; the pane fills 0.64 of it each way. Three
        // columns on a width of 1.2 get 0.4 each and centres at -0.4, 0 and 0.4. Halving the
        // columns as a float matters there, since 3 / 2 in whole numbers would shift the row by
        // half a window. Which panes are lit follows from row and column alone, so equal walls
        // look equal: the first row begins lit, dark, lit, lit.
        var (across, up) = (width / columns, height / rows);
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
            windows.Add(
                Pane,
                (3 * row + 5 * column + row * column) % 7 < 4 ? Rgb(0xFFE07A) : Rgb(0x8FD0FF),
                at: new(across * (column + 0.5f - columns / 2f), up * row + 0.15f * up, 0),
                scale: new(0.64f * across, 0.64f * up, 1)
            );
        return windows.Build();
    }

    static Mesh MakePane()
    {
        var pane = new MeshBuilder();
        // The normal points to -Z, the side from which the pane is meant to be seen; walls at the
        // sides turn the whole mesh.
        var front = -Vector3.UnitZ;
        // Add returns the index of the new corner, and the next three follow on from it, so the
        // order of these calls is what the triangles rely on.
        int first = pane.Add(new(-0.5f, 0, 0), front);
        pane.Add(new(0.5f, 0, 0), front);
        pane.Add(new(0.5f, 1, 0), front);
        pane.Add(new(-0.5f, 1, 0), front);
        // The two triangles share the edge from the first corner to the third and run round the
        // same way. Reversing one would make half the pane face backwards.
        pane.Triangle(first, first + 1, first + 2);
        pane.Triangle(first, first + 2, first + 3);
        return pane.Build();
    }

    // Smiles more broadly than others do, on a head about as wide as one unit.
    static Mesh Face() =>
        new MeshBuilder()
            .Add(Smiles.Eyes(0.36f), White, scale: new(1.15f))
            .Add(Shape.Tube(0.035f, (-0.14f, -0.12f, -0.01f), (0, -0.32f, -0.02f), (0.14f, -0.12f, -0.01f)), Ink)
            .AddPair(Shape.Ball(0.09f), Rgb(0xFF9FA8), at: new(0.3f, -0.25f, 0.1f), scale: new(1.1f, 0.8f, 0.6f))
            .Build();
}
