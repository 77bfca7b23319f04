/*
 * Tests the date helpers: epoch seconds, weeks of a month, ranges of weekdays, countdown texts and
 * the parsing of dates. The first three work on plain dates. Countdowns and failed parsing depend
 * on the present, so those tests begin a player first and compare with its calendar.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class DateTimeTests
{
    [Theory]
    [InlineData("1970-01-01", 0)]
    [InlineData("2000-01-01", 946_684_800)]
    public void A_date_is_counted_in_seconds_whatever_its_zone(string date, int epoch)
    {
        // The same date must give the same number for unspecified, UTC and local kinds, so the
        // helper may not convert by the machine's zone.
        foreach (var kind in Enum.GetValues<DateTimeKind>())
            Assert.Equal(epoch, DateTime.SpecifyKind(DateTime.Parse(date), kind).ToEpoch());
        Assert.Equal(DateTime.Parse(date), DateTimeUtils.ToDateTime(epoch));
    }

    /// <summary>
    /// Weeks are counted in sevens from the first of the month, not from a weekday. The 14th still
    /// belongs to week 2 (8th to 14th), the 31st to week 5, which starts on the 29th and is cut off
    /// where the month ends. In February 2028 that week is one day long.
    /// </summary>
    [Theory]
    [InlineData("2026-08-01 12:30", 1, "2026-08-01", "2026-08-07 23:59:59")]
    [InlineData("2026-08-14 00:00", 2, "2026-08-08", "2026-08-14 23:59:59")]
    [InlineData("2026-08-31 23:59", 5, "2026-08-29", "2026-08-31 23:59:59")]
    [InlineData("2028-02-29 08:00", 5, "2028-02-29", "2028-02-29 23:59:59")]
    public void A_month_has_up_to_five_weeks(string date, int week, string start, string end)
    {
        var day = DateTime.Parse(date);
        Assert.Equal(week, day.WeekOfMonth());
        Assert.Equal(DateTime.Parse(start), day.StartOfWeekDate());
        Assert.Equal(DateTime.Parse(end), day.EndOfWeekDate());
        // The end of a day is its last tick, so one tick more is the next midnight.
        Assert.Equal(day.Date.AddDays(1), day.EndOfDay().AddTicks(1));
    }

    [Theory]
    [InlineData(DayOfWeek.Friday, DayOfWeek.Monday, "Sunday Monday Friday Saturday")]
    [InlineData(DayOfWeek.Monday, DayOfWeek.Wednesday, "Monday Tuesday Wednesday")]
    [InlineData(DayOfWeek.Sunday, DayOfWeek.Sunday, "Sunday")]
    public void A_range_of_days_may_go_over_the_weekend(DayOfWeek start, DayOfWeek end, string expected)
    {
        // 14 June 2026 is a Sunday, so the days come in the order Sunday to Saturday. A range from
        // Friday to Monday therefore shows both its ends before its middle.
        var week = Enumerable.Range(0, 7).Select(day => new DateTime(2026, 6, 14).AddDays(day));
        Assert.Equal(expected, string.Join(' ', week.Where(day => day.IsCurrentDayInRange(start, end)).Select(day => day.DayOfWeek)));
    }

    [Fact]
    public void A_countdown_runs_to_zero_and_beyond_by_the_clock_it_is_meant_for()
    {
        using var player = Begin();
        // Three hours between local time and UTC make a countdown that uses the wrong one of the
        // two clocks show a different text.
        player.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(3), null, null);
        var calendar = player.World.Clock.Calendar;

        // At most two units are shown, and smaller ones are dropped: a day and five minutes is "1D
        // 0H". Past zero only the seconds part is left, so minus 1:02:03 gives "-3S".
        foreach (
            var (left, text) in new[]
            {
                ("1.00:05:00", "1D 0H"),
                ("01:00:00", "1H 0M"),
                ("00:59:59", "59M 59S"),
                ("00:00:42", "42S"),
                ("00:00:00", "0S"),
                ("-01:02:03", "-3S"),
            }
        )
        {
            Assert.Equal(text, (calendar.DateTime + TimeSpan.Parse(left)).GetRemainingTime());
            Assert.Equal(text, (calendar.UtcDateTime + TimeSpan.Parse(left)).GetServerRemainingTime());
        }
    }

    [Fact]
    public void What_is_no_date_is_the_present_and_gets_reported()
    {
        using var player = Begin();
        // The month comes first: 03/04 is 4 March.
        Assert.Equal(new(2026, 3, 4, 5, 6, 7), DateTimeUtils.TryParseDateTime("03/04/2026 05:06:07"));
        Assert.Empty(player.Errors);
        Assert.Equal(player.World.Clock.Calendar.DateTime, DateTimeUtils.TryParseDateTime("soon"));
        Assert.Equal("Unable to Parse DateTime: soon", Assert.Single(player.Errors).Message);
    }

    static Player Begin() =>
        new(device =>
        {
            Statics.Begin(device);
            return null;
        });
}
