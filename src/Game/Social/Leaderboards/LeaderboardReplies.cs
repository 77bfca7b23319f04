namespace TessaSort.Social;

/// <summary>The best players of a season.</summary>
public sealed class LeaderboardServerResponse
{
    public string status = "";
    public LeaderboardRowList? data;
}

public sealed class LeaderboardRowList
{
    public List<LeaderboardRow>? Users;
}

/// <summary>The best of past seasons, by the season's key, in the order in which they came.</summary>
public sealed class HallOfFameServerResponse
{
    public string status = "";
    public OrderedDictionary<string, List<LeaderboardRow>>? data;
}

public sealed class UserProfileServerResponse
{
    public string status = "";
    public List<UserProfileRow>? data;
}
