namespace TessaSort.Social;

/// <summary>Who stands in a list, and with how many won levels.</summary>
/// <param name="IsUser">It is the player who looks at it.</param>
public sealed record LeaderboardPlace(LeaderboardRow Row, int Score, bool IsUser)
{
    /// <summary>Brings a server's list up to date: the player may have won more by now. He comes after others with as many levels.</summary>
    public static IReadOnlyList<LeaderboardPlace> Order(IEnumerable<LeaderboardRow> rows, string userId, int wins) =>
        [
            .. rows.Select(row => row.UserId == userId ? new LeaderboardPlace(row, wins, IsUser: true) : new(row, row.Score, IsUser: false))
                .OrderByDescending(static place => place.Score)
                .ThenBy(static place => place.IsUser),
        ];
}
