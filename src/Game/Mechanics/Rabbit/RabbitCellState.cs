using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;

namespace TessaSort.Mechanics;

/// <summary>
/// One of the mounds that a rabbit visits in turn. Clears beside it and hits, as many as its cost, wake the rabbit and make it jump to the
/// next mound, where it digs out the carrot. What it leaves is open, and after the last carrot it digs itself in.
/// </summary>
sealed class RabbitCellState : ACellState<RabbitStateData>
{
    const int Awake = 1;

    // Until a stack can be put where it was, and where it digs itself in.
    const float LeavingTime = 1.4f;
    const float DiggingTime = 5.4f;

    public static readonly CellStateProperties Settings = new(CellState.Rabbit)
    {
        Icon = new(() => RabbitHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.Rabbit, Cost = 2 },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.Rabbit,
                Cost = 2,
                AdditionalParam = Json.Write(new RabbitStateData { SequenceID = 1 }),
            },
        ],
    };

    readonly RabbitHex _mound;

    // A rabbit sits here or is on its way, and hears what is cleared beside it.
    bool _isTaken;
    bool _isHere;

    public RabbitCellState(CellStateSetup setup)
        : base(setup) => _mound = Show(new RabbitHex());

    public override bool IsGlobalLocked => !_isHere;

    public override bool IsTemporaryBlocker => _isHere;

    // In the order in which they are visited.
    IEnumerable<RabbitCellState> Chain =>
        Grid
            .Cells.Values.Where(cell => cell.State == CellState.Rabbit)
            .Select(cell => cell.ACellStateObject)
            .OfType<RabbitCellState>()
            .Where(other => other.Data.ID == Data.ID)
            .OrderBy(other => other.Data.SequenceID);

    RabbitCellState? Next => Chain.FirstOrDefault(other => other.Data.SequenceID > Data.SequenceID && !other._isTaken);

    public override bool CanUsePowerUpOfType(PowerUpType type) => _isHere;

    /// <summary>It sits in the first mound that it has not left.</summary>
    public override void PostInit()
    {
        if (Chain.First().Data.SequenceID != Data.SequenceID)
            return;
        _isTaken = _isHere = true;
        _mound.Seat(new Rabbit());
        if (Cost == Awake)
            _mound.WakeUp(WayToNext);
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Stir();

    public override void PowerUpUsed() => Stir();

    public override void RotationBasedOnBoard()
    {
        base.RotationBasedOnBoard();
        if (_isHere && Cost == Awake)
            _mound.Turn(WayToNext);
    }

    // To the viewer when there is none.
    Vector3 WayToNext => Next is { } next ? Vector3.Normalize(next.Cell.WorldPosition - Cell.WorldPosition) : -Vector3.UnitZ;

    void Stir()
    {
        if (!_isHere)
            return;
        Cost--;
        if (Cost == Awake)
        {
            _mound.WakeUp(WayToNext);
            return;
        }
        _isHere = false;
        Earn();
        if (Next is { } next)
        {
            next.Receive(_mound.LetGo());
            _mound.Collapse();
            Open(LeavingTime);
        }
        else
            // It has nowhere to go, and takes what is at its own feet.
            Receive(_mound.LetGo());
    }

    void Receive(Rabbit rabbit)
    {
        _isTaken = true;
        if (Next is not null)
        {
            Queue(Arrive(rabbit));
            return;
        }
        _mound.End(rabbit, carrot => FlyToGoal(carrot));
        Open(DiggingTime);
    }

    IEnumerator<Wait> Arrive(Rabbit rabbit)
    {
        yield return Wait.For(_mound.Receive(rabbit, carrot => FlyToGoal(carrot)));
        _isHere = true;
        if (Cost == Awake)
            _mound.WakeUp(WayToNext);
    }

    void Open(float time)
    {
        Cell.LockCellForSeconds(time);
        Cell.ChangeCellDataToOpenState();
        Cell.StateReAssign();
        Cell.After(time, ReValidateSorting);
    }
}

sealed class RabbitStateData
{
    /// <summary>The mounds with the same one belong to one rabbit.</summary>
    [RangeRestriction(1, 100)]
    public int ID;

    /// <summary>It visits them from the lowest on.</summary>
    [RangeRestriction(1, 100)]
    public int SequenceID;
}
