namespace TessaSort.Board;

/// <summary>A board and what the tray begins with.</summary>
public sealed class LevelData
{
    const int Far = 50;

    public List<CellData> Cells = [];
    public List<PieceData> Pieces = [];

    /// <summary>
    /// A board can be built from it: there are cells, no two in one place, none so far away that nobody would see it, and only tiles that
    /// there are.
    /// </summary>
    public bool IsValid =>
        Cells.Count > 0
        && Cells.TrueForAll(cell => cell is { Row: > -Far and < Far, Col: > -Far and < Far })
        && Cells.DistinctBy(cell => cell.Index).Count() == Cells.Count
        && Cells.SelectMany(cell => cell.Types).Concat(Pieces.SelectMany(piece => piece.Types)).All(Enum.IsDefined);

    /// <summary>The first stacks of the tray, if the level has at least so many and none is empty.</summary>
    public List<HexType[]>? GetPieces(int count) =>
        Pieces.Count < count || Pieces.Any(piece => piece.Types.Length == 0) ? null : Pieces.ConvertAll(piece => piece.Types);
}
