namespace TessaSort.Social;

/// <summary>Players whose names and faces rivals may wear.</summary>
public sealed class LeagueRealUsersData
{
    /// <summary>The rivals of a period wear them. The next ones wear others, if there are any by then.</summary>
    public bool IsConsumed;
    public List<UserInfo> UsersList = [];
}
