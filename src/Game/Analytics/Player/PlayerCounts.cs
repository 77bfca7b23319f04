namespace TessaSort.Analytics;

/// <summary>What is counted of every player, and known to all. A server tells it under these names.</summary>
public class PlayerCounts
{
    /// <summary>The worlds that he has built.</summary>
    public float MetaProgress;

    /// <summary>In percent.</summary>
    public int WinRate;
    public int FirstTryWins;
    public int BestWinStreak;
    public int RacesWon;
    public int LeaguesWon;
    public int ArcheryWon;
    public int PinataBroken;
    public int HighestStreak;
    public int LifetimeStacksPlaced;
    public int LifetimeWeeklyQuestMissionsCompleted;
    public int LifetimeTessaBlazeWon;
    public int LifetimeTreasureQuestWins;
    public int CurrentWinStreak;
    public int LifetimeSetsCompleted;
    public int LifetimeCollectionsCompleted;
    public int LifetimeSpecialMetaCompleted;
    public int LifetimeDonutCrazeWins;
    public int LifetimeStickerHuntWins;
    public int AchievementsCompletedCount;
}
