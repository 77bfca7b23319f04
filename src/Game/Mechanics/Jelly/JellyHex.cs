/*
 * Builds a jelly from wedges, one for each piece that is still there, and plays its movements.
 * JellyCellState takes a piece in two steps: it waits for Loosen, which tears the wedge off, then
 * calls TakePiece, which empties the slot and hands over the node for its flight. Wobble, Notice
 * and Breathe move the whole Body and leave the pieces as they are.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A jelly that fills its cell and trembles at everything. It turns with the board, for its pieces belong to its sides.</summary>
sealed class JellyHex : MechanicHex
{
    const float Radius = 1.02f;
    const float High = 0.62f;

    static readonly Color[] Flavours = [Color.Rgb(0xFF7FB4), Color.Rgb(0xFF9FC9), Color.Rgb(0xF0609E)];
    static readonly Color Gloss = Color.Rgb(0xFFD3E6);

    /// <summary>
    /// Two of the six sides make a third of the cell, three make a half.
    /// </summary>
    static readonly Mesh Third = Part(() => Wedge(2));
    static readonly Mesh Half = Part(() => Wedge(3));

    static readonly Spray Drops = new()
    {
        Mesh = Bead(0.1f),
        Colors = [.. Flavours],
        Size = (0.5f, 1.3f),
        Speed = (2, 5),
        Life = (0.4f, 0.8f),
    };

    public static readonly Picture Icon = new Portrait(new Model { Mesh = Half, Color = Flavours[0] });

    /// <summary>
    /// The index is that of the piece in JelliesStatus. A slot is null if the piece was gone from
    /// the start or has been taken.
    /// </summary>
    readonly Node?[] _pieces;
    readonly Particles _drops = new(Drops) { Position = new(0, High, 0) };

    // It lies flat on its cell: a shadow would stay where a piece was.
    public JellyHex(int segments, int rotation, IReadOnlyList<bool> isThere)
        : base(shadow: 0)
    {
        // Missing pieces keep their slot, so the numbers still fit. Piece i is turned past all
        // those before it: with rotation 1 and 2 sides each, piece 2 stands at 60 * (1 + 4) = 300
        // degrees.
        _pieces = new Node?[isThere.Count];
        for (int i = 0; i < isThere.Count; i++)
            if (isThere[i])
                _pieces[i] = Body.Add(
                    new Model
                    {
                        Mesh = segments == 2 ? Third : Half,
                        Color = Flavours[i % Flavours.Length],
                        Angles = new(0, 60 * (rotation + i * segments), 0),
                    }
                );
        Body.Add(_drops);
    }

    /// <summary>
    /// This lags behind the cost, which drops as soon as a piece is hit, while its slot empties
    /// only after Loosen. The cell opens when both say that nothing is left.
    /// </summary>
    public bool IsEmpty => Array.TrueForAll(_pieces, piece => piece is null);

    /// <summary>
    /// Turned upright again, the wedges would no longer point to the sides whose clears take them.
    /// </summary>
    protected override bool IsUpright => false;

    public void Wobble()
    {
        Body.PunchScale(new(0.06f, -0.14f, 0.06f), 0.6f, vibrato: 8);
        Body.PunchAngles(new(5, 0, 4), 0.6f, vibrato: 8);
    }

    /// <summary>The piece tears itself away from the others.</summary>
    public IEnumerator<Wait> Loosen(int piece)
    {
        Feedbacks.Instance.JellyCrack.Play();
        Wobble();
        // The piece must still be in its slot. JellyCellState marks it as gone before it queues
        // these steps, so none is loosened twice.
        var node = _pieces[piece]!;
        yield return Wait.For(node.ScaleTo(new Vector3(1.08f, 0.6f, 1.08f), 0.14f).Eased(Ease.OutQuad));
        _drops.Burst(12);
        // This stretch is not waited for and plays during the jump, which lasts longer.
        node.ScaleTo(new Vector3(0.9f, 1.25f, 0.9f), 0.16f).Eased(Ease.OutBack);
        yield return Wait.For(node.JumpTo(new(0, 0.9f, 0), 0.8f, 1, 0.3f));
    }

    public Node TakePiece(int piece)
    {
        var node = _pieces[piece]!;
        // The slot is emptied, but the node is not removed from Body here; what becomes of it is
        // up to the caller.
        _pieces[piece] = null;
        return node;
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // It leans along the way it is given: the X part tips it about the Z axis and the Z part
        // about the X axis.
        if (way is { } side)
            Body.PunchAngles(new(14 * side.Z, 0, -14 * side.X), 0.6f, vibrato: 6);
    }

    protected override void Breathe() => Body.PunchScale(new(0.04f, -0.08f, 0.04f), 0.5f, vibrato: 6);

    // Towards so many sides, clockwise from the top one, with a lighter cushion on it.
    static MeshBuilder Wedge(int sides)
    {
        // For 2 sides the corners are at 90, 30 and -30 degrees, for 3 also at 150. The side at 0
        // degrees, between -30 and 30, is thus the first of the wedge.
        var corners = Enumerable.Range(0, sides + 1).Select(i => Corner(60 * (sides - i) - 30)).ToList();
        // Half a cell has its middle on an edge, a third of it a corner there.
        if (sides == 2)
            corners.Add(Vector2.Zero);
        // The outlines shrink towards the middle of the wedge and not of the cell, which leaves a
        // narrow gap between neighbouring pieces.
        var middle = corners.Aggregate(Vector2.Zero, (sum, corner) => sum + corner) / corners.Count;
        return new MeshBuilder()
            .Add(Shape.Extrude(High, 0.22f, 0.16f, Shrunk(0.98f)), Color.White)
            .Add(Shape.Extrude(0.07f, 0.06f, 0.14f, Shrunk(0.5f)), Gloss, at: new(0, High - 0.02f, 0))
            .Add(Bead(0.06f), Color.White, at: new(middle.X * 1.3f, High + 0.01f, middle.Y * 1.3f));

        (float, float)[] Shrunk(float share) =>
            [.. corners.Select(corner => Vector2.Lerp(middle, corner, share)).Select(corner => (corner.X, corner.Y))];

        // Zero degrees points along the second axis, and the angle grows towards the first.
        static Vector2 Corner(float degrees)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            return Radius * new Vector2(sin, cos);
        }
    }
}
