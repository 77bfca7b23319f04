/*
 * Builds the ornamented rings that go round a face, and the catalogue of them. Builders such as
 * Band and Snow gather coloured meshes, and Seen makes one still picture of them when a Drawing is
 * called. Frames that move also have a Template, which lays the same pieces over each other as
 * widgets, each with its own pivot. The pictures of those pieces are lazy and shared: made at
 * first use, they serve each later widget. In the meshes x runs across, y towards the viewer and z
 * up the picture, so a negative z is below the face.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>
/// What goes round a face. Each lies round a hole with a radius of 1, and is ornamented at the sides and below: ears need the top.
/// </summary>
static class Frames
{
    /// <summary>How much of the world a frame's picture shows, in radii of its hole.</summary>
    public const float Reach = 2;

    /// <summary>
    /// The petals are white so that the colour given along with the mesh shows on them: Meadow has
    /// them pink, white and yellow.
    /// </summary>
    static readonly Mesh Petals = new MeshBuilder()
        .AddAround(5, Shape.Ball(0.12f), White, at: new(0.14f, 0, 0), scale: new(1, 0.8f, 1))
        .Add(Shape.Ball(0.1f), Gold, at: new(0, 0.08f, 0))
        .Build();

    static readonly Mesh Star = Shape.Extrude(0.2f, 0.07f, 0.08f, Outline.Star(5, 0.32f, 0.18f));

    /// <summary>
    /// Each bar sticks out on both sides of the middle, so three make six arms: 0, 120 and 240
    /// degrees, and opposite them 180, 300 and 60.
    /// </summary>
    static readonly Mesh Flake = new MeshBuilder().AddAround(3, Shape.Box(0.44f, 0.08f, 0.09f, 0.04f), White).Build();
    static readonly Mesh Crumb = Shape.Extrude(0.12f, 0.05f, 0.04f, Outline.Polygon(6, 0.15f));

    /// <summary>
    /// Nothing is drawn until a Template first asks for the value. The wings have a picture each,
    /// as they turn separately.
    /// </summary>
    static readonly Lazy<Portrait> SeasonRing = new(() => Seen(Band(Gold, LightGold)));
    static readonly Lazy<Portrait> LeftWing = new(() => Seen(Wing(-1)));
    static readonly Lazy<Portrait> RightWing = new(() => Seen(Wing(1)));
    static readonly Lazy<Portrait> Hose = new(() => Seen(MakeHose()));
    static readonly Lazy<Portrait> Nozzle = new(() => Seen(MakeNozzle()));

    /// <summary>All of them. Their positions are stored and sent to others: new ones go to the end.</summary>
    public static readonly IReadOnlyList<FrameInfo> All =
    [
        new() { Drawing = () => Seen(Band(Rgb(0xF4F6FF), White)), NotchColor = Rgb(0xB9C4F2) },
        new() { Drawing = () => Seen(Meadow()), NotchColor = Rgb(0x4FCB6B) },
        new() { Drawing = () => Seen(Hearts()), NotchColor = Rgb(0xFF8FB0) },
        new()
        {
            Type = FrameType.BattlePass,
            UnlockingType = UnlockType.OwnedFrame,
            Drawing = () => Seen(Band(Gold, LightGold).Add(Wing(-1).Build(), White).Add(Wing(1).Build(), White)),
            NotchColor = Gold,
            Template = Flapping,
        },
        new()
        {
            Type = FrameType.Vacuum,
            UnlockingType = UnlockType.OwnedFrame,
            CanShowAsLocked = false,
            Drawing = () => Seen(MakeHose().Add(MakeNozzle().Build(), White)),
            NotchColor = Rgb(0x34D0DE),
            Template = Sucking,
        },
        new()
        {
            UnlockAmount = 50,
            Drawing = () => Seen(Candy()),
            NotchColor = Red,
        },
        new()
        {
            UnlockAmount = 100,
            Drawing = () => Seen(Stars()),
            NotchColor = Rgb(0x7A4FE0),
        },
        new()
        {
            UnlockAmount = 150,
            Drawing = () => Seen(Snow()),
            NotchColor = Rgb(0x6FC8FF),
        },
        new()
        {
            UnlockAmount = 200,
            Drawing = () => Seen(Tiles()),
            NotchColor = Rgb(0x6C63C9),
        },
        new()
        {
            UnlockingType = UnlockType.League,
            Drawing = () => Seen(Laurel()),
            NotchColor = Rgb(0xC3CEEC),
        },
        new()
        {
            UnlockingType = UnlockType.Collections,
            Drawing = () => Seen(Cards()),
            NotchColor = Rgb(0xFF9A2E),
        },
    ];

    /// <summary>That of a season, with three of what is collected in it. They move on who was given it.</summary>
    public static FrameInfo Season(Mesh ornament, Color color, Color light)
    {
        // The closure below keeps these two, so a season draws its ring and its bunch once,
        // however many widgets its Template makes.
        var ring = new Lazy<Portrait>(() => Seen(Band(color, light)));
        var bunch = new Lazy<Portrait>(() => Seen(Bunch()));
        return new()
        {
            Type = FrameType.BattlePass,
            UnlockingType = UnlockType.OwnedFrame,
            Drawing = () => Seen(Band(color, light).Add(Bunch().Build(), White)),
            NotchColor = color,
            Template = () =>
            {
                // The ornaments hang round z = -1.16, so a pivot at -1.2 lets them move where they
                // are and not about the middle of the face.
                var moving = Part(bunch, 0, -1.2f);
                moving.Breathe(0.12f);
                return new() { Anchor = Anchor.Fill, Children = [Part(ring), moving] };
            },
        };

        // Used twice: set into the band for the still Drawing, and alone for the piece that moves.
        // The side ornaments are turned 38 degrees, close to their own angle from the bottom, so
        // they lean outwards with the ring.
        MeshBuilder Bunch() =>
            new MeshBuilder()
                .Add(ornament, White, at: new(0, 0.24f, -1.16f), scale: new(0.4f))
                .AddPair(ornament, White, at: new(0.76f, 0.2f, -0.92f), turn: new(0, -38, 0), scale: new(0.28f));
    }

    /// <summary>
    /// Part divides by the same Reach. If the two differed, pivots would no longer lie on the
    /// pieces they belong to.
    /// </summary>
    static Portrait Seen(MeshBuilder frame) => Faces.Seen(frame.Build(), Reach);

    /// <summary>
    /// The outline ends where it began, which closes the rim. Its inner edge is at 0.98, a little
    /// inside the hole's radius of 1, so no gap shows round the face. The light ring is set at
    /// 0.18, below the rim's top at 0.24, and so is partly sunk in it.
    /// </summary>
    static MeshBuilder Band(Color color, Color light) =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.09f, (1.24f, 0), (1.24f, 0.24f), (0.98f, 0.24f), (0.98f, 0), (1.24f, 0)), color)
            .Add(Shape.Ring(1.12f, 0.1f), light, at: new(0, 0.18f, 0));

    static MeshBuilder Meadow() =>
        Band(Rgb(0x4FCB6B), Rgb(0x8DE587))
            .AddPair(Petals, Rgb(0xFFB3CB), at: new(0.86f, 0.22f, -0.86f), scale: new(1.2f))
            .AddPair(Petals, White, at: new(1.16f, 0.22f, -0.32f))
            .Add(Petals, White, at: new(0, 0.22f, -1.2f), scale: new(1.3f))
            .AddPair(Petals, Rgb(0xFFE07A), at: new(0.46f, 0.22f, -1.1f));

    static MeshBuilder Hearts() =>
        Band(Rgb(0xFF8FB0), Rgb(0xFFD0DD))
            .Add(Treasures.Heart(), White, at: new(0, 0.16f, -1.14f), scale: new(0.5f))
            .AddPair(Treasures.Heart(), White, at: new(0.72f, 0.16f, -0.94f), turn: new(0, -36, 0), scale: new(0.34f));

    static MeshBuilder Candy()
    {
        // Has to be even: colours alternate, and with an odd number the last piece would have the
        // same colour as the first, its neighbour.
        const int pieces = 16;
        var candy = new MeshBuilder();
        // A piece has 360 / 16 = 22.5 degrees and fills 0.8 of them: the first runs from 0 to 18,
        // the second from 22.5 to 40.5. The arc is flat, so its Y becomes z here.
        for (int i = 0; i < pieces; i++)
        {
            (float, float, float)[] path =
            [
                .. Treasures.Arc(0, 0, 1.11f, 360f * i / pieces, 360f * (i + 0.8f) / pieces).Select(point => (point.X, 0.15f, point.Y)),
            ];
            candy.Add(Shape.Tube(0.15f, path), i % 2 == 0 ? Red : White);
        }
        return candy;
    }

    /// <summary>
    /// The pairs are turned by nearly their own angle from the bottom, so that their points follow
    /// the ring outwards.
    /// </summary>
    static MeshBuilder Stars() =>
        Band(Rgb(0x7A4FE0), Rgb(0xBE9BFF))
            .Add(Star, Gold, at: new(0, 0.2f, -1.16f), scale: new(1.4f))
            .AddPair(Star, LightGold, at: new(0.7f, 0.2f, -0.96f), turn: new(0, -34, 0))
            .AddPair(Star, LightGold, at: new(1.1f, 0.2f, -0.42f), turn: new(0, -66, 0), scale: new(0.8f));

    static MeshBuilder Snow()
    {
        var snow = Band(Rgb(0x5FB4FF), Rgb(0xBFE3FF));
        // Nine balls, 17 degrees apart, from -68 to 68, with 0 at the bottom.
        for (int i = -4; i <= 4; i++)
        {
            var (sin, cos) = MathF.SinCos(17 * i * MathF.PI / 180);
            // Balls shrink towards the ends, but the even ones get a little more, so the heap
            // looks uneven: 0.24 in the middle, then 0.182, 0.204, 0.146 and 0.168 on either side.
            float size = 0.2f - 0.018f * Math.Abs(i) + (i % 2 == 0 ? 0.04f : 0);
            snow.Add(Shape.Ball(size), White, at: new(1.14f * sin, 0.1f, -1.14f * cos));
        }
        return snow.Add(Shape.Extrude(0.2f, 0.07f, 0.1f, Outline.Polygon(6, 0.34f)), Blue, at: new(0, 0.36f, -1.16f))
            .Add(Flake, White, at: new(0, 0.54f, -1.16f));
    }

    static MeshBuilder Tiles()
    {
        var tile = Shape.Extrude(0.2f, 0.07f, 0.06f, Outline.Polygon(6, 0.29f));
        Color[] colors = [Red, Rgb(0xFFC62E), Green, Blue, Purple];
        var frame = Band(Rgb(0x6C63C9), Rgb(0xA9A3F2));
        foreach (var (i, color) in colors.Index())
        {
            // The 2 is the index of the middle one of five colours: the angles are -66, -33, 0, 33
            // and 66, with green at the bottom. Another number of colours needs another middle.
            var (sin, cos) = MathF.SinCos(33 * (i - 2) * MathF.PI / 180);
            frame.Add(tile, color, at: new(1.18f * sin, 0.2f, -1.18f * cos));
        }
        return frame;
    }

    // Two twigs that meet below a stone.
    static MeshBuilder Laurel()
    {
        var leaf = Shape.Egg(0.15f, 0.5f);
        var frame = Band(Rgb(0xC3CEEC), White);
        for (int i = 0; i < 6; i++)
        {
            // From 34 to 129 degrees, counted from the bottom. The start leaves room for the
            // stone; past 90 the cosine is negative, so the last two leaves stand above the middle
            // of the face.
            float turn = 34 + 19 * i;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            // One twig is reckoned and AddPair mirrors it. The leaf's own turn falls from 70 to
            // -25 degrees as the twig climbs, which keeps the leaves along the curve.
            frame.AddPair(
                leaf,
                i % 2 == 0 ? Rgb(0x58CF7A) : Rgb(0x8DE587),
                at: new(1.2f * sin, 0.2f, -1.2f * cos),
                turn: new(90, 104 - turn, 0),
                scale: new(1, 1, 0.7f)
            );
        }
        return frame
            .Add(Shape.Extrude(0.24f, 0.07f, 0.1f, Outline.Polygon(6, 0.42f)), White, at: new(0, 0.12f, -1.16f))
            .Add(Shape.Extrude(0.12f, 0.05f, 0.08f, Outline.Polygon(6, 0.32f)), Blue, at: new(0, 0.3f, -1.16f))
            .Add(Star, LightGold, at: new(0, 0.36f, -1.16f), scale: new(0.7f));
    }

    // A fan of them, held from below.
    static MeshBuilder Cards()
    {
        Color[] colors = [Rgb(0x43C968), Rgb(0x3D8BFF), Rgb(0xFF6F91)];
        var frame = Band(Rgb(0xFF9A2E), Rgb(0xFFD08A));
        foreach (var (i, color) in colors.Index())
        {
            var card = new MeshBuilder()
                .Add(Shape.Box(0.5f, 0.08f, 0.66f, 0.04f), White)
                .Add(Shape.Box(0.38f, 0.05f, 0.54f, 0.02f), color, at: new(0, 0.06f, 0))
                .Add(Star, LightGold, at: new(0, 0.06f, 0), scale: new(0.5f))
                .Build();
            // -1, 0 and 1, from left to right: it mirrors the place and the turn of the outer
            // cards.
            float side = i - 1;
            // Each card lies 0.08 higher than the one before, so that they overlap without cutting
            // through each other. White keeps the colours the card was built with.
            frame.Add(card, White, at: new(0.44f * side, 0.26f + 0.08f * i, -1.14f + 0.1f * MathF.Abs(side)), turn: new(0, -24 * side, 0));
        }
        return frame;
    }

    /// <summary>
    /// Side is -1 for the left and 1 for the right, and mirrors both place and angle. Four feathers
    /// go downwards, each shorter than the last, from 0.9 to 0.54, and turned 16 degrees further.
    /// </summary>
    static MeshBuilder Wing(float side)
    {
        var wing = new MeshBuilder();
        for (int i = 0; i < 4; i++)
            wing.Add(
                Shape.Egg(0.2f, 0.9f - 0.12f * i),
                i % 2 == 0 ? White : Rgb(0xDCE8FF),
                at: new(1.1f * side, 0.04f + 0.05f * i, 0.2f - 0.24f * i),
                turn: new(90, side * (58 + 16 * i), 0),
                scale: new(1, 1, 0.5f)
            );
        return wing;
    }

    /// <summary>
    /// The 24 ribs stand 15 degrees apart on the hose.
    /// </summary>
    static MeshBuilder MakeHose() =>
        new MeshBuilder()
            .Add(Shape.Ring(1.11f, 0.25f), Rgb(0x25AFC2), at: new(0, 0.06f, 0))
            .AddAround(24, Shape.Ring(0.12f, 0.09f), Rgb(0xC9F6FA), at: new(1.11f, 0.185f, 0), turn: new(90, 0, 0));

    /// <summary>
    /// The crumbs belong to this mesh, so they move together with the nozzle in Sucking.
    /// </summary>
    static MeshBuilder MakeNozzle() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.24f, 0), (0.42f, 0.3f), (0.34f, 0.34f), (0.2f, 0.2f)), Rgb(0xF7F3FF), at: new(0, 0.16f, -1.14f))
            .Add(Shape.Ring(0.37f, 0.13f), Purple, at: new(0, 0.42f, -1.14f))
            .Add(Shape.Cylinder(0.31f, 0.04f, 0), Ink, at: new(0, 0.44f, -1.14f))
            .AddPair(Crumb, Red, at: new(0.62f, 0.3f, -1.2f), turn: new(0, 14, 0))
            .AddPair(Crumb, Gold, at: new(0.9f, 0.3f, -0.9f), turn: new(0, 40, 0), scale: new(0.8f));

    static Widget Flapping()
    {
        // The pivots are at the roots of the wings, where Wing sets its feathers: x is 1.1 there
        // too. The punches below have opposite signs, so the wings beat as mirror images.
        var (left, right) = (Part(LeftWing, -1.1f, 0), Part(RightWing, 1.1f, 0));
        left.Breathe(() => left.PunchAngles(new(0, 0, -16), 0.5f, vibrato: 4));
        right.Breathe(() => right.PunchAngles(new(0, 0, 16), 0.5f, vibrato: 4));
        return new() { Anchor = Anchor.Fill, Children = [Part(SeasonRing), left, right] };
    }

    static Widget Sucking()
    {
        // The pivot is close to the mouth, which lies at z = -1.14. The hose stays still behind
        // it.
        var nozzle = Part(Nozzle, 0, -1.2f);
        nozzle.Breathe(0.2f);
        return new() { Anchor = Anchor.Fill, Children = [Part(Hose), nozzle] };
    }

    // It moves about a point of the frame.
    static Widget Part(Lazy<Portrait> picture, float x = 0, float y = 0) =>
        new()
        {
            Anchor = Anchor.Fill,
            Pivot = new Vector2(0.5f) + new Vector2(x, y) / (2 * Reach),
            Picture = picture.Value,
        };
}
