/*
 * Builds the meshes of the sweet toys: each public method puts shapes with a paint, place, turn
 * and scale into a MeshBuilder and returns what Build makes of them. ToyShelf finds these methods
 * by reflection and takes the method's name as the toy's, so a public method without parameters
 * must return Mesh or Figure, and its name must not occur in another listed class. Y points up and
 * negative z towards the viewer, so faces and doors lie at negative z. Parts that bring their own
 * colours are added in White; plain ones such as Arch get their paint there.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What is baked, cooked and poured.</summary>
static class Sweets
{
    // What is made large and then shrunk gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    static readonly Color Icing = Rgb(0xFF9CC8);
    static readonly Color Mint = Rgb(0x8FF0CE);
    static readonly Color Biscuit = Rgb(0xE3A15E);
    static readonly Color Chocolate = Rgb(0x7A4630);

    /// <summary>A bakery in a cup cake.</summary>
    public static Mesh Cupcake()
    {
        var cake = new MeshBuilder().Add(Shape.Lathe(0.06f, (0.98f, 0), (1.3f, 1.3f)), Rgb(0x6FD6E8));
        // The 18 ribs lean with the wall: radius 0.98 near the foot and 1.28 at height 1.24, close
        // to the cup's rim at 1.3.
        cake.AddAround(18, Shape.Tube(0.1f, 0.13f, (0, 0.06f, -0.98f), (0, 1.24f, -1.28f)), Rgb(0xA9F0F5));
        // Each ring is 0.44 higher and 0.28 narrower than the last: 1.08, 0.8, 0.52, 0.24. A fifth
        // would come to -0.04, so more layers need a smaller step.
        for (int i = 0; i < 4; i++)
            cake.Add(
                Shape.Ring(1.08f - 0.28f * i, 0.72f - 0.06f * i),
                i % 2 == 0 ? Icing : Rgb(0xFFB9DA),
                at: new(0, 1.14f + 0.44f * i, 0)
            );
        // The tip starts at 2.5, just above the foot of the last ring at 2.46, and closes at
        // radius 0.
        return cake.Add(Shape.Lathe(0.1f, (0.44f, 2.5f), (0, 3.2f)), Rgb(0xFFB9DA))
            .Add(Shape.Ball(0.34f), Red, at: new(0, 2.96f, 0))
            .Add(Shape.Tube(0.035f, (0, 3.6f, 0), (0.06f, 3.9f, 0), (0.3f, 4.06f, 0)), Leaf)
            .Add(Shape.Ball(0.07f), Rgb(0xFFD0D7), at: new(-0.14f, 3.42f, -0.22f))
            .AddAround(7, Shape.Ball(0.09f), Rgb(0xFFE07A), at: new(0, 1.66f, -1.24f))
            .AddAround(5, Shape.Ball(0.09f), White, at: new(0.4f, 2.1f, -0.86f))
            .Add(Arch(0.34f, 0.86f), Cream, at: new(0, 0, -1))
            .Add(Arch(0.25f, 0.74f), Rgb(0x9B4FD0), at: new(0, 0, -1.1f))
            .Add(Shape.Ball(0.05f), Gold, at: new(0.12f, 0.34f, -1.32f))
            .AddPair(Shape.Cylinder(0.17f, 0.2f, 0.04f), Cream, at: new(0.72f, 0.72f, -0.8f), turn: new(-90, 38, 0))
            .AddPair(Shape.Cylinder(0.12f, 0.24f, 0.04f), Rgb(0xFFE07A), at: new(0.72f, 0.72f, -0.8f), turn: new(-90, 38, 0))
            .Build();
    }

    /// <summary>
    /// Private, so that ToyShelf, which collects public static methods without parameters, does not
    /// take its getter for a toy.
    /// </summary>
    static Color Leaf => Rgb(0x3CC46B);

    /// <summary>Its disc takes the colour of the model.</summary>
    public static Mesh Lollipop()
    {
        (float, float, float)[] swirl =
        [
            .. Enumerable
                .Range(0, 26)
                .Select(i => (Radius: 0.05f + 0.021f * i, Turn: 0.55f * i))
                .Select(p => (p.Radius * MathF.Cos(p.Turn), 0.2f, p.Radius * MathF.Sin(p.Turn))),
        ];
        // The swirl winds outwards in 26 points, from radius 0.05 to 0.05 + 0.021 * 25 = 0.575, a
        // little over two turns, and so stays within the disc's 0.64. Its height of 0.2 is just
        // under the disc's top at 0.22, so the thick line stands out of it.
        var disc = new MeshBuilder()
            .Add(Shape.Cylinder(0.64f, 0.26f, 0.12f), Rgb(0xFFF7FB), at: new(0, -0.04f, 0))
            .Add(Shape.Tube(0.07f, swirl), Red)
            .Build();
        // The disc was made lying down. Turning it by -72 degrees brings its top round to the
        // viewer, leaning back a little.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.06f, 1.2f, 0.03f), White)
            .Add(disc, White, at: new(0, 1.6f, 0.1f), turn: new(-72, 0, 0))
            .Build();
    }

    public static Mesh CandyCane()
    {
        (float X, float Y)[] line =
        [
            (0, 0),
            (0, 0.3f),
            (0, 0.6f),
            (0, 0.9f),
            (0, 1.2f),
            .. Treasures.Arc(0.3f, 1.36f, 0.3f, 180, 0),
            (0.6f, 1.16f),
        ];
        var cane = new MeshBuilder();
        // One tube for each pair of neighbouring points, so that each can have its own colour. The
        // straight pieces are long and change colour one by one: 1 red, 2 white, 3 red, 4 white.
        // On the bend the pieces count in threes by i / 3: 5 is red, 6 to 8 white, 9 to 11 red.
        for (int i = 1; i < line.Length; i++)
            cane.Add(
                Shape.Tube(0.12f, (line[i - 1].X, line[i - 1].Y, 0), (line[i].X, line[i].Y, 0)),
                (i < 5 ? i : i / 3) % 2 == 0 ? White : Red
            );
        return cane.Build();
    }

    public static Mesh GingerMan()
    {
        // One curved line serves for both wrists and both ankles; the two AddPair calls below only
        // place and turn it.
        var icing = Shape.Tube(0.035f, (-0.12f, 0, 0), (0, 0.05f, 0), (0.12f, 0, 0));
        // Body and head both end at z -0.12 in front, so the face, buttons and icing at -0.14 and
        // -0.15 lie just on the surface.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.42f, 0.24f, 0.1f), Biscuit, at: new(0, 1.24f, 0.12f), turn: Shape.Upright)
            .Add(Shape.Box(0.56f, 0.7f, 0.24f, 0.1f), Biscuit, at: new(0, 0.36f, 0))
            .AddPair(Shape.Tube(0.15f, (0.2f, 0.84f, 0), (0.62f, 1.02f, 0)), Biscuit)
            .AddPair(Shape.Tube(0.16f, (0.16f, 0.5f, 0), (0.26f, 0.16f, 0)), Biscuit)
            .Add(Smiles.Smiling(0.62f), White, at: new(0, 1.36f, -0.14f))
            .AddPair(icing, White, at: new(0.6f, 1, -0.15f), turn: new(0, 0, -66))
            .AddPair(icing, White, at: new(0.25f, 0.2f, -0.15f), turn: new(0, 0, -10))
            .Add(Shape.Ball(0.06f), Red, at: new(0, 0.74f, -0.14f))
            .Add(Shape.Ball(0.06f), Leaf, at: new(0, 0.52f, -0.14f))
            .Build();
    }

    public static Mesh Doughnut() =>
        new MeshBuilder().Add(Donut.Make(0), White, at: new(0, 0.86f, 0.3f), turn: new(-66, 0, 0), scale: new(0.92f)).Build();

    public static Mesh IceCream()
    {
        var (wafer, darkWafer) = (Rgb(0xF2B46A), Rgb(0xD98F45));
        // The cone is written three times too large: 3.4 high and 1.9 wide at the rim become about
        // 1.13 and 0.63. Places given by "at" are not shrunk, which is why the rim sits at 1.04.
        var ice = new MeshBuilder()
            .Add(Shape.Lathe(0.2f, (0.2f, 0), (1.9f, 3.4f)), wafer, scale: Third)
            .Add(Shape.Lathe(0.08f, (1.96f, 0), (2.1f, 0.5f)), Rgb(0xFFCB85), at: new(0, 1.04f, 0), scale: Third);
        // The pattern of the iron.
        for (int i = 0; i < 10; i++)
        {
            // Ten starting angles, 36 degrees apart, with one strand each way: the 20 strands
            // cross and make the lattice.
            float turn = 36 * i;
            foreach (int way in new[] { -1, 1 })
                ice.Add(Shape.Tube(0.06f, [.. Winding(way)]), darkWafer, turn: new(0, turn, 0), scale: Third);
        }
        // Two scoops side by side and a third in the gap above them. They are added to the same
        // builder as the cone, which Scoop captures.
        Scoop(-0.46f, 1.1f, 0.04f, Rgb(0xFF8FB4));
        Scoop(0.44f, 1.1f, -0.12f, Rgb(0x7FE3C0));
        Scoop(0, 1.82f, 0.04f, Rgb(0xFFF0C2));
        return ice.Add(Shape.Ball(0.5f), Red, at: new(0.06f, 2.68f, -0.04f), scale: new(0.36f))
            .Add(Shape.Tube(0.05f, (0, 0, 0), (0.08f, 0.2f, 0), (0.26f, 0.34f, 0)), Rgb(0x2FA352), at: new(0.06f, 3, -0.04f))
            .Build();

        void Scoop(float x, float y, float z, Color paint)
        {
            // A ball of radius 1.6 shrunk to about 0.53, and slightly flatter than it is wide.
            ice.Add(Shape.Ball(1.6f), paint, at: new(x, y, z), scale: new(1 / 3f, 0.92f / 3, 1 / 3f));
            for (int i = 0; i < 9; i++)
            {
                // Nine small balls of radius 0.18 in a circle of 0.43 reach out to 0.61, past the
                // big ball's 0.53, and give the scoop its ragged lower edge.
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 9);
                ice.Add(Shape.Ball(0.5f), paint, at: new(x + 0.43f * sin, y + 0.06f, z + 0.43f * cos), scale: new(0.36f));
            }
        }

        // Once half round the cone, from its tip to its rim.
        static IEnumerable<(float, float, float)> Winding(int way)
        {
            for (int i = 0; i <= 6; i++)
            {
                // Begins at 0.12 instead of 0, so the strands leave out the tip, where they would
                // all run together. Halfway, at i = 3, the share is 0.56.
                float share = 0.12f + 0.88f * i / 6;
                var (sin, cos) = MathF.SinCos(way * 1.4f * share);
                // The same numbers as the cone's outline, 0.2 to 1.9 over a height of 3.4. If the
                // cone changes, these must follow, or the pattern sinks in or floats.
                float radius = float.Lerp(0.2f, 1.9f, share);
                yield return (radius * sin, 3.4f * share, -radius * cos);
            }
        }
    }

    /// <summary>Chocolate runs from bowl to bowl.</summary>
    public static Mesh ChocolateFountain()
    {
        // The outline goes up the outside to the rim at 0.86 and comes back inside to the middle,
        // so the bowl has a floor of its own.
        var bowl = Shape.Lathe(0.06f, (0.4f, 0), (0.86f, 0.22f), (0.86f, 0.34f), (0.7f, 0.3f), (0, 0.24f));
        var poured = Shape.Lathe(0.12f, (0.66f, 0), (0.7f, 0.1f), (0.3f, 0.16f));
        // Both levels use the same two shapes. The chocolate is scaled more than its bowl, yet
        // stays inside the rim: 0.7 * 1.36 = 0.95 against 0.86 * 1.25 = 1.08 below, and 0.59
        // against 0.67 above.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.16f, 0.05f), Cream)
            .Add(bowl, Cream, at: new(0, 0.12f, 0), scale: new(1.25f, 1, 1.25f))
            .Add(poured, Chocolate, at: new(0, 0.34f, 0), scale: new(1.36f, 1, 1.36f))
            .Add(Shape.Cylinder(0.36f, 0.7f, 0.1f), Chocolate, at: new(0, 0.3f, 0))
            .Add(bowl, Cream, at: new(0, 0.92f, 0), scale: new(0.78f))
            .Add(poured, Chocolate, at: new(0, 1.1f, 0), scale: new(0.84f))
            .Add(Shape.Lathe(0.2f, (0.22f, 1.1f), (0.16f, 1.7f)), Chocolate)
            .Add(Shape.Ball(0.2f), Chocolate, at: new(0, 1.54f, 0))
            .Build();
    }

    /// <summary>To be shown in any colour.</summary>
    public static Mesh Gumdrop() =>
        new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.34f, 0), (0.32f, 0.3f), (0.2f, 0.56f)), White)
            .Add(Shape.Ball(0.05f), White, at: new(-0.12f, 0.42f, -0.18f))
            .Build();

    public static Mesh Macarons()
    {
        Color[] shells = [Icing, Mint, Rgb(0xFFE07A)];
        var pile = new MeshBuilder();
        // A macaron is 0.44 high but the next begins at 0.42, so they touch without a gap. The
        // remainder i % 2 pushes just the middle one aside by 0.05.
        for (int i = 0; i < 3; i++)
            pile.Add(Shape.Cylinder(0.42f, 0.22f, 0.1f), shells[i], at: new(0.05f * (i % 2), 0.42f * i, 0))
                .Add(Shape.Cylinder(0.38f, 0.1f, 0.04f), Cream, at: new(0.05f * (i % 2), 0.17f + 0.42f * i, 0))
                .Add(Shape.Cylinder(0.42f, 0.22f, 0.1f), shells[i], at: new(0.05f * (i % 2), 0.22f + 0.42f * i, 0));
        return pile.Build();
    }

    // Stands upright, its face 0.2 nearer to the viewer.
    static Mesh Arch(float width, float height) =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.2f, 0.04f, width, (-width, 0), (width, 0), (width, height), (-width, height)), White, turn: Shape.Upright)
            .Build();
}
