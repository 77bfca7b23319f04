namespace TessaSort.Social;

/// <summary>The leaderboards as events see them.</summary>
public interface ILeaderboardSystem
{
    /// <summary>What the server last heard of the player, and may still be on its way: who reads a ranking right after a win waits for it.</summary>
    Task LastUpload { get; }

    /// <summary>Tells the server anew how the player stands. Nothing is counted.</summary>
    void SaveLeaderboard();
}
