/*
 * Sets up a whole scene in its constructor: ground, camera, a hexagon of cells with stacks, three
 * more stacks in front, and the display on a canvas. Everything follows from the loop counters and
 * not from chance, so that figures can be compared between runs. Stacks and Counter stay reachable
 * for a caller that moves them; Tiles counts what AddStack has built.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Bench;

/// <summary>The fullest board there is: 37 cells with 8 or 9 tiles each, three stacks to place, and the display over it.</summary>
sealed class FullBoard : Node
{
    public FullBoard()
    {
        Add(new Ground());
        Add(
            new Camera
            {
                Position = new(0, 26.33f, -16.24f),
                Angles = new(65, 0, 0),
                Size = 11.5f,
            }
        );
        // q and r are axial coordinates; the limit on their sum cuts two corners off the 7 by 7
        // square and leaves 37 cells. Even q gives 8 tiles, odd q gives 9. The 60 keeps the colour
        // from becoming negative, which % would pass on.
        for (int q = -3; q <= 3; q++)
        for (int r = -3; r <= 3; r++)
            if (Math.Abs(q + r) <= 3)
                AddCell(HexFlatTop.X_DELTA * q, 2 * HexFlatTop.Z_DELTA * (r + q / 2f), 8 + (q + 2 * r & 1), 2 * q + 3 * r + 60);
        // Heights 3, 4 and 5 at x = -2.7, 0 and 2.7.
        for (int i = -1; i <= 1; i++)
            Stacks.Add(AddStack(2.7f * i, -10.5f, 4 + i, 7 * i + 9));
        AddDisplay();
    }

    /// <summary>The stacks that wait to be placed, from left to right.</summary>
    public List<Node> Stacks { get; } = [];

    public Label Counter { get; } =
        new()
        {
            Anchor = Anchor.Top,
            Offset = new(0, -170),
            Text = "128",
            Style = new(84, Color.Rgb(0x3A2C77)),
        };

    public int Tiles { get; private set; }

    void AddCell(float x, float z, int height, int color)
    {
        Add(Pieces.EmptyCell(new(x, 0, z)));
        AddStack(x, z, height, color);
    }

    Node AddStack(float x, float z, int height, int color)
    {
        var stack = Add(new Node { Position = new(x, 0, z) });
        stack.Add(new Shadow());
        // Three tiles in a row share a colour: 60 with 8 tiles gives 4, 4, 4, 5, 5, 5, 6, 6.
        for (int i = 0; i < height; i++)
            stack.Add(Pieces.TileAt(i, (color + i / 3) % 8));
        Tiles += height;
        return stack;
    }

    void AddDisplay()
    {
        var canvas = Add(new Canvas { Order = 1 });
        canvas.Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(0, -64),
                Size = new(552, 237),
                Picture = new Surface(237, 64, Color.White, Color.Rgb(0xE6ECFF), Color.Rgb(0xB9C4F2)),
            }
        );
        canvas.Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(0, -90),
                Text = "Level 42",
                Style = new(50, Color.Rgb(0x5A4BA8)),
            }
        );
        canvas.Add(Counter);
        // Offsets -382.5, -127.5, 127.5 and 382.5, evenly about the middle.
        for (int i = 0; i < 4; i++)
        {
            var button = canvas.Add(
                new Widget
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(255 * (i - 1.5f), 80),
                    Size = new(190, 190),
                    Picture = new Surface(190, 40, Color.Rgb(0x8DBBFF), Color.Rgb(0x3D8BFF), Color.Rgb(0x2361C4)),
                }
            );
            button.Add(
                new Widget
                {
                    Size = new(130),
                    Offset = new(0, 8),
                    Picture = new Portrait(Pieces.Tile, BlockColorConfig.GetStyleForIndex(i).Color),
                }
            );
        }
    }
}
