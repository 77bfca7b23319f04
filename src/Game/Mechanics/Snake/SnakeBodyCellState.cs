/*
 * Counts one cell under the carpet down along with its snake and opens it when its own cost is
 * used up. The carpet is drawn by the head's cell, which is looked up through Tail to pass
 * highlights on.
 */
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>A cell over which the snake's carpet lies: it opens when that has been rolled up so far, and counts for nothing.</summary>
sealed class SnakeBodyCellState(CellStateSetup setup) : SnakeCellState(setup)
{
    public static readonly CellStateProperties Settings = new(CellState.SnakeBody)
    {
        MechanicState = CellState.SnakeTail,
        HammerHeight = SnakeTailCellState.Settings.HammerHeight,
        Demonstration = SnakeTailCellState.Settings.Demonstration,
    };

    const float OpeningTime = 0.1f;

    /// <summary>
    /// Searched anew at each use, and null when no cell of this snake holds a head.
    /// </summary>
    SnakeTailCellState? Tail =>
        Grid.Cells.Values.Where(IsOfThisSnake).Select(cell => cell.ACellStateObject).OfType<SnakeTailCellState>().FirstOrDefault();

    public override void PostInit()
    {
        if (Tail is null)
            Log.Error("Snake", $"The snake {Cell.ParamOne} at {Cell.Index} has no head.");
    }

    public override void NeighborHighlighted((int Row, int Col) index, bool isOn) => Tail?.NeighborHighlighted(index, isOn);

    protected override void Shorten()
    {
        if (InTransitionState)
            return;
        // Behind a head of cost 3 lies a cell of cost 1: the first clear frees it and leaves the
        // head at 2.
        Cost--;
        if (Cost <= 0)
            Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        yield return Wait.Seconds(OpeningTime);
        Cost = 0;
        Open();
    }
}
