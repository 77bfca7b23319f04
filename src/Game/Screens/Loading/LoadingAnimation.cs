/*
 * Turns the board slowly while a routine moves one stack after another to a free neighbouring
 * cell. The constructor links the cells by distance; Enabled starts the turning and MoveStacks,
 * which goes through the cells in random order and leaves the move itself to the cell.
 */
using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>A slowly turning board on which small stacks turn over from cell to cell.</summary>
public sealed class LoadingAnimation : Node
{
    const float TurnSeconds = 30;
    const int StepsInPass = 20;

    // More than from a cell to its neighbours, and less than to those behind them.
    const float Reach = 2;

    readonly LoadingAnimationCell[] _cells;

    public LoadingAnimation(params LoadingAnimationCell[] cells)
    {
        _cells = cells;
        foreach (var cell in cells)
        {
            Add(cell);
            cell.NeighboursList = [.. cells.Where(other => other != cell && Vector3.Distance(other.Position, cell.Position) < Reach)];
        }
    }

    protected override void Enabled()
    {
        this.RotateBy(new(0, -360, 0), TurnSeconds).Eased(Ease.Linear).Repeated(100);
        this.Run(MoveStacks());
    }

    IEnumerator<Wait> MoveStacks()
    {
        yield return Wait.Seconds(0.3f);
        while (true)
        {
            World.Random.Shuffle(_cells);
            LoadingAnimationCell? last = null;
            bool hasWaited = false;
            for (int i = 0; i < StepsInPass && _cells.Length > 0; i++)
            {
                var cell = _cells[i % _cells.Length];
                if (!cell.CanAnimate || cell == last)
                    continue;
                last = cell.AnimateToNeighbour();
                if (last is null)
                    continue;
                hasWaited = true;
                // The third block lands after 0.5 + 3 * 0.03 = 0.59 seconds, so a stack of three
                // is down before the next one starts.
                yield return Wait.Seconds(0.66f);
            }
            // A pass without a move has not waited either, and the endless loop would then hold up
            // the frame.
            if (!hasWaited)
                yield return Wait.Frame;
        }
    }
}
