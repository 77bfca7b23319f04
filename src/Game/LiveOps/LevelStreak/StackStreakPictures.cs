using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>The tower of the level streak as a toy, and what else explains it.</summary>
static class StackStreakPictures
{
    const float Tilt = 24;

    static readonly Mesh Tile = Shape.HexTile(0.8f, 0.42f, 0.12f, 0.07f);

    public static readonly Picture Tower = new Portrait(Build(8, 0.45f), White, Tilt);

    /// <summary>Only its head, for where there is little room.</summary>
    public static readonly Picture Head = new Portrait(Build(4, 0.62f), White, Tilt);

    public static readonly Picture Fall = new Portrait(
        new MeshBuilder()
            .Add(Tile, StackStreakPopupTile.PaintOf(4), at: new(0, 0, 0))
            .Add(Tile, StackStreakPopupTile.PaintOf(3), at: new(0.1f, 0.44f, 0))
            .Add(Tile, StackStreakPopupTile.PaintOf(2), at: new(1.5f, 1.1f, 0), turn: new(0, 0, -38))
            .Add(Tile, StackStreakPopupTile.PaintOf(0), at: new(-1.1f, 1.5f, 0), turn: new(20, 0, 32))
            .Build(),
        White,
        Tilt
    );

    public static readonly Picture Chest = new Portrait(
        new Node { Angles = new(0, 24, 0), Children = [new Chest(ChestType.Gold) { Openness = 0.9f }] },
        28
    );

    static Mesh Build(int steps, float taper)
    {
        var tower = new MeshBuilder();
        float height = 0;
        for (int i = 0; i <= steps; i++)
        {
            float size = float.Lerp(1, taper, (float)i / steps);
            var (sin, cos) = MathF.SinCos((i * 52 - 60) * MathF.PI / 180);
            tower.Add(Tile, Rgb(0x6A50D0), at: new(0, height, 0), scale: new(size));
            if (i < steps)
                tower.Add(Tile, StackStreakPopupTile.PaintOf(i), at: new(1.1f * size * sin, height, -1.1f * size * cos), scale: new(size));
            height += 0.42f * size;
        }
        return tower
            .Add(
                Shape.Extrude(0.36f, 0.12f, 0.2f, Outline.Star(5, 1, 0.55f)),
                Paints.Gold,
                at: new(0, height + 0.8f, 0.1f),
                turn: new(-90 + Tilt, 0, 0),
                scale: new Vector3(0.95f)
            )
            .Build();
    }
}
