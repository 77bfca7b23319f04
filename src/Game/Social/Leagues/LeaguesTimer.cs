using System.Globalization;
using TessaSort.App;

namespace TessaSort.Social;

/// <summary>A period, by the device's own clock.</summary>
public readonly record struct LeaguesTimer(DateTime StartTime, DateTime EndTime)
{
    public static DateTime CurrentTime => Statics.Device.World.Clock.Calendar.DateTime;

    public bool IsEventExpired => EndTime <= CurrentTime;

    /// <summary>Its length in days, and never less than one.</summary>
    public double TotalDays => Math.Max(1, (EndTime - StartTime).TotalDays);

    /// <summary>As in "2d 4h"; nothing when it is over.</summary>
    public string GetRemainingTime() => IsEventExpired ? "" : EndTime.GetRemainingTime();

    public static string Write(DateTime time) => time.ToString(@"MM\/dd\/yyyy HH\:mm\:ss", CultureInfo.InvariantCulture);
}
