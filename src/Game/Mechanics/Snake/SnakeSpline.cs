using System.Numerics;

namespace TessaSort.Mechanics;

/// <summary>A smooth line through points. Along it one goes by time, in which all points are equally far apart, or by distance.</summary>
sealed class SnakeSpline
{
    const float ReparametrizeDistance = 0.05f;
    const int Samples = 50;

    readonly Vector3[] _nodes;
    readonly List<Vector3> _marks;

    public SnakeSpline(params IReadOnlyList<Vector3> points)
    {
        if (points.Count < 2)
            throw new ArgumentException("Invalid number of points");
        _nodes = [points[0], .. points, points[^1]];
        _marks = [points[0]];
        var last = points[0];
        int samples = Samples * (points.Count - 1);
        for (int i = 1; i <= samples; i++)
        {
            var next = GetHermiteAtTime((float)i / samples);
            float step = Vector3.Distance(last, next);
            while (SplineLength + step >= _marks.Count * ReparametrizeDistance)
                _marks.Add(Vector3.Lerp(last, next, (_marks.Count * ReparametrizeDistance - SplineLength) / step));
            SplineLength += step;
            last = next;
        }
    }

    public float SplineLength { get; }

    /// <summary>A place on the line, which begins at 0 and ends at 1.</summary>
    public Vector3 GetHermiteAtTime(float time)
    {
        if (time >= 1)
            return _nodes[^1];
        float way = MathF.Max(0, time) * (_nodes.Length - 3);
        int i = (int)way;
        float u = way - i;
        var (before, from, to, after) = (_nodes[i], _nodes[i + 1], _nodes[i + 2], _nodes[i + 3]);
        return from * (2 * u * u * u - 3 * u * u + 1)
            + to * (3 * u * u - 2 * u * u * u)
            + (to - before) / 2 * (u * u * u - 2 * u * u + u)
            + (after - from) / 2 * (u * u * u - u * u);
    }

    /// <summary>The place after a distance, and where the line is heading there.</summary>
    public (Vector3 Place, Vector3 Along) At(float distance)
    {
        float way = Math.Clamp(distance / ReparametrizeDistance, 0, _marks.Count - 1.001f);
        int i = (int)way;
        var along = Vector3.Lerp(Heading(i), Heading(i + 1), way - i);
        return (Vector3.Lerp(_marks[i], _marks[i + 1], way - i), Vector3.Normalize(along));
    }

    Vector3 Heading(int mark) => _marks[Math.Min(mark + 1, _marks.Count - 1)] - _marks[Math.Max(0, mark - 1)];
}
