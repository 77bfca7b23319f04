using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>The half of a cupboard that leaves everything to the other one. What is cleared beside both concerns only that.</summary>
sealed class CupboardSecondaryCellState(CellStateSetup setup) : CupboardCellState(setup)
{
    public static readonly CellStateProperties Settings = new(CellState.CupboardSecondary)
    {
        MechanicState = CellState.CupboardPrimary,
        HammerHeight = CupboardPrimaryCellState.Settings.HammerHeight,
        Demonstration = CupboardPrimaryCellState.Settings.Demonstration,
    };

    public override (int Row, int Col)[]? SelectiveNeighborsRequired =>
        Other is null || IsEmpty ? null : [.. Cell.Neighbours.Where(cell => !OtherCell.IsNeighbour(cell)).Select(cell => cell.Index)];

    public override void NeighborHighlighted((int Row, int Col) index, bool isOn) => Other?.NeighborHighlighted(index, isOn);

    public override void Hit(CupboardCellState half) => Other?.Hit(half);
}
