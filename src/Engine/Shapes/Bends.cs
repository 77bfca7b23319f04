using System.Numerics;

namespace TessaSort.Engine.Shapes;

/// <summary>A point of a line, and where the line is heading there.</summary>
readonly record struct Bend(Vector3 Point, Vector3 Along);

/// <summary>Makes lines of straight pieces round at their corners, with as few points as the eye allows.</summary>
static class Bends
{
    [ThreadStatic]
    static float _coarseness;

    /// <summary>How far a straight piece may leave the true curve: a third of a pixel on a board that fills a phone.</summary>
    public static float Fine => 0.003f * Coarseness;

    /// <summary>How many times as far it may be at the moment.</summary>
    public static float Coarseness
    {
        get => _coarseness == 0 ? 1 : _coarseness;
        set => _coarseness = value;
    }

    /// <summary>For what is drawn by the hundred.</summary>
    public const float Lean = 0.004f;

    /// <summary>For what is small on the screen as well.</summary>
    public const float Coarse = 0.02f;

    /// <summary>How many straight pieces stand for an arc.</summary>
    public static int Steps(float radius, float angle, float? flaw = null) =>
        Math.Max((int)MathF.Ceiling(angle / 1.1f), (int)MathF.Round(angle / 2 * MathF.Sqrt(radius / (2 * (flaw ?? Fine)))));

    /// <summary>
    /// Rounds corners up to a radius, or as far as their neighbours leave room. A corner that is given twice stays hard, as does one
    /// without a radius: there the line has two points in one place, one for each direction.
    /// </summary>
    public static List<Bend> Round(ReadOnlySpan<Vector3> corners, float radius, bool isClosed, float? flaw = null)
    {
        var points = new List<(Vector3 Place, bool IsHard)>();
        foreach (var corner in corners)
        {
            if (points.Count > 0 && points[^1].Place == corner)
                points[^1] = (corner, true);
            else
                points.Add((corner, false));
        }
        if (isClosed && points[0].Place == points[^1].Place)
            points.RemoveAt(points.Count - 1);

        var line = new List<Bend>();
        int count = points.Count;
        for (int i = 0; i < count; i++)
        {
            var (corner, isHard) = points[i];
            bool isStart = !isClosed && i == 0;
            bool isEnd = !isClosed && i == count - 1;
            var before = corner - points[(i + count - 1) % count].Place;
            var after = points[(i + 1) % count].Place - corner;
            var from = Vector3.Normalize(isStart ? after : before);
            var to = Vector3.Normalize(isEnd ? before : after);
            float turn = MathF.Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1));
            float tangent = MathF.Tan(turn / 2);
            float wish = isHard || turn < 0.01f ? 0 : radius * tangent;
            float cutBefore = MathF.Min(wish, before.Length() * (!isClosed && i == 1 ? 1 : 0.5f));
            float cutAfter = MathF.Min(wish, after.Length() * (!isClosed && i == count - 2 ? 1 : 0.5f));
            if (MathF.Min(cutBefore, cutAfter) < 0.001f)
            {
                Add(line, corner, from);
                Add(line, corner, to);
                continue;
            }
            // A conic: a true arc where both cuts are equal, a smooth curve elsewhere.
            var start = corner - from * cutBefore;
            var end = corner + to * cutAfter;
            float weight = MathF.Cos(turn / 2);
            int steps = Steps(MathF.Sqrt(cutBefore * cutAfter) / tangent, turn, flaw);
            for (int step = 0; step <= steps; step++)
            {
                float t = (float)step / steps;
                var (a, b, c) = ((1 - t) * (1 - t), t * (1 - t), t * t);
                var point = (a * start + 2 * b * weight * corner + c * end) / (a + 2 * b * weight + c);
                Add(line, point, a * weight * (corner - start) + b * (end - start) + c * weight * (end - corner));
            }
        }
        if (isClosed && IsSame(line[0], line[^1]))
            line.RemoveAt(line.Count - 1);
        return line;
    }

    static void Add(List<Bend> line, Vector3 point, Vector3 along)
    {
        var bend = new Bend(point, Vector3.Normalize(along));
        if (line.Count == 0 || !IsSame(line[^1], bend))
            line.Add(bend);
    }

    static bool IsSame(Bend a, Bend b) => Vector3.DistanceSquared(a.Point, b.Point) < 1e-8f && Vector3.Dot(a.Along, b.Along) > 0.999f;
}
