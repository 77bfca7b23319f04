/*
 * Toggles a toaster between two costs, Loading and Cooked, on each neighbouring merge or power-up,
 * and queues the matching ToasterHex routine. Going back from Cooked to Loading sends two toasts
 * to the goal and earns 2. Once the goal is completed, React changes nothing more.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A toaster: a clear beside it or a hit switches it on, the next one lets two toasts jump out. The cost is the number of clears until then.
/// </summary>
sealed class ToasterCellState : ACellState
{
    const int Loading = 2;
    const int Cooked = 1;
    const float SecondSliceDelay = 0.2f;

    public static readonly CellStateProperties Settings = new(CellState.Toaster)
    {
        Icon = new(() => new Portrait(ToasterHex.Toast, Color.White)),
        HammerHeight = 2.5f,
        Demonstration = [new() { State = CellState.Toaster, Cost = Loading }],
    };

    readonly ToasterHex _toaster;

    public ToasterCellState(CellStateSetup setup)
        : base(setup)
    {
        // A cost of 0 or 7 starts as Loading; React can only swap the two known values.
        if (Cost != Cooked)
            Cost = Loading;
        _toaster = Show(new ToasterHex());
        if (!IsGoalCompleted)
            Queue(Cost == Cooked ? _toaster.Cook() : _toaster.Load());
    }

    public override bool IsCellStateActivate => Cost == Cooked;

    public override bool CanUsePowerUp => !IsGoalCompleted;

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => React();

    public override void PowerUpUsed() => React();

    public override void GoalCompleted() => Queue(_toaster.Rest());

    void React()
    {
        if (IsGoalCompleted)
            return;
        // Swaps the two: 2 + 1 - 2 gives 1, and 2 + 1 - 1 gives 2.
        Cost = Loading + Cooked - Cost;
        if (Cost == Cooked)
        {
            Queue(_toaster.Cook());
            return;
        }
        Queue(GiveToasts());
        Earn(2);
    }

    IEnumerator<Wait> GiveToasts()
    {
        yield return Wait.For(_toaster.Pop());
        var (first, second) = _toaster.TakeToasts();
        FlyToGoal(first);
        FlyToGoal(second).Delayed(SecondSliceDelay);
        // Read after the pop, so a goal completed in the meantime gets no new bread.
        if (!IsGoalCompleted)
            yield return Wait.For(_toaster.Load());
    }
}
