/*
 * Shows a pile of small cells with a number floating above it. The child count of Body is the
 * pile's height, so Body may hold nothing but cells: Take removes the last child, and Settle
 * places the number by what remains or hides it at zero.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>The pile: a small cell for each that is to come, and on top the total that brings the next.</summary>
sealed class WaitingCellStackHex : MechanicHex
{
    const float Apart = 0.25f;

    static readonly Color Light = Color.Rgb(0xFFE3A0);

    readonly Tally _tally;

    public WaitingCellStackHex(int cells, int number)
    {
        _tally = new(number);
        for (int i = 0; i < cells; i++)
            Body.Add(
                new Model
                {
                    Mesh = Pieces.Cell,
                    Color = Light,
                    Position = new(0, i * Apart, 0),
                    Scale = new(0.8f, 1.4f, 0.8f),
                }
            );
        // Added beside Body, not into it, or it would be counted and thrown as a cell.
        Add(_tally);
        Settle(0);
    }

    public int Number
    {
        set
        {
            _tally.Value = value;
            _tally.Bump();
        }
    }

    /// <summary>The uppermost one, for somebody to throw.</summary>
    public Node Take()
    {
        Body.PunchScale(new(0.08f, -0.12f, 0.08f), 0.3f, vibrato: 4);
        var cell = Body.Children[^1];
        // Leaves Body before Settle counts again. With 3 cells left the number goes to 3 * 0.25 +
        // 0.2 = 0.95.
        Parent!.Add(cell, keepWorldPlace: true);
        Settle(0.2f);
        return cell;
    }

    void Settle(float time)
    {
        _tally.Visible = Body.Children.Count > 0;
        _tally.MoveTo(new(0, Body.Children.Count * Apart + 0.2f, -0.1f), time);
    }
}
