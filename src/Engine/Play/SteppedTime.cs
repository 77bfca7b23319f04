namespace TessaSort.Engine.Play;

/// <summary>A clock that moves only when it is told to, for games that run as fast as the machine allows.</summary>
public sealed class SteppedTime : TimeProvider
{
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

    public void Advance(TimeSpan time)
    {
        _real += time;
        _calendar += time;
    }
}
