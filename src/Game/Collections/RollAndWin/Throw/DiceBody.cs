using System.Numerics;

namespace TessaSort.Collections;

/// <summary>A die as it falls: a rounded cube that weighs as much as all others. It looks the same from every side.</summary>
sealed class DiceBody
{
    /// <summary>Half its width, in units of the podium.</summary>
    public const float Half = 1.2f;

    const float Rounding = 0.36f;
    const float Core = Half - Rounding;

    // One by the weight, and how hard it is to turn.
    const float Lightness = 1 / (2 / 3f * Half * Half);

    // Little balls along its edges. What they touch, the die touches.
    static readonly Vector3[] Corners = [.. Grid([-1, 1]).Select(static point => Core * point)];
    static readonly Vector3[] Edges =
    [
        .. Grid([-1, -0.33f, 0.33f, 1]).Where(static point => Outermost(point) >= 2).Select(static point => Core * point),
    ];

    public Vector3 Place;
    public Quaternion Turn;
    public Vector3 Speed;
    public Vector3 Spin;

    /// <summary>So much of it is left that one would see it.</summary>
    public float Unrest => Speed.LengthSquared() + Spin.LengthSquared();

    /// <summary>How upright it stands: 1 on one of its faces.</summary>
    public float Uprightness
    {
        get
        {
            var up = Vector3.Abs(Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(Turn)));
            return MathF.Max(up.X, MathF.Max(up.Y, up.Z));
        }
    }

    public void Move(float time)
    {
        Place += time * Speed;
        Turn = Quaternion.Normalize(Turn + new Quaternion(0.5f * time * Spin, 0) * Turn);
    }

    public Vector3 SpeedAt(Vector3 arm) => Speed + Vector3.Cross(Spin, arm);

    public void Hit(Vector3 arm, Vector3 impulse)
    {
        Speed += impulse;
        Spin += Lightness * Vector3.Cross(arm, impulse);
    }

    /// <summary>How easily it gives way to a hit from a side.</summary>
    public static float Ease(Vector3 arm, Vector3 side) => 1 + Lightness * Vector3.Cross(arm, side).LengthSquared();

    /// <summary>Where it touches the ground, and the rim round it.</summary>
    public void Touch(float rim, List<DiceContact> contacts)
    {
        foreach (var corner in Corners)
        {
            var point = Place + Vector3.Transform(corner, Turn);
            if (point.Y < Rounding)
                contacts.Add(new(this, null, point with { Y = 0 }, Vector3.UnitY, Rounding - point.Y));
            var outwards = point with { Y = 0 };
            float reach = outwards.Length() + Rounding - rim;
            if (reach > 0)
                contacts.Add(new(this, null, point, -Vector3.Normalize(outwards), reach) { IsRim = true });
        }
    }

    /// <summary>Where its edges touch another one.</summary>
    public void Touch(DiceBody other, List<DiceContact> contacts)
    {
        if (Vector3.DistanceSquared(Place, other.Place) > 12 * Half * Half)
            return;
        var back = Quaternion.Conjugate(other.Turn);
        foreach (var edge in Edges)
        {
            var point = Place + Vector3.Transform(edge, Turn);
            var inside = Vector3.Transform(point - other.Place, back);
            var nearest = Vector3.Clamp(inside, new(-Core), new(Core));
            var away = inside - nearest;
            float distance = away.Length();
            if (distance >= 2 * Rounding)
                continue;
            var side = distance > 1e-4f ? away / distance : NearestSide(inside);
            contacts.Add(new(this, other, point, Vector3.Transform(side, other.Turn), 2 * Rounding - distance));
        }
    }

    static Vector3 NearestSide(Vector3 inside)
    {
        var size = Vector3.Abs(inside);
        return size.X >= size.Y && size.X >= size.Z ? new(MathF.Sign(inside.X), 0, 0)
            : size.Y >= size.Z ? new(0, MathF.Sign(inside.Y), 0)
            : new(0, 0, MathF.Sign(inside.Z));
    }

    static int Outermost(Vector3 point) =>
        (MathF.Abs(point.X) == 1 ? 1 : 0) + (MathF.Abs(point.Y) == 1 ? 1 : 0) + (MathF.Abs(point.Z) == 1 ? 1 : 0);

    static IEnumerable<Vector3> Grid(float[] steps) =>
        steps.SelectMany(x => steps.SelectMany(y => steps.Select(z => new Vector3(x, y, z))));
}
