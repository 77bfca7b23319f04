namespace TessaSort.Social;

/// <summary>One league.</summary>
public sealed class LeaguesInfo
{
    /// <summary>One of those in <see cref="App.LeagueNamesLocalisation"/>.</summary>
    public string Name = "";

    /// <summary>Its position among all.</summary>
    public LeaguesType Type;

    /// <summary>How long a period lasts, in seconds.</summary>
    public int Duration;

    /// <summary>How many levels a day are won at the lower edge of those who go up.</summary>
    public float LevelToPromote;

    /// <summary>How many at the upper edge of those who go down.</summary>
    public float LevelToDemote;

    /// <summary>The player is one of them.</summary>
    public int TotalPlayers;

    /// <summary>For who comes up into this league.</summary>
    public LeaguesReward PromotionReward = new();

    /// <summary>For the first three places.</summary>
    public List<LeagueInfoRewardDetails> PositionDetailsList = [];

    /// <summary>How many levels a day the rival of a place wins, from 0.</summary>
    public int GetPace(int place) => PositionDetailsList.ElementAtOrDefault(place)?.LevelsRequired ?? 0;
}
