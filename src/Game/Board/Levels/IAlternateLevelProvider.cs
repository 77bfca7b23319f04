namespace TessaSort.Board;

/// <summary>Levels for players who have finished the catalog.</summary>
public interface IAlternateLevelProvider
{
    LevelConfig? GetNextLevel();

    LevelConfig? GetLevelByHash(string levelHash);
}
