namespace TessaSort.Engine.Tweens;

/// <summary>A point of a curve. Without slopes of its own the curve passes through it smoothly.</summary>
public sealed class CurveKey
{
    public float Time;
    public float Value;

    /// <summary>How steeply the curve arrives, in values a second.</summary>
    public float? InSlope;

    /// <summary>How steeply it leaves.</summary>
    public float? OutSlope;
}

/// <summary>
/// A number that follows keys set by a designer: the zoom of a camera, the difficulty of a level, or the ease of a tween
/// (<c>.Eased(curve.At)</c>). Between smooth keys it never goes beyond their values.
/// </summary>
public sealed class Curve
{
    /// <summary>In the order of their times.</summary>
    public List<CurveKey> Keys = [];

    public Curve() { }

    /// <summary>A smooth curve through points.</summary>
    public Curve(params ReadOnlySpan<(float Time, float Value)> points)
    {
        foreach (var (time, value) in points)
            Keys.Add(new() { Time = time, Value = value });
    }

    /// <summary>The value at a time; before the first key and after the last it stays as it is there.</summary>
    public float At(float time)
    {
        if (Keys.Count == 0)
            return 0;
        int next = 0;
        while (next < Keys.Count && Keys[next].Time <= time)
            next++;
        if (next == 0 || next == Keys.Count)
            return Keys[Math.Max(0, next - 1)].Value;

        var (from, to) = (Keys[next - 1], Keys[next]);
        float seconds = to.Time - from.Time;
        float t = (time - from.Time) / seconds;
        float leaving = (from.OutSlope ?? SmoothSlope(next - 1)) * seconds;
        float arriving = (to.InSlope ?? SmoothSlope(next)) * seconds;
        float u = 1 - t;
        return from.Value + t * t * (1 + 2 * u) * (to.Value - from.Value) + t * u * (u * leaving - t * arriving);
    }

    // Level at peaks and valleys, elsewhere between the slopes of both sides but nearer to the gentler one.
    float SmoothSlope(int key)
    {
        if (key == 0)
            return Slope(0);
        if (key == Keys.Count - 1)
            return Slope(key - 1);
        float before = Slope(key - 1);
        float after = Slope(key);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Slope(int key)
    {
        float seconds = Keys[key + 1].Time - Keys[key].Time;
        return seconds > 0 ? (Keys[key + 1].Value - Keys[key].Value) / seconds : 0;
    }
}
