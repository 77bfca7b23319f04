using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A pot that spits one drop of its honey for every clear beside it, or hit. Where the drop lands, the honey holds the stack. With its last
/// drop the pot is earned.
/// </summary>
sealed class HoneyCellState : ACellState<HoneyStateData>
{
    /// <summary>Until the clear that called for a drop has been seen.</summary>
    const float Gathering = 0.9f;

    const float BetweenDrops = 0.15f;
    const float Leaving = 0.7f;

    public static readonly CellStatePropWithInteraction Settings = new(CellState.Honey)
    {
        Icon = new(() => HoneyHex.Icon),
        HammerHeight = 1,
        InteractableCellStates = [CellState.Open],
        InteractWithBlocks = true,
        Demonstration =
        [
            new() { State = CellState.Honey, Cost = 2 },
            new()
            {
                Row = -1,
                Col = 1,
                Types = [HexType.Blue, HexType.Blue, HexType.Blue],
            },
        ],
    };

    readonly HoneyHex _pot;

    public HoneyCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(Data.DropsToThrow > 0 ? 0 : 1, Cost);
        _pot = Show(new HoneyHex(Cost + Data.DropsToThrow));
    }

    // The last drop is about to leave, and nobody may come here before the pot does.
    public override bool IsGlobalLocked => Cost == 0;

    /// <summary>Drops that were called for when the board was kept are still to come.</summary>
    public override void PostInit()
    {
        if (Data.DropsToThrow > 0)
            Queue(ThrowDrops());
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => CallForDrop();

    public override void PowerUpUsed() => CallForDrop();

    void CallForDrop()
    {
        if (Cost == 0)
            return;
        if (--Cost == 0)
            Earn();
        if (Data.DropsToThrow++ == 0)
            Queue(ThrowDrops());
    }

    IEnumerator<Wait> ThrowDrops()
    {
        _pot.Gather(Gathering);
        yield return Wait.Seconds(Gathering);
        while (Data.DropsToThrow > 0)
        {
            float rest = BetweenDrops * Data.DropsToThrow;
            Data.DropsToThrow--;
            int left = Cost + Data.DropsToThrow;
            _pot.Spit(left);
            if (Target() is { } target)
                Throw(target);
            else
                SpillDrop();
            if (left == 0)
                Open();
            yield return Wait.Seconds(rest);
        }
        ReValidateSorting();
    }

    Cell? Target()
    {
        var free = Settings.FilterInteractableCells(Grid.Cells.Values);
        var found = CellUtilities.GetCellsByPriority(free, CellUtilities.OpenCellsWithBlock, CellUtilities.OpenCells);
        return found.Count > 0 ? found.Random() : null;
    }

    // It holds what it is thrown at from now on, so that no second one goes there.
    void Throw(Cell target)
    {
        var drop = new HoneyDrop { Position = _pot.Mouth };
        Throw(drop, target.ToWorld(HoneyTrapHex.TopOf(target)), HoneyDrop.FlightTime);
        target.SetCellDataCurrentState(1, CellState.HoneyTrap, HexType.None, 0, "{}");
        target.StateReAssign(drop);
    }

    // Where honey can hold nothing, it counts as if it had been cleared: somebody may need it.
    void SpillDrop()
    {
        GoalTracker.ItemCollected(CellState.HoneyTrap);
        GoalUpdated(LevelGoalType.HoneyTrap);
    }

    void Open()
    {
        Cell.LockCellForSeconds(Leaving);
        Cell.SetState(CellState.Open);
        FlyToGoal(_pot.TakePot());
        _pot.Leave();
    }
}

sealed class HoneyStateData : IOwing
{
    /// <summary>Called for and not yet thrown.</summary>
    public int DropsToThrow;

    ref int IOwing.Owed => ref DropsToThrow;
}
