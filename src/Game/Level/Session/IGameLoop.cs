using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>Who a level is played for: it says which level it is and hears what becomes of it.</summary>
public interface IGameLoop
{
    /// <summary>The level with this hash, or the player's next one without.</summary>
    LevelConfig GetLevelConfig(string levelHash);

    /// <summary>The board may be kept while the player is away.</summary>
    bool CanSave();

    void AppOpen();

    void AppQuit();

    void LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig);

    void Complete(int score);

    void Fail(FailReason failReason);

    /// <returns>False when the player has no life left.</returns>
    bool Restart();

    void GameplayQuit(int score);

    void Revive(FailReason failReason);
}
