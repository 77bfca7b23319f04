using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;

namespace TessaSort.Level;

/// <summary>
/// Whether a level that the player left by closing the game goes on, or counts as lost. One that he left for the main menu always goes on.
/// </summary>
public sealed class LevelContinueOnRelaunchConfig(DBString remoteJsonVariable, LevelContent level, Clock clock)
    : FirebaseJsonRemoteConfig<LevelContinueOnRelaunchData>(remoteJsonVariable)
{
    /// <summary>A level was lost because the player had closed the game.</summary>
    public static event Action? GameRestarted;

    public bool IsEnabled => Data.IsEnabled && Data.HasLevel(level.App.Level) && Data.LevelRestartOnQuitEnabled;

    public bool IsValidUserGroup => !Data.ResetPremiumUserOnly || level.App.PremiumUser;

    public long CurrentTime => clock.Calendar.ToUnixTimeSeconds();

    public bool HasLowWinStreak => Data.WinStreakResetThreshold < 0 || level.UserStats.CurrentWinStreak < Data.WinStreakResetThreshold;

    /// <summary>Each time the main menu opens.</summary>
    public void CheckDeleteLevelProgress()
    {
        if (
            level.Board.SaveSystem.Load() is not { SavePlacement: BoardStateInfo.Placement.Quit } save
            || !IsEnabled
            || !IsValidUserGroup
            || !HasUserComeAfterSessionTimeout(save)
            || !HasLowWinStreak
        )
            return;
        level.Board.SaveSystem.RemoveExistingSave();
        GameRestarted.Tell();
    }

    // The board knows when it was last played, also after a crash.
    bool HasUserComeAfterSessionTimeout(BoardStateInfo save) =>
        Data.SessionQuitPenaltyCooldownTime < 0 || CurrentTime - save.SavedAt > Data.SessionQuitPenaltyCooldownTime;
}
