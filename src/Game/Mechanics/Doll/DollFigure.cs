/*
 * Builds a doll whose lower half is fixed to the node and whose hood, face and eyes hang together
 * under _upper, so that they move as one lid. The size picks colour and scale when it is made.
 * DollHex calls Tip to open it a little or shut it again, and Pop when the next doll comes out.
 * Pop shrinks the lid to nothing and no method here brings it back, so a popped doll can only be
 * removed.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>One of the dolls: two halves, of which the upper one comes off.</summary>
sealed class DollFigure : Node
{
    const float Lean = 30;
    const float Seam = 0.66f;
    /// <summary>
    /// How far behind the middle the lid turns, just within the rim's radius of 0.66.
    /// </summary>
    const float Hinge = 0.62f;

    // By their size, the smallest first.
    static readonly Color[] Colors = [Honey, Mint, Coral, Color.Rgb(0xB79CF2), Red];

    static readonly Mesh Bowl = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (0.46f, 0), (0.74f, 0.4f), (0.66f, Seam), (0.66f, Seam)), Color.White)
            .Add(Shape.Cylinder(0.58f, 0.02f, 0), Color.Rgb(0x6E5A78), at: new(0, Seam - 0.005f, 0))
    );

    static readonly Mesh Flower = Part(() =>
        new MeshBuilder().Add(
            new MeshBuilder().AddAround(6, Bead(0.09f), Cream, at: new(0, 0, 0.14f)).Add(Bead(0.1f), Gold, at: new(0, 0.03f, 0)).Build(),
            Color.White,
            at: new(0, 0.42f, -0.68f),
            turn: new(-84, 0, 0),
            scale: new(0.9f)
        )
    );

    static readonly Mesh Hood = Part(() =>
        new MeshBuilder().Add(
            Shape.Lathe(0.34f, (0.7f, 0), (0.7f, 0.02f), (0.62f, 0.26f), (0.4f, 0.44f), (0.6f, 0.76f), (0.36f, 1.14f)),
            Color.White
        )
    );

    static readonly Mesh Face = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ring(0.68f, 0.09f), Cream, at: new(0, -0.04f, 0))
            .Add(Shape.Cylinder(0.39f, 0.16f, 0.07f), Color.Rgb(0xFFE3CC), at: new(0, 0.76f, -0.38f), turn: Shape.Upright)
            .AddPair(
                Shape.Ball(0.16f),
                Color.Rgb(0x8A5636),
                at: new(0.14f, 0.96f, -0.42f),
                turn: new(0, 0, -30),
                scale: new(1.25f, 0.8f, 0.9f)
            )
            .AddPair(Bead(0.075f), Coral, at: new(0.24f, 0.56f, -0.55f))
            .Add(Bead(0.05f), Red, at: new(0, 0.53f, -0.57f))
            .AddPair(Shape.Ball(0.15f), Gold, at: new(0.15f, 0.2f, -0.5f), turn: new(0, 0, 14), scale: new(1.2f, 0.8f, 0.8f))
            .Add(Bead(0.08f), Honey, at: new(0, 0.24f, -0.62f))
    );

    readonly Node _upper = new() { Position = new(0, Seam, 0) };
    /// <summary>
    /// Turned back by Lean, which cancels the tilt of the whole figure while the lid is shut.
    /// </summary>
    readonly Eyes _eyes = new(0.15f, 0.12f) { Position = new(0, 0.76f, -0.56f), Angles = new(-Lean, 0, 0) };

    public DollFigure(int size)
    {
        // Sizes start at 1: a 0 would give index -1 and throw, which DollHex.Stand prevents. Size
        // 6 is Honey again.
        var color = Colors[(size - 1) % Colors.Length];
        Angles = new(Lean, 0, 0);
        Scale = new(SizeOf(size));
        Add(new Model { Mesh = Bowl, Color = color });
        Add(new Model { Mesh = Flower });
        _upper.Add(new Model { Mesh = Hood, Color = color });
        _upper.Add(new Model { Mesh = Face });
        _upper.Add(_eyes);
        Add(_upper);
    }

    /// <summary>
    /// Size 1 gives 0.64 and size 3 gives 0.92. From 4 on it stays at 1.05, so larger dolls differ
    /// by colour alone.
    /// </summary>
    public static float SizeOf(int size) => MathF.Min(1.05f, 0.5f + 0.14f * size);

    public void Look(Vector3? way) => _eyes.Look(way);

    public void Blink() => _eyes.Blink();

    /// <summary>Tips the upper half back by some degrees, as a lid.</summary>
    public void Tip(float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        _upper.RotateTo(new(angle, 0, 0), 0.2f).Eased(Ease.OutBack);
        // The node turns about its own middle, so this shift holds the point at Hinge behind it in
        // place. At 38 degrees the lid rises by 0.38 and goes back by 0.13; at 0 it is on the seam
        // again.
        _upper.MoveTo(new Vector3(0, Seam, 0) + Hinge * new Vector3(0, sin, 1 - cos), 0.2f).Eased(Ease.OutBack);
    }

    /// <summary>The upper half flies off and is gone.</summary>
    public void Pop()
    {
        // A Tip may still be running and would pull against the flight.
        _upper.StopAll();
        _upper.JumpTo(new(0.5f, Seam + 0.7f, 1.1f), 1.1f, 1, 0.5f);
        _upper.RotateBy(new(150, 0, -60), 0.5f).Eased(Ease.Linear);
        // Waits for half the flight, so that it is gone just as the flight ends.
        _upper.ScaleTo(0, 0.25f).Eased(Ease.InQuad).Delayed(0.25f);
    }
}
