using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Board;

/// <summary>The solid pieces that every board is laid from.</summary>
public static class Pieces
{
    /// <summary>From one tile of a stack to the next.</summary>
    public const float TileHeight = 0.2f;

    public static readonly Mesh Tile = Shape.HexTile(0.94f, 0.19f, 0.185f, 0.06f);
    public static readonly Mesh Cell = Shape.HexTile(1.06f, 0.16f, 0.175f, 0.05f);
    public static readonly Mesh Plate = Shape.HexTile(1.2f, 0.2f, 0.22f, 0.08f);

    public static readonly Color CellColor = Color.Rgb(0x8F8AE6);
    public static readonly Color PlateColor = Color.Rgb(0x6C63C9);

    /// <summary>A cell without anything on it; its floor is at height 0.</summary>
    public static Node EmptyCell(Vector3 place) =>
        new()
        {
            Position = place,
            Children =
            [
                new Model
                {
                    Mesh = Plate,
                    Color = PlateColor,
                    Position = new(0, -0.42f, 0),
                },
                new Model
                {
                    Mesh = Cell,
                    Color = CellColor,
                    Position = new(0, -0.16f, 0),
                },
            ],
        };

    /// <summary>A stack of tiles by their colours, the lowest first, as in "0133".</summary>
    public static Node Stack(string colors)
    {
        var stack = new Node();
        for (int i = 0; i < colors.Length; i++)
            stack.Add(TileAt(i, colors[i] - '0'));
        return stack;
    }

    /// <summary>A tile in its place within a stack, counted from the lowest.</summary>
    public static Model TileAt(int number, int color) =>
        new()
        {
            Mesh = Tile,
            Color = BlockColorConfig.GetStyleForIndex(color).Color,
            Position = new(0, number * TileHeight, 0),
        };
}
