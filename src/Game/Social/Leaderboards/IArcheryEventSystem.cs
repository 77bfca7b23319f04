namespace TessaSort.Social;

/// <summary>The archery event as the leaderboards see it, which bring its scores to the server.</summary>
public interface IArcheryEventSystem
{
    /// <summary>Where the player is ranked now; empty unless the event runs or owes him something.</summary>
    string CurrentEventDivision { get; }

    int CurrentScore { get; }

    /// <summary>A level is won. It hears so before anybody else who ranks players.</summary>
    void LevelComplete();
}
