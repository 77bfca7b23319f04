using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A pair of eyes, which looks at the player or at whatever catches it, and blinks. Only living things have eyes.</summary>
sealed class Eyes : Node
{
    const float Size = 0.18f;

    // Looks up at who is above it.
    static readonly Mesh Eye = Toybox.Part(() =>
        new MeshBuilder()
            .Add(Toybox.Bead(Size), Color.White, at: new(0, -Size, 0))
            .Add(
                new MeshBuilder()
                    .Add(Shape.Cylinder(0.3f, 0.12f, 0.06f), Toybox.Ink)
                    .Add(Shape.Cylinder(0.1f, 0.03f, 0), Color.White, at: new(-0.1f, 0.1f, 0.1f))
                    .Build(),
                Color.White,
                at: new(0, 0.72f * Size, -0.46f * Size),
                turn: new(-32, 0, 0),
                scale: new(2.1f * Size)
            )
    );

    readonly Model[] _eyes;

    /// <param name="apart">From the middle to each of them.</param>
    public Eyes(float apart, float size = Size)
    {
        _eyes = [EyeAt(-apart), EyeAt(apart)];

        Model EyeAt(float x) =>
            Add(
                new Model
                {
                    Mesh = Eye,
                    Position = new(x, 0, 0),
                    Scale = new(size / Size),
                }
            );
    }

    /// <summary>They look in a direction, or at the player again.</summary>
    public void Look(Vector3? way)
    {
        foreach (var eye in _eyes)
            eye.RotateTo(new(30 * (way?.Z ?? 0), 0, -30 * (way?.X ?? 0)), 0.12f);
    }

    public void Blink()
    {
        foreach (var eye in _eyes)
            eye.PunchScale(eye.Scale * new Vector3(0.1f, -0.9f, 0), 0.2f, vibrato: 5, elasticity: 0);
    }
}
