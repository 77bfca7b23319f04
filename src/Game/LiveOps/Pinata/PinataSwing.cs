using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>A piñata on its rope. It swings about a point far above the screen.</summary>
sealed class PinataSwing : Node
{
    /// <summary>From so high one looks down on it.</summary>
    public const float Tilt = 16;

    const float Length = 16;
    const float Depth = 50;

    // One sees its face and its side.
    const float Turn = 52;

    // How high its ring is, in its own size.
    const float Ring = 1;

    static readonly Mesh Rope = Shape.Tube(0.09f, (0, 0, 0), (0, -Length / 2, 0), (0, -Length, 0));

    readonly Node _toy;
    readonly float _size;
    readonly Vector3 _rest;
    readonly Vector3 _hanging;
    Tween? _swing;

    public PinataSwing(PinataToy toy, SolidLayer solid, float size)
    {
        _size = size;
        Angles = _rest = solid.Upright;
        Add(new Model { Mesh = Rope, Color = Color.Rgb(0xFFE7B8) });
        _toy = Add(
            new Node
            {
                Position = new(0, -Length - Ring * size, 0),
                Angles = new(0, Turn, 0),
                Scale = new(size),
                Children = [toy.Make()],
            }
        );
        _hanging = Vector3.Transform(_toy.Position, Rotation);
    }

    /// <summary>Where its middle hangs on the canvas.</summary>
    public Vector2 Place
    {
        get;
        set
        {
            field = value;
            Position = SolidLayer.Place(value, Depth) - _hanging;
        }
    }

    /// <summary>Somebody has touched it, so many degrees hard. One that still swings does not notice.</summary>
    public void Push(float degrees, float seconds = 1.2f)
    {
        if (_swing is not { IsOver: false })
            _swing = this.PunchAngles(new(0, 0, degrees), seconds, vibrato: 4);
    }

    /// <summary>Comes to where it is broken.</summary>
    public void MoveToMiddle(float seconds)
    {
        var from = Place;
        this.RotateTo(_rest, seconds);
        this.Count(0, 1, seconds, share => Place = Vector2.Lerp(from, PinataRewardAnimation.BurstPlace, share)).Eased(Ease.OutBack);
    }

    /// <summary>It bulges, from 0 to 1: something in it wants to get out.</summary>
    public void Press(float strength) => _toy.Scale = new Vector3(1 + 0.2f * strength, 1 - 0.22f * strength, 1 + 0.2f * strength) * _size;
}
