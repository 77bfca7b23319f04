using System.Globalization;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Makes dates of what is stored or sent.</summary>
public static class DateTimeUtils
{
    /// <summary>The end of what is counted in seconds. Who means "for ever" writes something later.</summary>
    public static readonly DateTime Latest = ToDateTime(int.MaxValue);

    /// <summary>The way back from <see cref="DateTimeExtensions.ToEpoch"/>.</summary>
    public static DateTime ToDateTime(long epoch) => DateTime.UnixEpoch.AddSeconds(Math.Clamp(epoch, int.MinValue, int.MaxValue));

    /// <summary>What is no date counts as the present, which the log then tells.</summary>
    public static DateTime TryParseDateTime(string text)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time))
            return time < Latest ? time : Latest;
        Log.Error("DateTime", $"Unable to Parse DateTime: {text}");
        return Statics.Device.World.Clock.Calendar.DateTime;
    }
}
