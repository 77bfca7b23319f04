using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>The whole stack is frozen, in up to three layers of ice.</summary>
sealed class IceCellState : CoverCellState
{
    public static readonly CellStateProperties Settings = new(CellState.Ice) { IsTemporaryBlockedState = true };

    readonly IceHex _ice;

    public IceCellState(CellStateSetup setup)
        : base(setup) => _ice = Cell.GetTransform().Add(new IceHex(Cell.GetBlocks(), Cost, this));

    public override void OnDestroy() => _ice.Destroy();

    protected override void LayerTaken(int left) => _ice.Melt(left);
}
