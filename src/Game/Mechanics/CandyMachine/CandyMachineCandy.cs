/*
 * Makes the wrapped sweet that CandyMachineCellState also uses as its icon, and animates its leap.
 * Animate chains a turning rise, a short dip and a fast jump into one tween of 0.9 seconds.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A wrapped sweet, as the machine makes them out of its candy.</summary>
sealed class CandyMachineCandy : Model
{
    const float CANDY_JUMP_DURATION = 0.65f;

    static readonly FeedbackPlayer Leap = new(() => Effects.Pop("G5 C6"));

    static readonly Mesh Sweet = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.3f), Color.Rgb(0xF0659A), at: new(0, -0.3f, 0))
            .Add(Shape.Cylinder(0.31f, 0.12f, 0.05f), Cream, at: new(0.03f, -0.05f, 0), turn: new(0, 0, 28))
            .AddPair(Shape.Lathe(0.03f, (0.06f, 0), (0.24f, 0.26f)), Gold, at: new(0.24f, 0, 0), turn: new(0, 0, -90))
    );

    public static readonly Picture Icon = new Portrait(new Model { Mesh = Sweet, Angles = new(0, 0, 20) });

    public CandyMachineCandy() => Mesh = Sweet;

    /// <summary>It turns on the machine like a dancer, and leaps.</summary>
    public Tween Animate()
    {
        // Read once, when Animate is called, so the sweet must be in its place before. Later steps
        // count from this point, not from wherever the sweet is then.
        var top = Position + new Vector3(0, 0.9f, 0);
        Scale = new(0.3f);
        // Join runs beside the step before it, Append after it. The sweet rises 0.9 while growing
        // and turning, dips 0.1 and ends 2.1 above its start, with the sound only at the last
        // jump.
        return this.Sequence()
            .Append(this.MoveTo(top, CANDY_JUMP_DURATION).Eased(Ease.OutBack))
            .Join(this.ScaleTo(1.2f, CANDY_JUMP_DURATION))
            .Join(this.RotateBy(new(0, 360, 0), CANDY_JUMP_DURATION))
            .Append(this.MoveTo(top - new Vector3(0, 0.1f, 0), 0.05f))
            .Append(this.MoveTo(top + new Vector3(0, 1.2f, 0), 0.2f).OnStart(Leap.Play));
    }
}
