/*
 * Checks `Earnings.Merge`, which joins what two devices made of one earlier state: `before` is
 * that state, `here` and `there` are the two results. The first test goes through JSON trees by
 * way of the helpers `Tree` and `Merge`, the others hand over texts or times directly. In general
 * the change made here is applied to what is there.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.App;

public sealed class EarningsTests
{
    /// <summary>
    /// Amounts: 50 + (130 - 100) = 80, while 50 + (20 - 100) would be negative and gives 0. Points
    /// in time are not added, the later one wins. In the first record `Stars` becomes 6 + (7 - 5) =
    /// 8, and `Seen`, unchanged here and gone there, stays gone. Records with different `Album`
    /// names are not mixed.
    /// </summary>
    [Theory]
    [InlineData("100", "130", "50", "80")]
    [InlineData("100", "20", "50", "0")]
    [InlineData("null", "2.5", "1.5", "4.0")]
    [InlineData("1700000000", "1700003600", "1700009000", "1700009000")]
    [InlineData("0", "1700003600", "0", "1700003600")]
    [InlineData("""{"Stars":5,"Seen":1}""", """{"Stars":7,"Seen":1}""", """{"Stars":6,"New":3}""", """{"Stars":8,"New":3}""")]
    [InlineData(
        """[{"Card":"Owl","Count":1}]""",
        """[{"Card":"Owl","Count":2},{"Card":"Fox","Count":1}]""",
        """[{"Card":"Owl","Count":3}]""",
        """[{"Card":"Owl","Count":4},{"Card":"Fox","Count":1}]"""
    )]
    [InlineData(
        """[{"Gift":"a"},{"Gift":"b"}]""",
        """[{"Gift":"b"}]""",
        """[{"Gift":"a"},{"Gift":"b"},{"Gift":"c"}]""",
        """[{"Gift":"b"},{"Gift":"c"}]"""
    )]
    [InlineData(
        """{"Album":"Spring","Stars":5}""",
        """{"Album":"Maple","Stars":1}""",
        """{"Album":"Frosty","Stars":2}""",
        """{"Album":"Frosty","Stars":2}"""
    )]
    [InlineData("[1,2]", "[1,2,4]", "[1,2,3]", "[1,2,3,4]")]
    public void What_two_devices_earned_comes_together(string before, string here, string there, string expected)
    {
        Assert.Equal(expected, Merge(before, here, there));
        // Texts are merged by what is written in them.
        if (here[0] is '{' or '[')
            Assert.Equal(expected, Earnings.Merge(before, here, there));
        // If one side has changed nothing, the other side's state must come out untouched.
        Assert.Equal(there, Merge(before, before, there));
        Assert.Equal(here, Merge(before, here, before));
    }

    /// <summary>
    /// `[2` is broken JSON, so the readable side wins. Of two plain names the one from there is
    /// taken. In lists, `b,` was added here and goes behind `a,c,`.
    /// </summary>
    [Theory]
    [InlineData("", "[1]", "[2", "[1]")]
    [InlineData("", "Anna", "Tessa", "Tessa")]
    [InlineData("a,", "a,b,", "a,c,", "a,c,b,")]
    [InlineData(null, "a,", "", "a,")]
    public void A_text_that_is_no_record_is_one_of_both_or_a_list_of_names(string? before, string here, string there, string expected) =>
        Assert.Equal(expected, Earnings.Merge(before, here, there));

    /// <summary>
    /// Seconds relative to now. The second row gives 9000 + (7200 - 3600) = 12600. A time that has
    /// already run out, as -600, takes nothing away from the other.
    /// </summary>
    [Theory]
    [InlineData(0, 3600, 7200, 10800)]
    [InlineData(3600, 7200, 9000, 12600)]
    [InlineData(0, 3600, -600, 3600)]
    [InlineData(0, -600, 3600, 3600)]
    public void What_is_left_of_two_bought_times_adds_up(int before, int here, int there, int expected)
    {
        const int Now = 1_780_000_000;
        foreach (int zone in new[] { -5, 0, 9 })
            Assert.Equal((long)Now + expected, Earnings.Merge(Now + before, Now + here, Now + there, Now, Now + zone * 3600));
    }

    static string Merge(string before, string here, string there) => Json.Write(Earnings.Merge(Tree(before), Tree(here), Tree(there)));

    static object? Tree(string json) => json == "null" ? null : Json.Read<object>(json);
}
