namespace TessaSort.Services;

/// <summary>Tables that several people write in.</summary>
public interface ISheets
{
    /// <summary>Puts rows below those of a sheet, and moves what lies there further down. Cells are read as if somebody had typed them.</summary>
    /// <returns>How many rows it has got.</returns>
    /// <exception cref="IOException">It has not got them.</exception>
    Task<int> Append(string spreadsheet, string sheet, IReadOnlyList<string[]> rows);
}
