using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>An extra slot: room that the player can have when he needs it.</summary>
sealed class RvCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.RV);

    readonly RvHex _slot;

    public RvCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _slot = Show(new RvHex());
    }

    public override void Tapped()
    {
        _slot.Leave();
        Cell.SetState(CellState.Open);
        ReValidateSorting();
    }
}
