using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Level;

public static class ExtractLevelSequences
{
    const string Tag = "ExtraSlots";

    /// <summary>For those who tune the extra slots: the levels of a table, in its first column, whose last column says yes.</summary>
    public static List<int> ExtractLevelSequencesFromCSV(string path)
    {
        if (!File.Exists(path))
        {
            Log.Error(Tag, $"File not found: {path}");
            return [];
        }
        var levels = new List<int>();
        foreach (var row in new CSVParser(File.ReadAllText(path)).Rows)
        {
            var (level, flag) = (row[0].Trim(), row[^1].Trim());
            if (row.Count < 2 || level.Length == 0 || flag.Length == 0)
                continue;
            Log.Info(Tag, $"levelSequence {level} bool {flag}");
            if (flag.ToBool())
                levels.Add(level.ToInt());
        }
        levels.Sort();
        return levels;
    }
}
