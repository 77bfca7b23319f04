/*
 * Hands out the levels of one folder in order, with a stored count as the bookmark; while the
 * config is off there are none.
 */
using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>The levels after the catalog's end. Each comes once, in whatever catalog the player is.</summary>
public sealed class CatalogAILevels(CatalogAILevelsConfig config, DBInt aiMaxLevelPlayed) : IAlternateLevelProvider
{
    const string Folder = "levels/AILevels";

    LevelFolder? _levels;

    LevelFolder? Levels => config.IsAILevelEnabled ? _levels ??= LevelFolder.Open(Assets.PathOf(Folder)) : null;

    public LevelConfig? GetNextLevel()
    {
        while (Levels is { } levels && aiMaxLevelPlayed < levels.Count)
        {
            // Counted before it is read, so a level that cannot be read is passed over: 4 becomes
            // 5, then levels[4] is tried.
            aiMaxLevelPlayed.SetValue(Math.Max(0, aiMaxLevelPlayed) + 1);
            if (levels[aiMaxLevelPlayed - 1] is { } level)
                return level;
        }
        return null;
    }

    public LevelConfig? GetLevelByHash(string levelHash) => Levels?.All.FirstOrDefault(level => level.Hash == levelHash);
}
