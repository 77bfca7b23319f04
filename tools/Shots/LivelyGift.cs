/*
 * Wobbles a gift in cycles of three seconds by morphing its mesh: Frame computes a Mood from the
 * clock, and Move applies it to the points.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;

namespace TessaSort.Shots;

/// <summary>Something in this gift wants to get out: every few seconds it ducks and bulges.</summary>
sealed class LivelyGift : Model, IFrame
{
    static readonly Mesh Rest = Toys.Gift();

    readonly Morph<Mood> _morph = new(Rest, Move);

    public LivelyGift() => Mesh = _morph.Mesh;

    public void Frame()
    {
        float time = (float)(World.Clock.Now % 3);
        // After one second 5% of the swing is left, and after three about 0.01%, so the cycle
        // starts over without a visible jump.
        float calm = MathF.Exp(-3 * time);
        _morph.Numbers = new(0.3f * calm * MathF.Sin(12 * time), 0.22f * calm * MathF.Sin(9 * time));
    }

    static Vector3 Move(Vector3 point, Mood mood)
    {
        float height = point.Y / Rest.High.Y;
        // The bulge is 0 at heights 0 and 1 and full halfway up, where 4 * 0.5 * 0.5 = 1.
        float width = 1 + 0.5f * mood.Squash + 4 * mood.Bulge * height * (1 - height);
        return new(point.X * width, point.Y * (1 - mood.Squash), point.Z * width);
    }

    readonly record struct Mood(float Squash, float Bulge);
}
