using TessaSort.Engine.Nodes;

namespace TessaSort.LiveOps;

/// <summary>
/// One of the player's opponents in a race repeats his own last victory, faster or slower by the number of races that he has lost since. Who
/// has none yet races against a ghost that the game brings.
/// </summary>
public sealed class LiveOpsGhostSystem(Random random)
{
    const int Opponents = 4;

    // A race of fifteen levels, with a rest after every third.
    static readonly IReadOnlyList<LiveOpsGhostLevelInfo> BaseGhost =
    [
        new(340),
        new(680),
        new(1020),
        new(6160),
        new(6500),
        new(6840),
        new(11980),
        new(12320),
        new(12660),
        new(17800),
        new(18140),
        new(18480),
        new(23620),
        new(23960),
        new(24300),
    ];

    public DBString LiveOpsGhostJson { get; } = new("LiveOpsGhost", DBCollection.LiveoOps);

    /// <summary>Races lost in a row since the last victory.</summary>
    public DBInt RaceEventUserLostStreak { get; } = new("RaceEventUserLostStreak", DBCollection.LiveoOps);

    /// <summary>The ghost is the player's own.</summary>
    public DBBool RaceEventGhostEnabled { get; } = new("RaceEventGhostEnabled", DBCollection.LiveoOps);

    /// <summary>By how many per cent the ghost is faster after so many lost races.</summary>
    public Func<IReadOnlyList<int>> PercentageChanges { get; set; } = static () => Unset.Answer<int[]>([]);

    /// <summary>After so many lost races the player's own ghost is forgotten.</summary>
    public Func<int> CountToResetGhost { get; set; } = static () => Unset.Answer(int.MaxValue);

    public int PercentageChange =>
        RaceEventGhostEnabled && PercentageChanges() is { Count: > 0 } changes
            ? changes[Math.Clamp(RaceEventUserLostStreak, 0, changes.Count - 1)]
            : 0;

    /// <summary>Which of the opponents is the ghost.</summary>
    public int GhostIndex => Info.GhostIndex;

    LiveOpsGhostInfo Info => LiveOpsGhostJson.Read<LiveOpsGhostInfo>();

    IReadOnlyList<LiveOpsGhostLevelInfo> Ghost => RaceEventGhostEnabled ? Info.LastFullEvent : BaseGhost;

    public void Init() => RaceEventGhostEnabled.SetValue(Info.LastFullEvent.Count > 0);

    /// <summary>The player joins a race.</summary>
    public void NewLeagueStarted()
    {
        Change(info =>
        {
            info.CurrentEvent = [];
            // Never the same as in the last race.
            info.GhostIndex = (info.GhostIndex + random.Next(1, Opponents)) % Opponents;
        });
        Init();
    }

    /// <param name="duration">Seconds since the race has begun.</param>
    public void LevelCompleted(int duration) => Change(info => info.CurrentEvent.Add(new(duration)));

    /// <summary>He has taken what the first place brings, and races against himself from now on.</summary>
    public void UpdateGhostForNextEvent() =>
        Change(info =>
        {
            // The clock was set back meanwhile.
            bool isCorrupt = info
                .CurrentEvent.Zip(info.CurrentEvent.Skip(1))
                .Any(pair => pair.Second.TimeToComplete < pair.First.TimeToComplete);
            if (isCorrupt)
                Log.Info("Ghost", "The times of this race cannot be right, and the old ghost stays.");
            else
                info.LastFullEvent = [.. info.CurrentEvent];
        });

    /// <summary>A race is over.</summary>
    public void EventEnded(int userFinishRank)
    {
        if (userFinishRank == 1 || Info.LastFullEvent.Count == 0)
            return;
        RaceEventUserLostStreak.ApplyChange(1);
        if (RaceEventUserLostStreak >= CountToResetGhost())
            LiveOpsGhostJson.SetValue("");
    }

    /// <summary>How far the ghost is after so many seconds. A longer race than his own he drives to its end, as quickly as he was on the whole.</summary>
    public int GetLevelsCompletedInDuration(int duration)
    {
        var ghost = Ghost;
        float share = (100 - PercentageChange) / 100f;
        int count = ghost.TakeWhile(level => share * level.TimeToComplete <= duration).Count();
        return count > 0 && count == ghost.Count ? (int)(count * (duration / MathF.Max(1, share * ghost[^1].TimeToComplete))) : count;
    }

    void Change(Action<LiveOpsGhostInfo> change) => LiveOpsGhostJson.Change(change);
}
