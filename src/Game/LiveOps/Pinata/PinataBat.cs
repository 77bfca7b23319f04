using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>The striped stick with which the player breaks a piñata. He holds it below the screen.</summary>
sealed class PinataBat : Node
{
    const float Depth = 36;
    const float Stripe = 1;
    const int Stripes = 12;

    // Where it touches the piñata, and how far the player draws back.
    const float Touching = 23;
    const float Drawn = -95;

    static readonly Vector2 Hand = new(650, -1160);
    static readonly Mesh Stick = MakeStick();

    readonly Vector3 _upright;

    public PinataBat(SolidLayer solid)
    {
        _upright = solid.Upright;
        Position = SolidLayer.Place(Hand, Depth);
        Turn(Drawn);
        Add(new Model { Mesh = Stick });
    }

    /// <summary>It hits after so many seconds, and goes back.</summary>
    public Sequence Swing(float seconds)
    {
        var swing = this.Sequence();
        swing.Append(this.Count(Drawn, Touching, seconds, Turn).Eased(Ease.InQuad));
        swing.Append(this.Count(Touching, Drawn, 1.6f * seconds, Turn).Eased(Ease.OutQuad));
        return swing;
    }

    void Turn(float degrees) => Angles = _upright + new Vector3(0, 0, degrees);

    static Mesh MakeStick()
    {
        var stick = new MeshBuilder();
        for (int i = 0; i < Stripes; i++)
            stick.Add(
                Shape.Cylinder(0.22f + 0.018f * i, Stripe, 0.06f),
                i % 2 == 0 ? Color.Rgb(0xFFF6E8) : Color.Rgb(0xF4485E),
                at: new(0, Stripe * i, 0)
            );
        return stick.Build();
    }
}
