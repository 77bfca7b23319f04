namespace TessaSort.Social;

/// <summary>The player's league in this period. Its <see cref="EventRun.Run"/> counts the periods.</summary>
public sealed class LeagueRecord : EventRun
{
    /// <summary>When the period began and when it ends, by the device's own clock.</summary>
    public string LeaderboardStartTimeString = "";

    /// <inheritdoc cref="LeaderboardStartTimeString"/>
    public string LeaderboardTimeString = "";

    /// <summary>The position of the league among all.</summary>
    public int CurrentLeague;

    /// <summary>The levels that he has won.</summary>
    public int LeagueProgress;

    /// <summary>All that play against him.</summary>
    public BotData Bots = new();

    public LeaguesData Rules = new();

    public LeaguesTimer Timer => new(LeaderboardStartTimeString, LeaderboardTimeString);

    /// <summary>Lets the period begin now.</summary>
    public void Begin()
    {
        var start = LeaguesTimer.CurrentTime;
        LeaderboardStartTimeString = LeaguesTimer.Write(start);
        LeaderboardTimeString = LeaguesTimer.Write(start.AddSeconds(Rules.LeaguesInfos[CurrentLeague].Duration));
    }
}
