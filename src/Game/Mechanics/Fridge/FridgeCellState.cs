using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Mechanics;

/// <summary>Cans to be freed by clears beside them. The cost is the number of cans; the cell's own number tells that the lid is open.</summary>
sealed class FridgeCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.FridgeCan)
    {
        IsTemporaryBlockedState = true,
        Icon = new Portrait(FridgeHex.Can, Color.White),
    };

    readonly FridgeHex _fridge;

    public FridgeCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Clamp(Cost, 1, FridgeHex.MostCans);
        _fridge = Cell.GetTransform().Add(new FridgeHex());
        _fridge.Init(Cost, IsOpen);
        _fridge.CanTaken += can =>
            HexCollectionAnimation.Play(can, LevelGoalType.FridgeCan).OnComplete(() => GoalUpdated(LevelGoalType.FridgeCan));
        _fridge.Emptied += () => Cell.ChangeState(CellState.Open);
        _fridge.Emptied += ReValidateSorting;
    }

    public override bool InTransitionState => Cost == 0 && CurrentState == CellState.FridgeCan;

    bool IsOpen => Cell.GetParamOne() != 0;

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Step();

    public override void PowerUpUsed() => Step();

    public override void OnDestroy() => _fridge.Destroy();

    void Step()
    {
        if (Cost == 0)
            return;
        if (!IsOpen)
            Cell.SetParamOne(1);
        else
        {
            Cost--;
            GoalTracker.ItemCollected(CellState.FridgeCan);
        }
        _fridge.Animate();
    }
}
