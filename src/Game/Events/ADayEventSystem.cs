using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>
/// An event of a day: on some days of the week the player may join it, and what he has won in it waits for him. It keeps his run, and knows
/// when he can join, how long a run goes on, and what a gift brings.
/// </summary>
public abstract class ADayEventSystem<TRun>
    where TRun : EventRun, new()
{
    protected const int SecondsOfDay = 24 * 60 * 60;

    const int Never = int.MaxValue;

    readonly Feature _feature;

    // The level in play began while there was time.
    bool _isOnTime;

    // When he won the level that waits for him, and ended the game before he could see it.
    int? _wonAt;

    /// <param name="record">The name under which his run is kept.</param>
    /// <param name="feature">Rewards belong to it.</param>
    protected ADayEventSystem(LiveOpsSystem liveOps, LevelContent level, string record, Feature feature)
    {
        (LiveOps, Level, _feature) = (liveOps, level, feature);
        RecordJson = new(record, DBCollection.LiveoOps) { Join = Join.Run };
        Rewards.AddRuns<TRun>(RecordJson, feature, Settle);
        GameState.LevelStarted += _ => (_isOnTime, _wonAt) = (HasTime(UserData), Never);
    }

    /// <summary>A copy of the player's record; <see cref="Change"/> makes changes count.</summary>
    public TRun UserData => RecordJson.Read<TRun>();

    public abstract int UnlockLevel { get; }

    /// <summary>By the event's own document, whatever the schedule says.</summary>
    public abstract IReadOnlyCollection<DayOfWeek> Days { get; }

    protected LiveOpsSystem LiveOps { get; }

    protected LevelContent Level { get; }

    protected DBString RecordJson { get; }

    protected MainMenuFeatures Menu => Level.App.MainMenu;

    protected RewardManager Rewards => Level.Economy.RewardManager;

    /// <summary>The last second of the day. Whoever joins today, on whatever device, is in the same run.</summary>
    protected static int Today => ServerTime.Now.EndOfDay().ToEpoch();

    /// <summary>It is on, for whomever.</summary>
    protected abstract bool IsEnabled { get; }

    /// <summary>The player is one of those for whom it is.</summary>
    protected abstract bool HasLevel { get; }

    /// <summary>He could join it now, if he has not had it today.</summary>
    protected bool IsOpen => ServerTime.IsAvailable && HasLevel && IsItsDay;

    int WonAt =>
        _wonAt ??=
            Level.Board.SaveSystem.Load() is { } kept
            && kept.Level == Level.App.Level
            && kept.Goals.TrueForAll(static goal => goal.IsComplete)
                ? (int)kept.SavedAt
                : Never;

    bool IsItsDay => IsEnabled && Days.Contains(ServerTime.Now.DayOfWeek);

    public bool CanShowAsLocked(bool isItsDay) => isItsDay && IsItsDay && Level.App.Level < UnlockLevel;

    /// <summary>Keeps what has happened in it.</summary>
    public void Change(Action<TRun> change) => RecordJson.Change(change);

    /// <summary>Into the next level.</summary>
    public void Play() => Menu.View?.PlayLevel();

    /// <summary>A run goes on at a second of the clock.</summary>
    protected abstract bool HasTime(TRun run, int time);

    /// <summary>What a run owes that another device has left behind; null while nobody knows.</summary>
    protected abstract IEnumerable<OwedStep>? Settle(TRun run);

    /// <summary>A run goes on as long as there is time, and until the end of a level that was begun by then.</summary>
    protected bool IsRunning(TRun run) => Level.GameState.GameLoop is not null && _isOnTime || HasTime(run);

    bool HasTime(TRun run) => HasTime(run, ServerTime.NowEpoch) || HasTime(run, WonAt);

    /// <summary>Who has not seen how a run has ended is told so on the same day and on the next one.</summary>
    protected static bool IsNews(int endTime) => endTime > Today - 2 * SecondsOfDay;

    protected IReadOnlyList<IAPReward> GetGift(IReadOnlyList<IAPReward> rewards) => Rewards.GetGift(rewards, _feature);

    protected void DebugReset() => Rewards.DebugReset<TRun>(RecordJson, _feature);
}
