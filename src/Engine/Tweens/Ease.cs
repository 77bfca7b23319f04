/*
 * Stateless curves from 0 at the start to 1 at the end. From Quad to Back, an Out form is its In
 * form mirrored, 1 - In(1 - t), and Both joins the two into an InOut. Back and elastic curves
 * leave the range 0 to 1 on their way.
 */
namespace TessaSort.Engine.Tweens;

/// <summary>How a movement gathers and loses speed: each takes the share of time gone by and gives the share of the way.</summary>
public static class Ease
{
    /// <summary>
    /// Lets InBack dip to about -0.1, near t = 0.42, and OutBack pass 1 by as much.
    /// </summary>
    const float Overshoot = 1.70158f;

    /// <summary>How much of the stretch between two moments is over, from 0 to 1: a part of a movement, ready for an ease.</summary>
    public static float Share(float time, float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);

    public static float Linear(float t) => t;

    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);

    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;

    public static float InQuad(float t) => t * t;

    public static float OutQuad(float t) => 1 - InQuad(1 - t);

    public static float InOutQuad(float t) => Both(InQuad, t);

    public static float InCubic(float t) => t * t * t;

    public static float OutCubic(float t) => 1 - InCubic(1 - t);

    public static float InOutCubic(float t) => Both(InCubic, t);

    public static float InQuart(float t) => t * t * t * t;

    public static float OutQuart(float t) => 1 - InQuart(1 - t);

    public static float InQuint(float t) => t * t * t * t * t;

    public static float OutQuint(float t) => 1 - InQuint(1 - t);

    /// <summary>
    /// At 1 the power would still leave 2^-10, about 0.001, so the end is set exactly.
    /// </summary>
    public static float OutExpo(float t) => t < 1 ? 1 - MathF.Pow(2, -10 * t) : 1;

    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    public static float OutBack(float t) => 1 - InBack(1 - t);

    public static float InOutBack(float t)
    {
        // Both halves the dip; the wider value brings it back to about 0.1.
        const float wide = Overshoot * 1.525f;
        return Both(static t => t * t * ((wide + 1) * t - wide), t);
    }

    /// <summary>
    /// The ends are returned as they are, since the wave has not quite died down at 1.
    /// </summary>
    public static float OutElastic(float t) =>
        t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.075f) * MathF.Tau / 0.3f) + 1;

    /// <summary>
    /// Four parabolas that meet at 1; each subtraction centres t on the low point of its arc.
    /// </summary>
    public static float OutBounce(float t) =>
        t switch
        {
            < 1 / 2.75f => 7.5625f * t * t,
            < 2 / 2.75f => 7.5625f * (t -= 1.5f / 2.75f) * t + 0.75f,
            < 2.5f / 2.75f => 7.5625f * (t -= 2.25f / 2.75f) * t + 0.9375f,
            _ => 7.5625f * (t -= 2.625f / 2.75f) * t + 0.984375f,
        };

    /// <summary>
    /// With InQuad, 0.25 gives 0.125 and 0.75 gives 0.875; the halves meet at 0.5.
    /// </summary>
    static float Both(Func<float, float> @in, float t) => t < 0.5f ? @in(2 * t) / 2 : 1 - @in(2 - 2 * t) / 2;
}
