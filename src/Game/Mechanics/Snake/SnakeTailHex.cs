/*
 * Shows the crowned head of the snake and plays its reactions: skull, eyes, tongue, crown and
 * glitter hang under one scaled node. TurnAwayFrom keeps the direction of the body and goes
 * straight on to StayUpright, which works out the turn and the shift of the head from it. The
 * reactions are short punches on single parts, with Lick shared by several of them. ThrowCrown is
 * a routine and has to be run to its end, and TakeCrown hands out the very node that it has moved.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>The head of a snake that thinks it is a king: it wears a crown, and shows its tongue to everybody.</summary>
sealed class SnakeTailHex : MechanicHex
{
    // It looks away from its body, but never so far that nobody sees its face.
    const float MostTurn = 42;

    const float Size = 1.14f;

    // It lies at the near edge of its cell, and the roll has room behind it.
    const float Ahead = 0.3f;

    static readonly Color Skin = Color.Rgb(0xDB4A72);

    static readonly Vector3 Brow = new(0, 0.66f, 0.3f);
    /// <summary>
    /// The face is towards negative Z, which the sums in StayUpright count on.
    /// </summary>
    static readonly Vector3 Mouth = new(0, 0.24f, -0.62f);

    static readonly FeedbackPlayer Hiss = new(() => Effects.Steam("C6 A5"));
    static readonly FeedbackPlayer Unlock = new(() => Effects.Pluck("C5 G5 E5 C6"));

    static readonly Mesh Skull = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.52f), SnakeCarpet.Red, at: new(0, 0.1f, 0), scale: new(1.24f, 0.6f, 1.14f))
            .Add(Shape.Ball(0.3f), Skin, at: new(0, 0.14f, -0.44f), scale: new(1.3f, 0.8f, 1))
            .AddPair(Bead(0.04f), Ink, at: new(0.13f, 0.54f, -0.6f))
    );

    static readonly Mesh Fork = Part(() =>
        new MeshBuilder()
            .Add(Shape.Tube(0.06f, (0, 0, 0), (0, 0, -0.34f)), Toybox.Red)
            .AddPair(Shape.Tube(0.06f, 0.05f, (0, 0, -0.32f), (0.06f, 0, -0.4f), (0.16f, 0, -0.52f)), Toybox.Red)
    );

    /// <summary>
    /// Points and beads both go round in fives, so they meet: a point 0.34 long, tipped by 10
    /// degrees from (0.11, -0.25), ends near height 0.44 and depth -0.31, where its bead is. Change
    /// one and the other must follow.
    /// </summary>
    static readonly Mesh Crown = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.34f, 0.18f, 0.04f), Gold)
            .Add(Shape.Cylinder(0.23f, 0.02f, 0), Color.Rgb(0xB36B00), at: new(0, 0.175f, 0))
            .AddAround(5, Shape.Lathe(0.03f, (0.13f, 0), (0, 0.34f)), Gold, at: new(0, 0.11f, -0.25f), turn: new(-10, 0, 0))
            .AddAround(5, Bead(0.055f), Coral, at: new(0, 0.42f, -0.31f))
    );

    static readonly Spray Glitter = new()
    {
        Mesh = SnakeCarpet.Diamond,
        Colors = [Gold, Cream],
        Size = (0.4f, 0.9f),
        Speed = (3, 6),
        Life = (0.5f, 0.9f),
    };

    public static readonly Picture Icon = new Portrait(new Model { Mesh = Crown }, tilt: 35);

    readonly Node _head = new() { Scale = new(Size) };
    readonly Eyes _eyes = new(0.31f, 0.21f) { Position = new(0, 0.62f, 0) };
    readonly Model _tongue = new() { Mesh = Fork, Position = Mouth };
    readonly Node _crown = new()
    {
        Position = Brow,
        Angles = new(10, 0, 0),
        Children = [new Model { Mesh = Crown }],
    };
    readonly Particles _glitter = new(Glitter) { Position = Brow };
    /// <summary>
    /// In the space of the cell, and default until TurnAwayFrom is called.
    /// </summary>
    Vector3 _body;

    public SnakeTailHex()
    {
        Body.Add(_head);
        _head.Add(new Model { Mesh = Skull });
        _head.Add(_eyes);
        _head.Add(_tongue);
        _head.Add(_crown);
        _head.Add(_glitter);
    }

    /// <summary>
    /// The length of the vector does not matter, as it is used for an angle and then normalized.
    /// </summary>
    public void TurnAwayFrom(Vector3 body)
    {
        _body = body;
        StayUpright();
    }

    public override void StayUpright()
    {
        base.StayUpright();
        // Without a direction, Normalize would divide by zero and put the head at NaN.
        if (_body == default || Parent is not { } cell)
            return;
        var away = -Vector3.Transform(_body, cell.WorldRotation);
        float turn = float.RadiansToDegrees(MathF.Atan2(-away.X, -away.Z));
        // A body at world (-1, 0, 0) gives -90 degrees, cut to -42. With the body right in front
        // the turn is near 180, and the head looks straight ahead instead of being held at one
        // limit.
        _head.Angles = new(0, MathF.Abs(turn) > 150 ? 0 : Math.Clamp(turn, -MostTurn, MostTurn), 0);
        _head.Position = Ahead * Vector3.Normalize(away);
    }

    /// <summary>Somebody pulls the carpet away under it.</summary>
    public void Flinch()
    {
        Hiss.Play();
        Body.PunchScale(new(0.16f, -0.24f, 0.16f), 0.5f, vibrato: 6);
        Body.PunchAngles(new(0, 14, 0), 0.5f, vibrato: 8);
        _crown.PunchPosition(new(0, 0.4f, 0), 0.45f, vibrato: 5, elasticity: 0);
        _eyes.Blink();
        Lick();
    }

    /// <summary>It bows so deeply that the crown jumps off.</summary>
    public IEnumerator<Wait> ThrowCrown()
    {
        Lick();
        yield return Wait.For(
            Give(() =>
            {
                Unlock.Play();
                _glitter.Burst(24);
                _eyes.Look(new(0, 0, 1));
                _crown.MoveTo(Brow + new Vector3(0, 2, 0), 0.4f).Eased(Ease.OutQuad);
                _crown.ScaleTo(1.5f, 0.4f);
                _crown.RotateBy(new(0, 360, 0), 0.42f);
            })
        );
    }

    /// <summary>
    /// It is still a child of the head here, so whoever takes it has to move it elsewhere.
    /// </summary>
    public Node TakeCrown() => _crown;

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _eyes.Look(way);
        if (way is not null)
            Lick();
    }

    protected override void Breathe()
    {
        base.Breathe();
        _eyes.Blink();
        Lick();
    }

    /// <summary>
    /// The root of the fork is the origin of its mesh, so stretching Z alone shoots it out and
    /// leaves the root in the mouth.
    /// </summary>
    void Lick() => _tongue.PunchScale(new(0, 0, 0.5f), 0.4f, vibrato: 10, elasticity: 0.6f);
}
