using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// A cell on which a snake lies. Its own number is the snake's, its cost how often that has to be shortened until the cell is free. A clear
/// beside any part of a snake shortens all of it by one, and so does a hit on any part.
/// </summary>
abstract class SnakeCellState : ACellState
{
    protected SnakeCellState(CellStateSetup setup)
        : base(setup) => Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);

    // It is being opened.
    public sealed override bool CanUsePowerUp => !InTransitionState;

    public sealed override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        if (cell is not null && cell.Neighbours.Any(IsOfThisSnake))
            Shorten();
    }

    public sealed override void PowerUpApplied(Cell cell)
    {
        if (IsOfThisSnake(cell))
            Shorten();
    }

    public sealed override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (InTransitionState)
            data.BecomeOpen();
    }

    protected bool IsOfThisSnake(Cell cell) => cell.State is CellState.SnakeBody or CellState.SnakeTail && cell.ParamOne == Cell.ParamOne;

    /// <summary>All cells of the snake hear of it before one of them opens.</summary>
    protected abstract void Shorten();

    protected void Open()
    {
        Cell.SetState(CellState.Open);
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        ReValidateSorting();
    }
}
