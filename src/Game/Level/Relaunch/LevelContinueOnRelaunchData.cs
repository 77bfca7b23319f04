using TessaSort.App;

namespace TessaSort.Level;

public sealed class LevelContinueOnRelaunchData : FirebaseJsonData
{
    /// <summary>The rule is on.</summary>
    public bool LevelRestartOnQuitEnabled;

    public bool ResetPremiumUserOnly;

    /// <summary>Who has won so many levels in a row is spared; nobody is by a negative one.</summary>
    public int WinStreakResetThreshold;

    /// <summary>Seconds away from which on it counts; always with a negative one.</summary>
    public int SessionQuitPenaltyCooldownTime;
}
