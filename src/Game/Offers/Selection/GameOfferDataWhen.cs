using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>
/// From one day to another, by the server's calendar. A month or year of 0 is the current one, so that 1 to 7 is the first week of every
/// month; without a beginning or an end it is always.
/// </summary>
public sealed class GameOfferDataWhen
{
    static readonly TimeSpan LastSecond = TimeSpan.FromDays(1) - TimeSpan.FromSeconds(1);

    public int StartDay;
    public int StartMonth;
    public int StartYear;
    public int EndDay;
    public int EndMonth;
    public int EndYear;

    /// <summary>In seconds since 1970; 0 without one.</summary>
    public int StartTime => TimeOf(StartDay, StartMonth, StartYear, isStart: true);

    /// <inheritdoc cref="StartTime"/>
    public int EndTime => TimeOf(EndDay, EndMonth, EndYear, isStart: false);

    public bool HasTime(int currentTime) => StartTime == 0 || EndTime == 0 || StartTime <= currentTime && currentTime <= EndTime;

    static int TimeOf(int day, int month, int year, bool isStart)
    {
        if (day == 0 && month == 0 && year == 0)
            return 0;
        var now = ServerTime.Now;
        // Epochs end in 2038.
        year = year == 0 ? now.Year : Math.Clamp(year, 1971, 2037);
        month = month == 0 ? now.Month : Math.Clamp(month, 1, 12);
        int last = DateTime.DaysInMonth(year, month);
        var date = new DateTime(year, month, day < 1 ? (isStart ? 1 : last) : Math.Min(day, last));
        return (isStart ? date : date + LastSecond).ToEpoch();
    }
}
