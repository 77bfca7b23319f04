namespace TessaSort.Social;

/// <summary>The places that bring a chest.</summary>
public enum LeagueInfoPositionType
{
    First,
    Second,
    Third,
}
