using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A pot that spits one drop of its honey for every clear beside it, or hit. Where the drop lands, the honey holds the stack. With its last
/// drop the pot is earned.
/// </summary>
sealed class HoneyCellState : ACellState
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
    int _dropsToThrow;

    public HoneyCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _pot = Show(new HoneyHex(Cost));
    }

    // The last drop is about to leave, and nobody may come here before the pot does.
    public override bool IsGlobalLocked => Cost == 0;

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => CallForDrop();

    public override void PowerUpUsed() => CallForDrop();

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Cost == 0)
            data.BecomeOpen();
    }

    void CallForDrop()
    {
        if (Cost == 0)
            return;
        if (--Cost == 0)
            Earn();
        if (_dropsToThrow++ == 0)
            Queue(ThrowDrops());
    }

    IEnumerator<Wait> ThrowDrops()
    {
        _pot.Gather(Gathering);
        yield return Wait.Seconds(Gathering);
        for (; _dropsToThrow > 0; _dropsToThrow--)
        {
            int left = Cost + _dropsToThrow - 1;
            _pot.Spit(left);
            if (Target() is { } target)
                Throw(target);
            if (left == 0)
                Open();
            yield return Wait.Seconds(_dropsToThrow * BetweenDrops);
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

    void Open()
    {
        Cell.LockCellForSeconds(Leaving);
        Cell.SetState(CellState.Open);
        FlyToGoal(_pot.TakePot());
        _pot.Leave();
    }
}
