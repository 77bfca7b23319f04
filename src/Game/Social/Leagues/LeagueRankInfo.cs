namespace TessaSort.Social;

/// <summary>One row of a league's table.</summary>
/// <param name="User">Whom an <see cref="AvatarCard"/> shows.</param>
/// <param name="Rank">1 for the first.</param>
/// <param name="Score">The levels won in this period.</param>
/// <param name="IsUser">It is the player's own row.</param>
/// <param name="LevelsPerDay">0 for the player.</param>
public sealed record LeagueRankInfo(UserInfo User, int Rank, int Score, bool IsUser, float LevelsPerDay = 0)
{
    public string Name => User.Name;
}
