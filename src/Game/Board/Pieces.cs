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
    public const float TileHeight = 0.215f;

    public static readonly Mesh Tile = Shape.HexTile(0.86f, 0.205f, 0.17f, 0.06f);
    public static readonly Mesh Cell = Shape.HexTile(0.97f, 0.16f, 0.16f, 0.05f);
    public static readonly Mesh Plate = Shape.HexTile(1.1f, 0.2f, 0.2f, 0.08f);

    public static readonly Color CellColor = Color.Rgb(0x8F8AE6);
    public static readonly Color PlateColor = Color.Rgb(0x6C63C9);

    /// <summary>In the order of the colours' numbers.</summary>
    public static readonly IReadOnlyList<Color> TileColors =
    [
        Color.Rgb(0xF4485E),
        Color.Rgb(0x43C968),
        Color.Rgb(0x3D8BFF),
        Color.Rgb(0xFFC62E),
        Color.Rgb(0xA45CF0),
        Color.Rgb(0x34D0DE),
        Color.Rgb(0xF4F0FF),
        Color.Rgb(0x4A4560),
    ];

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

    /// <summary>A tile in its place within a stack, counted from the lowest.</summary>
    public static Model TileAt(int number, int color) =>
        new()
        {
            Mesh = Tile,
            Color = TileColors[color],
            Position = new(0, number * TileHeight, 0),
        };
}
