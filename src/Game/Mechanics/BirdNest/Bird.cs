/*
 * Builds a chick from a body, eyes, two wings and an empty hat node, on which BirdEgg hangs half a
 * shell. BirdEgg calls Peep once the chick looks out and Fly when it hands the chick over. These
 * gestures start tweens and return at once, so a caller that has to wait must time them itself.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A chick that is proud of what it can do.</summary>
sealed class Bird : Node
{
    const int Flaps = 10;

    static readonly Color Down = Color.Rgb(0xFFD84A);

    static readonly Mesh Plump = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.28f), Down, scale: new(1, 1.1f, 1))
            .Add(Shape.Ball(0.09f), Color.Rgb(0xFF7A2E), at: new(0, 0.2f, -0.3f), scale: new(1.2f, 0.8f, 1.2f))
    );

    /// <summary>
    /// The ball lies off the origin, so turning the model swings the wing about its shoulder and
    /// not about its own middle.
    /// </summary>
    static readonly Mesh Wing = Part(() =>
        new MeshBuilder().Add(Shape.Ball(0.14f), Down, at: new(0.1f, -0.14f, 0), scale: new(1.5f, 0.5f, 1))
    );

    readonly Eyes _eyes = new(0.13f, 0.1f) { Position = new(0, 0.42f, -0.19f) };
    readonly Node[] _wings;

    public Bird()
    {
        Add(new Model { Mesh = Plump });
        Add(_eyes);
        Add(Hat);
        _wings = [WingAt(1), WingAt(-1)];

        // One mesh serves both sides: for side -1 the node is turned by 180 degrees, so the same
        // -50 folds either wing down.
        Node WingAt(float side) =>
            Add(
                new Node
                {
                    Position = new(0.22f * side, 0.26f, 0.02f),
                    Angles = new(0, side > 0 ? 0 : 180, 0),
                    Children = [new Model { Mesh = Wing, Angles = new(0, 0, -50) }],
                }
            );
    }

    public Node Hat { get; } = new() { Position = new(0, 0.5f, 0.06f), Angles = new(14, 0, -12) };

    public void Peep()
    {
        this.PunchScale(new(-0.08f, 0.2f, -0.08f), 0.4f, vibrato: 5);
        _eyes.Blink();
    }

    public void Blink() => _eyes.Blink();

    public void Look(Vector3? way) => _eyes.Look(way);

    public void Fly()
    {
        // Undoes the squeeze to (1.15, 0.7, 1.15) with which BirdEgg.Hatch ends; otherwise the
        // chick would fly off flattened.
        this.ScaleTo(1, 0.15f).Eased(Ease.OutBack);
        foreach (var wing in _wings)
            wing.Children[0].RotateTo(new(0, 0, 50), 0.07f).Repeated(Flaps, turningBack: true);
    }
}
