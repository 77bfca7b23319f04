using TessaSort.Economy;

namespace TessaSort.Analytics;

public delegate void AchievementUnlockedDelegate(string achievementName, string achievementId, IReadOnlyList<IAPReward>? rewards);

/// <summary>Where features tell what the player has achieved, without knowing who keeps it.</summary>
public static class AchievementEvents
{
    public static event Action? LevelCompleted;

    public static event Action<AchievementKey, int>? ReportProgress;

    /// <summary>Once for each that the player has reached, when it has arrived where they are kept.</summary>
    public static event AchievementUnlockedDelegate? AchievementUnlocked;

    /// <summary>A level is won, and everybody else has heard of it.</summary>
    public static void LevelComplete() => LevelCompleted.Tell();

    /// <summary>He has made some steps more.</summary>
    public static void ReportAchievementProgress(AchievementKey key, int steps) => ReportProgress.Tell(listener => listener(key, steps));

    /// <summary>He has reached it, however many steps it takes. To say so again does no harm.</summary>
    public static void UnlockAchievement(AchievementKey key) => ReportAchievementProgress(key, 0);

    public static void OnAchievementUnlocked(string achievementName, string achievementId, IReadOnlyList<IAPReward>? rewards) =>
        AchievementUnlocked.Tell(listener => listener(achievementName, achievementId, rewards));
}
