using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Analytics;

/// <summary>
/// Counts what reports say of the try in play and of all before it. What belongs to a try outlives the game, so that a level that is left
/// and taken up again is one try.
/// </summary>
public sealed partial class AnalyticsTracker(AppContent app, Clock clock)
{
    /// <summary>Where features hand in what they say of themselves.</summary>
    public ReportBlocks Blocks { get; } = new();

    /// <summary>The loss of this try is reported.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The number of the level that the reports are about.</summary>
    public DBInt AnalyticsCurrentLevel { get; } = Current("AnalyticsCurrentLevel");

    /// <summary>Tries at the level since the last win.</summary>
    public DBInt CurrentLevelAttempts { get; } = Current("CurrentLevelAttempts");

    /// <summary>When the player first entered the level, in seconds since 1970; 0 for not yet.</summary>
    public DBInt LevelStartTimeEpoch { get; } = Current("LevelStartTimeEpoch");

    /// <summary>How many seconds of this try were over when the player last left.</summary>
    public DBInt LevelElapsedTime { get; } = Current("LevelElapsedTime");

    /// <summary>Stacks that met none of their colour.</summary>
    public DBInt CurrentDeadMoves { get; } = Current("CurrentDeadMoves");

    public DBInt CurrentStacksPlaced { get; } = Current("CurrentStacksPlaced");

    public DBInt CurrentTotalTilesPlaced { get; } = Current("CurrentTotalTilesPlaced");

    public DBInt CurrentStacksCompleted { get; } = Current("CurrentStacksCompleted");

    public DBInt CurrentWoodCellsUnlocked { get; } = Current("CurrentWoodCellsUnlocked");

    public DBInt CurrentIceCellsUnlocked { get; } = Current("CurrentIceCellsUnlocked");

    /// <summary>Extra slots that a film has opened.</summary>
    public DBInt RVCellsUnlocked { get; } = Current("RVCellsUnlocked");

    /// <summary>Extra slots that coins have opened.</summary>
    public DBInt CoinCellsUnlocked { get; } = Current("CoinCellsUnlocked");

    public DBInt LifetimePlays { get; } = Lifetime("LifetimePlays");

    public DBInt LifetimeReviveUsed { get; } = Lifetime("LifetimeReviveUsed");

    public DBInt TotalRVWatched { get; } = Lifetime("TotalRVWatched");

    public DBInt TotalInterWatched { get; } = Lifetime("TotalInterWatched");

    /// <summary>Seconds in levels.</summary>
    public DBInt LifetimeLevelStartTime { get; } = Lifetime("LifetimeLevelStartTime");

    /// <summary>"level" as long as the player has left the game in the middle of one.</summary>
    public DBString GameQuitPlacement { get; } = new("GameQuitPlacement", DBCollection.Local);

    /// <summary>Somebody has opened the developers' panel here.</summary>
    public DBBool IsTester { get; } = new("IsTester", DBCollection.Local);

    /// <summary>Reports are sent although somebody has cheated.</summary>
    public Bool EnableAnalyticsInSession { get; } = new();

    /// <summary>What is reported would not be what players do.</summary>
    public bool IsCheater => app.DebuggerValidUsers.HasCheated && !EnableAnalyticsInSession;

    int Now => (int)clock.Real;

    public void NewGameStarted()
    {
        // Killed right after a win, the game could not begin to count anew.
        if (AnalyticsCurrentLevel.Value != app.Level)
            CurrentLevelAttempts.SetValue(0);
        AnalyticsCurrentLevel.SetValue(app.Level);
        CurrentLevelAttempts.ApplyChange(1);
        LifetimePlays.ApplyChange(1);
        HasFailed = false;
    }

    static DBInt Current(string key) => new(key, DBCollection.Local);

    static DBInt Lifetime(string key) => new(key, DBCollection.Analytics);
}
