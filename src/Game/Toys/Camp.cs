/*
 * Builds the camping toys as coloured models out of simple shapes. Each method stands alone: it
 * chains parts onto a MeshBuilder, each with a colour and a place, and calls Build last, so loops
 * that add parts must run before that call. Fronts face negative z, and thin layers such as window
 * panes step forward by a few hundredths so that one does not hide the next. Plain toys come back
 * as a Mesh; the bear and the lamps are Figures, which add a jointed head or a Mouth point. The
 * only shared data are three fixed colours.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>In the woods, with a fire and a bear.</summary>
static class Camp
{
    /// <summary>
    /// Shared by the tree, the bear's stick, the lamp poles, the guitar and its log, so a change
    /// here recolours them all.
    /// </summary>
    static readonly Color Bark = Rgb(0x9A6238);
    static readonly Color Glow = Rgb(0xFFE27A);
    static readonly Color Leaf = Rgb(0x3FB85F);

    /// <summary>Its two sheets lean on each other; one looks into it.</summary>
    public static Mesh RidgeTent()
    {
        var cloth = Rgb(0xFF9F2E);
        // A sheet 1.94 long that leans 35 degrees reaches about 1.59 up and 1.11 inwards, so from
        // x 1.12 it ends near x 0 and meets its mirror image at the ridge. Changing the length,
        // the angle or the 1.12 alone opens a gap there or makes the sheets cross.
        var sheet = Shape.Box(0.09f, 1.94f, 2.1f, 0.04f);
        // Slightly thicker and longer than the sheet and set 0.01 further out, so that the stripes
        // do not share a surface with the cloth, which would flicker.
        var stripe = Shape.Box(0.11f, 1.95f, 0.3f, 0.03f);
        // Once Upright has tipped it, an extrusion runs from its place towards negative z: 1.9 of
        // depth from z 0.96 ends at -0.94. The dark opening and the flaps are set by that front
        // face. The pole and its mirror image cross at height 1.68, just above the ridge.
        return new MeshBuilder()
            .Add(
                Shape.Extrude(1.9f, 0.02f, 0.03f, (-1.06f, 0), (1.06f, 0), (0, 1.56f)),
                Rgb(0xFFC45A),
                at: new(0, 0, 0.96f),
                turn: Shape.Upright
            )
            .AddPair(sheet, cloth, at: new(1.12f, 0, 0), turn: new(0, 0, 35))
            .AddPair(stripe, Cream, at: new(1.13f, 0, -0.5f), turn: new(0, 0, 35))
            .AddPair(stripe, Cream, at: new(1.13f, 0, 0.5f), turn: new(0, 0, 35))
            .Add(
                Shape.Extrude(0.06f, 0.01f, 0.05f, (-0.56f, 0), (0.56f, 0), (0, 1.24f)),
                Rgb(0x7E3F5C),
                at: new(0, 0, -0.93f),
                turn: Shape.Upright
            )
            .AddPair(
                Shape.Extrude(0.1f, 0.03f, 0.05f, (0.34f, 0), (0.72f, 0), (0, 1.34f)),
                Cream,
                at: new(0.04f, 0, -0.95f),
                turn: Shape.Upright
            )
            .AddPair(Shape.Tube(0.05f, (-0.2f, 1.4f, -1.06f), (0.2f, 1.96f, -1.06f)), Toybox.Wood)
            .Add(Shape.Box(0.44f, 0.18f, 0.7f, 0.09f), Blue, at: new(0, 0.02f, -1.06f))
            .Add(Shape.Box(0.36f, 0.14f, 0.24f, 0.07f), White, at: new(0, 0.16f, -0.98f))
            .Build();
    }

    /// <summary>A round caravan, seen from the side, with an awning over its door.</summary>
    public static Mesh Caravan()
    {
        var coral = Rgb(0xFF7A5C);
        (float, float)[] side = [(-1.2f, 0.3f), (1.2f, 0.3f), (1.2f, 1.3f), (0.86f, 1.9f), (-0.86f, 1.9f), (-1.2f, 1.3f)];
        (float, float)[] low = [(-1.2f, 0.3f), (1.2f, 0.3f), (1.2f, 0.94f), (-1.2f, 0.94f)];
        // One wheel, placed twice. Its colours are set here, and the finished wheel is added with
        // White to keep them. The hub is deeper than the tyre, so it shows in front.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.3f, 0.16f, 0.06f), Ink).Add(Shape.Cylinder(0.15f, 0.2f, 0.04f), White).Build();
        // The shell is 1.06 deep from z 0.53 and so centred; the lower panel, 1.1 deep from 0.55,
        // stands 0.02 proud on both faces. The middle band reuses the shell's outline, a little
        // enlarged, to wrap over it. Window frame and pane share the middle height 1.29 (1.02 +
        // 0.27 and 1.085 + 0.205), so they must move together.
        var caravan = new MeshBuilder()
            .Add(Shape.Extrude(1.06f, 0.1f, 0.5f, side), White, at: new(0, 0, 0.53f), turn: Shape.Upright)
            .Add(Shape.Extrude(1.1f, 0.1f, 0.24f, low), Rgb(0x35C4BC), at: new(0, 0, 0.55f), turn: Shape.Upright)
            .Add(
                Shape.Extrude(0.3f, 0.04f, 0.5f, side),
                Rgb(0x35C4BC),
                at: new(0, 0.03f, 0.15f),
                turn: Shape.Upright,
                scale: new(1.02f, 1, 1.01f)
            )
            .Add(wheel, White, at: new(-0.62f, 0.3f, -0.48f), turn: Shape.Upright)
            .Add(wheel, White, at: new(-0.62f, 0.3f, 0.62f), turn: Shape.Upright)
            .Add(Shape.Tube(0.05f, (-1.1f, 0.4f, 0), (-1.42f, 0.36f, 0)), Ink)
            .Add(Shape.Box(0.54f, 1.14f, 0.08f, 0.1f), coral, at: new(0.5f, 0.34f, -0.57f))
            .Add(Shape.Box(0.3f, 0.34f, 0.08f, 0.08f), Glow, at: new(0.5f, 0.98f, -0.6f))
            .Add(Shape.Ball(0.05f), Gold, at: new(0.32f, 0.8f, -0.62f))
            .Add(Shape.Box(0.84f, 0.54f, 0.08f, 0.14f), Ink, at: new(-0.44f, 1.02f, -0.53f))
            .Add(Shape.Box(0.7f, 0.41f, 0.08f, 0.1f), Glow, at: new(-0.44f, 1.085f, -0.56f))
            .Add(Shape.Box(0.06f, 0.41f, 0.08f, 0.01f), Ink, at: new(-0.44f, 1.085f, -0.57f));
        // Five slats centred on the door at x 0.5, from 0.13 to 0.87. The step of 0.185 is just
        // under the slat width of 0.19, so no gap shows between them.
        for (int i = 0; i < 5; i++)
            caravan.Add(
                Shape.Box(0.19f, 0.07f, 0.46f, 0.03f),
                i % 2 == 0 ? coral : White,
                at: new(0.185f * (i - 2) + 0.5f, 1.56f, -0.72f),
                turn: new(-30, 0, 0)
            );
        return caravan.Build();
    }

    /// <summary>A hut high in an old tree.</summary>
    public static Mesh TreeHouse()
    {
        var light = Rgb(0x63D477);
        // Box and gable both fill z from 0.23 to -0.63 and so share one front plane, while the
        // roof runs from 0.36 to -0.84 to overhang them. The roof outline follows the underside
        // from left to right and returns over the ridge; the other outlines here run
        // counterclockwise too, so new points must keep that order.
        var tree = new MeshBuilder()
            .Add(Shape.Tube(0.46f, 0.34f, (0, 0, 0.2f), (0.06f, 1.2f, 0.2f), (0, 2.6f, 0.3f)), Bark)
            .AddAround(5, Shape.Tube(0.2f, 0.1f, (0.2f, 0.34f, 0), (0.62f, 0.06f, 0)), Bark)
            .AddPair(Shape.Ball(0.74f), Leaf, at: new(0.96f, 1.8f, 0.7f), scale: new(1.1f, 0.9f, 1))
            .AddPair(Shape.Ball(0.66f), Leaf, at: new(0.5f, 2.56f, 0.86f), scale: new(1.1f, 0.9f, 1))
            .Add(Shape.Ball(0.62f), light, at: new(0.14f, 2.92f, 0.6f), scale: new(1.15f, 0.9f, 1))
            .Add(Shape.Ball(0.44f), light, at: new(-0.84f, 2.6f, 0.36f))
            .Add(Shape.Ball(0.4f), light, at: new(1.02f, 2.56f, 0.36f))
            .Add(Shape.Ball(0.36f), light, at: new(-1.44f, 1.98f, 0.3f))
            .Add(Shape.Ball(0.4f), light, at: new(1.42f, 1.9f, 0.3f))
            .AddPair(Shape.Tube(0.07f, (0.2f, 0.7f, 0), (0.86f, 1.34f, -0.4f)), Bark)
            .Add(Shape.Box(1.36f, 0.96f, 0.86f, 0.05f), Rgb(0xFFE7B8), at: new(0, 1.4f, -0.2f))
            .Add(
                Shape.Extrude(0.86f, 0.03f, 0.04f, (-0.66f, 0), (0.66f, 0), (0, 0.6f)),
                Rgb(0xFFE7B8),
                at: new(0, 2.34f, 0.23f),
                turn: Shape.Upright
            )
            .Add(
                Shape.Extrude(
                    1.2f,
                    0.06f,
                    0.07f,
                    (-1.02f, -0.2f),
                    (-0.88f, -0.32f),
                    (0, 0.52f),
                    (0.88f, -0.32f),
                    (1.02f, -0.2f),
                    (0, 0.78f)
                ),
                Red,
                at: new(0, 2.4f, 0.36f),
                turn: Shape.Upright
            )
            .Add(Shape.Box(0.4f, 0.7f, 0.08f, 0.06f), Blue, at: new(0.3f, 1.42f, -0.64f))
            .Add(Shape.Ball(0.035f), Gold, at: new(0.18f, 1.7f, -0.7f))
            .Add(Shape.Box(0.44f, 0.44f, 0.08f, 0.05f), White, at: new(-0.28f, 1.7f, -0.62f))
            .Add(Shape.Box(0.32f, 0.32f, 0.08f, 0.03f), Glow, at: new(-0.28f, 1.76f, -0.65f))
            .Add(Shape.Box(0.05f, 0.32f, 0.08f, 0.01f), White, at: new(-0.28f, 1.76f, -0.67f))
            .Add(Shape.Cylinder(0.14f, 0.06f, 0.02f), Glow, at: new(0, 2.44f, -0.62f), turn: Shape.Upright);
        // Subtracting 3.5 centres the eight planks on x 0, from -1.015 to 1.015. They are 0.28
        // wide at steps of 0.29, which leaves a thin seam between them.
        for (int i = 0; i < 8; i++)
            tree.Add(
                Shape.Box(0.28f, 0.14f, 1.3f, 0.04f),
                i % 2 == 0 ? LightWood : Rgb(0xD18F50),
                at: new(0.29f * (i - 3.5f), 1.3f, -0.3f)
            );
        // Posts stand from x -1.06 to 0.02 only, which leaves the right side of the platform open
        // for the ladder. They start at 1.4, a little below the plank tops at 1.44.
        for (int i = 0; i < 5; i++)
            tree.Add(Shape.Cylinder(0.045f, 0.36f, 0.02f), White, at: new(0.27f * i - 1.06f, 1.4f, -0.88f));
        tree.Add(Shape.Tube(0.055f, (-1.08f, 1.78f, -0.88f), (0.04f, 1.78f, -0.88f)), White);
        // The side takes the values -1 and 1, which puts the ladder's two rails at x 0.3 and 0.7.
        for (int side = -1; side <= 1; side += 2)
            tree.Add(Shape.Tube(0.05f, (0.5f + 0.2f * side, 0, -1.5f), (0.5f + 0.2f * side, 1.62f, -0.94f)), LightWood);
        // The rungs must follow the slope of the rails, which move 0.56 in z over a rise of 1.62.
        // That is about 0.097 for each 0.28 step, so the last rung, at height 1.32, still lies on
        // them.
        for (int i = 0; i < 5; i++)
            tree.Add(
                Shape.Tube(0.04f, (0.3f, 0.2f + 0.28f * i, -1.43f + 0.097f * i), (0.7f, 0.2f + 0.28f * i, -1.43f + 0.097f * i)),
                LightWood
            );
        return tree.Build();
    }

    /// <summary>Lies sideways on the water, with its paddle.</summary>
    public static Mesh Canoe()
    {
        (float, float)[] hull = [(-1.3f, 0), (-0.6f, -0.4f), (0.6f, -0.4f), (1.3f, 0), (0.6f, 0.4f), (-0.6f, 0.4f)];
        // Without Upright the outline lies flat and is extruded upwards. The hull is not hollow: a
        // dark, smaller copy of the outline tops out at 0.475, just above the cream rim at 0.46,
        // and reads as the inside.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.42f, 0.14f, 0.5f, hull), Red)
            .Add(Shape.Extrude(0.1f, 0.04f, 0.5f, hull), Cream, at: new(0, 0.36f, 0), scale: new(1.02f, 1, 1.06f))
            .Add(Shape.Extrude(0.06f, 0.01f, 0.5f, hull), Rgb(0x8F4A34), at: new(0, 0.415f, 0), scale: new(0.88f, 1, 0.76f))
            .AddPair(Shape.Box(0.22f, 0.1f, 0.66f, 0.04f), LightWood, at: new(0.44f, 0.4f, 0))
            .AddPair(Shape.Tube(0.1f, 0.07f, (1.02f, 0.3f, 0), (1.26f, 0.62f, 0)), Red)
            .Add(Shape.Tube(0.045f, (-0.5f, 0.58f, -0.4f), (0.66f, 0.6f, 0.24f)), LightWood)
            .Add(Shape.Ball(0.17f), Gold, at: new(-0.62f, 0.5f, -0.46f), turn: new(0, -30, 0), scale: new(1.5f, 0.4f, 0.9f))
            .Build();
    }

    /// <summary>Sits and toasts a marshmallow over the fire on the left.</summary>
    public static Figure Bear()
    {
        var fur = Rgb(0xB9733F);
        // Modelled around its own origin, which becomes the pivot when the joint places it. That
        // is why the skull begins below zero, at -0.48.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.5f), fur, at: new(0, -0.48f, 0), scale: new(1.12f, 0.94f, 0.96f))
            .AddPair(Shape.Ball(0.18f), fur, at: new(0.4f, 0.2f, 0.04f))
            .AddPair(Shape.Ball(0.11f), Rgb(0xFFB08A), at: new(0.4f, 0.26f, -0.09f))
            .Add(Shape.Ball(0.22f), Cream, at: new(0, -0.34f, -0.4f), scale: new(1.24f, 0.86f, 0.8f))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, -0.1f, -0.58f), scale: new(1.35f, 0.9f, 0.8f))
            .Add(Shape.Tube(0.03f, (-0.1f, -0.19f, -0.575f), (0, -0.29f, -0.6f), (0.1f, -0.19f, -0.575f)), Ink)
            .Add(Smiles.Eyes(0.44f), White, at: new(0, 0.1f, -0.44f))
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF8FA8), at: new(0.38f, -0.2f, -0.36f), scale: new(1.1f, 0.8f, 0.5f))
            .Build();
        // The arms are added one by one because they differ: the left one reaches out to the
        // stick. The marshmallow's turn of 64 degrees lines it up with the stick, which climbs at
        // about 25 degrees. Its toasted end is wider by 0.002 so that it covers the white.
        var bear = new MeshBuilder()
            .Add(Shape.Egg(0.56f, 1.04f), fur)
            .Add(Shape.Egg(0.42f, 0.78f), Rgb(0xF3CC9A), at: new(0, 0.06f, -0.2f))
            .AddPair(Shape.Tube(0.19f, 0.2f, (0.34f, 0.18f, -0.2f), (0.52f, 0.2f, -0.66f)), fur)
            .AddPair(Shape.Ball(0.13f), Rgb(0xF3CC9A), at: new(0.53f, 0.12f, -0.78f), scale: new(1, 1, 0.5f))
            .Add(Shape.Tube(0.15f, (0.42f, 0.76f, 0), (0.6f, 0.5f, -0.2f), (0.36f, 0.42f, -0.46f)), fur)
            .Add(Shape.Tube(0.15f, (-0.42f, 0.76f, 0), (-0.7f, 0.66f, -0.2f), (-0.86f, 0.74f, -0.34f)), fur)
            .Add(Shape.Tube(0.035f, (-0.7f, 0.66f, -0.38f), (-1.5f, 1.04f, -0.34f)), Bark)
            .Add(Shape.Cylinder(0.15f, 0.3f, 0.07f), White, at: new(-1.4f, 0.96f, -0.34f), turn: new(0, 0, 64))
            .Add(Shape.Cylinder(0.152f, 0.12f, 0.06f), Rgb(0xF0B468), at: new(-1.57f, 1.04f, -0.34f), turn: new(0, 0, 64))
            .Build();
        return new(bear, Joint.On(head, new(0, 1.32f, -0.08f), new(24, 0, 0)) with { Leans = 14 });
    }

    /// <summary>Lamps on a line between two poles.</summary>
    public static Figure LampLine()
    {
        var line = new MeshBuilder()
            .AddPair(Shape.Cylinder(0.07f, 2.1f, 0.03f), Bark, at: new(1.5f, 0, 0))
            .AddPair(Shape.Ball(0.11f), Gold, at: new(1.5f, 2.04f, 0))
            .Add(Shape.Tube(0.025f, (-1.5f, 2, 0), (-0.8f, 1.72f, 0), (0, 1.62f, 0), (0.8f, 1.72f, 0), (1.5f, 2, 0)), Ink);
        // The square makes the lamps hang in a curve like the line: 1.35 in the middle, 1.62 at
        // both ends. Adding 8 keeps the index from going negative, as % keeps the sign in C#: -3
        // gives 2, 0 gives 0 and 3 gives 6.
        for (int i = -3; i <= 3; i++)
            line.Add(Shape.Egg(0.14f, 0.32f), Rainbow[(2 * i + 8) % 8], at: new(0.4f * i, 1.35f + 0.03f * i * i, -0.02f));
        return new(line.Build()) { Mouth = new(0, 1.6f, 0) };
    }

    /// <summary>A log to sit on, and a guitar that leans on it.</summary>
    public static Mesh Guitar()
    {
        var body = Rgb(0xFFB347);
        // Laid flat with the neck along z, so the parts are easy to place; the whole is tilted up
        // only when it joins the log.
        var guitar = new MeshBuilder()
            .Add(Shape.Cylinder(0.34f, 0.16f, 0.05f), body)
            .Add(Shape.Cylinder(0.26f, 0.16f, 0.05f), body, at: new(0, 0, 0.4f))
            .Add(Shape.Cylinder(0.12f, 0.02f, 0), Ink, at: new(0, 0.155f, 0.2f))
            .Add(Shape.Box(0.28f, 0.05f, 0.07f, 0.02f), Bark, at: new(0, 0.14f, -0.1f))
            .Add(Shape.Box(0.1f, 0.06f, 0.7f, 0.02f), Bark, at: new(0, 0.13f, 0.72f))
            .Add(Shape.Box(0.2f, 0.08f, 0.26f, 0.04f), Red, at: new(0, 0.12f, 1.12f))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Tube(0.24f, (-0.62f, 0.22f, 0), (0.62f, 0.22f, 0)), Bark)
            .AddPair(Shape.Cylinder(0.21f, 0.06f, 0.02f), Rgb(0xF3CC9A), at: new(0.8f, 0.22f, 0), turn: new(0, 0, -90))
            .Add(guitar, White, at: new(0.24f, 0.3f, -0.36f), turn: new(-62, 0, -14))
            .Build();
    }
}
