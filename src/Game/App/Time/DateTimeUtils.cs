using System.Globalization;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Makes dates of what is stored or sent.</summary>
public static class DateTimeUtils
{
    /// <summary>The way back from <see cref="DateTimeExtensions.ToEpoch"/>.</summary>
    public static DateTime ToDateTime(long epoch) => DateTime.UnixEpoch.AddSeconds(epoch);

    /// <summary>What is no date counts as the present, which the log then tells.</summary>
    public static DateTime TryParseDateTime(string text)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time))
            return time;
        Log.Error("DateTime", $"Unable to Parse DateTime: {text}");
        return Statics.Device.World.Clock.Calendar.DateTime;
    }
}
