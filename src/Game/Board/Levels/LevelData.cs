namespace TessaSort.Board;

/// <summary>A board and what the tray begins with.</summary>
public sealed class LevelData
{
    public List<CellData> Cells = [];
    public List<PieceData> Pieces = [];

    /// <summary>The first stacks of the tray, if the level has at least so many and none is empty.</summary>
    public List<HexType[]>? GetPieces(int count) =>
        Pieces.Count < count || Pieces.Any(piece => piece.Types.Length == 0) ? null : Pieces.ConvertAll(piece => piece.Types);
}
