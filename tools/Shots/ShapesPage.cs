/*
 * Builds a small honeycomb board of toys and stacks, with a tray of three stacks before it. The
 * constructor places everything once; `Toy` and `Stack` wrap models with a shadow into one node,
 * which is then moved as a whole. While the page is enabled it listens to the screen and sets the
 * camera's size anew, so that the board keeps filling the width.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Shots;

/// <summary>A board of tiles and ten toys: what the world is made of.</summary>
sealed class ShapesPage : Node
{
    // It looks at the ground in the middle of the board and its tray.
    readonly Camera _camera = new() { Position = new(0, 26.33f, -12.28f), Angles = new(65, 0, 0) };

    public ShapesPage()
    {
        Add(new Ground());
        Add(_camera);

        // Column by column from the left, each from the front.
        Node[][] columns =
        [
            [Toy(Toys.Duck()), Stack("111555"), Stack("33")],
            [Toy(new LivelyGift()), Stack("0222"), Toy(Toys.Mushroom()), Stack("111")],
            [Toy(Toys.Nest()), Stack("366"), Toy(Toys.HoneyPot()), Stack("500"), Toy(Toys.Gem())],
            [Toy(new Model { Mesh = BlockCar.Car, Angles = new(0, 38, 0) }), Stack("4477"), Toy(Toys.Clock()), Stack("3")],
            [Toy(Toys.Cactus()), Stack("0044"), Toy(Toys.Lock())],
        ];
        for (int column = 0; column < columns.Length; column++)
        {
            var cells = columns[column];
            for (int row = 0; row < cells.Length; row++)
            {
                // Five columns are centred by subtracting 2. The rows are centred in their own
                // column: three cells stand at -1, 0 and 1, four at -1.5 to 1.5. Neighbouring
                // columns differ by one cell and so are shifted by half a step, which makes the
                // honeycomb. The 1.9 moves the board away from the tray.
                var place = new Vector3(
                    HexFlatTop.X_DELTA * (column - 2),
                    0,
                    2 * HexFlatTop.Z_DELTA * (row - (cells.Length - 1) / 2f) + 1.9f
                );
                // Toys stand on an empty cell as well, so the board has no holes.
                Add(Pieces.EmptyCell(place));
                Add(cells[row]).Position = place;
            }
        }

        var tray = new Vector3(0, 0, -5.2f);
        // The plate is 0.3 larger than the slab on it in both directions, which leaves a rim of
        // 0.15 all round.
        Show(Slab(8.3f, 2.5f, 0.2f), Pieces.PlateColor, tray - new Vector3(0, 0.42f, 0));
        Show(Slab(8f, 2.2f, 0.16f), Pieces.CellColor, tray - new Vector3(0, 0.16f, 0));
        Add(Stack("0022")).Position = tray - new Vector3(2.6f, 0, 0);
        Add(Stack("33444")).Position = tray;
        Add(Stack("111")).Position = tray + new Vector3(2.6f, 0, 0);
    }

    protected override void Enabled()
    {
        // `Resized` tells only of later changes, so `Fit` is also called at once. On a canvas
        // twice as high as wide it gives 5.06 * 2 = 10.12.
        World.Screen.Resized += Fit;
        Fit();
    }

    /// <summary>
    /// Undoes the subscription from `Enabled`; otherwise the screen would hold on to the page and
    /// call it after it has gone.
    /// </summary>
    protected override void Disabled() => World.Screen.Resized -= Fit;

    // The board is as wide as the canvas, however high that is.
    void Fit() => _camera.Size = 5.06f * World.Screen.Canvas.Y / World.Screen.Canvas.X;

    void Show(Mesh mesh, Color color, Vector3 place) =>
        Add(
            new Model
            {
                Mesh = mesh,
                Color = color,
                Position = place,
            }
        );

    static Mesh Slab(float width, float depth, float height)
    {
        var (x, y) = (width / 2, depth / 2);
        // The corners go round the middle in order, so that the slab's position is its centre.
        return Shape.Extrude(height, 0.06f, 0.6f, (-x, -y), (x, -y), (x, y), (-x, y));
    }

    static Node Toy(Mesh mesh) => Toy(new Model { Mesh = mesh });

    static Node Toy(Model model)
    {
        // Only the model is enlarged, so the shadow keeps its size. The node around it leaves the
        // model's own angles alone when a position is set.
        model.Scale = new(1.06f);
        return new() { Children = [model, new Shadow()] };
    }

    /// <summary>
    /// One digit for each tile, in the order of their index: "0222" is colour 0 at index 0 and
    /// colour 2 at the next three. Only digits work, as the colour is the distance from '0'.
    /// </summary>
    static Node Stack(string colors)
    {
        var stack = new Node();
        for (int i = 0; i < colors.Length; i++)
            stack.Add(Pieces.TileAt(i, colors[i] - '0'));
        stack.Add(new Shadow());
        return stack;
    }
}
