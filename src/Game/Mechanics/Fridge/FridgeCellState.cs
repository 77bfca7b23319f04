/*
 * Turns clears beside the cell and power-ups into steps: the first opens the lid, each later one
 * gives a can to the goal. Step changes Cost and the cell's number at once and queues the matching
 * routine of FridgeHex, so the counts can run ahead of the picture.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>Cans to be freed by clears beside them. The cost is the number of cans; the cell's own number tells that the lid is open.</summary>
sealed class FridgeCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.FridgeCan)
    {
        Icon = new(() => new Portrait(FridgeHex.Can, Color.White)),
        MostCost = FridgeHex.MostCans,
    };

    readonly FridgeHex _fridge;

    public FridgeCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _fridge = Show(new FridgeHex(Cost, IsOpen));
    }

    bool IsOpen => Cell.ParamOne != 0;

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Step();

    public override void PowerUpUsed() => Step();

    void Step()
    {
        if (Cost == 0)
            return;
        if (!IsOpen)
        {
            Cell.ParamOne = 1;
            Queue(_fridge.Open());
            return;
        }
        // Cost falls before the can is seen to leave, so whether it is the last is settled here
        // and handed on. With Cost 2, three steps give the open lid, Cost 1, then Cost 0 and the
        // leaving box.
        Cost--;
        Earn();
        Queue(GiveCan(isLast: Cost == 0));
    }

    IEnumerator<Wait> GiveCan(bool isLast)
    {
        yield return Wait.For(_fridge.LiftCan());
        FlyToGoal(_fridge.TakeCan());
        if (!isLast)
            yield break;
        yield return Wait.For(_fridge.Leave());
        Cell.SetState(CellState.Open);
        ReValidateSorting();
    }
}
