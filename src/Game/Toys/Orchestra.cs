/*
 * Builds the stage, the instruments and the conductor. ShellStage and Harp give a still Mesh; the
 * others give a Figure made of a fixed body and one or two moving parts. Most moving parts are
 * drawn with their pivot at the origin and placed by Joint.On, whose optional turn sets their
 * resting angle. The gramophone's record is instead built in place, and its joint repeats the same
 * point. Shapes stand on y = 0 and face negative z. No state is kept between calls, but the stage
 * and the xylophone both take their colours from Rainbow by index.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>An evening with an orchestra.</summary>
static class Orchestra
{
    /// <summary>A shell of arches that open towards the listeners.</summary>
    public static Mesh ShellStage()
    {
        // The floor ends at 0.28 + 0.05 = 0.33. The arches start at 0.26, so their feet are sunk
        // into it.
        var stage = new MeshBuilder()
            .Add(Shape.Cylinder(1.9f, 0.3f, 0.08f), Rgb(0xC98A4E))
            .Add(Shape.Cylinder(1.76f, 0.05f, 0.02f), Rgb(0xF0C088), at: new(0, 0.28f, 0));
        // Arches from the back to the front. Each is 0.42 deep and only 0.24 before the last, so
        // they overlap and form a closed shell.
        for (int i = 0; i < 5; i++)
        {
            // Radii run from 1.1 to 1.86. The step of 0.19 is less than the band's 0.26, so no
            // slit opens between arches. Band goes along the outer arc from 0 to 180 degrees and
            // back along the inner one; with both in the same direction the outline would cross
            // itself.
            float radius = 1.1f + 0.19f * i;
            stage.Add(
                Shape.Extrude(0.42f, 0.05f, 0.04f, Band(radius, 0.26f)),
                Rainbow[i],
                at: new(0, 0.26f, 0.9f - 0.24f * i),
                turn: Shape.Upright
            );
        }
        (float, float)[] wall = [.. Treasures.Arc(0, 0, 1.06f, 0, 180)];
        // The wall's face is at z = 0.92 - 0.14 = 0.78 and the star's at 0.7, so the star stands
        // out from it. The gold discs have the same 14 degrees as the boxes behind them and must
        // turn with them.
        return stage
            .Add(Shape.Extrude(0.14f, 0.02f, 0.03f, wall), Rgb(0x5A3FB8), at: new(0, 0.26f, 0.92f), turn: Shape.Upright)
            .Add(Shape.Extrude(0.1f, 0.02f, 0.05f, Outline.Star(5, 0.34f, 0.16f)), LightGold, at: new(0, 0.88f, 0.8f), turn: Shape.Upright)
            .AddPair(Shape.Box(0.56f, 0.94f, 0.46f, 0.07f), Rgb(0x4C3D96), at: new(1.04f, 0.28f, -0.2f), turn: new(0, 14, 0))
            .AddPair(Shape.Cylinder(0.2f, 0.08f, 0.03f), LightGold, at: new(1, 0.54f, -0.42f), turn: new(-90, 14, 0))
            .AddPair(Shape.Cylinder(0.12f, 0.08f, 0.03f), LightGold, at: new(1, 0.96f, -0.42f), turn: new(-90, 14, 0))
            .Add(Shape.Cylinder(0.04f, 0.9f, 0.02f), Rgb(0xA9B0C9), at: new(0, 0.3f, -0.5f))
            .Add(Shape.Ball(0.14f), Ink, at: new(0, 1.14f, -0.52f), scale: new(1, 1.2f, 1))
            .Build();
    }

    // Half a ring that stands on its ends.
    static (float, float)[] Band(float radius, float thickness) =>
        [.. Treasures.Arc(0, 0, radius + thickness, 0, 180), .. Treasures.Arc(0, 0, radius, 180, 0)];

    /// <summary>Its lid opens a little further when somebody plays.</summary>
    public static Figure GrandPiano()
    {
        (float, float)[] side = [(-0.95f, -0.7f), (0.95f, -0.7f), (0.95f, 0.1f), (0.4f, 0.5f), (0.1f, 1.2f), (-0.5f, 1.3f), (-0.95f, 0.9f)];
        // The same outline makes the case, the gold plate and the lid, so they keep fitting when
        // it changes. The case ends at 0.62 + 0.42 = 1.04. The plate, scaled to 0.88, ends at 1.06
        // and therefore shows inside a rim.
        var piano = new MeshBuilder()
            .AddPair(Shape.Lathe(0.04f, (0.1f, 0), (0.14f, 0.7f)), Ink, at: new(0.74f, 0, -0.44f))
            .Add(Shape.Lathe(0.04f, (0.1f, 0), (0.14f, 0.7f)), Ink, at: new(-0.36f, 0, 0.9f))
            .Add(Shape.Extrude(0.42f, 0.05f, 0.16f, side), Rgb(0x4C3D96), at: new(0, 0.62f, 0))
            .Add(Shape.Extrude(0.05f, 0.01f, 0.14f, side), Gold, at: new(0, 1.01f, 0.04f), scale: new(0.88f, 1, 0.88f))
            .Add(Shape.Box(1.9f, 0.2f, 0.5f, 0.05f), Rgb(0x4C3D96), at: new(0, 0.62f, -0.86f))
            .Add(Shape.Box(1.66f, 0.06f, 0.36f, 0.02f), White, at: new(0, 0.81f, -0.88f))
            .Add(Shape.Box(1, 0.12f, 0.44f, 0.06f), Red, at: new(0, 0.42f, -1.7f))
            .AddPair(Shape.Cylinder(0.05f, 0.44f, 0.02f), Ink, at: new(0.36f, 0, -1.7f));
        // Leaving out 2 and 6 groups the black keys as on a real keyboard. They stand at x = -0.7
        // and -0.5, then at -0.1, 0.1 and 0.3, then at 0.7.
        for (int i = 0; i < 8; i++)
            if (i is not 2 and not 6)
                piano.Add(Shape.Box(0.1f, 0.07f, 0.2f, 0.02f), Ink, at: new(0.2f * (i - 3.5f), 0.85f, -0.8f));
        // Moved by 0.95 so that its left edge lies on the origin, which becomes the hinge.
        var lid = new MeshBuilder().Add(Shape.Extrude(0.09f, 0.03f, 0.16f, side), Rgb(0x6A58C8), at: new(0.95f, 0, 0)).Build();
        // The hinge is at the case's left edge and at its top, 1.04. The lid rests open at 44
        // degrees, and Leans moves it from there.
        return new(piano.Build(), Joint.On(lid, new(-0.95f, 1.04f, 0), new(0, 0, 44)) with { Leans = 10 }) { Mouth = new(0.2f, 1.3f, 0) };
    }

    public static Figure Gramophone()
    {
        // The label is round and would look the same at every angle. The white dot, 0.1 off the
        // middle, is what makes the turning visible.
        var record = new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.05f, 0.02f), Ink)
            .Add(Shape.Ring(0.34f, 0.03f), Rgb(0x6A58C8), at: new(0, 0.035f, 0))
            .Add(Shape.Cylinder(0.17f, 0.07f, 0.02f), Red)
            .Add(Shape.Ball(0.04f), White, at: new(0.1f, 0.04f, 0))
            .Build();
        // The profile goes out to the rim at 0.78 and returns inside, which gives the bell a wall.
        // The two darker discs at height 1 close it from within: the bell is about 0.48 wide
        // there, and the larger disc has 0.46.
        var horn = new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.07f, 0), (0.12f, 0.4f), (0.3f, 0.84f), (0.78f, 1.14f), (0.7f, 1.16f), (0.2f, 0.8f)), Gold)
            .Add(Shape.Ring(0.75f, 0.1f), LightGold, at: new(0, 1.1f, 0))
            .Add(Shape.Cylinder(0.46f, 0.03f, 0.01f), DeepGold, at: new(0, 1.0f, 0))
            .Add(Shape.Cylinder(0.2f, 0.05f, 0.01f), Rgb(0xA8620C), at: new(0, 1.0f, 0))
            .Build();
        // The record lies at 0.58, the top of the case (0.12 + 0.46). The point is written twice,
        // for the mesh and for the joint. Both must agree, or the record would circle around
        // another spot instead of spinning.
        return new(
            new MeshBuilder()
                .Add(Shape.Box(1.4f, 0.16f, 1.2f, 0.06f), Rgb(0x9A5B34))
                .Add(Shape.Box(1.24f, 0.46f, 1.04f, 0.08f), Rgb(0xC97B45), at: new(0, 0.12f, 0))
                .Add(Shape.Cylinder(0.13f, 0.06f, 0.02f), Gold, at: new(0, 0.36f, -0.52f), turn: Shape.Upright)
                .Add(Shape.Tube(0.08f, (0.44f, 0.5f, 0.3f), (0.5f, 1, 0.4f), (0.3f, 1.3f, 0.3f), (0.1f, 1.36f, 0.1f)), Gold)
                .Add(horn, White, at: new(0.16f, 1.28f, 0.24f), turn: new(-46, 22, 0))
                .Build(),
            new Joint(new MeshBuilder().Add(record, White, at: new(-0.06f, 0.58f, -0.06f)).Build(), new(-0.06f, 0.58f, -0.06f))
            {
                // The upright axis keeps the record flat. A turn of 360 degrees ends where it
                // began, so the record comes to rest as it lay.
                Axis = Vector3.UnitY,
                Turns = 360,
            }
        )
        {
            // Near the opening of the tilted horn. It is not worked out from the horn's place, so
            // it has to be set anew when the horn is moved or turned.
            Mouth = new(-0.2f, 1.9f, -0.6f),
        };
    }

    /// <summary>Two sticks beat it.</summary>
    public static Figure Drum()
    {
        // Eight cords, 45 degrees apart. Each is an upturned V whose feet lie about 22 degrees to
        // either side, so neighbours meet and make one zigzag. At the top it reaches 0.79, just
        // outside the drum's 0.78.
        var drum = new MeshBuilder()
            .Add(Shape.Cylinder(0.78f, 0.9f, 0.04f), Red)
            .Add(Shape.Ring(0.76f, 0.17f), Gold, at: new(0, 0.02f, 0))
            .Add(Shape.Ring(0.76f, 0.17f), Gold, at: new(0, 0.78f, 0))
            .Add(Shape.Cylinder(0.72f, 0.06f, 0.02f), Cream, at: new(0, 0.88f, 0))
            .AddAround(8, Shape.Tube(0.04f, (0.3f, 0.16f, -0.73f), (0, 0.8f, -0.79f), (-0.3f, 0.16f, -0.73f)), White);
        // The knob is at the origin and the handle goes up to the right. So the joint's point says
        // where the stick touches.
        var stick = new MeshBuilder()
            .Add(Shape.Tube(0.05f, (0, 0, 0), (0.66f, 0.5f, 0)), LightWood)
            .Add(Shape.Ball(0.1f), Cream, at: new(0, -0.08f, 0))
            .Build();
        // The same stick turned half around, with its handle to the left.
        var other = new MeshBuilder().Add(stick, White, turn: new(0, 180, 0)).Build();
        // The skin ends at 0.94. At 1.04 the knobs hang at 0.96, just above it. The sticks have
        // different Times, 4 and 3, so they do not move as one.
        return new(
            drum.Build(),
            Joint.On(stick, new(0.1f, 1.04f, -0.2f)) with
            {
                Leans = 20,
                Times = 4,
            },
            Joint.On(other, new(-0.1f, 1.04f, 0.1f)) with
            {
                Leans = 20,
                Times = 3,
            }
        );
    }

    public static Mesh Harp()
    {
        // The three golden tubes form a closed frame, because each begins where the last one ended
        // or close to it. The two balls cover the upper corners. Move a corner and both tubes and
        // its ball must follow.
        var harp = new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.5f, 0), (0.36f, 0.2f)), DeepGold)
            .Add(Shape.Tube(0.13f, 0.1f, (0.4f, 0.16f, 0), (0.66f, 1.2f, 0), (0.62f, 2.2f, 0)), Gold)
            .Add(Shape.Tube(0.12f, (0.62f, 2.2f, 0), (0.24f, 2.36f, 0), (-0.2f, 2, 0), (-0.66f, 2.1f, 0)), Gold)
            .Add(Shape.Tube(0.13f, 0.17f, (-0.66f, 2.1f, 0), (-0.4f, 1, 0), (0.3f, 0.16f, 0)), LightGold)
            .Add(Shape.Ball(0.2f), DeepGold, at: new(0.66f, 2.1f, 0))
            .Add(Shape.Ball(0.17f), DeepGold, at: new(-0.7f, 1.96f, 0));
        // All strings hang from 2.06. Their lower ends go from 1.1 down to 0.3 as x goes from
        // -0.42 to 0.43, following the slanting body, so the string nearest the post is the
        // longest.
        for (int i = 0; i < 6; i++)
            harp.Add(Shape.Tube(0.025f, (-0.42f + 0.17f * i, 2.06f, 0), (-0.42f + 0.17f * i, 1.1f - 0.16f * i, 0)), White);
        return harp.Build();
    }

    public static Figure Xylophone()
    {
        // The rails draw together from 0.44 to 0.24 on either side of the middle, because the bars
        // get shorter to the right.
        var bars = new MeshBuilder()
            .Add(Shape.Tube(0.08f, (-1.1f, 0.14f, -0.44f), (1.1f, 0.14f, -0.24f)), LightWood)
            .Add(Shape.Tube(0.08f, (-1.1f, 0.14f, 0.44f), (1.1f, 0.14f, 0.24f)), LightWood);
        // Seven bars, from 1.44 long to 0.72, with 0.06 between them. Rainbow must have at least
        // seven colours, or this loop fails.
        for (int i = 0; i < 7; i++)
            bars.Add(Shape.Box(0.25f, 0.12f, 1.44f - 0.12f * i, 0.05f), Rainbow[i], at: new(0.31f * (i - 3), 0.2f, 0));
        // Made like the drumstick, with the knob at the origin.
        var mallet = new MeshBuilder()
            .Add(Shape.Tube(0.04f, (0, 0, 0), (0.7f, 0.44f, -0.2f)), LightWood)
            .Add(Shape.Ball(0.13f), Red, at: new(0, -0.1f, 0))
            .Build();
        // The bars end at 0.2 + 0.12 = 0.32. At 0.46 the knob, which hangs 0.1 lower, stays 0.04
        // above them.
        return new(bars.Build(), Joint.On(mallet, new(0.1f, 0.46f, -0.1f)) with { Leans = 26, Times = 4 }) { Mouth = new(0, 0.5f, 0) };
    }

    /// <summary>A bear in tails, who keeps them all together.</summary>
    public static Figure Maestro()
    {
        var (fur, light, coat) = (Rgb(0xB9794A), Rgb(0xF2C99A), Rgb(0x3F3480));
        // Measured from the neck, so that the whole head can be set at 1.24 and tipped by 6
        // degrees in one go.
        var head = new MeshBuilder()
            .AddPair(Shape.Ball(0.17f), fur, at: new(0.36f, 0.6f, 0.04f))
            .AddPair(Shape.Ball(0.1f), light, at: new(0.36f, 0.66f, -0.08f))
            .Add(Shape.Ball(0.5f), fur, at: new(0, -0.1f, 0), scale: new(1.1f, 0.92f, 0.96f))
            .Add(Shape.Ball(0.24f), light, at: new(0, 0.04f, -0.36f), scale: new(1.2f, 0.8f, 0.8f))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, 0.28f, -0.56f), scale: new(1.2f, 0.8f, 0.8f))
            .Add(Smiles.Eyes(0.46f), White, at: new(0, 0.52f, -0.46f), turn: new(16, 0, 0))
            .Build();
        // The shoulder is at the origin, and the baton is part of the arm and swings with it.
        var arm = new MeshBuilder()
            .Add(Shape.Tube(0.14f, (0, 0, 0), (0.3f, 0.16f, -0.1f), (0.42f, 0.44f, -0.16f)), coat)
            .Add(Shape.Ball(0.15f), White, at: new(0.44f, 0.42f, -0.18f))
            .Add(Shape.Tube(0.03f, (0.44f, 0.56f, -0.2f), (0.28f, 1.16f, -0.26f)), White)
            .Build();
        // The still arm starts at (-0.38, 0.94, 0), and the joint for the moving one is at nearly
        // the same place on the other side. Shift the coat and both need to follow.
        return new(
            new MeshBuilder()
                .Add(Shape.Cylinder(0.8f, 0.26f, 0.07f), Red)
                .Add(Shape.Ring(0.76f, 0.1f), Gold, at: new(0, 0.18f, 0))
                .AddPair(Shape.Ball(0.19f), Ink, at: new(0.2f, 0.22f, -0.12f), scale: new(1, 0.7f, 1.3f))
                .Add(Shape.Egg(0.48f, 1), coat, at: new(0, 0.32f, 0))
                .Add(Shape.Ball(0.3f), White, at: new(0, 0.56f, -0.26f), scale: new(0.8f, 1.1f, 0.7f))
                .AddPair(Shape.Gem(4, (0.13f, 0), (0.04f, 0.17f)), Red, at: new(0.05f, 1.1f, -0.44f), turn: new(0, 0, -90))
                .Add(Shape.Tube(0.14f, (-0.38f, 0.94f, 0), (-0.66f, 0.9f, -0.16f), (-0.74f, 1.14f, -0.24f)), coat)
                .Add(Shape.Ball(0.15f), White, at: new(-0.74f, 1.08f, -0.26f))
                .Add(head, White, at: new(0, 1.24f, -0.04f), turn: new(6, 0, 0))
                .Build(),
            Joint.On(arm, new(0.38f, 0.96f, 0)) with
            {
                Leans = 30,
                Times = 4,
            }
        )
        {
            // Not at the face but just above the head, whose top is near 1.24 - 0.1 + 0.92 = 2.06.
            Mouth = new(0, 2.1f, -0.2f),
        };
    }

    /// <summary>Never loses its beat.</summary>
    public static Figure Metronome()
    {
        // The pivot is at the lower end, so the red weight at 0.66 swings with the upper part.
        var hand = new MeshBuilder()
            .Add(Shape.Tube(0.035f, (0, 0, 0), (0, 1.1f, 0)), Gold)
            .Add(Shape.Gem(4, (0.1f, 0), (0.16f, 0.16f)), Red, at: new(0, 0.66f, 0))
            .Build();
        // The front slopes by about 10 degrees: its half side shrinks from 0.51 to 0.24 over a
        // height of 1.5. The cream plate is therefore turned by -80 and the hand by 10, so both
        // lie along it. The joint's z of -0.56 keeps the hand in front of the plate, whose face is
        // near -0.52.
        return new(
            new MeshBuilder()
                .Add(Shape.Box(1.1f, 0.16f, 0.9f, 0.05f), Rgb(0x9A5B34))
                .Add(Shape.Gem(4, (0.72f, 0), (0.34f, 1.5f)), Rgb(0xD98A50), at: new(0, 0.12f, 0), turn: new(0, 45, 0))
                .Add(Shape.Gem(4, (0.28f, 0), (0.05f, 0.16f)), Gold, at: new(0, 1.6f, 0), turn: new(0, 45, 0))
                .Add(
                    Shape.Extrude(0.06f, 0.02f, 0.04f, (-0.32f, 0), (0.32f, 0), (0.17f, 1.14f), (-0.17f, 1.14f)),
                    Cream,
                    at: new(0, 0.3f, -0.46f),
                    turn: new(-80, 0, 0)
                )
                .Build(),
            Joint.On(hand, new(0, 0.36f, -0.56f), new(10, 0, 0)) with
            {
                Leans = 24,
                Times = 4,
            }
        );
    }
}
