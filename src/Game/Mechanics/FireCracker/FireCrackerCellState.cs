using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A pot with as many rockets as its cost. Each clear beside it and each hit sends one to the cell where it helps most. When the last has
/// landed the cell opens.
/// </summary>
sealed class FireCrackerCellState : ACellState<FireCrackerStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.FireCracker)
    {
        Icon = new(() => FireCrackerHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.FireCracker, Cost = 3 },
            new()
            {
                Row = 1,
                State = CellState.Wood,
                Cost = 1,
            },
            new()
            {
                Row = -1,
                Col = 1,
                Types = [HexType.Blue, HexType.Blue, HexType.Blue, HexType.Yellow, HexType.Yellow],
            },
        ],
    };

    // From one rocket to the next, when several are asked for at once.
    const float Interval = 0.2f;
    const float OpeningTime = 0.5f;

    readonly FireCrackerHex _pot;
    readonly List<Cell> _targets = [];

    public FireCrackerCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Clamp(Cost + Data.Flying, 1, FireCrackerHex.MostRockets);
        _pot = Show(new FireCrackerHex(Cost));
    }

    public override bool CanUsePowerUp => Cost > 0;

    public override bool InTransitionState => Cost == 0 || Data.Flying > 0;

    /// <summary>Rockets that flew when the board was kept are on their way again.</summary>
    public override void PostInit()
    {
        int flying = Data.Flying;
        Data.Flying = 0;
        for (; flying > 0; flying--)
            Launch();
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Launch();

    public override void PowerUpUsed() => Launch();

    /// <summary>An empty pot is kept as an open cell, unless something is still to come of its rockets.</summary>
    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Data.Flying > 0)
            (data.State, data.AdditionalParam) = (State, Record);
    }

    void Launch()
    {
        if (Cost == 0)
            return;
        Cost--;
        Data.Flying++;
        Cell.Run(Steps(Interval * Data.Flying, Cause));
    }

    IEnumerator<Wait> Steps(float delay, Cause cause)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.Guarded(Fly(cause));
        Data.Flying--;
        if (Cost > 0 || Data.Flying > 0)
            yield break;
        _pot.TipOver();
        yield return Wait.Seconds(OpeningTime);
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        ReValidateSorting();
    }

    IEnumerator<Wait> Fly(Cause cause)
    {
        if (GetCellForFireCracker() is not { } target)
        {
            Cost++;
            yield break;
        }
        _targets.Add(target);
        try
        {
            var rocket = _pot.TakeRocket();
            yield return Wait.For(rocket.Ignite());
            Cell.Add(rocket, keepWorldPlace: true);
            _pot.Recoil();
            yield return Wait.For(rocket.FlyTo(target));
            target.DamageCell(updateGoal: true, cause);
        }
        finally
        {
            _targets.Remove(target);
        }
    }

    Cell? GetCellForFireCracker()
    {
        var taken = Grid
            .Cells.Values.SelectMany(cell => cell.ACellStateObject is FireCrackerCellState other ? other._targets : [])
            .ToHashSet();
        return CellUtilities.GetCellToHit([.. Grid.Cells.Values.Where(cell => CanHit(cell) && !taken.Contains(cell))]);
    }

    static bool CanHit(Cell cell) =>
        cell is { State: not CellState.FireCracker, TopType: not HexType.Car, IsTemporaryLocked: false, IsGlobalLocked: false }
        && !cell.IsMergeAble(TessaSortMerge.MergeTarget)
        && cell.CanUsePowerUpOfType(PowerUpType.FireCracker);
}

sealed class FireCrackerStateData : IOwing
{
    /// <summary>Rockets that were asked for and have not landed.</summary>
    public int Flying;

    ref int IOwing.Owed => ref Flying;
}
