using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Which levels the designer wants to see. It holds on while the editor is closed, but for the text.</summary>
public sealed class EditorLevelSearch(LevelFiles files)
{
    public enum SearchType
    {
        Name = 0,
        SequenceID = 1,
    }

    public const string AllLevels = "All Levels";

    /// <summary>The name of a catalog, or <see cref="AllLevels"/>.</summary>
    public string Catalog { get; set; } = AllLevels;

    public SearchType Type { get; set; }

    /// <summary>A level must have them all.</summary>
    public IReadOnlyList<LevelGoalType> Goals { get; set; } = [];

    public string Text { get; set; } = "";

    /// <summary>The levels that fit, each with its place in its list, counted from 1, or 0 if it is left out.</summary>
    public IEnumerable<(int Place, LevelFile File)> Results =>
        files
            .All.Where(file => Catalog == AllLevels || file.Catalog == Catalog)
            .Select((file, index) => (file.IsLeftOut ? 0 : index + 1, file))
            .Where(Fits);

    bool Fits((int Place, LevelFile File) entry) =>
        (
            string.IsNullOrWhiteSpace(Text)
            || (
                Type == SearchType.SequenceID
                    ? $"{entry.Place}" == Text
                    : entry.File.Level.Name.Contains(Text, StringComparison.InvariantCultureIgnoreCase)
            )
        ) && Goals.All(goal => entry.File.Level.Goals.Exists(own => own.Type == goal));
}
