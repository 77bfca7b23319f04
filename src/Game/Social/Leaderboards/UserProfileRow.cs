namespace TessaSort.Social;

/// <summary>A player whom the player may meet, as a server tells of him, under these names.</summary>
public class UserProfileRow
{
    /// <summary>Levels won in a season, or what else he is ranked by.</summary>
    public int Score;
    public int Level;

    /// <summary>The worlds that he has built.</summary>
    public float MetaProgress;
    public string CountryCode = "";

    /// <summary><see cref="UserInfo"/> as a text.</summary>
    public string Profile = "";
    public string UserId = "";
    public string InstallDate = "";

    /// <summary>In percent.</summary>
    public int WinRate;
    public int FirstTryWins;
    public int BestWinStreak;
    public int CurrentLeagueIndex;
    public int RacesWon;
    public int LeaguesWon;
    public int ArcheryWon;
    public int PinataBroken;
    public int HighestStreak;
    public int LifetimeStacksPlaced;
    public int LifetimeWeeklyQuestMissionsCompleted;
    public int LifetimeTessaBlazeWon;
    public int LifetimeTreasureQuestWins;
    public string ArcheryEventDivision = "";
    public int ArcheryEventScore;
    public UserInfo UserInfo = new();

    public override string ToString() => FormattableString.Invariant($"{UserInfo.Name} :: {Level} :: {Score} :: {MetaProgress}");
}
