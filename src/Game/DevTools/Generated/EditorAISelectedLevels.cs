namespace TessaSort.DevTools;

/// <summary>The levels that a designer has chosen, in the order in which he did.</summary>
public sealed class EditorAISelectedLevels
{
    public const int MAX_SELECTED_LEVELS = 10;

    readonly List<GeneratedLevel> _levels = [];

    public IReadOnlyList<GeneratedLevel> SelectedLevels => _levels;

    public bool Contains(GeneratedLevel level) => _levels.Exists(chosen => chosen.Data.Id == level.Data.Id);

    /// <summary>Adds a level, or takes it out again.</summary>
    /// <returns>False when there are too many already.</returns>
    public bool Toggle(GeneratedLevel level)
    {
        if (_levels.RemoveAll(chosen => chosen.Data.Id == level.Data.Id) > 0)
            return true;
        if (_levels.Count >= MAX_SELECTED_LEVELS)
            return false;
        _levels.Add(level);
        return true;
    }

    public void ClearSelectedLevels() => _levels.Clear();
}
