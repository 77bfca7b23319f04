using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Goes through what was found last, level by level, and plays each.</summary>
sealed class EditorLevelSwitch(EditorMode mode, EditorLevelSearch search)
{
    public bool HasNext => Find(1) is not null;

    public bool HasPrevious => Find(-1) is not null;

    public void LoadAndPlayNextLevel() => LoadAndPlay(1);

    public void LoadAndPlayPreviousLevel() => LoadAndPlay(-1);

    // One that has no place on the editor's board is passed by.
    LevelConfig? Find(int step)
    {
        var levels = search.Results.Select(result => result.File.Level).ToList();
        int index = Math.Max(0, levels.FindIndex(level => level.Hash == mode.LevelConfig?.Hash)) + step;
        while (index >= 0 && index < levels.Count && EditorLevel.WhyNot(levels[index]) is not null)
            index += step;
        return levels.ElementAtOrDefault(index);
    }

    void LoadAndPlay(int step)
    {
        if (Find(step) is { } level && mode.LevelSelected(level))
            mode.PlayLevel();
    }
}
