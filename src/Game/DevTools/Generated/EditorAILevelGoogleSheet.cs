using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>The sheet in which designers share chosen levels.</summary>
public sealed class EditorAILevelGoogleSheet(ISheets sheets, ServiceSettings settings)
{
    const string SheetName = "Sheet1";

    public async Task AddRows(IEnumerable<EditorAISheetRowData> rows)
    {
        try
        {
            await sheets.Append(settings.LevelSheet, SheetName, [.. rows.Select(row => row.ToRow())]);
        }
        catch (IOException exception)
        {
            throw new LevelServiceException(exception.Message);
        }
    }
}

/// <summary>A chosen level as others read it.</summary>
public sealed record EditorAISheetRowData(string LevelName, int LevelId, string FailRate)
{
    /// <summary>The cells of its row. A sheet would calculate a name like "=1+1", unless it is marked as text.</summary>
    public string[] ToRow() => [LevelName is [var first, ..] && char.IsLetter(first) ? LevelName : $"'{LevelName}", $"{LevelId}", FailRate];
}
