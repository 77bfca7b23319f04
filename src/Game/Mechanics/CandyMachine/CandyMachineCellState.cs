using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;

namespace TessaSort.Mechanics;

/// <summary>
/// A machine that pulls in a long candy, which lies on the cells with the machine's id. Each clear beside it and each hit takes one unit from
/// the candy's far end, and the cells there become free; with the last of them so does the machine's own.
/// </summary>
sealed class CandyMachineCellState : ACellState<CandyCellStateData>
{
    public static readonly CellStateProperties Settings = new(CellState.CandyMachine)
    {
        Icon = new(() => CandyMachineCandy.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.CandyMachine, AdditionalParam = Json.Write(new CandyCellStateData { Id = 1 }) },
            new()
            {
                Row = -1,
                State = CellState.Candy,
                Cost = 2,
                AdditionalParam = Json.Write(new CandyCellStateData { Id = 1 }),
            },
        ],
    };

    // What lay under the candy springs open, and the machine says goodbye.
    const float Farewell = 0.2f;
    const float LockTime = 0.4f;

    readonly CandyMachineHex _machine;

    // The nearest first.
    List<CandyCellState> _candies = [];

    public CandyMachineCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _machine = Show(new CandyMachineHex());
    }

    public int Id => Data.Id;

    public Cell Place => Cell;

    int Units => _candies.Sum(candy => candy.Cost);

    public override void PostInit()
    {
        _candies =
        [
            .. Grid
                .Cells.Values.Select(cell => cell.ACellStateObject)
                .OfType<CandyCellState>()
                .Where(candy => candy.FindMachine() == this)
                .OrderBy(candy => candy.DistanceTo(Cell)),
        ];
        if (_candies.Count == 0)
            throw new InvalidDataException($"No candy has the id {Id}.");
        Count();
        _machine.Load(_candies[0].Place.Position - Cell.Position, Units);
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => PullCandy();

    public override void PowerUpUsed() => PullCandy();

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (Cost == 0)
            data.BecomeOpen();
    }

    /// <summary>Tiles were cleared beside its candy, which it does not give away.</summary>
    public void PlayShakeAnimation()
    {
        if (!InTransitionState)
            _machine.Shake();
    }

    /// <summary>A stack is held beside its candy.</summary>
    public void CandyHighlighted()
    {
        if (!InTransitionState)
            _machine.RollCandy();
    }

    void Count() => Cost = Units == 0 ? 0 : 2 - Units % 2;

    void PullCandy()
    {
        if (Cost == 0)
            return;
        _candies.FindLast(candy => candy.Cost > 0)!.Cost--;
        Count();
        Earn();
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        // What is asked for together is pulled in at once.
        yield return Wait.Frame;
        if (_machine.Units == Units)
            yield break;
        // More may be asked for meanwhile.
        var eaten = _candies.FindAll(candy => candy.Cost == 0);
        yield return Wait.For(_machine.Pull(Units, sweet => FlyToGoal(sweet)));
        eaten.ForEach(candy => candy.Open());
        _candies.RemoveAll(eaten.Contains);
        ReValidateSorting();
        if (_candies.Count > 0)
            yield break;
        yield return Wait.Seconds(Farewell);
        _machine.PlayCompleteAnimation();
        Cell.LockCellForSeconds(LockTime);
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        ReValidateSorting();
    }
}

sealed class CandyCellStateData
{
    /// <summary>Ties the cells of a candy to their machine.</summary>
    [RangeRestriction(0, 100)]
    public int Id;
}
