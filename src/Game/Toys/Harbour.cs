/*
 * Makes the toys of the shore from simple solids assembled in a MeshBuilder. Lighthouse and Whale
 * return a Figure without joints, which lets them say where light or water comes from; the rest
 * return a Mesh. The private helpers Crate, Door and Fall are painted wholly or partly white, and
 * the colour given when they are added tints them. Anchor tilts up the flat mesh of LyingAnchor,
 * Waterfall layers three sheets from Fall, and Duck takes its bird from Sights.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What stands and swims at the sea.</summary>
static class Harbour
{
    static readonly Color Stone = Rgb(0x9AA0C8);
    static readonly Color Leaf = Rgb(0x3CC46B);

    public static Figure Lighthouse()
    {
        // Both the height of a band and the distance between bands, so that they meet without a
        // gap.
        const float step = 0.58f;
        var tower = new MeshBuilder()
            .Add(Shape.Lathe(0.14f, (1.1f, 0), (0.92f, 0.36f)), Stone)
            .AddAround(5, Shape.Ball(0.3f), Rgb(0x868DBA), at: new(0.95f, -0.1f, 0));
        // Each band starts with the radius at which the one below ends, 0.67 for the second. Five
        // bands from 0.3 up end at 3.2. The gallery and the lamp have fixed heights that fit this
        // and do not follow a change of step or count.
        for (int i = 0; i < 5; i++)
            tower.Add(
                Shape.Lathe(0.03f, (0.74f - 0.07f * i, 0), (0.67f - 0.07f * i, step)),
                i % 2 == 0 ? White : Red,
                at: new(0, 0.3f + step * i, 0)
            );
        tower
            .Add(Shape.Cylinder(0.62f, 0.14f, 0.05f), Ink, at: new(0, 3.16f, 0))
            .Add(Shape.Ring(0.56f, 0.08f), White, at: new(0, 3.46f, 0))
            .AddAround(8, Shape.Cylinder(0.035f, 0.24f, 0.01f), White, at: new(0.56f, 3.26f, 0))
            .Add(Shape.Cylinder(0.34f, 0.6f, 0.05f), Rgb(0xFFF6B0), at: new(0, 3.28f, 0))
            .Add(Shape.Lathe(0.1f, (0.54f, 0), (0.34f, 0.3f), (0, 0.54f)), Red, at: new(0, 3.84f, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 4.3f, 0))
            .Add(Door(), Blue, at: new(0, 0.34f, -0.68f), turn: new(-3, 0, 0))
            .AddAround(2, Shape.Ball(0.13f), Rgb(0x5A4BA8), at: new(0, 1.7f, -0.5f), scale: new(0.8f, 1.2f, 0.6f));
        return new(tower.Build()) { Mouth = new(0, 3.6f, 0) };
    }

    /// <summary>A boat that lies sideways, its bow on the right.</summary>
    public static Mesh SailBoat()
    {
        (float, float)[] hull = [(-1, -0.34f), (0.4f, -0.4f), (1.15f, 0), (0.4f, 0.4f), (-1, 0.34f)];
        // One flat outline serves three layers: the white rim is larger than the red hull, the
        // deck smaller, with its top at 0.5 just above the rim's 0.48. Turned by -74 degrees, the
        // sails stop 16 short of upright and lean back.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.42f, 0.16f, 0.2f, hull), Red)
            .Add(Shape.Extrude(0.12f, 0.05f, 0.2f, hull), White, at: new(0, 0.36f, 0), scale: new(1.04f, 1, 1.08f))
            .Add(Shape.Extrude(0.06f, 0.02f, 0.2f, hull), LightWood, at: new(0, 0.44f, 0), scale: new(0.86f, 1, 0.8f))
            .Add(Shape.Cylinder(0.05f, 2.3f, 0.03f), Toybox.Wood, at: new(0.1f, 0.4f, 0))
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.1f, (0, 0.72f), (0, 2.56f), (-1.05f, 0.78f)),
                White,
                at: new(0.04f, 0.1f, -0.18f),
                turn: new(-74, 0, 0)
            )
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.1f, (0.2f, 0.72f), (0.2f, 2.2f), (0.96f, 0.78f)),
                Blue,
                at: new(0, 0.1f, -0.18f),
                turn: new(-74, 0, 0)
            )
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.3f), (-0.44f, 0.15f)), Gold, at: new(0.08f, 2.5f, 0), turn: Shape.Upright)
            .Build();
    }

    public static Figure Whale()
    {
        // A local shade, not the imported Blue; only the capital letter tells them apart.
        var blue = Rgb(0x4C8DF0);
        // The body starts at y = -0.34, so the whale lies in the water, not on it. The spout is a
        // stem up to 1.5, the height of Mouth, with two arcs that begin inside it at 1.4.
        var whale = new MeshBuilder()
            .Add(Shape.Ball(0.8f), blue, at: new(0, -0.34f, 0), scale: new(1, 0.9f, 1.15f))
            .Add(Shape.Ball(0.7f), Rgb(0xE4F1FF), at: new(0, -0.42f, -0.22f), scale: new(1, 0.72f, 1.12f))
            .Add(Shape.Tube(0.4f, 0.14f, (0, 0.2f, 0.6f), (0, 0.24f, 1.3f), (0, 0.9f, 1.5f)), blue)
            .AddPair(Shape.Egg(0.2f, 0.66f), blue, at: new(0.06f, 0.9f, 1.5f), turn: new(0, 20, -62), scale: new(1, 1, 0.6f))
            .Add(Smiles.Smiling(1.05f), White, at: new(0, 0.66f, -0.8f), turn: new(36, 0, 0))
            .Add(Shape.Tube(0.07f, (0, 0.9f, 0.1f), (0, 1.5f, 0.1f)), Rgb(0xBFE8FF))
            .AddPair(Shape.Tube(0.07f, 0.1f, (0, 1.4f, 0.1f), (0.14f, 1.74f, 0.1f), (0.42f, 1.62f, 0.1f)), Rgb(0xBFE8FF))
            .Build();
        return new(whale) { Mouth = new(0, 1.5f, 0.1f) };
    }

    public static Mesh Jetty()
    {
        var jetty = new MeshBuilder();
        // Planks 0.34 wide at steps of 0.38 leave gaps of 0.04, and 2.5 centres the six of them.
        for (int i = 0; i < 6; i++)
            jetty.Add(Shape.Box(0.34f, 0.1f, 1, 0.03f), i % 2 == 0 ? LightWood : Toybox.Wood, at: new(0.38f * (i - 2.5f), 0.26f, 0));
        // Side takes the values -1 and 1, so three places along the jetty get a pile at either
        // edge of the planks, six in all.
        for (int i = 0; i < 3; i++)
        for (int side = -1; side <= 1; side += 2)
            jetty
                .Add(Shape.Cylinder(0.1f, 0.62f, 0.04f), Rgb(0x8A5528), at: new(0.98f * (i - 1), -0.1f, 0.5f * side))
                .Add(Shape.Cylinder(0.11f, 0.08f, 0.03f), White, at: new(0.98f * (i - 1), 0.48f, 0.5f * side));
        return jetty.Build();
    }

    public static Mesh Crates() =>
        new MeshBuilder()
            .Add(Crate(), LightWood, at: new(-0.36f, 0, 0), turn: new(0, 12, 0))
            .Add(Crate(), Toybox.Wood, at: new(0.34f, 0, 0.1f), turn: new(0, -14, 0))
            .Add(Crate(), LightWood, at: new(-0.04f, 0.6f, 0.06f), turn: new(0, 34, 0), scale: new(0.86f))
            .Build();

    public static Mesh Barrel()
    {
        var hoop = Shape.Ring(0.35f, 0.09f);
        // The outline is symmetric about height 0.42, so one hoop fits twice: on straight lines
        // between the points, the radius is 0.35 at heights 0.21 and 0.63.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.5f, (0.28f, 0), (0.28f, 0), (0.42f, 0.42f), (0.28f, 0.84f), (0.28f, 0.84f)), Toybox.Wood)
            .Add(hoop, Gold, at: new(0, 0.16f, 0))
            .Add(hoop, Gold, at: new(0, 0.58f, 0))
            .Add(Shape.Cylinder(0.24f, 0.04f, 0.01f), LightWood, at: new(0, 0.82f, 0))
            .Build();
    }

    /// <summary>
    /// With the tilt of 62 degrees and the scale of 0.73, the middle of the arms comes about 0.56
    /// below the pivot, and half the tube's thickness adds 0.1. Raising all by 0.66 therefore sets
    /// the anchor on the ground.
    /// </summary>
    public static Mesh Anchor() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.34f), Stone, at: new(0.1f, -0.1f, 0.3f), scale: new(1.2f, 0.9f, 1))
            .Add(LyingAnchor(), White, at: new(0, 0.66f, 0), turn: new(-62, 0, 8), scale: new(0.73f))
            .Build();

    /// <summary>
    /// The shank runs at y = 0.13, its own radius, so it lies on y = 0. The ring is at positive z,
    /// the end that Anchor turns upwards.
    /// </summary>
    internal static Mesh LyingAnchor() =>
        new MeshBuilder()
            .Add(Shape.Ring(0.24f, 0.17f), LightGold, at: new(0, 0.02f, 0.86f))
            .Add(Shape.Tube(0.13f, (0, 0.13f, 0.66f), (0, 0.13f, -0.86f)), Blue)
            .Add(Shape.Tube(0.11f, (-0.46f, 0.14f, 0.4f), (0.46f, 0.14f, 0.4f)), Gold)
            .Add(
                Shape.Tube(
                    0.14f,
                    (-0.86f, 0.13f, -0.16f),
                    (-0.62f, 0.13f, -0.7f),
                    (0, 0.13f, -0.94f),
                    (0.62f, 0.13f, -0.7f),
                    (0.86f, 0.13f, -0.16f)
                ),
                Blue
            )
            .AddPair(
                Shape.Extrude(0.2f, 0.06f, 0.05f, (-0.26f, 0), (0.26f, 0), (0, 0.4f)),
                Blue,
                at: new(0.87f, 0.03f, -0.2f),
                turn: new(0, 8, 0)
            )
            .Build();

    public static Mesh Buoy() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 0.24f, 0.1f), Red)
            .Add(Shape.Lathe(0.04f, (0.26f, 0.2f), (0.2f, 0.48f)), White)
            .Add(Shape.Lathe(0.04f, (0.2f, 0.48f), (0.14f, 0.76f)), Red)
            .Add(Shape.Ball(0.13f), Rgb(0xFFE98A), at: new(0, 0.74f, 0))
            .Build();

    public static Mesh Palm()
    {
        var palm = new MeshBuilder().Add(Shape.Tube(0.19f, 0.11f, (0, 0, 0), (0.02f, 0.9f, 0), (0.42f, 1.9f, 0)), Rgb(0xC98B52));
        // Dividing by 7f keeps the fraction, so leaves are about 51.43 degrees apart; whole
        // numbers would cut the angles short. They spring from (0.42, 1.9, 0), the end of the
        // trunk, and have to move with it.
        for (int i = 0; i < 7; i++)
            palm.Add(
                Shape.Tube(0.15f, 0.05f, (0, 0, 0), (0.6f, 0.36f, 0), (1.12f, -0.3f, 0)),
                i % 2 == 0 ? Leaf : Rgb(0x5FDD83),
                at: new(0.42f, 1.9f, 0),
                turn: new(0, 360 * i / 7f, 0),
                scale: new(1, 1, 1.5f)
            );
        return palm.Add(Shape.Ball(0.14f), Rgb(0x8A5528), at: new(0.34f, 1.62f, -0.16f))
            .Add(Shape.Ball(0.14f), Rgb(0x8A5528), at: new(0.56f, 1.64f, -0.08f))
            .Build();
    }

    /// <summary>A duck on its pond.</summary>
    public static Mesh Duck() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.74f, 0.06f, 0.03f), Rgb(0x6FC8FF))
            .Add(Shape.Ring(0.66f, 0.05f), Rgb(0xC9EEFF), at: new(0, 0.035f, 0))
            .Add(Sights.Duck, White, at: new(0, 0.02f, 0.06f), turn: new(0, 36, 0))
            .Build();

    /// <summary>Two white lines on the water.</summary>
    public static Mesh Wave() =>
        new MeshBuilder()
            .Add(Shape.Tube(0.05f, (-0.4f, 0, 0), (-0.2f, 0, 0.1f), (0, 0, 0), (0.2f, 0, 0.1f), (0.4f, 0, 0)), White, at: new(0, 0.02f, 0))
            .Add(Shape.Tube(0.04f, (-0.2f, 0, 0), (0, 0, 0.08f), (0.2f, 0, 0)), White, at: new(0.3f, 0.02f, -0.26f))
            .Build();

    /// <summary>Runs over the edge of the ground and falls towards the viewer. Its foot is 2 below.</summary>
    public static Mesh Waterfall() =>
        new MeshBuilder()
            .Add(Fall(1.5f, 0), Rgb(0x6FC8FF))
            .Add(Fall(0.14f, 0.014f), White, at: new(-0.4f, 0, 0))
            .Add(Fall(0.24f, 0.014f), Rgb(0xB4E4FF), at: new(0.16f, 0, 0))
            .Build();

    /// <summary>
    /// Lift holds a stripe off the water: 0.014 puts its top and front that far outside the main
    /// sheet. With 0 the faces would share a plane and flicker.
    /// </summary>
    static Mesh Fall(float width, float lift)
    {
        // A side view, the first number towards the viewer and the second upwards. The sheet comes
        // 0.5 over the ground, 0.1 thick, then bends at the edge and drops to 0.
        var sheet = Shape.Extrude(
            width,
            0.01f,
            0.3f,
            (-0.5f, 2.06f + lift),
            (0.16f + lift, 2.06f + lift),
            (0.16f + lift, 0),
            (0, 0),
            (0, 1.96f),
            (-0.5f, 1.96f)
        );
        // The extrusion runs from its x to one side, so half the width centres it, and Waterfall
        // can place a stripe by its middle.
        return new MeshBuilder().Add(sheet, White, at: new(width / 2, 0, 0), turn: new(-90, 90, 0)).Build();
    }

    /// <summary>
    /// The bands stand out by 0.03 all round. The upper one ends at 0.58, just under the 0.6 at
    /// which Crates sets its third crate.
    /// </summary>
    static Mesh Crate() =>
        new MeshBuilder()
            .Add(Shape.Box(0.56f, 0.54f, 0.56f, 0.03f), White)
            .Add(Shape.Box(0.62f, 0.1f, 0.62f, 0.03f), Rgb(0xD9C4A8))
            .Add(Shape.Box(0.62f, 0.1f, 0.62f, 0.03f), Rgb(0xD9C4A8), at: new(0, 0.48f, 0))
            .Build();

    static Mesh Door() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.16f, 0.04f, 0.2f, (-0.2f, 0), (0.2f, 0), (0.2f, 0.64f), (-0.2f, 0.64f)), White, turn: Shape.Upright)
            .Build();
}
