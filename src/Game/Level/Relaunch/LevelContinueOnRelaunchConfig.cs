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

    // The time of the pause is on the player's own clock.
    public int CurrentTime => (int)(clock.Calendar.ToUnixTimeSeconds() + clock.Calendar.Offset.TotalSeconds);

    public bool HasUserComeAfterSessionTimeout =>
        Data.SessionQuitPenaltyCooldownTime < 0
        || CurrentTime - level.App.ApplicationUserState.LastSessionPauseTime > Data.SessionQuitPenaltyCooldownTime;

    public bool HasLowWinStreak => Data.WinStreakResetThreshold < 0 || level.CurrentWinStreak < Data.WinStreakResetThreshold;

    /// <summary>Each time the main menu opens.</summary>
    public void CheckDeleteLevelProgress()
    {
        if (
            level.Board.SaveSystem.Load()?.SavePlacement != BoardStateInfo.Placement.Quit
            || !IsEnabled
            || !IsValidUserGroup
            || !HasUserComeAfterSessionTimeout
            || !HasLowWinStreak
        )
            return;
        level.Board.SaveSystem.RemoveExistingSave();
        GameRestarted.Tell();
    }
}
