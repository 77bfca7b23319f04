/*
 * Builds a still scene of five neighbouring cells: two keep their stacks, and three have theirs
 * hanging above them. The constructor describes each cell in one AddCell call. AddCell places the
 * cell and either leaves the stack in it or hangs up what Load returns: stack, strap and Propeller
 * as one node, so that they shift, lean and grow together.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Level;

/// <summary>A piece of the board from which small propellers carry three stacks away.</summary>
sealed class Airlift : Node
{
    const float StrapWidth = 0.26f;

    // What shows that a thing rises.
    static readonly Mesh Wake = new MeshBuilder()
        .Add(Shape.Tube(0.055f, (-0.46f, 0.3f, -0.3f), (-0.46f, 0.8f, -0.3f)), White)
        .Add(Shape.Tube(0.055f, (0, 0.1f, -0.5f), (0, 1.1f, -0.5f)), White)
        .Add(Shape.Tube(0.055f, (0.46f, 0.3f, -0.3f), (0.46f, 0.8f, -0.3f)), White)
        .Build();

    public Airlift()
    {
        // From the left: what stays, and what leaves its cell.
        AddCell(-2, "22115");
        AddCell(2, "55443");
        AddCell(-1, "3300", 3.2f, drift: -0.9f, lean: 9, turn: 24);
        AddCell(0, "0555", 3.9f, drift: 0, lean: -3, turn: -30);
        AddCell(1, "4111", 2.95f, drift: 0.9f, lean: -9, turn: 50);
    }

    void AddCell(int column, string colors, float height = 0, float drift = 0, float lean = 0, float turn = 0)
    {
        // Odd columns are shifted by Z_DELTA. The remainder of -1 is -1, not 0, so negative odd
        // columns are shifted too.
        var cell = Add(Pieces.EmptyCell(new(HexFlatTop.X_DELTA * column, 0, column % 2 == 0 ? 0 : HexFlatTop.Z_DELTA)));
        if (height == 0)
        {
            cell.Add(Pieces.Stack(colors));
            return;
        }
        ((Model)cell.Children[1]).Color = Rgb(0xD9D4FF);
        var load = cell.Add(Load(colors, turn));
        (load.Position, load.Angles, load.Scale) = (new(drift, height, 0), new(0, 0, lean), new(1.22f));
        // As a child of the load it is scaled with it: -1.4 times 1.22 puts it about 1.7 below the
        // load's origin.
        load.Add(
            new Model
            {
                Mesh = Wake,
                Glow = 0.5f,
                Color = White.Fade(0.7f),
                Position = new(0, -1.4f, 0),
            }
        );
    }

    static Node Load(string colors, float turn)
    {
        var load = Pieces.Stack(colors);
        // Strap and propeller are placed by this, so they fit a stack of four letters as well as
        // one of five.
        float height = colors.Length * Pieces.TileHeight;
        var strap = new MeshBuilder()
            .Add(Shape.Box(StrapWidth, 0.06f, 1.72f, 0.03f), Cream, at: new(0, height - 0.02f, 0))
            .Add(Shape.Box(StrapWidth, height + 0.04f, 0.07f, 0.03f), Cream, at: new(0, 0, -0.83f))
            .Build();
        load.Add(new Model { Mesh = strap });
        load.Add(new Propeller { Position = new(0, height, 0), Angles = new(0, turn, 0) });
        return load;
    }
}
