using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A state of the editor's board. Its fields are its stored form.</summary>
sealed class EditorStep
{
    public string Hash = "";
    public string Level = "";

    /// <summary>It has yet to be saved.</summary>
    public bool IsChanged;

    /// <summary>All states of a level, from when it was opened, have the same number.</summary>
    public int Sheet;

    public static EditorStep Of(LevelConfig level, bool isChanged, int sheet) =>
        new()
        {
            Hash = level.Hash,
            Level = level.GetJson(),
            IsChanged = isChanged,
            Sheet = sheet,
        };

    public LevelConfig? Read() => LevelConfig.FromJson(Hash, Level);
}
