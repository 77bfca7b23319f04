using System.Globalization;
using TessaSort.App;

namespace TessaSort.Social;

/// <summary>A period, by the device's own clock. Its days are 24 hours each, from the moment in which it began.</summary>
public readonly record struct LeaguesTimer(DateTime StartTime, DateTime EndTime)
{
    /// <param name="start">As in <see cref="Write"/>, and so the end. Without them the period is over.</param>
    public LeaguesTimer(string start, string end)
        : this(Read(start), Read(end)) { }

    public static DateTime CurrentTime => ServerTime.OfDevice;

    public bool IsEventExpired => EndTime <= CurrentTime;

    /// <summary>It begins only in days: the clock was put back. One day is left to who travels.</summary>
    public bool IsToCome => CurrentTime < StartTime.AddDays(-1);

    /// <summary>Its length, and never less than a day.</summary>
    public float TotalDays => MathF.Max(1, (float)(EndTime - StartTime).TotalDays);

    /// <summary>Now, within the period: time stands still with its last second.</summary>
    public DateTime LatestTime => Later(StartTime, Earlier(CurrentTime, EndTime.AddSeconds(-1)));

    /// <summary>How many days are over, with the part of the one that is not.</summary>
    public float DaysPassed => (float)(LatestTime - StartTime).TotalDays;

    /// <summary>As in "2d 4h"; nothing when it is over.</summary>
    public string GetRemainingTime() => IsEventExpired ? "" : EndTime.GetRemainingTime();

    public static string Write(DateTime time) => time.ToString(@"MM\/dd\/yyyy HH\:mm\:ss", CultureInfo.InvariantCulture);

    static DateTime Read(string text) => text.Length > 0 ? DateTimeUtils.TryParseDateTime(text) : default;

    static DateTime Earlier(DateTime one, DateTime other) => one < other ? one : other;

    static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;
}
