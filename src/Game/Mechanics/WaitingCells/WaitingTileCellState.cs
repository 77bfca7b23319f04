using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>
/// The stack of all cells that are still to come. Whenever the level's total of cleared tiles reaches its cost, it throws one to its place, and
/// has gone with the last; the number on it is how many are left. Where there are several, each has all of them, and whoever is first throws.
/// </summary>
sealed class WaitingTileCellState : ACellState
{
    const float Pause = 0.25f;
    const float ThrowDelay = 0.5f;
    const float ThrowApart = 0.3f;
    const float Flight = 0.5f;

    // Too small to be seen, but there.
    const float Unseen = 0.001f;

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
                Cost = 10,
            },
            new()
            {
                Row = -1,
                State = CellState.WaitingCell,
                Cost = 20,
            },
        ],
    };

    readonly WaitingCellStackHex _stack;

    // Chosen, but not yet at their place.
    int _onTheirWay;

    public WaitingTileCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetCellMeshState(isShown: false, animate: false, isNormalUnlock: false, isLocked: true);
        _stack = Show(new WaitingCellStackHex());
    }

    List<Cell> WaitingCells => [.. Grid.Cells.Values.Where(cell => cell.State == CellState.WaitingCell)];

    IEnumerable<WaitingTileCellState> Stacks =>
        Grid.Cells.Values.Where(cell => cell.State == State).Select(cell => cell.ACellStateObject).OfType<WaitingTileCellState>();

    // One may still stand behind a curtain.
    bool IsOneHidden => Grid.Cells.Values.Any(cell => cell.CellData.NextState == CellState.WaitingCell);

    public override void PostInit()
    {
        Queue(TakeAll());
        UnlockWhenDue();
    }

    /// <summary>Another cell waits, which was hidden until now.</summary>
    public void TakeNewcomer()
    {
        if (IsSettled)
            PostInit();
    }

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        if (WaitingCells.Count > 0)
            ShowLeft();
        UnlockWhenDue();
    }

    void ShowLeft() => _stack.CountDown(Math.Max(0, Cost - GoalTracker.TotalHexMerged));

    void UnlockWhenDue()
    {
        if (WaitingCells.Exists(IsReached))
            Queue(Unlock());
    }

    bool IsReached(Cell cell) => cell.Cost <= GoalTracker.TotalHexMerged;

    IEnumerator<Wait> TakeAll()
    {
        UpdateCost();
        yield break;
    }

    void UpdateCost()
    {
        var waiting = WaitingCells;
        if (_onTheirWay == 0)
            _stack.Load(waiting.Count);
        if (waiting.Count > 0)
        {
            Cost = waiting.Min(cell => cell.Cost);
            ShowLeft();
            return;
        }
        if (Stacks.Any(stack => stack._onTheirWay > 0) || IsOneHidden)
            return;
        Cost = 0;
        Cell.SetState(CellState.Dead);
        _stack.SwimAway();
    }

    IEnumerator<Wait> Unlock()
    {
        // Several clears may have asked for the same cells.
        if (!WaitingCells.Exists(IsReached))
            yield break;
        yield return Wait.Seconds(Pause);
        _stack.Load(WaitingCells.Count);
        float delay = ThrowDelay;
        foreach (var cell in ChooseCells())
        {
            yield return Wait.Seconds(delay - WaitingCellStackHex.WindupTime);
            yield return Wait.For(_stack.WindUp());
            Send(cell);
            delay = ThrowApart;
        }
        yield return Wait.Seconds(Flight + Pause);
    }

    // They are what they will be from now on, though that is not yet seen. The numbers not yet reached go to those that still wait.
    List<Cell> ChooseCells()
    {
        var waiting = WaitingCells;
        int[] costs = [.. waiting.Where(cell => !IsReached(cell)).Select(cell => cell.Cost)];
        var chosen = new List<Cell>();
        while (waiting.Count > costs.Length)
        {
            var cell = Draw(waiting);
            waiting.Remove(cell);
            chosen.Add(cell);
            _onTheirWay++;
            cell.ChangeCellDataToNextState();
            cell.ReInit(cell.CellData);
            cell.LockCellForSeconds(float.PositiveInfinity, this);
            cell.Scale = new(Unseen);
        }
        foreach (var (cell, cost) in waiting.Zip(costs))
            cell.Cost = cost;
        return chosen;
    }

    // The first one is a little likelier than its weight.
    Cell Draw(List<Cell> waiting)
    {
        int rest = Cell.World.Random.Next(1 + waiting.Sum(Weight));
        return waiting.First(cell => (rest -= Weight(cell)) <= 0);

        static int Weight(Cell cell) => Math.Max(0, cell.ParamOne);
    }

    void Send(Cell cell) =>
        Throw(_stack.ThrowTop(Flight), cell.WorldPosition + new Vector3(0, Block.YDelta, 0), Flight)
            .Eased(Ease.InQuad)
            .OnComplete(() =>
            {
                Feedbacks.Instance.WaitingTileThrow.Play();
                cell.ForceUnlockCell(this);
                cell.SpringUp();
                _onTheirWay--;
                foreach (var stack in Stacks.ToArray())
                    stack.UpdateCost();
            });
}
