using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A level on the editor's grid. What nobody changes comes out as it went in, down to the order of the cells.</summary>
public sealed class EditorLevel
{
    const int FarRow = 5;
    const int FarCol = 4;
    const int TraySlots = 3;

    readonly LevelConfig _level;
    readonly (int Row, int Col)[] _order;

    public EditorLevel(LevelConfig level)
    {
        _level = level;
        var cells = level.LevelData.Cells;
        _order = [.. cells.Select(cell => cell.Index)];
        for (int row = -FarRow; row <= FarRow; row++)
        for (int col = -FarCol; col <= FarCol; col++)
            Cells.Add((row, col), new((row, col), cells.Find(cell => cell.Index == (row, col))));
        var pieces = level.LevelData.Pieces;
        TrayCells =
        [
            .. Enumerable.Range(0, TraySlots).Select(slot => EditorCell.InTray(slot, pieces.ElementAtOrDefault(slot)?.Types ?? [])),
        ];
    }

    /// <summary>Row after row, the nearest first.</summary>
    public OrderedDictionary<(int Row, int Col), EditorCell> Cells { get; } = [];

    public EditorCell[] TrayCells { get; }

    /// <summary>The cells that there are, in the order of the level; new ones follow.</summary>
    public IEnumerable<CellData> LivingCells =>
        _order.Concat(Cells.Keys.Except(_order)).Select(index => Cells[index]).Where(cell => !cell.IsDead).Select(cell => cell.ToData());

    /// <summary>Why a level cannot be shown here, or nothing.</summary>
    public static string? WhyNot(LevelConfig level)
    {
        var cells = level.LevelData.Cells;
        if (cells.Exists(cell => Math.Abs(cell.Row) > FarRow || Math.Abs(cell.Col) > FarCol))
            return "Some cells lie outside the editor's board.";
        if (cells.DistinctBy(cell => cell.Index).Count() < cells.Count)
            return "Two cells lie in the same place.";
        return null;
    }

    /// <summary>Writes the board and the tray into the level.</summary>
    public void Apply()
    {
        var data = _level.LevelData;
        data.Cells = [.. LivingCells];
        // A tray that was left to chance stays so, and what does not fit on it is kept.
        var tray = TrayCells.Select(slot => new PieceData { Types = [.. slot.Blocks] }).ToList();
        if (data.Pieces.Count > 0 || tray.Exists(piece => piece.Types.Length > 0))
            data.Pieces = [.. tray, .. data.Pieces.Skip(TraySlots)];
    }
}
