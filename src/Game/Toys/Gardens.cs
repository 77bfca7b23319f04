/*
 * Makes the scenery of a Japanese garden from simple solids, gathered in a MeshBuilder and
 * finished with Build. Most toys come back as a plain Mesh; the lantern and the bathing monkey are
 * Figures because they set a Mouth, and the monkey's head also moves on a Joint. Repeated parts
 * are placed by formula: storeys that shrink, grooves that widen, petals and snow spread by angle.
 * Pagoda takes its roofs from PagodaRoof, and beyond that the methods share only colours.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>A garden in Japan, and what one sees from it.</summary>
static class Gardens
{
    static readonly Color Glow = Rgb(0xFFE27A);
    static readonly Color Leaf = Rgb(0x3FB85F);
    static readonly Color Stone = Rgb(0xA9B0C9);
    static readonly Color Lacquer = Rgb(0xF0503F);
    static readonly Color Tiles = Rgb(0x4A6FB8);

    public static Mesh Pagoda()
    {
        var pagoda = new MeshBuilder()
            .Add(Shape.Box(2.3f, 0.22f, 2.3f, 0.06f), Stone)
            .Add(Shape.Box(0.8f, 0.12f, 0.4f, 0.03f), Rgb(0xD5D9EA), at: new(0, 0, -1.26f));
        // The height at which the next storey begins. It starts just inside the base, which is
        // 0.22 high, so that no gap shows.
        float foot = 0.2f;
        for (int i = 0; i < 3; i++)
        {
            float size = 1 - 0.18f * i;
            // Size shrinks the widths, by 1, 0.82 and 0.64, but not the heights. A roof reaches
            // 0.84 + 0.9 * 0.42, about 1.22, above its foot, while storeys follow at 1.12, so the
            // next walls start inside the roof below.
            pagoda
                .Add(Shape.Box(1.6f * size, 0.92f, 1.6f * size, 0.04f), Cream, at: new(0, foot, 0))
                .AddAround(4, Shape.Box(0.15f, 0.92f, 0.15f, 0.03f), Lacquer, at: new(0.78f * size, foot, 0.78f * size))
                .AddAround(4, Shape.Box(1.6f * size, 0.13f, 0.1f, 0.02f), Lacquer, at: new(0, foot + 0.1f, -0.8f * size))
                .AddAround(
                    4,
                    Shape.Box(0.56f * size, 0.5f, 0.06f, 0.02f),
                    i == 0 ? Rgb(0xA8323A) : Glow,
                    at: new(0, foot + 0.16f, -0.81f * size)
                )
                .Add(PagodaRoof(), White, at: new(0, foot + 0.84f, 0), scale: new(size, 0.9f, size));
            foot += 1.12f;
        }
        // Foot is now 0.2 + 3 * 1.12 = 3.56, where a fourth storey would begin. The golden spire
        // stands there, sunk into the top roof, and follows when the count of storeys changes.
        return pagoda
            .Add(Shape.Lathe(0.05f, (0.3f, 0), (0.1f, 0.3f)), Gold, at: new(0, foot + 0.02f, 0))
            .Add(Shape.Cylinder(0.05f, 0.9f, 0.02f), Gold, at: new(0, foot + 0.06f, 0))
            .Add(Shape.Ring(0.13f, 0.1f), Gold, at: new(0, foot + 0.4f, 0))
            .Add(Shape.Ball(0.11f), Gold, at: new(0, foot + 0.8f, 0))
            .Build();
    }

    // Four sheets that swing up towards their corners.
    static Mesh PagodaRoof() =>
        new MeshBuilder()
            .Add(
                Shape.Gem(4, (1.2f, 0), (1.62f, 0.06f), (1.64f, 0.14f), (1.2f, 0.22f), (0.86f, 0.36f), (0.6f, 0.42f)),
                Tiles,
                turn: new(0, 45, 0)
            )
            .AddAround(
                4,
                Shape.Tube(0.08f, 0.07f, (0.6f, 0.4f, 0), (1.1f, 0.24f, 0), (1.5f, 0.14f, 0), (1.78f, 0.34f, 0)),
                Rgb(0x86B4F0),
                turn: new(0, 45, 0)
            )
            .Build();

    /// <summary>A gate without a wall.</summary>
    public static Mesh ShrineGate()
    {
        (float, float)[] beam =
        [
            (-1.5f, 0.16f),
            (-0.8f, 0),
            (0.8f, 0),
            (1.5f, 0.16f),
            (1.62f, 0.46f),
            (0.8f, 0.28f),
            (-0.8f, 0.28f),
            (-1.62f, 0.46f),
        ];
        // The pillars lean by 3 degrees, which moves their heads by about 0.12 over a length of
        // 2.2. Both top beams share one outline. Scaling comes before the turn, so 0.5 on z halves
        // the height of the black beam, from 0.28 to 0.14 in the middle.
        return new MeshBuilder()
            .AddPair(Shape.Cylinder(0.25f, 0.24f, 0.06f), Ink, at: new(1.02f, 0, 0))
            .AddPair(Shape.Cylinder(0.16f, 2.2f, 0.04f), Lacquer, at: new(1.02f, 0.1f, 0), turn: new(0, 0, 3))
            .Add(Shape.Box(2.6f, 0.2f, 0.2f, 0.04f), Lacquer, at: new(0, 1.56f, 0))
            .Add(Shape.Box(0.28f, 0.46f, 0.14f, 0.04f), Gold, at: new(0, 1.74f, -0.06f))
            .Add(Shape.Extrude(0.3f, 0.05f, 0.06f, beam), Lacquer, at: new(0, 2.14f, 0.15f), turn: Shape.Upright)
            .Add(Shape.Extrude(0.2f, 0.05f, 0.06f, beam), Ink, at: new(0, 2.38f, 0.1f), turn: Shape.Upright, scale: new(1, 1, 0.5f))
            .Build();
    }

    /// <summary>A crooked old cherry tree in flower.</summary>
    public static Mesh CherryTree()
    {
        var (deep, pink, light) = (Rgb(0xFF8DB8), Rgb(0xFFA9CB), Rgb(0xFFC9DE));
        var tree = new MeshBuilder()
            .Add(Shape.Tube(0.24f, 0.14f, (0, 0, 0), (0.12f, 0.5f, 0), (-0.32f, 1, 0), (-0.1f, 1.8f, 0)), Rgb(0x8A5548))
            .Add(Shape.Tube(0.13f, 0.08f, (-0.16f, 0.9f, 0), (0.5f, 1.2f, 0), (0.86f, 1.6f, 0)), Rgb(0x8A5548));
        (float X, float Y, float Z, float Radius, Color Color)[] clouds =
        [
            (-0.7f, 1.3f, 0.3f, 0.52f, deep),
            (0.1f, 1.5f, 0.4f, 0.56f, deep),
            (0.88f, 1.3f, 0.3f, 0.48f, deep),
            (-1.06f, 1.32f, -0.1f, 0.36f, pink),
            (-0.46f, 1.5f, -0.2f, 0.46f, pink),
            (0.62f, 1.44f, -0.16f, 0.42f, pink),
            (1.2f, 1.34f, -0.08f, 0.32f, pink),
            (-0.3f, 2, 0.16f, 0.44f, light),
            (0.4f, 1.96f, 0.12f, 0.4f, light),
            (-0.84f, 1.74f, 0, 0.3f, light),
            (0.06f, 1.5f, -0.42f, 0.3f, light),
            (0.98f, 1.76f, 0, 0.26f, light),
        ];
        // The list carries the shading: deep clouds stand at the back, with z of 0.3 or more,
        // light ones at the top and the front. A new cloud needs the colour of its place.
        foreach (var (x, y, z, radius, color) in clouds)
            tree.Add(Shape.Ball(radius), color, at: new(x, y, z), scale: new(1.1f, 0.9f, 1));
        // Fallen petals. 2.4 radians is about 137.5 degrees, the golden angle, so no two lie in
        // the same direction, while the distance grows from 0.5 to 1.06. For i = 1 it is 0.57,
        // which gives x = 0.38 and z = -0.42.
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(2.4f * i);
            float far = 0.5f + 0.07f * i;
            tree.Add(Shape.Ball(0.08f), i % 2 == 0 ? deep : light, at: new(far * sin, 0, far * cos), scale: new(1.3f, 0.4f, 1));
        }
        return tree.Build();
    }

    /// <summary>A sleeping volcano under its snow.</summary>
    public static Mesh SnowPeak()
    {
        // The snow lies slightly outside the rock: at height 1.72 its radius is 0.72 where the
        // rock has about 0.67. Both outlines end lower and further in than their rims, which
        // leaves a crater.
        var peak = new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (1.75f, 0), (1.2f, 0.6f), (0.74f, 1.5f), (0.44f, 2.5f), (0.34f, 2.44f)), Rgb(0x9C9FEA))
            .Add(Shape.Lathe(0.14f, (0.72f, 1.72f), (0.49f, 2.56f), (0.32f, 2.48f)), White);
        // The tube is drawn off the axis, at z = -0.5, so a turn alone carries it round the peak,
        // and nine times 40 degrees closes the circle. Even tongues reach down to 1.5, odd ones to
        // 1.7.
        for (int i = 0; i < 9; i++)
            peak.Add(Shape.Tube(0.17f, 0.12f, (0, 2, -0.5f), (0, 1.5f + 0.2f * (i % 2), -0.68f)), White, turn: new(0, 40 * i, 0));
        return peak.Build();
    }

    public static Figure StoneLantern() =>
        new(
            new MeshBuilder()
                .Add(Shape.Cylinder(0.36f, 0.16f, 0.06f), Stone)
                .Add(Shape.Lathe(0.05f, (0.2f, 0.1f), (0.14f, 0.7f)), Stone)
                .Add(Shape.Lathe(0.05f, (0.2f, 0.66f), (0.36f, 0.84f)), Stone)
                .Add(Shape.Cylinder(0.22f, 0.36f, 0.03f), Glow, at: new(0, 0.82f, 0))
                .AddAround(4, Shape.Cylinder(0.05f, 0.36f, 0.01f), Stone, at: new(0.2f, 0.82f, 0.2f))
                .Add(Shape.Lathe(0.06f, (0.52f, 1.14f), (0.48f, 1.24f), (0.1f, 1.46f)), Rgb(0x8D95B4))
                .Add(Shape.Ball(0.1f), Stone, at: new(0, 1.4f, 0))
                .Build()
        )
        {
            // The middle of the lamp, which fills the heights from 0.82 to 1.18; the default would
            // put the light on top of the lantern.
            Mouth = new(0, 1, 0),
        };

    /// <summary>Sand, raked round three stones.</summary>
    public static Mesh RakedSand()
    {
        var (sand, furrow) = (Rgb(0xFFFBF0), Rgb(0xDCD3C4));
        var garden = new MeshBuilder()
            .Add(Shape.Box(2.5f, 0.12f, 1.7f, 0.05f), Toybox.Wood)
            .Add(Shape.Box(2.3f, 0.05f, 1.5f, 0.02f), sand, at: new(0, 0.09f, 0));
        // The radii are 0.44, 0.58 and 0.72. From x = -0.42 the last reaches -1.14, just within
        // the sand's edge at -1.15, so a fourth groove would run over the frame. The stones added
        // below stand inside the grooves and have to move with them.
        for (int i = 0; i < 3; i++)
            garden.Add(Shape.Ring(0.44f + 0.14f * i, 0.045f), furrow, at: new(-0.42f, 0.115f, 0));
        for (int i = 0; i < 2; i++)
            garden.Add(Shape.Ring(0.26f + 0.13f * i, 0.045f), furrow, at: new(0.72f, 0.115f, -0.24f));
        return garden
            .Add(Shape.Ball(0.3f), Rgb(0x8D95B4), at: new(-0.5f, 0, 0.04f), scale: new(1, 1.2f, 0.9f))
            .Add(Shape.Ball(0.17f), Stone, at: new(-0.24f, 0.04f, -0.14f), scale: new(1.2f, 1, 1))
            .Add(Shape.Ball(0.17f), Stone, at: new(0.72f, 0.02f, -0.24f), scale: new(1.1f, 1.2f, 1))
            .Add(Shape.Ball(0.16f), Leaf, at: new(-0.74f, 0.06f, -0.06f), scale: new(1.2f, 0.8f, 1))
            .Build();
    }

    /// <summary>A monkey that dozes in a hot spring, a cloth on its head.</summary>
    public static Figure BathingMonkey()
    {
        var (fur, face) = (Rgb(0xC59A70), Rgb(0xFFAE9C));
        var eye = Shape.Tube(0.035f, (-0.09f, -0.03f, 0), (0, 0.07f, -0.02f), (0.09f, -0.03f, 0));
        // The blue stripe is 0.01 higher and deeper than the white cloth; with equal sizes their
        // faces would coincide and flicker.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.5f), fur, at: new(0, -0.48f, 0), scale: new(1.14f, 0.96f, 0.94f))
            .AddPair(Shape.Ball(0.14f), face, at: new(0.54f, -0.14f, 0.02f), scale: new(0.7f, 1, 0.8f))
            .AddPair(Shape.Ball(0.24f), face, at: new(0.16f, -0.16f, -0.32f), scale: new(1, 1, 0.66f))
            .Add(Shape.Ball(0.27f), face, at: new(0, -0.42f, -0.38f), scale: new(1.2f, 0.84f, 0.74f))
            .AddPair(eye, Ink, at: new(0.18f, 0.08f, -0.49f))
            .AddPair(Shape.Ball(0.025f), Ink, at: new(0.05f, -0.12f, -0.56f))
            .Add(Shape.Tube(0.03f, (-0.12f, -0.22f, -0.57f), (0, -0.3f, -0.59f), (0.12f, -0.22f, -0.57f)), Ink)
            .AddPair(Shape.Ball(0.08f), Rgb(0xFF7382), at: new(0.3f, -0.16f, -0.46f), scale: new(1.1f, 0.8f, 0.4f))
            .Add(Shape.Box(0.56f, 0.16f, 0.42f, 0.07f), White, at: new(0, 0.4f, -0.04f))
            .Add(Shape.Box(0.12f, 0.17f, 0.43f, 0.03f), Blue, at: new(0.14f, 0.4f, -0.04f))
            .Build();
        // Two rings of six make one of twelve stones: (0.9, 0.52) lies 30 degrees from (1.04, 0)
        // at nearly the same distance, halfway to the next stone of the first ring.
        var spring = new MeshBuilder()
            .AddAround(6, Shape.Ball(0.3f), Stone, at: new(1.04f, -0.14f, 0), scale: new(1, 0.9f, 1.2f))
            .AddAround(6, Shape.Ball(0.26f), Rgb(0x8D95B4), at: new(0.9f, -0.12f, 0.52f), scale: new(1.1f, 0.9f, 1.2f))
            .Add(Shape.Cylinder(0.98f, 0.14f, 0.02f), Rgb(0x7FE3E6))
            .Add(Shape.Ring(0.62f, 0.05f), White, at: new(0, 0.115f, 0.04f))
            .Add(Shape.Egg(0.46f, 0.8f), fur, at: new(0, -0.1f, 0.06f))
            .AddPair(Shape.Tube(0.13f, (0.34f, 0.4f, 0.06f), (0.6f, 0.2f, -0.1f), (0.7f, 0.1f, -0.4f)), fur)
            .Build();
        // Mouth is over the open water beside the monkey; the default would be at the top of its
        // body.
        return new(spring, Joint.On(head, new(0, 0.92f, 0), new(26, 0, 0)) with { Leans = -12 }) { Mouth = new(0.7f, 0.2f, -0.5f) };
    }
}
