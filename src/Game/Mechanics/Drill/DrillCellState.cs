using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A drill on tracks. A clear beside it, or a hit, starts its engine, and the next one sends it at a neighbour. What it frees there it takes
/// as its new place, and its old cell is open. Its cost is 2 while it rests and 1 while its engine runs.
/// </summary>
sealed class DrillCellState : ACellState<DrillCellStateData>
{
    const int Idle = 2;
    const int Charged = 1;

    const float ChargeTime = 1;
    const float GiveUpTime = 0.5f;
    const float OwnLockTime = 1;

    // With a cell that was hit, until it is free.
    const float Patience = 2;

    // A moment longer than it takes, for nobody may come in between.
    const float Margin = 0.3f;

    public static readonly CellStatePropWithInteraction Settings = new(CellState.Drill)
    {
        IsMovingHelperState = true,
        InteractWithBlocks = true,
        HammerHeight = 2,
        Demonstration =
        [
            new()
            {
                State = CellState.Drill,
                Cost = Idle,
                AdditionalParam = "{\"RotationIndex\":4}",
            },
            new()
            {
                Row = -1,
                Col = 1,
                Types = [HexType.Yellow, HexType.Yellow, HexType.Blue, HexType.Blue, HexType.Blue],
            },
        ],
    };

    readonly DrillHex _drill;

    public DrillCellState(CellStateSetup setup)
        : base(setup)
    {
        if (Cost != Charged)
            Cost = Idle;
        _drill = Show(setup.View as DrillHex ?? new DrillHex(60 * Data.RotationIndex, isRunning: Cost == Charged));
    }

    public override bool CanUsePowerUpOfType(PowerUpType type) => !InTransitionState;

    /// <summary>It goes on with what it was doing. Hits that a kept board still owes it come with the next one.</summary>
    public override void PostInit()
    {
        if (Setup.View is DrillHex)
        {
            _drill.Arrive();
            Queue(MergeDecision());
        }
        else if (Cost == Idle && Grid.CellAtIndex(Data.TargetCellIndex) is { } target)
            Queue(AttackTargetCell(target, Cause));
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => OnDrillHit();

    public override void PowerUpUsed() => OnDrillHit();

    void OnDrillHit()
    {
        Data.PendingHits++;
        Queue(MergeDecision());
    }

    IEnumerator<Wait> MergeDecision()
    {
        // Whatever is cleared together has left its cells by then.
        yield return Wait.Frame;
        while (Data.PendingHits > 0)
        {
            Data.PendingHits--;
            if (Cost == Idle)
            {
                Cost = Charged;
                _drill.Start();
                yield return Wait.Seconds(ChargeTime);
                continue;
            }
            Cost = Idle;
            Cell.LockCellForSeconds(OwnLockTime);
            if (SelectTargetCell() is { } target)
            {
                Data.TargetCellIndex = target.Index;
                yield return Wait.For(AttackTargetCell(target, Cause));
                continue;
            }
            Data.PendingHits = 0;
            _drill.GiveUp();
            yield return Wait.Seconds(GiveUpTime);
        }
    }

    Cell? SelectTargetCell()
    {
        if (TryGetFilteredCells(Cell.Neighbours, out var found))
        {
            int least = found.Min(cell => cell.Cost);
            return found.FindAll(cell => cell.Cost == least).Random();
        }
        // From there it will reach something the next time.
        if (Cell.Neighbours.FirstOrDefault(IsWayToTarget) is { } way)
            return way;
        var rest = CellUtilities.GetCellsByPriority(
            Settings.FilterInteractableCells(Cell.Neighbours),
            CellUtilities.MovingHelper,
            CellUtilities.OpenCells
        );
        return rest.Count > 0 ? rest.Random() : null;
    }

    static bool IsWayToTarget(Cell cell) =>
        cell is { State: CellState.Open, IsTemporaryLocked: false, TopType: not HexType.Car }
        && TryGetFilteredCells(cell.Neighbours, out _);

    static bool TryGetFilteredCells(IEnumerable<Cell> cells, out List<Cell> found)
    {
        found = CellUtilities.GetCellsByPriority(
            Settings.FilterInteractableCells(cells),
            CellUtilities.TemporaryBlocker,
            CellUtilities.GeneratorNLowerStates,
            CellUtilities.OpenCellsWithBlock,
            CellUtilities.GeneratorHelper
        );
        return found.Count > 0;
    }

    IEnumerator<Wait> AttackTargetCell(Cell target, Cause cause)
    {
        var way = target.Position - Cell.Position;
        target.LockCellForSeconds(DrillHex.TurnTime + Margin, this);
        _drill.TurnTowards(way);
        yield return Wait.Seconds(DrillHex.TurnTime);
        target.ForceUnlockCell(this);
        target.PowerUpUsed(PowerUpType.Drill, updateGoal: true, cause);
        _drill.Bore(way);
        // A hit that has landed is not repeated when the board comes back; driving on is.
        if (!CellUtilities.OpenCells(target))
            Data.TargetCellIndex = GridSystem.NULL_INDEX;
        // What the hit has opened may still say goodbye. Two drills would wait for each other for ever.
        double end = Cell.World.Clock.Now + Patience;
        yield return Wait.Until(() => !target.InTransitionState || Cell.World.Clock.Now >= end);
        if (!CellUtilities.OpenCells(target) || target.IsTemporaryLocked)
        {
            Data.TargetCellIndex = GridSystem.NULL_INDEX;
            _drill.Fail();
            yield return Wait.Seconds(DrillHex.FailTime);
            yield break;
        }
        target.LockCellForSeconds(DrillHex.DriveTime + Margin, this);
        _drill.DriveTo(way);
        yield return Wait.Seconds(DrillHex.DriveTime);
        MoveTo(target);
    }

    void MoveTo(Cell target)
    {
        Data.TargetCellIndex = GridSystem.NULL_INDEX;
        target.ForceUnlockCell(this);
        target.SetCellDataCurrentState(Idle, CellState.Drill, HexType.None, 0, Cell.AdditionalParam);
        target.StateReAssign(_drill);
        target.ACellStateObject!.Cause = Cause;
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        ReValidateSorting();
    }
}
