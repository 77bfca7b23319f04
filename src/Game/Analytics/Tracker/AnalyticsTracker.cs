using System.Globalization;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>
/// Counts what reports say of the try in play and of all before it. What belongs to a try outlives the game, so that a level that is left
/// and taken up again is one try.
/// </summary>
public sealed partial class AnalyticsTracker(
    RemoteContent remote,
    Clock clock,
    Preferences preferences,
    UserStats userStats,
    DeviceInfo deviceInfo
)
{
    int _currentLevelStartTime;

    /// <summary>Where features hand in what they say of themselves.</summary>
    public ReportBlocks Blocks { get; } = new();

    public UserStats UserStats => userStats;

    /// <summary>The loss of this try is reported.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The number of the level that the reports are about.</summary>
    public DBInt AnalyticsCurrentLevel { get; } = Current("AnalyticsCurrentLevel");

    /// <inheritdoc cref="UserStats.CurrentLevelAttempts"/>
    public DBInt CurrentLevelAttempts => userStats.CurrentLevelAttempts;

    /// <summary>When the player first entered the level, in seconds since 1970; 0 for not yet.</summary>
    public DBInt LevelStartTimeEpoch { get; } = Current("LevelStartTimeEpoch");

    /// <summary>How many seconds of this try were over when its board was last kept.</summary>
    public DBInt LevelElapsedTime { get; } = Current("LevelElapsedTime");

    /// <summary>Stacks that met none of their colour.</summary>
    public DBInt CurrentDeadMoves { get; } = Current("CurrentDeadMoves");

    public DBInt CurrentStacksPlaced { get; } = Current("CurrentStacksPlaced");

    public DBInt CurrentTotalTilesPlaced { get; } = Current("CurrentTotalTilesPlaced");

    public DBInt CurrentStacksCompleted { get; } = Current("CurrentStacksCompleted");

    public DBInt CurrentWoodCellsUnlocked { get; } = Current("CurrentWoodCellsUnlocked");

    public DBInt CurrentIceCellsUnlocked { get; } = Current("CurrentIceCellsUnlocked");

    public DBInt LifetimePlays { get; } = Lifetime("LifetimePlays");

    /// <summary>Seconds in levels.</summary>
    public DBInt LifetimeLevelStartTime { get; } = Lifetime("LifetimeLevelStartTime");

    /// <summary>Seconds for a stack.</summary>
    public DBFloat LifetimeStackVelocity { get; } = new("LifetimeStackVelocity", DBCollection.Analytics);

    /// <summary>"level" as long as the player has left the game in the middle of one.</summary>
    public DBString GameQuitPlacement { get; } = new("GameQuitPlacement", DBCollection.Local);

    /// <summary>Reports are sent although somebody has cheated.</summary>
    public Bool EnableAnalyticsInSession { get; } = new();

    /// <summary>What is reported would not be what players do.</summary>
    public bool IsCheater => remote.App.DebuggerValidUsers.HasCheated && !EnableAnalyticsInSession;

    /// <inheritdoc cref="DebuggerValidUsers.IsTester"/>
    public DBBool IsTester => remote.App.DebuggerValidUsers.IsTester;

    public AnalyticsStackSizeTracker StackSizeTracker { get; } = new();

    public AnalyticsTraySelectionOrder TraySelectionOrder { get; } = new(preferences);

    public AnalyticsVacuumUsageBreakdown VacuumUsageBreakdown { get; } = new();

    public DailyLevelStreak DailyLevelStreak { get; } = new();

    public LevelInfoAnalytics LevelInfoAnalytics => field ??= new(Blocks);

    /// <summary>By the player's own clock.</summary>
    public DateTime CurrentTime => clock.Calendar.DateTime;

    /// <summary>The hour goes to 12, and nobody says which half of the day it is: so it is read everywhere.</summary>
    public string CurrentTimeStamp => CurrentTime.ToString(@"yyyy\-MM\-dd hh\:mm\:ss", CultureInfo.InvariantCulture);

    int Now => (int)clock.Real;

    int LevelTime => Now - _currentLevelStartTime;

    public void Init()
    {
        // He has played before anybody kept count.
        if (AnalyticsCurrentLevel == 0)
            AnalyticsCurrentLevel.SetValue(remote.App.Level);
        TraySelectionOrder.Load();
        DailyLevelStreak.Init();
        IAPPurchasesRecord.Init();
    }

    public void NewGameStarted()
    {
        // The game may have ended right after a win, before it could begin to count anew.
        if (AnalyticsCurrentLevel.Value != remote.App.Level)
            ForgetTries();
        DailyLevelStreak.CheckAndUpdateStreak();
        AnalyticsCurrentLevel.SetValue(remote.App.Level);
        _currentLevelStartTime = Now;
        DBInt[] counters =
        [
            LevelElapsedTime,
            CurrentDeadMoves,
            CurrentStacksPlaced,
            CurrentTotalTilesPlaced,
            CurrentStacksCompleted,
            CurrentWoodCellsUnlocked,
            CurrentIceCellsUnlocked,
            RVCellsUnlocked,
            CoinCellsUnlocked,
            StackSizeTracker.CurrentHighestStackSize,
        ];
        foreach (var counter in counters)
            counter.SetValue(0);
        CurrentLevelAttempts.ApplyChange(1);
        LifetimePlays.ApplyChange(1);
        TraySelectionOrder.ClearList();
        BoosterBreakdown.ResetData();
        VacuumUsageBreakdown.ResetData();
        IAPPurchasedInLevel.ClearList();
        HasFailed = false;
        if (LevelStartTimeEpoch == 0)
            LevelStartTimeEpoch.SetValue(ServerTime.NowEpoch);
        LevelInfoAnalytics.CreateNewLevelInfo(isFirstTry: CurrentLevelAttempts == 1);
    }

    public void LevelResumed()
    {
        _currentLevelStartTime = Now - LevelElapsedTime;
        HasFailed = false;
        AnalyticsCurrentLevel.SetValue(remote.App.Level);
    }

    public void LevelCompleted()
    {
        HasFailed = false;
        StackSizeTracker.LevelComplete();
        DailyLevelStreak.LevelCompleted();
    }

    /// <summary>The win is reported.</summary>
    public void PostLevelComplete()
    {
        ForgetTries();
        IAPPurchasedInLevel.ClearList();
        CoinBreakdown.ResetSinkData();
        CurrentTotalTilesPlaced.SetValue(0);
        StackSizeTracker.CurrentHighestStackSize.SetValue(0);
        PostLevelFailed();
    }

    public void LevelFailed()
    {
        GameRestarted();
        DailyLevelStreak.LevelFailed();
    }

    /// <summary>The loss is reported.</summary>
    public void PostLevelFailed()
    {
        DailyLevelStreak.CheckAndUpdateStreak();
        DailyLevelStreak.CheckAndRestDailyStreak();
    }

    /// <summary>The player has stayed away for too long, and the level is lost.</summary>
    public void GameRestarted()
    {
        GetLifetimeStacksVelocity();
        userStats.LifetimeLevelsFailed.ApplyChange(1);
        HasFailed = true;
    }

    public void AppLeftDuringLevel() => LevelElapsedTime.SetValue(LevelTime);

    /// <param name="index">Its place on the tray.</param>
    /// <param name="isDeadMove">It met none of its colour.</param>
    public void PiecePlaced(int index, bool isDeadMove, int tilesCount)
    {
        if (DBManager.IsScratch)
            return;
        TraySelectionOrder.Add(index);
        userStats.LifetimeStacksPlaced.ApplyChange(1);
        CurrentStacksPlaced.ApplyChange(1);
        CurrentTotalTilesPlaced.ApplyChange(tilesCount);
        if (isDeadMove)
            CurrentDeadMoves.ApplyChange(1);
    }

    /// <summary>So many tiles were cleared at once.</summary>
    public void StackMerged(int count)
    {
        CurrentStacksCompleted.ApplyChange(1);
        StackSizeTracker.StackMerged(count);
    }

    /// <param name="goalType">"Wood" and "Ice" are counted.</param>
    public void GoalCompletedOfType(string goalType)
    {
        if (goalType == "Ice")
            CurrentIceCellsUnlocked.ApplyChange(1);
        else if (goalType == "Wood")
            CurrentWoodCellsUnlocked.ApplyChange(1);
    }

    /// <summary>Seconds for a stack in this try.</summary>
    public float GetStacksVelocity() => CurrentStacksPlaced == 0 ? 0 : (float)LevelTime / CurrentStacksPlaced;

    /// <summary>The same over all tries. Each time that it is asked for, the time of this one counts again.</summary>
    public float GetLifetimeStacksVelocity()
    {
        if (LevelTime != 0)
            LifetimeLevelStartTime.ApplyChange(LevelTime);
        else if (LifetimeLevelStartTime == 0)
            LifetimeLevelStartTime.SetValue(Now);
        if (userStats.LifetimeStacksPlaced == 0)
            return 0;
        LifetimeStackVelocity.SetValue((float)LifetimeLevelStartTime / userStats.LifetimeStacksPlaced);
        return LifetimeStackVelocity;
    }

    public AnalyticsUserProfileData GetUserProfileStats() => new(userStats.BestWinStreak, userStats.WinRate);

    public DeviceInfoData GetDeviceInfoStats() => deviceInfo.GetDeviceInfo();

    /// <inheritdoc cref="DeviceInfo.GetUniqueDevicesInteracted"/>
    public IReadOnlyList<string> GetUniqueDevicesInteracted() => deviceInfo.GetUniqueDevicesInteracted();

    void ForgetTries()
    {
        CurrentLevelAttempts.SetValue(0);
        LevelStartTimeEpoch.SetValue(0);
    }

    static DBInt Current(string key) => new(key, DBCollection.Local);

    static DBInt Lifetime(string key) => new(key, DBCollection.Analytics) { Join = Join.Count };
}
