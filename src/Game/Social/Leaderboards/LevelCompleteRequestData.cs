/*
 * Carries the record that PlayerRecord.Read fills anew at each call, partly by plain assignment
 * and partly by looking up int fields by name at run time. A renamed field, or one that is no
 * longer an int, therefore drops out of the second way without a compile error.
 */
namespace TessaSort.Social;

/// <summary>What the server hears of the player after each win, under these names and in this order.</summary>
public sealed class LevelCompleteRequestData
{
    public string UserId = "";

    /// <summary>The <see cref="UserInfo"/>, as it is stored.</summary>
    public string ProfileSave = "";
    public string CountryCode = "";
    public string Region = "";
    public string BuildVersion = "";
    public string Platform = "";
    public string InstallDate = "";
    public bool IsTester;
    public int Level;
    public float MetaProgress;
    /// <summary>
    /// Holds ServerTime.NowEpoch from the moment the record is read, not a stored time.
    /// </summary>
    public int LastLevelCompleteDate;
    /// <summary>
    /// No assignment in Read sets this count; it stays 0 unless a figure in UserStats carries this
    /// field's name.
    /// </summary>
    public int LifetimeStacksPlaced;
    public int WinRate;
    public int FirstTryWins;
    public int BestWinStreak;
    public int CurrentWinStreak;
    public int CurrentLeagueIndex;
    public int Coin;
    public int Hammer;
    public int Replace;
    public int Shuffle;

    /// <summary>Levels won in the season.</summary>
    public int Score;
    public bool PremiemUser;
    public float TotalSpending;
    public float LifetimeAdRevenue;
    public int RacesWon;
    public int HighestStreak;
    public int LeaguesWon;
    public int ArcheryWon;
    public int PinataBroken;
    public int LifetimeWeeklyQuestMissionsCompleted;
    public int LifetimeTessaBlazeWon;
    public int LifetimeTreasureQuestWins;
    public int LifetimeDonutCrazeWins;
    public int LifetimeStickerHuntWins;
    public int LifetimeSetsCompleted;
    public int LifetimeCollectionsCompleted;
    public int LifetimeSpecialMetaCompleted;
    public string ArcheryEventDivision = "";
    public int ArcheryEventScore;
    public int AchievementsCompletedCount;
    public string CurrentLeaderboardKey = "";
    public string UserProfileURL = "";
}
