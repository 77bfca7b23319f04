namespace TessaSort.Board;

/// <summary>Tests in which players get levels that are in no catalog.</summary>
public interface ILevelTests
{
    bool IsPartOfTest { get; }

    /// <summary>The test's next level, if the player takes part in one.</summary>
    LevelConfig? GetLevel();
}
