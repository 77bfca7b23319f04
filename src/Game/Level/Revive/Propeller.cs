/*
 * Models a propeller from a fixed cap and a separate rotor. It stands still until Turn is called,
 * which lets the same node serve as a picture, as in Icon, and in flight.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Economy.Paints;

namespace TessaSort.Level;

/// <summary>A red cap with three yellow blades, which turn when it flies.</summary>
sealed class Propeller : Node
{
    const float RoundTime = 0.36f;

    static readonly Mesh Blade = Shape.Extrude(0.1f, 0.04f, 0.2f, (-0.09f, 0), (0.09f, 0), (0.26f, 1.06f), (-0.26f, 1.06f));

    static readonly Mesh Cap = new MeshBuilder()
        .Add(Shape.Lathe(0.12f, (0.5f, 0), (0.46f, 0.2f), (0.16f, 0.38f)), Red)
        .Add(Shape.Ring(0.5f, 0.14f), Gold, at: new(0, 0.02f, 0))
        .Add(Shape.Cylinder(0.08f, 0.5f, 0.03f), Cream, at: new(0, 0.3f, 0))
        .Build();

    static readonly Mesh Rotor = new MeshBuilder()
        .AddAround(3, Blade, LightGold, at: new(0, 0.06f, 0), turn: new(0, 0, 14))
        .Add(Shape.Ball(0.17f), Red)
        .Build();

    /// <summary>
    /// A model of its own, so that Turn spins the blades and leaves the cap still.
    /// </summary>
    readonly Model _rotor = new() { Mesh = Rotor, Position = new(0, 0.66f, 0) };

    public Propeller()
    {
        Add(new Model { Mesh = Cap });
        Add(_rotor);
    }

    /// <summary>
    /// Static fields are set from top to bottom, and this one builds a Propeller, so it must stay
    /// below Cap and Rotor.
    /// </summary>
    public static Picture Icon { get; } = new Portrait(new Propeller { Angles = new(0, 24, 0) }, tilt: 40);

    /// <summary>
    /// A full round ends where it began, and the even speed hides the seam between rounds.
    /// </summary>
    public void Turn() => _rotor.RotateBy(new(0, 360, 0), RoundTime).Eased(Ease.Linear).Repeated(-1);
}
