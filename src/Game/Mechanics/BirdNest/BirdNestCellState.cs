using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A nest with eggs. A clear beside it or a hit cracks the first one, the next lets its bird fly to the goal. The cost is two for each egg,
/// one for an egg that is cracked.
/// </summary>
sealed class BirdNestCellState : ACellState
{
    // Nothing is put where the nest still stands; however many eggs are left to show, it does not last longer.
    const float LongestGoodbye = 10;

    public static readonly CellStateProperties Settings = new(CellState.BirdNest)
    {
        Icon = new(() => BirdEgg.Icon),
        HammerHeight = 1.5f,
        MostCost = 2 * BirdNestHex.MostEggs,
        Demonstration = [new() { State = CellState.BirdNest, Cost = 2 }],
    };

    readonly BirdNestHex _nest;

    public BirdNestCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _nest = Show(new BirdNestHex(eggs: (Cost + 1) / 2, isFirstCracked: Cost % 2 == 1));
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => WorkOnFirstEgg();

    public override void PowerUpUsed() => WorkOnFirstEgg();

    void WorkOnFirstEgg()
    {
        bool isCracked = Cost % 2 == 1;
        Cost--;
        if (isCracked)
            Earn();
        Queue(isCracked ? Hatch() : _nest.Crack());
        if (Cost > 0)
            return;
        Cell.SetState(CellState.Open);
        Cell.LockCellForSeconds(LongestGoodbye, this);
        Queue(Leave());
    }

    IEnumerator<Wait> Hatch()
    {
        yield return Wait.For(_nest.Hatch());
        FlyToGoal(_nest.TakeBird());
    }

    IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(0.2f);
        yield return Wait.For(_nest.Leave());
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: true, isLocked: false);
        Cell.ForceUnlockCell(this);
        ReValidateSorting();
    }
}
