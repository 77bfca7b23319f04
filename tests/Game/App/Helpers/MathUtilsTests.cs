/*
 * Checks the rotation maths: a squad spline through five turns is walked in small steps, and Slerp
 * is tried between a turn and itself. Angles are measured in degrees and without regard to sign,
 * because q and -q are the same rotation.
 */
using System.Numerics;
using TessaSort.App;

namespace TessaSort.Tests.App;

public sealed class MathUtilsTests
{
    [Fact]
    public void A_spline_goes_through_its_rotations_without_a_jerk()
    {
        // The first and last turns serve as neighbours for the control points, so the walk goes
        // from turns[1] at place 1 to turns[3] at place 3.
        Quaternion[] turns = [Turn(0, 0), Turn(80, 10), Turn(100, 60), Turn(190, 20), Turn(260, 0)];
        var last = At(1);
        float lastStep = 0;
        for (float place = 1; place <= 3; place += 0.01f)
        {
            var now = At(place);
            float step = AngleBetween(last, now);
            Assert.Equal(1, now.Length(), 1e-3f);
            // The step at 1.00 is zero because it starts from itself, so comparing begins at 1.02,
            // when lastStep holds a real step.
            if (place > 1.015f)
                Assert.InRange(step, lastStep - 0.15f, lastStep + 0.15f);
            (last, lastStep) = (now, step);
        }
        Assert.True(AngleBetween(turns[1], At(1)) < 0.1f);
        Assert.True(AngleBetween(turns[2], At(2)) < 0.1f);

        Quaternion At(float place)
        {
            // At place 3 the plain cast would give 3, and Control(4) would read past the turns.
            // Held at 2, the last segment ends with t = 1.
            int i = Math.Min((int)place, 2);
            return MathUtils.GetQuatSquad(place - i, turns[i], turns[i + 1], Control(i), Control(i + 1));
        }

        Quaternion Control(int i) => MathUtils.GetSquadIntermediate(turns[i - 1], turns[i], turns[i + 1]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void Between_a_rotation_and_itself_nothing_turns(float t)
    {
        var turn = Turn(70, 30);
        Assert.True(AngleBetween(turn, MathUtils.Slerp(turn, turn, t)) < 0.1f);
        Assert.True(AngleBetween(turn, MathUtils.Slerp(turn, -turn, t)) < 0.1f);
    }

    static Quaternion Turn(float y, float x) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(y))
        * Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(x));

    /// <summary>
    /// Rounding can lift the dot product just above 1, where Acos would give NaN.
    /// </summary>
    static float AngleBetween(Quaternion a, Quaternion b) =>
        float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(a, b)))));
}
