using TessaSort.Engine.Storage;

namespace TessaSort.Board;

/// <summary>
/// A catalog, and which of its levels the player gets: one after the other, then those that were made for afterwards, then old ones
/// again. Where the player is holds for all catalogs.
/// </summary>
public sealed class LevelLoader(string name, LevelFolder levels, BoardContent board, Random random)
{
    public string Name => name;

    public IEnumerable<LevelConfig> Levels => levels.All;

    public IAlternateLevelProvider? AlternateLevelProvider { get; init; }

    /// <summary>The player has finished the catalog.</summary>
    public bool IsInRollodex => board.App.Level >= levels.Count && board.HighestLevelPlayed >= levels.Count - 1;

    /// <summary>The levels that may come again.</summary>
    public List<LevelConfig> RollodexLevels
    {
        get
        {
            List<LevelConfig> chosen = [.. Levels.Where(level => level.IsRolodexEnabled)];
            return chosen.Count < 2 ? [.. Levels] : chosen;
        }
    }

    /// <summary>The level with a hash, wherever it came from, or else the player's next one.</summary>
    public LevelConfig GetLevel(string levelHash)
    {
        if (board.HighestLevelPlayed > levels.Count)
            board.HighestLevelPlayed.SetValue(levels.Count - 1);
        else if (board.HighestLevelPlayed < 0)
            board.HighestLevelPlayed.SetValue(0);
        if (levelHash.Length > 0 && Find(levelHash) is { } known)
            return known;
        var level = GetLevel(board.App.Level);
        board.LevelSequenceInCatalog.SetValue(levels.IndexOf(level));
        return level;
    }

    public LevelConfig GetLevel(int level)
    {
        var highest = board.HighestLevelPlayed;
        level = Math.Max(level, 1);
        if (highest == 0)
            highest.SetValue(Math.Min(level, levels.Count - 1));
        if (board.LevelTestingConfig?.GetLevel() is { } tested)
            return tested;
        if (level > levels.Count && highest >= levels.Count - 1)
            return AlternateLevelProvider?.GetNextLevel() ?? GetOldLevel();
        // A longer catalog may have come since: its levels are new to the player, whatever his number.
        highest.SetValue(level <= levels.Count ? level - 1 : highest + 1);
        return levels[highest] ?? GetOldLevel();
    }

    public string GetJson() => Json.Write(new CatalogData { Name = name, Levels = [.. Levels.Select(level => level.Hash)] });

    public Dictionary<string, string> GetLevelJsons() => Levels.ToDictionary(level => level.Hash, level => level.GetJson());

    // It is most often the last one, and then no other need be read.
    LevelConfig? Find(string hash) =>
        levels[Math.Min(board.HighestLevelPlayed, levels.Count - 1)] is { } last && last.Hash == hash
            ? last
            : Levels.FirstOrDefault(level => level.Hash == hash) ?? AlternateLevelProvider?.GetLevelByHash(hash);

    // The one just played only if there is no other.
    LevelConfig GetOldLevel()
    {
        var old = RollodexLevels;
        var others = old.FindAll(level => level.Hash != board.LastLevelLoadedHash);
        if (old.Count == 0)
            throw new InvalidDataException($"No level of {name} can be played.");
        return others.Count > 0 ? others[random.Next(others.Count)] : old[0];
    }
}
