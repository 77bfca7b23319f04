namespace TessaSort.App;

/// <summary>
/// Dates as the features count them. Nothing here converts between time zones: who hands in local time gets local time.
/// </summary>
public static class DateTimeExtensions
{
    /// <summary>Whole seconds since 1970, by what calendar and clock show. Time stands still in 2038, when there are no more of them.</summary>
    public static int ToEpoch(this DateTime time) =>
        (int)Math.Clamp((time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond, int.MinValue, int.MaxValue);

    /// <summary>The last moment of this day.</summary>
    public static DateTime EndOfDay(this DateTime date) => date.Date.AddDays(1).AddTicks(-1);

    /// <summary>Whether its weekday lies between two others, both included. Friday to Monday goes over the weekend.</summary>
    public static bool IsCurrentDayInRange(this DateTime date, DayOfWeek startDay, DayOfWeek endDay) =>
        startDay <= endDay
            ? date.DayOfWeek >= startDay && date.DayOfWeek <= endDay
            : date.DayOfWeek >= startDay || date.DayOfWeek <= endDay;

    /// <summary>From 1 to 5: the first seven days of a month are its first week.</summary>
    public static int WeekOfMonth(this DateTime date) => (date.Day - 1) / 7 + 1;

    public static DateTime StartOfWeekDate(this DateTime date) => new(date.Year, date.Month, 7 * date.WeekOfMonth() - 6);

    /// <summary>The last second of the week, which the end of the month cuts short.</summary>
    public static DateTime EndOfWeekDate(this DateTime date)
    {
        int day = Math.Min(7 * date.WeekOfMonth(), DateTime.DaysInMonth(date.Year, date.Month));
        return new(date.Year, date.Month, day, 23, 59, 59);
    }

    /// <summary>The countdown to a moment of the device's own clock.</summary>
    public static string GetRemainingTime(this DateTime endTime) => Countdown(endTime - Statics.Device.World.Clock.Calendar.DateTime);

    /// <summary>The countdown to a moment of the game's clock.</summary>
    public static string GetServerRemainingTime(this DateTime endTime) => Countdown(endTime - ServerTime.Now);

    static string Countdown(TimeSpan left) => CustomUtilities.TimeFromSecondsDoubleLetter((int)left.TotalSeconds);
}
