using System.Numerics;

namespace TessaSort.Engine.Tweens;

/// <summary>
/// A curved way that is walked at even speed: either through points, or along cubic Bézier curves given as [end, control 1, control 2].
/// </summary>
sealed class Track(Vector3[] points, bool isThrough)
{
    const int StepsInCurve = 32;

    // Places along the way, each with how far it is from the start.
    readonly (Vector3 Place, float Distance)[] _steps = new (Vector3, float)[
        (isThrough ? points.Length : points.Length / 3) * StepsInCurve + 1
    ];
    bool _isMeasured;

    /// <summary>The place at a share of the way from a start to the last point; fits where a tween mixes two values.</summary>
    public Vector3 Walk(Vector3 start, Vector3 end, float share)
    {
        if (!_isMeasured || start != _steps[0].Place)
            Measure(start);
        if (share <= 0)
            return start;
        if (share >= 1)
            return end;
        float distance = share * _steps[^1].Distance;
        int next = 1;
        while (next < _steps.Length - 1 && _steps[next].Distance < distance)
            next++;
        var (before, after) = (_steps[next - 1], _steps[next]);
        float length = after.Distance - before.Distance;
        return length > 0 ? Vector3.Lerp(before.Place, after.Place, (distance - before.Distance) / length) : after.Place;
    }

    void Measure(Vector3 start)
    {
        _isMeasured = true;
        _steps[0] = (start, 0);
        for (int i = 1; i < _steps.Length; i++)
        {
            int curve = (i - 1) / StepsInCurve;
            var place = At(curve, (float)(i - curve * StepsInCurve) / StepsInCurve);
            _steps[i] = (place, _steps[i - 1].Distance + Vector3.Distance(_steps[i - 1].Place, place));
        }
    }

    Vector3 At(int curve, float t)
    {
        var (from, control1, control2, to) = isThrough ? Through(curve) : Along(curve);
        float u = 1 - t;
        return u * u * u * from + 3 * u * u * t * control1 + 3 * u * t * t * control2 + t * t * t * to;
    }

    // A Catmull-Rom curve leaves each point in the direction from the one before it to the one after it.
    (Vector3, Vector3, Vector3, Vector3) Through(int curve)
    {
        var (before, from, to, after) = (Point(curve - 1), Point(curve), Point(curve + 1), Point(curve + 2));
        return (from, from + (to - before) / 6, to - (after - from) / 6, to);
    }

    (Vector3, Vector3, Vector3, Vector3) Along(int curve) =>
        (curve == 0 ? _steps[0].Place : points[3 * curve - 3], points[3 * curve + 1], points[3 * curve + 2], points[3 * curve]);

    Vector3 Point(int index) => index <= 0 ? _steps[0].Place : points[Math.Min(index, points.Length) - 1];
}
