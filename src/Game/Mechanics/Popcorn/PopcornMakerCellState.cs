using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A popcorn machine that every cleared tile heats. When as many as its cost have been cleared it bursts, and throws three cups onto free
/// cells; those without a place count at once.
/// </summary>
sealed class PopcornMakerCellState : ACellState<PopcornMakerStateData>
{
    const int TOTAL_POPCORN = 3;

    // The last free cell stays the player's.
    const int EMPTY_CELL_MARGIN = 1;

    public static readonly CellStatePropWithInteraction Settings = new(CellState.PopcornMaker)
    {
        Icon = new(() => PopcornHex.Icon),
        InteractableCellStates = [CellState.Open, CellState.Grass],
        Demonstration = [new() { State = CellState.PopcornMaker, Cost = TessaSortMerge.MergeTarget }],
    };

    readonly PopcornMakerHex _maker;

    public PopcornMakerCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(0, Cost);
        if (Data.MaxCounterValue < Cost)
            Data.MaxCounterValue = Cost;
        _maker = Show(new PopcornMakerHex(Cost, Data.MaxCounterValue));
    }

    public override void PostInit()
    {
        if (Cost == 0)
            Burst();
    }

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        if (Cost == 0)
            return;
        Cost = Math.Max(0, Cost - count);
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        // What is cleared together heats it once.
        yield return Wait.Frame;
        if (_maker.Number == Cost)
            yield break;
        yield return Wait.For(_maker.Heat(Cost));
        if (Cost > 0 || _maker.Number > 0)
            yield break;
        yield return Wait.For(_maker.Explode());
        Burst();
    }

    void Burst()
    {
        var places = Settings.FilterInteractableCells(Grid.Cells.Values);
        places.Shuffle(Cell.World.Random);
        List<Cell> chosen = [.. places.OrderBy(cell => cell.Cost).Take(Math.Clamp(places.Count - EMPTY_CELL_MARGIN, 0, TOTAL_POPCORN))];
        foreach (var cell in chosen)
        {
            var cup = Cell.Add(new PopcornHex { Scale = new(0.4f) });
            cup.WorldPosition = _maker.Mouth;
            cell.UpdateCellDataCurrentState(1, CellState.Popcorn, HexType.None, 0, "{}");
            cell.StateReAssign(cup);
        }
        int without = TOTAL_POPCORN - chosen.Count;
        if (without > 0)
            GoalTracker.ItemCollected(CellState.Popcorn, without);
        for (int i = 0; i < without; i++)
            FlyToGoal(_maker.Mouth);
        _maker.Leave();
        Cell.LockCellForSeconds(0.4f);
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        ReValidateSorting();
    }
}

sealed class PopcornMakerStateData
{
    /// <summary>What it began with.</summary>
    public int MaxCounterValue;
}
