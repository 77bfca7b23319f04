/*
 * Draws a falling blob and its trail; whoever creates it also moves it, and takes the time from
 * FlightTime.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>Honey on its way to a cell, with smaller drops behind it.</summary>
sealed class HoneyDrop : Node
{
    public const float FlightTime = 0.8f;

    const float Radius = 0.3f;

    /// <summary>
    /// Hangs below the origin by its own radius, so the node's position is the top of the ball.
    /// </summary>
    static readonly Mesh Drop = Toybox.Part(() => new MeshBuilder().Add(Shape.Ball(Radius), Toybox.Honey, at: new(0, -Radius, 0)));

    static readonly Spray Trail = new()
    {
        Mesh = Shape.Ball(0.12f),
        Colors = [Toybox.Honey],
        Rate = 45,
        Size = (0.5f, 1.3f),
        Speed = (0, 0.4f),
        Gravity = new(0, -5, 0),
        Life = (0.2f, 0.4f),
        Growth = static share => 1 - share,
    };

    public HoneyDrop()
    {
        Add(new Model { Mesh = Drop });
        Add(new Particles(Trail));
    }

    /// <summary>
    /// Lasts exactly as long as the flight, so the wobble has died down on landing.
    /// </summary>
    protected override void Started() => this.PunchScale(new(-0.3f, 0.4f, -0.3f), FlightTime, vibrato: 8);
}
