/*
 * Appends rows to one CSV file, whichever sheet they are meant for, after acting out the failure
 * that is set for the server.
 */
namespace TessaSort.Services;

/// <summary>Sheets in the player's data folder, as tables that any program for them opens.</summary>
public sealed class EmbeddedSheets(string dataFolder, TimeProvider time, Failures failures) : ISheets
{
    public async Task<int> Append(string spreadsheet, string sheet, IReadOnlyList<string[]> rows)
    {
        if (failures.Server == Failure.Slow)
            await failures.Delay(time);
        else if (failures.Server != Failure.None)
            throw new IOException("The sheet cannot be reached.");
        await File.AppendAllLinesAsync(Path.Combine(dataFolder, "levelsheet.csv"), rows.Select(row => string.Join(',', row.Select(Quote))));
        return rows.Count;
    }

    /// <summary>
    /// Quotes within a cell are doubled, so a"b becomes "a""b", and commas or line breaks stay
    /// inside their cell.
    /// </summary>
    static string Quote(string cell) => $"\"{cell.Replace("\"", "\"\"")}\"";
}
