/*
 * Checks the single `Join` rules by which a value changed on two devices becomes one. The rows of
 * `Both` pair a rule with an earlier state, the two later ones and the expected result, and run
 * through one test that also tries the cases where just one side changed. Bought times and values
 * that only grow have tests of their own, since they follow other rules.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.App;

public sealed class JoinTests
{
    const int Now = 1_780_000_000;

    /// <summary>
    /// `Choice` takes the value from there, and `Sum` gives 50 + (130 - 100) = 80 but nothing below
    /// 0. `Unite` also carries removals over: 1 was taken out here and 4 added, so `[1,2,3]`
    /// becomes `[2,3,4]`.
    /// </summary>
    public static TheoryData<Join, string, string, string, string> Both =>
        new()
        {
            { Join.Choice, "1", "2", "3", "3" },
            { Join.Sum, "100", "130", "50", "80" },
            { Join.Sum, "100", "20", "50", "0" },
            { Join.Sum, "0", "2.5", "1.5", "4.0" },
            {
                Join.Of<Dictionary<string, int>>(Join.SumEach),
                """{"Owl":1}""",
                """{"Owl":2,"Fox":1}""",
                """{"Owl":3}""",
                """{"Owl":4,"Fox":1}"""
            },
            { Join.Greatest, "100", "130", "150", "150" },
            { Join.Of<List<int>>(Join.Unite), "[1,2]", "[2,4]", "[1,2,3]", "[2,3,4]" },
            { Join.Union, "a,", "a,b,", "a,c,", "a,c,b," },
        };

    [Theory]
    [MemberData(nameof(Both))]
    public void What_was_changed_on_two_devices_becomes_one(Join join, string before, string here, string there, string expected)
    {
        Assert.Equal(expected, Merge(before, here, there));
        Assert.Equal(there, Merge(before, before, there));
        Assert.Equal(here, Merge(before, here, before));

        string Merge(string before, string here, string there) => $"{Write(join.Merge(Value(before), Value(here), Value(there)))}";
    }

    [Theory]
    [InlineData(0, 3600, 7200, 10800)]
    [InlineData(3600, 7200, 9000, 12600)]
    [InlineData(0, 3600, -600, 3600)]
    [InlineData(0, -600, 3600, 3600)]
    public void What_is_left_of_two_bought_times_adds_up(int before, int here, int there, int expected)
    {
        // The last argument is the local clock, shifted by -5, 0 or 9 hours. The result must be
        // the same in all three zones.
        foreach (int zone in new[] { -5, 0, 9 })
            Assert.Equal((long)Now + expected, Join.AddTime(Now + before, Now + here, Now + there, Now, Now + zone * 3600));
    }

    // An older version, or a device that was away, has written what it knew.
    [Theory]
    [InlineData(500, 500, 54, 500)]
    [InlineData(54, 54, 500, 500)]
    [InlineData(54, 500, 54, 500)]
    public void What_only_grows_never_gets_less(long before, long here, long there, long expected)
    {
        // In the first row nothing changed here, yet the smaller 54 from there must not replace
        // 500.
        Assert.Equal(expected, Join.Record.Merge(before, here, there));
        Assert.Equal(expected, Join.Count.Merge(before, here, there));
        // Both devices counted one more since 10, so both steps count: 11 + (11 - 10) = 12, where
        // the greater value would be 11.
        Assert.Equal(12L, Join.Count.Merge(10L, 11L, 11L));
    }

    // Records are kept as texts.
    static object Value(string json) => json[0] is '{' or '[' or 'a' ? json : Json.Read<object>(json);

    /// <summary>
    /// A text goes out as it is, since writing it as JSON would put quotes around it and the
    /// comparison would fail.
    /// </summary>
    static string Write(object? value) => value as string ?? Json.Write(value);
}
