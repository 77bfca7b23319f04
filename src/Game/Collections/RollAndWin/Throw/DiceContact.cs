using System.Numerics;

namespace TessaSort.Collections;

/// <summary>A point where a die touches something, and what keeps it from going through.</summary>
/// <param name="other">Null for what does not give way.</param>
/// <param name="side">Where the die is pushed to.</param>
/// <param name="depth">How far it has gone in already.</param>
sealed class DiceContact(DiceBody die, DiceBody? other, Vector3 point, Vector3 side, float depth)
{
    const float Bounce = 0.46f;
    const float Grip = 0.42f;

    // Slower than that nothing jumps.
    const float Slow = 2.4f;

    readonly Vector3 _arm = point - die.Place;
    readonly Vector3 _otherArm = point - (other?.Place ?? default);
    float _speedAfter;
    float _push;
    Vector3 _drag;

    public DiceBody Die => die;

    public bool IsRim { get; init; }

    /// <summary>How hard they meet.</summary>
    public float Force { get; private set; }

    Vector3 Speed => die.SpeedAt(_arm) - (other?.SpeedAt(_otherArm) ?? default);

    public void Begin(float time)
    {
        Force = -Vector3.Dot(Speed, side);
        _speedAfter = MathF.Max(Force > Slow ? Bounce * Force : 0, MathF.Min(1.5f, 0.12f * MathF.Max(0, depth - 0.01f) / time));
    }

    public void Solve()
    {
        float push = MathF.Max(0, _push + (_speedAfter - Vector3.Dot(Speed, side)) / Ease(side));
        Hit((push - _push) * side);
        _push = push;

        var sliding = Speed - Vector3.Dot(Speed, side) * side;
        float speed = sliding.Length();
        if (speed < 1e-5f)
            return;
        var drag = _drag - sliding / Ease(sliding / speed);
        float most = Grip * _push;
        if (drag.LengthSquared() > most * most)
            drag *= most / drag.Length();
        Hit(drag - _drag);
        _drag = drag;
    }

    float Ease(Vector3 way) => DiceBody.Ease(_arm, way) + (other is null ? 0 : DiceBody.Ease(_otherArm, way));

    void Hit(Vector3 impulse)
    {
        die.Hit(_arm, impulse);
        other?.Hit(_otherArm, -impulse);
    }
}
