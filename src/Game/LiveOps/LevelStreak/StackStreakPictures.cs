/*
 * Models small toys from shared meshes and turns each into a portrait. A picture is made on first
 * use and then kept for the life of the program, so the event's button, the popup and the rules
 * draw the same instances. Tower is the only one that is computed, by Build; the others are placed
 * by hand.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>The tower of the level streak as a toy, and what else explains it. Each is made when it is first seen.</summary>
static class StackStreakPictures
{
    /// <summary>
    /// Goes to the portrait and into the turn of the star, -90 + 24 = -66 degrees, so that the star
    /// leans along with the view.
    /// </summary>
    const float Tilt = 24;

    static readonly Mesh Star = Shape.Extrude(0.36f, 0.12f, 0.2f, Outline.Star(5, 1, 0.55f));
    static readonly Mesh Tile = Shape.HexTile(0.8f, 0.42f, 0.12f, 0.07f);

    public static Picture Tower => field ??= new Portrait(Build(), White, Tilt);

    /// <summary>Only its head, for where there is little room.</summary>
    public static Picture Head =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(Tile, StackStreakPopupTile.PaintOf(0), at: new(-0.5f, 0, 0), scale: new(1.25f))
                .Add(Tile, StackStreakPopupTile.PaintOf(2), at: new(0.3f, 0.5f, -0.1f), scale: new(1.15f))
                .Add(Tile, StackStreakPopupTile.PaintOf(5), at: new(-0.2f, 0.96f, 0), scale: new(1.05f))
                .Add(Star, Paints.Gold, at: new(0.05f, 2.5f, 0.2f), turn: new(-90 + Tilt, 0, 0), scale: new(1.35f))
                .Build(),
            White,
            Tilt
        );

    /// <summary>
    /// Two tiles still stand, and two are turned and set apart from them as if thrown off.
    /// </summary>
    public static Picture Fall =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(Tile, StackStreakPopupTile.PaintOf(4), at: new(0, 0, 0))
                .Add(Tile, StackStreakPopupTile.PaintOf(3), at: new(0.1f, 0.44f, 0))
                .Add(Tile, StackStreakPopupTile.PaintOf(2), at: new(1.15f, 1.2f, 0), turn: new(24, 0, -38))
                .Add(Tile, StackStreakPopupTile.PaintOf(0), at: new(-0.8f, 1.5f, 0), turn: new(34, 0, 32))
                .Build(),
            White,
            Tilt
        );

    /// <summary>
    /// Takes a node with the real chest, nearly open, where the others bake a mesh, and has its own
    /// tilt.
    /// </summary>
    public static Picture Chest =>
        field ??= new Portrait(new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold) { Openness = 0.9f }] }, 28);

    public static Picture Cloud =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(Shape.Ball(0.9f), White)
                .Add(Shape.Ball(0.66f), White, at: new(-1.05f, 0.04f, 0))
                .Add(Shape.Ball(0.6f), White, at: new(1.0f, 0, -0.1f))
                .Add(Shape.Ball(0.46f), White, at: new(0.36f, -0.1f, -0.7f))
                .Add(Shape.Ball(0.42f), White, at: new(-1.75f, 0, 0))
                .Add(Shape.Ball(0.36f), White, at: new(1.65f, 0, 0))
                .Build(),
            White,
            14
        );

    /// <summary>
    /// Stacks nine core tiles and winds eight coloured ones around them, all shrinking towards the
    /// top.
    /// </summary>
    static Mesh Build()
    {
        const int steps = 8;
        const float taper = 0.45f;
        var tower = new MeshBuilder();
        float height = 0;
        for (int i = 0; i <= steps; i++)
        {
            // Runs from 1 at the foot through 0.725 at the fourth step to 0.45. Without the cast
            // the integer division would give 0 until the last step.
            float size = float.Lerp(1, taper, (float)i / steps);
            // Each step turns 52 degrees further, from -60 to 304, so the eight make slightly more
            // than one round.
            var (sin, cos) = MathF.SinCos((i * 52 - 60) * MathF.PI / 180);
            tower.Add(Tile, Rgb(0x6A50D0), at: new(0, height, 0), scale: new(size));
            // The last core tile has no step beside it, as it carries the star.
            if (i < steps)
                tower.Add(Tile, StackStreakPopupTile.PaintOf(i), at: new(1.1f * size * sin, height, -1.1f * size * cos), scale: new(size));
            // Matches the 0.42 with which Tile is made, shrunk alike, so the layers follow each
            // other closely. After nine it comes to about 2.74.
            height += 0.42f * size;
        }
        return tower.Add(Star, Paints.Gold, at: new(0, height + 0.8f, 0.1f), turn: new(-90 + Tilt, 0, 0), scale: new(0.95f)).Build();
    }
}
