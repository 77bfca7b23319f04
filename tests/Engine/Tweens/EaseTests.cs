/*
 * Checks the easing functions and the keyed Curve as plain functions of time. The eases are found
 * by reflection, so a new public static one with a single parameter is tested without being
 * listed, and its name decides what is expected of it halfway. The curves are sampled in small
 * steps to bound their values and slopes, and compared at single points with values worked out by
 * hand.
 */
using System.Reflection;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Tweens;

public sealed class EaseTests
{
    public static TheoryData<string> Names =>
        [
            .. typeof(Ease)
                .GetMethods(BindingFlags.Public | BindingFlags.Static)
                .Where(method => method.GetParameters().Length == 1)
                .Select(method => method.Name),
        ];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_ease_starts_and_ends_exactly_and_never_leaps(string name)
    {
        var ease = typeof(Ease).GetMethod(name, BindingFlags.Public | BindingFlags.Static)!.CreateDelegate<Func<float, float>>();
        Assert.Equal(0, ease(0));
        Assert.Equal(1, ease(1));
        // A change of 0.03 in a step of 0.001 is a slope of 30. Negative steps are allowed, so an
        // ease may swing back.
        for (int i = 0; i < 1000; i++)
            Assert.InRange(ease((i + 1) / 1000f) - ease(i / 1000f), -0.03f, 0.03f);
        float half = ease(0.5f);
        // Has to come before the test for "In", with which "InOut" begins too. Names with neither
        // beginning count as eases that are fast at first.
        if (name.StartsWith("InOut", StringComparison.Ordinal) || name == "Linear")
            Assert.Equal(0.5f, half, 0.001f);
        else
            Assert.True(name.StartsWith("In", StringComparison.Ordinal) ? half < 0.5f : half > 0.5f);
    }

    [Fact]
    public void A_curve_is_smooth_between_its_keys_and_never_beyond_them()
    {
        var curve = new Curve((1, 0), (2, 3), (4, 3), (5, 1));
        // Before the first key and after the last the curve holds their values: 0 at time 0 and 1
        // at time 9.
        Assert.Equal([0, 0, 3, 3, 1, 1], new float[] { 0, 1, 2, 4, 5, 9 }.Select(curve.At));
        for (float time = 1; time < 5; time += 0.01f)
        {
            Assert.InRange(curve.At(time), 0, 3);
            // Allows a slope of 6, twice the mean slope of 3 between the first two keys.
            Assert.InRange(curve.At(time + 0.01f) - curve.At(time), -0.06f, 0.06f);
        }
        Assert.Equal(3, curve.At(3));
    }

    [Fact]
    public void A_curve_follows_the_slopes_of_its_keys()
    {
        var curve = new Curve
        {
            Keys =
            [
                new() { OutSlope = 0 },
                new()
                {
                    Time = 2,
                    Value = 4,
                    InSlope = 0,
                    OutSlope = 1,
                },
                new()
                {
                    Time = 4,
                    Value = 6,
                    InSlope = 1,
                },
            ],
        };
        // A cubic with flat ends: a quarter of the way from 0 to 4 gives 4 * (3 * 0.25² - 2 *
        // 0.25³) = 0.625.
        Assert.Equal(0.625f, curve.At(0.5f), 1e-5f);
        Assert.Equal(2, curve.At(1), 1e-5f);
        // Both slopes here are 1, as is the mean slope from 4 to 6, so this stretch is a straight
        // line.
        Assert.Equal(4.5f, curve.At(2.5f), 1e-5f);
        Assert.Equal(0, new Curve().At(1));
    }
}
