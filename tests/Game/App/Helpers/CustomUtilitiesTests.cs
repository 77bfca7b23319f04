/*
 * Checks the small helpers that write times, numbers and country names and work out screen kinds,
 * points on a circle and shrinking steps. They are plain static calls without a game, so most of
 * the rules are in the rows of the theories, which sit at the limits between two forms.
 */
using System.Numerics;
using TessaSort.App;

namespace TessaSort.Tests.App;

public sealed class CustomUtilitiesTests
{
    /// <summary>
    /// 90,061 seconds are a day, an hour, a minute and a second; the letter forms keep the two
    /// largest units or one. The clock shows hours and minutes from an hour on and minutes and
    /// seconds below, and leaves out days, so a full day reads 00:00. The rough form never goes
    /// below 1m, even at 0.
    /// </summary>
    [Theory]
    [InlineData(90_061, "1D 1H", "1D", "1d 1h", "1 Day", "1", "01:01")]
    [InlineData(7_500, "2H 5M", "2H", "2h 5m", "2 Hours", "2", "02:05")]
    [InlineData(86_400, "1D 0H", "1D", "1d 0h", "1 Day", "1", "00:00")]
    [InlineData(3_600, "1H 0M", "1H", "1h 0m", "1 Hour", "1", "01:00")]
    [InlineData(60, "1M 0S", "1M", "1m 0s", "1 Minute", "1", "01:00")]
    [InlineData(59, "59S", "59S", "1m", "59 Seconds", "59", "00:59")]
    [InlineData(0, "0S", "0S", "1m", "0 Seconds", "0", "00:00")]
    public void A_time_is_written(int seconds, string two, string one, string rough, string word, string number, string clock)
    {
        Assert.Equal(two, CustomUtilities.TimeFromSecondsDoubleLetter(seconds));
        Assert.Equal(one, CustomUtilities.TimeFromSecondsSingleLetter(seconds));
        Assert.Equal(rough, CustomUtilities.TimeFromSecondsWithOutFinalCounter(seconds));
        Assert.Equal(word, CustomUtilities.TimeFromSecondsSingleFullWord(seconds));
        Assert.Equal(number, CustomUtilities.TimeFromSecondsNoLetter(seconds));
        Assert.Equal(clock, CustomUtilities.TimeFromSeconds(seconds));
    }

    /// <summary>
    /// Shortening begins at 10,000 and leaves the negative row alone. Thousands keep one decimal,
    /// millions two. The unit is chosen before rounding, so 999,999 becomes 1000K and not 1M.
    /// </summary>
    [Theory]
    [InlineData(-20_000, "-20000", "-20 000")]
    [InlineData(0, "0", "0")]
    [InlineData(9_999, "9999", "9 999")]
    [InlineData(10_000, "10K", "10 000")]
    [InlineData(12_340, "12.3K", "12 340")]
    [InlineData(12_450, "12.4K", "12 450")]
    [InlineData(999_999, "1000K", "999 999")]
    [InlineData(1_000_000, "1M", "1 000 000")]
    [InlineData(1_500_000, "1.5M", "1 500 000")]
    [InlineData(1_234_567, "1.23M", "1 234 567")]
    public void A_number_is_written_short_or_with_spaces(int number, string shortly, string spaced)
    {
        Assert.Equal(shortly, CustomUtilities.ShortScore(number));
        // The spaces in the result are no-break spaces, replaced here so that the rows can be
        // written with plain ones.
        Assert.Equal(spaced, CustomUtilities.FormatNumberWithSpaces(number).Replace('\u00A0', ' '));
    }

    /// <summary>
    /// Codes are found in either case, and what is no known code comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData("DE", "Germany")]
    [InlineData("us", "United States")]
    [InlineData("CI", "Côte d’Ivoire")]
    [InlineData("ZW", "Zimbabwe")]
    [InlineData("QQ", "QQ")]
    [InlineData("Unknown", "Unknown")]
    [InlineData("", "")]
    public void A_country_has_a_name(string code, string name) => Assert.Equal(name, CustomUtilities.GetFullCountryNameFromCode(code));

    /// <summary>
    /// The kind depends on height divided by width: 1.33 is 0, 1.6 is 4, 1.78 is 1 and 2.25 is 3.
    /// The ratios in between and beyond, such as 1.5, 1.7, 2.16 and 2.3, give 2, so the kinds don't
    /// rise with the ratio.
    /// </summary>
    [Theory]
    [InlineData(1000, 1333, 0)]
    [InlineData(1000, 1500, 2)]
    [InlineData(1000, 1600, 4)]
    [InlineData(1000, 1700, 2)]
    [InlineData(1080, 1920, 1)]
    [InlineData(1242, 2688, 2)]
    [InlineData(1000, 2250, 3)]
    [InlineData(1000, 2300, 2)]
    public void A_screen_has_a_kind(float width, float height, int kind) =>
        Assert.Equal(kind, CustomUtilities.GetDeviceIdByAspectRatio(new(width, height)));

    [Fact]
    public void Things_stand_on_a_circle_from_the_top_clockwise()
    {
        // The centre's x and z are used and its height of 50 is not. A quarter turn from the top
        // with radius 10 leads to the right, to (1 + 10, 2). The tolerance is for the rounding of
        // the sine and cosine.
        var right = CustomUtilities.GetPointOnCircle(new(1, 50, 2), 10, 90);
        Assert.True(Vector2.Distance(new(11, 2), right) < 1e-4f, $"{right}");
    }

    /// <summary>
    /// Steps shrink from 4 to 2, 1 and 0.5. At index 3 the step is 0.5, the sum with the first step
    /// is 7.5 and the sum without it 3.5. An index below zero counts as 0.
    /// </summary>
    [Theory]
    [InlineData(-1, 4, 4, 0)]
    [InlineData(0, 4, 4, 0)]
    [InlineData(1, 2, 6, 2)]
    [InlineData(3, 0.5f, 7.5f, 3.5f)]
    public void Each_step_is_half_the_one_before(int index, float value, float sum, float start)
    {
        Assert.Equal(value, CustomUtilities.GetDecayPercentage(index, 4, 0.5f));
        Assert.Equal(sum, CustomUtilities.GetDelayVariance(index, 4, 0.5f));
        Assert.Equal(start, CustomUtilities.GetDecayValueForIndex(index, 4, 0.5f));
    }
}
