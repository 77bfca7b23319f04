namespace TessaSort.App;

/// <summary>A table as plain text: a line for each row, a comma between two fields, and nothing else that means anything.</summary>
public sealed class CSVParser
{
    public CSVParser() { }

    public CSVParser(string text)
    {
        // An ending after the last line begins no further one.
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        int count = lines[^1].Length == 0 ? lines.Length - 1 : lines.Length;
        if (count == 0)
            return;
        Headers = [.. lines[0].Split(',')];
        Rows = [.. lines[1..count].Select(line => line.Split(',').ToList())];
    }

    /// <summary>The fields of the first line.</summary>
    public List<string> Headers { get; } = [];

    public List<List<string>> Rows { get; } = [];
}
