using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Daily;

/// <summary>A springy finger among the pegs of the wheel: each one bends it aside, until it slips past and the finger snaps back.</summary>
sealed class SpinWheelPointer : Node
{
    /// <summary>How far a peg is past the top when the pointer lets go of it, in degrees.</summary>
    public const float Release = 8.5f;

    const float Pivot = 3.9f;

    // A peg that is farther away does not touch it.
    const float Length = 1.15f;

    // Of pointer and peg, as seen from its bolt.
    const float HalfWidth = 12.5f;
    const float MostBend = 55;
    const float Stiffness = 2600;
    const float Damping = 22;
    const float Step = 1 / 600f;

    readonly Model _finger = new() { Mesh = SpinWheelToy.Pointer };
    float _bend;
    float _speed;

    public SpinWheelPointer()
    {
        Position = new(0, 0.5f, Pivot);
        Add(_finger);
        Add(new Model { Mesh = SpinWheelToy.Bolt, Position = new(0, 0.44f, 0) });
    }

    public Engine.Pictures.Color Color
    {
        set => _finger.Color = value;
    }

    /// <summary>Feels the pegs while the wheel turns.</summary>
    /// <param name="from">In degrees.</param>
    /// <param name="apart">The angle between two pegs, of which one is half of it before the top when the wheel stands at 0.</param>
    public void Follow(float from, float to, float apart, float seconds)
    {
        if (from == to && _bend == 0 && _speed == 0)
            return;
        int steps = Math.Max(1, (int)MathF.Ceiling(seconds / Step));
        float time = seconds / steps;
        for (int i = 1; i <= steps; i++)
            Swing(float.Lerp(from, to, (float)i / steps), apart, time);
        if (MathF.Abs(_bend) < 0.1f && MathF.Abs(_speed) < 4)
            (_bend, _speed) = (0, 0);
        _finger.Angles = new(0, -_bend, 0);
    }

    void Swing(float turn, float apart, float time)
    {
        _speed -= (Stiffness * _bend + Damping * _speed) * time;
        float bend = Math.Clamp(_bend + _speed * time, -MostBend, MostBend);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(MathF.IEEERemainder(turn - apart / 2, apart)));
        var peg = new Vector2(SpinWheelToy.PegRadius * sin, Pivot - SpinWheelToy.PegRadius * cos);
        if (peg.Length() < Length)
        {
            float place = float.RadiansToDegrees(MathF.Atan2(peg.X, peg.Y));
            float pushed = place < _bend ? MathF.Max(bend, place + HalfWidth) : MathF.Min(bend, place - HalfWidth);
            if (pushed != bend)
                _speed = time > 0 ? (pushed - _bend) / time : 0;
            bend = Math.Clamp(pushed, -MostBend, MostBend);
        }
        _bend = bend;
    }
}
