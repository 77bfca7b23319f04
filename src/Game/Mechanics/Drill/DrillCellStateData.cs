using TessaSort.Board;

namespace TessaSort.Mechanics;

sealed class DrillCellStateData : IOwing
{
    /// <summary>The side towards which it stands on a new board, clockwise from the top.</summary>
    [RangeRestriction(0, 5)]
    public int RotationIndex;

    /// <summary>Clears and hits that it has still to answer.</summary>
    public int PendingHits;

    ref int IOwing.Owed => ref PendingHits;

    /// <summary>The cell that it is drilling.</summary>
    public (int Row, int Col) TargetCellIndex = GridSystem.NULL_INDEX;
}
