/*
 * Counts a tower between two costs: one clear or hit charges it, and the next one shoots and sets
 * it back. Targets are looked up on the whole board each time, so the tower closes by itself when
 * no bulb is available. Costs change at once, while TeslaTowerHex plays the matching routines from
 * the queue.
 */
using TessaSort.App;
using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// A tower that the first clear beside it, or hit, charges, and that the next one lets shoot at a bulb, wherever that stands. Bulbs with
/// the lowest cost come first. Its own cost is the number of clears until it shoots.
/// </summary>
sealed class TeslaTowerCellState : ACellState
{
    const int Idle = 2;
    const int Charged = 1;

    public static readonly CellStateProperties Settings = new(CellState.TeslaTower)
    {
        Icon = new(() => TeslaBulbHex.Icon),
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.TeslaTower, Cost = Idle },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.TeslaBulb,
                Cost = 1,
            },
        ],
    };

    readonly TeslaTowerHex _tower;

    public TeslaTowerCellState(CellStateSetup setup)
        : base(setup)
    {
        // React knows two costs, so a tower set up with 0 or 5 starts at 2.
        if (Cost != Charged)
            Cost = Idle;
        _tower = Show(new TeslaTowerHex());
    }

    public override bool IsCellStateActivate => Cost == Charged;

    public override bool IsGeneratorState => !IsClosed;

    public override bool IsGlobalLocked => IsClosed;

    IEnumerable<TeslaBulbCellState> Bulbs =>
        Grid.Cells.Values.Select(cell => cell.ACellStateObject).OfType<TeslaBulbCellState>().Where(bulb => bulb.IsAvailable);

    bool IsClosed => IsGoalCompleted || !Bulbs.Any();

    public override bool CanUsePowerUpOfType(PowerUpType type) => !IsClosed;

    public override void PostInit()
    {
        if (IsGoalCompleted)
            _tower.Droop(true);
        else if (Cost == Charged)
            Queue(_tower.Charge());
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => React();

    public override void PowerUpUsed() => React();

    public override void GoalCompleted() => Queue(_tower.Close());

    void React()
    {
        if (IsClosed)
        {
            Queue(_tower.Close());
            return;
        }
        if (Cost == Idle)
        {
            Cost = Charged;
            Queue(_tower.Charge());
            return;
        }
        Cost = Idle;
        // Min would throw without bulbs, but IsClosed has ruled that out above. With costs 3, 1
        // and 1, chance picks between the last two.
        int first = Bulbs.Min(bulb => bulb.Cost);
        var bulb = Bulbs.Where(bulb => bulb.Cost == first).ToList().Random();
        var spark = _tower.MakeSpark();
        // Catch runs before the routine is queued and sets the bulb's cost to 0, so no other tower
        // can choose it.
        Queue(_tower.Shoot(spark, bulb.Catch(spark)));
    }
}
