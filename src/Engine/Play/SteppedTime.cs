namespace TessaSort.Engine.Play;

/// <summary>A clock that moves only when it is told to, for games that run as fast as the machine allows.</summary>
public sealed class SteppedTime : TimeProvider
{
    readonly List<Alarm> _alarms = [];
    TimeSpan _real;
    DateTimeOffset _calendar = new(2026, 6, 15, 10, 0, 0, TimeSpan.Zero);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override TimeZoneInfo LocalTimeZone => Zone;

    /// <summary>The zone the player's device is set to.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    /// <summary>The device's calendar, which a player may set as he likes; real time does not follow such a change.</summary>
    public DateTimeOffset Calendar
    {
        get => _calendar;
        set => _calendar = value;
    }

    public override long GetTimestamp() => _real.Ticks;

    public override DateTimeOffset GetUtcNow() => _calendar.ToUniversalTime();

    /// <summary>Rings once; nothing in the game asks for more.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        new Alarm(this, () => callback(state), dueTime);

    public void Advance(TimeSpan time)
    {
        _real += time;
        _calendar += time;
        foreach (var alarm in _alarms.ToArray())
            alarm.RingIfDue();
    }

    sealed class Alarm : ITimer
    {
        readonly SteppedTime _time;
        readonly Action _ring;
        TimeSpan _due;

        public Alarm(SteppedTime time, Action ring, TimeSpan dueTime)
        {
            (_time, _ring) = (time, ring);
            Change(dueTime, Timeout.InfiniteTimeSpan);
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            Dispose();
            _due = _time._real + dueTime;
            if (dueTime != Timeout.InfiniteTimeSpan)
                _time._alarms.Add(this);
            return true;
        }

        public void RingIfDue()
        {
            if (_due > _time._real || !_time._alarms.Remove(this))
                return;
            _ring();
        }

        public void Dispose() => _time._alarms.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
