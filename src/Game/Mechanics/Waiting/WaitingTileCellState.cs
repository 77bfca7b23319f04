/*
 * Brings waiting cells onto the board when the level's merged total reaches their costs. PostInit
 * builds the pile and queues Steps if a cost is already reached; later merges do so through
 * AnyCellMerged. Steps has Reveal change the board at once, then throws a piece of the pile at
 * each new cell, which Arrive unlocks. Cost is the lowest total still ahead, or 0 when none is
 * left, and then the pile dies.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>
/// A pile of cells that join the board one after the other, each when the level's total of cleared tiles reaches the number on the pile. Which
/// place comes next is drawn. The last one leaves nothing behind.
/// </summary>
sealed class WaitingTileCellState : ACellState
{
    const float Delay = 0.25f;
    const float FirstThrow = 0.5f;
    const float Apart = 0.3f;
    const float FlightTime = 0.5f;
    const float Tiny = 0.01f;

    public static readonly CellStateProperties Settings = new(CellState.WaitingCellStack)
    {
        Demonstration =
        [
            new() { State = CellState.WaitingCellStack },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.WaitingCell,
                Cost = TessaSortMerge.MergeTarget,
            },
        ],
    };

    WaitingCellStackHex? _stack;

    public WaitingTileCellState(CellStateSetup setup)
        : base(setup) => Cell.SetCellMeshState(isShown: false, animate: false, isNormalUnlock: false, isLocked: true);

    /// <summary>
    /// Evaluated anew at each use, so it shrinks while Reveal changes the states of cells.
    /// </summary>
    IEnumerable<Cell> Waiting => Grid.Cells.Values.Where(cell => cell.State == CellState.WaitingCell);

    int Total => GoalTracker.TotalHexMerged;

    public override void PostInit()
    {
        if (!Waiting.Any())
        {
            Die();
            return;
        }
        Cost = Waiting.Min(cell => cell.Cost);
        _stack = Show(new WaitingCellStackHex(Waiting.Count(), Cost));
        if (Cost <= Total)
            Queue(Steps());
    }

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        // A cost of 0 means nothing is left to come; without the first check it would count as
        // reached at every merge.
        if (Cost > 0 && Cost <= Total)
            Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        yield return Wait.Seconds(Delay);
        var reached = Reveal();
        // Further merges can queue Steps again before Reveal has raised Cost; such a run finds
        // nothing and ends here.
        if (reached.Count == 0)
            yield break;
        yield return Wait.Seconds(FirstThrow);
        foreach (var cell in reached)
        {
            Throw(_stack!.Take(), cell, FlightTime).OnComplete(() => Arrive(cell));
            yield return Wait.Seconds(Apart);
        }
        yield return Wait.Seconds(FlightTime);
        if (Cost > 0)
            _stack!.Number = Cost;
        else
            Die();
    }

    // On the board they are from this moment; the player sees them when their tile has landed.
    List<Cell> Reveal()
    {
        // Copied into a list before any state changes. With costs 10, 20, 30 and a total of 20,
        // only 30 is left, so two cells are drawn.
        List<int> left = [.. Waiting.Select(cell => cell.Cost).Where(cost => cost > Total)];
        List<Cell> revealed = [];
        for (int count = Waiting.Count() - left.Count; count > 0; count--)
        {
            var cell = Draw();
            cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: false);
            cell.ChangeCellDataToNextState();
            cell.ReInit(cell.CellData);
            cell.Scale = new(Tiny);
            cell.LockCellForSeconds(float.PositiveInfinity, this);
            revealed.Add(cell);
        }
        // The draw ignores costs, so the remaining ones are dealt out again. If 10 is reached but
        // the cell with 30 was drawn, the other two get 20 and 30.
        foreach (var (cell, cost) in Waiting.Zip(left))
            cell.Cost = cost;
        Cost = left.Count > 0 ? left.Min() : 0;
        return revealed;
    }

    Cell Draw()
    {
        // Weights 2 and 3 give a number from 0 to 5: up to 2 takes the first cell, 3 to 5 the
        // second. Negative weights count as 0.
        int drawn = Cell.World.Random.Next(1 + Waiting.Sum(cell => Math.Max(0, cell.ParamOne)));
        foreach (var cell in Waiting)
            if ((drawn -= Math.Max(0, cell.ParamOne)) <= 0)
                return cell;
        return Waiting.First();
    }

    void Arrive(Cell cell)
    {
        Feedbacks.Instance.WaitingTileThrow.Play();
        // Releases the endless lock that Reveal set under the same owner.
        cell.ForceUnlockCell(this);
        cell.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        cell.OnRotationUpdate();
        ReValidateSorting();
    }

    void Die()
    {
        _stack?.Leave();
        Cell.SetCellDataCurrentState(0, CellState.Dead, HexType.None, 0, "{}");
        Cell.StateReAssign();
    }
}
