/*
 * Builds the models of a winter scene from simple solids, with y up and the front towards -z. Each
 * public method fills its own MeshBuilder and returns a Mesh, or a Figure where a Mouth point or
 * moving joints go with it. LogCabin takes parts from Roof, Window and Panel, and Sledge takes
 * them from Parcel. Parts that already have colours are added with White so that they keep them.
 * The class holds two read-only colours and nothing else, so calls may come in any order.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What stands in the snow.</summary>
static class Snows
{
    static readonly Color Snow = Rgb(0xFFFFFF);
    /// <summary>
    /// Shared by the window panes and the round lamp in the gable, so the cabin's lights change
    /// together.
    /// </summary>
    static readonly Color Light = Rgb(0xFFD95C);

    public static Figure LogCabin()
    {
        var cabin = new MeshBuilder()
            .Add(Shape.Box(2.5f, 0.16f, 2.1f, 0.05f), Rgb(0x8E93C4))
            .Add(Shape.Box(2.1f, 1.2f, 1.7f, 0.05f), Rgb(0x8A5528), at: new(0, 0.1f, 0));
        // Logs rise by 0.24 but are 0.28 thick, so they overlap and leave no gap. The last lies at
        // 0.28 + 0.24 * 4 = 1.24 and ends at 1.38, just over the foot of the gable at 1.36. Front
        // and side logs swap colours in each row, so the two that cross at a corner differ. The
        // back wall gets none.
        for (int i = 0; i < 5; i++)
            cabin
                .Add(
                    Shape.Tube(0.14f, (-1.2f, 0.28f + 0.24f * i, -0.86f), (1.2f, 0.28f + 0.24f * i, -0.86f)),
                    i % 2 == 0 ? Toybox.Wood : LightWood
                )
                .AddPair(
                    Shape.Tube(0.14f, (1.06f, 0.28f + 0.24f * i, -1), (1.06f, 0.28f + 0.24f * i, 1)),
                    i % 2 == 0 ? LightWood : Toybox.Wood
                );
        var gable = Shape.Extrude(1.7f, 0.05f, 0.06f, (-1.1f, 0), (1.1f, 0), (0, 1.1f));
        // The snow lies 0.2 above the red roof and has a shorter eave, 1.42 against 1.5, which
        // leaves a red rim of 0.08 on both sides. Door, wreath and lamp are layered by small steps
        // towards -z; at equal depth their faces would coincide. The side windows turn by 90
        // degrees so that their fronts face outwards.
        cabin
            .Add(gable, Toybox.Wood, at: new(0, 1.36f, 0.86f), turn: Shape.Upright)
            .Add(Roof(1.5f, 0.3f, 0.04f), Red, at: new(0, 1.3f, 1.16f), turn: Shape.Upright)
            .Add(Roof(1.42f, 0.3f, 0.13f), Snow, at: new(0, 1.5f, 1.1f), turn: Shape.Upright)
            .Add(Shape.Box(0.4f, 1.2f, 0.4f, 0.06f), Rgb(0x9A8FC0), at: new(0.66f, 1.7f, 0.4f))
            .Add(Shape.Box(0.52f, 0.2f, 0.52f, 0.09f), Snow, at: new(0.66f, 2.84f, 0.4f))
            .Add(Panel(0.5f, 0.9f), Cream, at: new(-0.46f, 0.12f, -0.86f))
            .Add(Panel(0.38f, 0.8f), Red, at: new(-0.46f, 0.12f, -0.92f))
            .Add(Shape.Ring(0.12f, 0.08f), Rgb(0x3CC46B), at: new(-0.46f, 0.62f, -1.1f), turn: Shape.Upright)
            .Add(Window(), White, at: new(0.5f, 0.56f, -0.94f))
            .Add(Shape.Cylinder(0.2f, 0.1f, 0.03f), Light, at: new(0, 1.74f, -0.8f), turn: Shape.Upright)
            .Add(Shape.Ring(0.21f, 0.09f), Cream, at: new(0, 1.74f, -0.84f), turn: Shape.Upright)
            .Add(Window(), White, at: new(1.14f, 0.56f, 0), turn: new(0, -90, 0))
            .Add(Window(), White, at: new(-1.14f, 0.56f, 0), turn: new(0, 90, 0));
        // The top of the chimney: its snow cap ends at 2.84 + 0.2 = 3.04. Move this point along
        // with the chimney.
        return new(cabin.Build()) { Mouth = new(0.66f, 3, 0.4f) };
    }

    public static Mesh SnowFir()
    {
        var fir = new MeshBuilder().Add(Shape.Cylinder(0.14f, 0.4f, 0.04f), Rgb(0x8A5528));
        // Each layer starts 0.5 higher, below the tip of the one before: the first ends at 1.33
        // and the second starts at 0.8.
        for (int i = 0; i < 3; i++)
        {
            // Gives 0.72, 0.57 and 0.42. Radius and height of both cones follow from it, and the
            // snow tip ends 0.09 * size above the green one. With more than five layers the size
            // would fall below zero.
            float size = 0.72f - 0.15f * i;
            fir.Add(
                    Shape.Lathe(0.1f, (size, 0), (0, 1.15f * size + 0.2f)),
                    i == 1 ? Rgb(0x37BFA0) : Rgb(0x27A88C),
                    at: new(0, 0.3f + 0.5f * i, 0)
                )
                .Add(Shape.Lathe(0.12f, (0.72f * size, 0), (0, 0.84f * size + 0.16f)), Snow, at: new(0, 0.34f + 0.5f * i + 0.4f * size, 0));
        }
        return fir.Build();
    }

    /// <summary>
    /// The balls sink into each other, the lower one reaching 1.04 and the upper one starting at
    /// 0.76, and the scarf hides the seam. The nose is drawn pointing up, so a turn of -96 degrees
    /// brings it forwards and slightly down. The hat band is 0.02 wider than the hat, or it would
    /// vanish inside.
    /// </summary>
    public static Mesh Snowman() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.56f), Snow, at: new(0, -0.08f, 0))
            .Add(Shape.Ball(0.42f), Snow, at: new(0, 0.76f, 0))
            .Add(Shape.Ring(0.32f, 0.2f), Red, at: new(0, 0.82f, 0))
            .Add(Shape.Box(0.18f, 0.46f, 0.1f, 0.04f), Red, at: new(0.24f, 0.5f, -0.42f), turn: new(0, 0, 12))
            .Add(Smiles.Eyes(0.26f), White, at: new(0, 1.28f, -0.37f))
            .Add(Shape.Lathe(0.02f, (0.09f, 0), (0.02f, 0.42f)), Rgb(0xFF8A2E), at: new(0, 1.14f, -0.36f), turn: new(-96, 0, 0))
            .Add(Shape.Cylinder(0.44f, 0.08f, 0.03f), Ink, at: new(0, 1.5f, 0.04f))
            .Add(Shape.Cylinder(0.28f, 0.4f, 0.05f), Ink, at: new(0, 1.54f, 0.04f))
            .Add(Shape.Cylinder(0.3f, 0.1f, 0.03f), Gold, at: new(0, 1.58f, 0.04f))
            .AddPair(Shape.Tube(0.05f, (0.46f, 0.6f, 0), (0.8f, 0.9f, -0.1f), (0.98f, 1.16f, -0.1f)), Rgb(0x8A5528))
            .Add(Shape.Ball(0.06f), Ink, at: new(0, 0.62f, -0.52f))
            .Add(Shape.Ball(0.06f), Ink, at: new(0, 0.36f, -0.58f))
            .Build();

    public static Figure Penguin()
    {
        // Built where it sits on the body, not around zero, because the joint below takes the
        // shoulder as a separate point.
        var wing = new MeshBuilder()
            .Add(Shape.Egg(0.13f, 0.6f), Rgb(0x3E4A8C), at: new(0.4f, 0.3f, 0), turn: new(0, 0, 44), scale: new(0.7f, 1, 1))
            .Build();
        // A scale of -1 on x mirrors the wing to the other side. AddPair would merge both into one
        // mesh, but each needs a joint of its own.
        var other = new MeshBuilder().Add(wing, White, scale: new(-1, 1, 1)).Build();
        var shoulder = new Vector3(0.34f, 0.74f, 0);
        var body = new MeshBuilder()
            .Add(Shape.Egg(0.46f, 1.2f), Rgb(0x3E4A8C))
            .Add(Shape.Egg(0.37f, 0.92f), White, at: new(0, 0.06f, -0.15f))
            .AddPair(Shape.Ball(0.2f), White, at: new(0.13f, 0.66f, -0.2f))
            .Add(Smiles.Eyes(0.3f), White, at: new(0, 0.94f, -0.4f), scale: new(0.8f))
            .Add(Shape.Ball(0.1f), Rgb(0xFF9A2E), at: new(0, 0.7f, -0.46f), scale: new(1.2f, 0.7f, 1.2f))
            .AddPair(Shape.Ball(0.14f), Rgb(0xFF9A2E), at: new(0.2f, -0.06f, -0.26f), scale: new(1, 0.6f, 1.4f))
            .Add(Shape.Ring(0.34f, 0.16f), Red, at: new(0, 0.62f, 0))
            .Build();
        // The second joint gets the shoulder with X negated, on a copy, and the opposite lean, so
        // the wings move as mirror images. Times must stay equal for that.
        return new(
            body,
            new Joint(wing, shoulder) { Leans = 34, Times = 4 },
            new Joint(other, shoulder with { X = -shoulder.X }) { Leans = -34, Times = 4 }
        );
    }

    /// <summary>A sledge full of presents.</summary>
    public static Mesh Sledge()
    {
        // A side view that curls up at the +x end. It is added twice along z, as AddPair mirrors
        // across x and would flip the curl.
        var runner = Shape.Tube(0.06f, (-0.9f, 0.08f, 0), (0.7f, 0.08f, 0), (1.1f, 0.14f, 0), (1.1f, 0.62f, 0), (0.86f, 0.62f, 0));
        // The seat ends at 0.42 and the lower parcels start at 0.4, so they sink in a little. The
        // third stands on the blue one, whose ribbon ends at 0.4 + 0.59 = 0.99.
        return new MeshBuilder()
            .Add(runner, Gold, at: new(0, 0, -0.36f))
            .Add(runner, Gold, at: new(0, 0, 0.36f))
            .Add(Shape.Box(1.6f, 0.14f, 0.9f, 0.05f), Red, at: new(-0.1f, 0.28f, 0))
            .Add(Shape.Box(0.14f, 0.6f, 0.9f, 0.05f), Red, at: new(-0.86f, 0.3f, 0), turn: new(0, 0, 8))
            .Add(Parcel(Blue), White, at: new(-0.4f, 0.4f, 0.04f))
            .Add(Parcel(Rgb(0x3CC46B)), White, at: new(0.3f, 0.4f, 0), turn: new(0, 20, 0), scale: new(0.84f))
            .Add(Parcel(Purple), White, at: new(-0.14f, 0.98f, 0.1f), turn: new(0, 40, 0), scale: new(0.7f))
            .Build();
    }

    public static Figure Lantern() =>
        new(
            new MeshBuilder()
                .Add(Shape.Lathe(0.05f, (0.24f, 0), (0.08f, 0.26f), (0.07f, 1.5f)), Ink)
                .Add(Shape.Lathe(0.05f, (0.16f, 0), (0.24f, 0.44f)), Rgb(0xFFE98A), at: new(0, 1.5f, 0))
                .Add(Shape.Lathe(0.05f, (0.34f, 0), (0.06f, 0.24f)), Ink, at: new(0, 1.92f, 0))
                .Add(Shape.Lathe(0.07f, (0.3f, 0), (0.06f, 0.18f)), Snow, at: new(0, 2.02f, 0))
                .Build()
        )
        {
            // The middle of the glass, which runs from 1.5 to 1.94.
            Mouth = new(0, 1.72f, 0),
        };

    public static Mesh Igloo()
    {
        // A quarter arc from the ground to the top, spun round into a dome of radius 0.95.
        var igloo = new MeshBuilder().Add(Shape.Lathe(Shape.Soft, [.. Treasures.Arc(0, 0, 0.95f, 0, 90)]), Rgb(0xEAF4FF));
        // The rings follow the dome: at height 0.51 its radius is about 0.80 and the ring has
        // 0.81. A third ring by the same formula would stand clear of it, 0.69 against 0.54.
        for (int i = 0; i < 2; i++)
            igloo.Add(Shape.Ring(0.93f - 0.12f * i, 0.04f), Rgb(0xB9D6F7), at: new(0, 0.24f + 0.27f * i, 0));
        // The entrance is a solid block with a dark plate before it, not a hole. The plate ends
        // 0.04 further forward, at -1.26 against -1.22.
        return igloo
            .Add(
                Shape.Extrude(0.5f, 0.08f, 0.5f, (-0.48f, 0), (0.48f, 0), (0.48f, 0.74f), (-0.48f, 0.74f)),
                Rgb(0xD7E9FF),
                at: new(0, 0, -0.72f),
                turn: Shape.Upright
            )
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.4f, (-0.32f, 0), (0.32f, 0), (0.32f, 0.58f), (-0.32f, 0.58f)),
                Rgb(0x4C5FB0),
                at: new(0, 0, -1.16f),
                turn: Shape.Upright
            )
            .Build();
    }

    /// <summary>Logs that burn, for a camp in any weather.</summary>
    public static Mesh Campfire() =>
        new MeshBuilder()
            .AddAround(7, Shape.Ball(0.145f), Rgb(0x8E93B8), at: new(0.53f, 0, 0), scale: new(1, 0.8f, 1))
            .AddAround(3, Shape.Tube(0.085f, (-0.4f, 0.07f, 0), (0.36f, 0.26f, 0)), Rgb(0x9A5B2E))
            .Add(Shape.Lathe(0.145f, (0.145f, 0.145f), (0.3f, 0.36f), (0, 1.08f)), Rgb(0xFF6B35))
            .Add(Shape.Lathe(0.115f, (0.1f, 0.145f), (0.2f, 0.33f), (0, 0.79f)), LightGold, at: new(0, 0, -0.16f))
            .Build();

    static Mesh Roof(float eave, float thickness, float rounding)
    {
        // The eave drops 0.95 for each unit of width, so roofs of different widths keep the same
        // slope and can be stacked. An eave of 1.5 gives -0.405.
        float low = 1.02f - 0.95f * eave;
        // The points run along the underside and back along the top, as one closed outline. The
        // ridge is 1.3 times as thick as the eaves.
        return Shape.Extrude(
            2.3f,
            rounding,
            rounding,
            (-eave, low),
            (0, 1.02f),
            (eave, low),
            (eave, low + thickness),
            (0, 1.02f + 1.3f * thickness),
            (-eave, low + thickness)
        );
    }

    /// <summary>
    /// The ribbons are 0.03 larger than the box in height and depth or width, so they show on its
    /// faces.
    /// </summary>
    static Mesh Parcel(Color paper) =>
        new MeshBuilder()
            .Add(Shape.Box(0.6f, 0.56f, 0.6f, 0.05f), paper)
            .Add(Shape.Box(0.14f, 0.59f, 0.63f, 0.02f), LightGold)
            .Add(Shape.Box(0.63f, 0.59f, 0.14f, 0.02f), LightGold)
            .AddPair(Shape.Ball(0.1f), LightGold, at: new(0.1f, 0.54f, 0), scale: new(1.4f, 0.8f, 1))
            .Build();

    /// <summary>
    /// Frame, pane and bar reach -0.05, -0.09 and -0.11, so each shows before the last. The front
    /// is at -z, and callers turn it to fit their wall.
    /// </summary>
    static Mesh Window() =>
        new MeshBuilder()
            .Add(Shape.Box(0.56f, 0.54f, 0.1f, 0.04f), Cream)
            .Add(Shape.Box(0.42f, 0.4f, 0.1f, 0.03f), Light, at: new(0, 0.07f, -0.04f))
            .Add(Shape.Box(0.06f, 0.4f, 0.1f, 0.01f), Cream, at: new(0, 0.07f, -0.06f))
            .Build();

    /// <summary>
    /// White, so that the colour given to Add decides how it looks. It stands on y = 0 and is
    /// centred on x.
    /// </summary>
    static Mesh Panel(float width, float height) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(0.16f, 0.03f, 0.08f, (-width / 2, 0), (width / 2, 0), (width / 2, height), (-width / 2, height)),
                White,
                turn: Shape.Upright
            )
            .Build();
}
