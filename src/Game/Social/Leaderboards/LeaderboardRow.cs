namespace TessaSort.Social;

/// <summary>What everybody may know of a player. It comes from a server, under these names.</summary>
public sealed class LeaderboardRow
{
    public int Level;

    /// <summary>The worlds that he has built.</summary>
    public float MetaProgress;
    public string CountryCode = "";
    public string InstallDate = "";

    /// <summary>In percent.</summary>
    public int WinRate;
    public int FirstTryWins;
    public int BestWinStreak;
    public int CurrentWinStreak;
    public int CurrentLeagueIndex;
    public int RacesWon;
    public int LeaguesWon;
    public int ArcheryWon;
    public int PinataBroken;
    public int LifetimeStacksPlaced;
    public int LifetimeWeeklyQuestMissionsCompleted;
    public int LifetimeTessaBlazeWon;
    public int LifetimeTreasureQuestWins;
    public int LifetimeSetsCompleted;
    public int LifetimeCollectionsCompleted;
    public int LifetimeDonutCrazeWins;
    public int LifetimeStickerHuntWins;
    public int AchievementsCompletedCount;
    public UserInfo UserInfo = new();
}
