/*
 * Draws the safe that SafeCellState shows and plays its moves, while the cell state keeps the
 * count and decides when they run. Progress is a share of a full turn, and both the wheel's angle
 * and the lights are worked out from it. The constructor sets them at once, TurnTo moves them, and
 * Open swings the door and puts the gold bar into _gold. TakeGold then hands that bar over, so it
 * has to come after Open has finished. Door, coins and gold hang on _front, which leans as the box
 * does.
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

/// <summary>A safe with more gold than fits into it. Twelve lights round its dial tell how far that has been turned.</summary>
sealed class SafeHex : MechanicHex
{
    /// <summary>
    /// Used both for the Box mesh and for _front: change it in one place only and door, coins and
    /// gold no longer lie against the box.
    /// </summary>
    const float Lean = 36;
    const int Lights = 12;

    static readonly Color Green = Color.Rgb(0x2F7D6C);
    static readonly Color Door = Color.Rgb(0x55AD97);
    static readonly Color Dark = Color.Rgb(0x1F5A4E);
    static readonly Color Lit = Color.Rgb(0xC8FFD2);
    static readonly Color LightGold = Color.Rgb(0xFFDD7A);
    static readonly Color PaleGold = Color.Rgb(0xFFECB0);

    static readonly FeedbackPlayer Creak = new(() => Effects.Wood("C4 G3"));

    static readonly Mesh Box = Standing(
        () =>
            new MeshBuilder()
                .AddPair(Shape.Cylinder(0.16f, 0.16f, 0.05f), Gold, at: new(0.54f, 0, -0.1f))
                .Add(Shape.Box(1.62f, 1.3f, 0.66f, 0.15f), Green, at: new(0, 0.1f, 0.06f))
                .Add(Shape.Box(1.24f, 0.94f, 0.1f, 0.04f), Color.Rgb(0x17453C), at: new(0, 0.28f, -0.24f))
                .Add(Ingot, Gold, at: new(-0.2f, 1.38f, 0.08f), turn: new(0, 8, 0))
                .Add(Ingot, LightGold, at: new(0.3f, 1.38f, 0.04f), turn: new(0, -14, 0)),
        Lean
    );

    // Seen only when the door is open.
    static readonly Mesh Hoard = Part(() =>
        new MeshBuilder()
            .AddPair(Ingot, Gold, at: new(0.28f, 0.3f, -0.3f))
            .Add(Ingot, LightGold, at: new(0, 0.53f, -0.3f))
            .AddPair(Ingot, Gold, at: new(0.26f, 0.76f, -0.28f))
    );

    // Its origin is the hinge.
    static readonly Mesh Leaf = Part(() =>
        new MeshBuilder()
            .Add(Shape.Box(1.34f, 1.04f, 0.2f, 0.09f), Door, at: new(0.67f, 0, 0))
            .Add(Shape.Cylinder(0.08f, 0.28f, 0.04f), Gold, at: new(-0.03f, 0.13f, -0.06f))
            .Add(Shape.Cylinder(0.08f, 0.28f, 0.04f), Gold, at: new(-0.03f, 0.65f, -0.06f))
    );

    static readonly Mesh Wheel = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 0.14f, 0.05f), Gold)
            .AddAround(3, Shape.Tube(0.075f, (0, 0.2f, 0), (0, 0.2f, 0.34f)), PaleGold)
            .Add(Bead(0.1f), Red, at: new(0, 0.1f, 0.34f))
            .Add(Shape.Ball(0.14f), PaleGold, at: new(0, 0.1f, 0))
    );

    /// <summary>
    /// White, because Light gives each lamp its own colour through its model.
    /// </summary>
    static readonly Mesh Lamp = Part(() => new MeshBuilder().Add(Bead(0.075f), Color.White));

    static readonly Mesh Bar = Part(() => new MeshBuilder().Add(Ingot, Gold).Add(Shine(0.1f), Color.White, at: new(-0.08f, 0.22f, 0)));

    static readonly Spray Coins = new()
    {
        Mesh = Shape.Cylinder(0.12f, 0.05f, 0.02f),
        Colors = [Gold, LightGold],
        Size = (0.8f, 1.4f),
        Speed = (4, 7.5f),
        Gravity = new(0, -11, 0),
        Life = (0.6f, 1),
    };

    /// <summary>
    /// Has to stay below Bar: static fields are set in the order of the text, and this one reads
    /// Bar at once.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new Model { Mesh = Bar, Angles = new(0, -24, 0) });

    /// <summary>
    /// Worked out at each use, so unlike a static field it does not depend on standing above the
    /// meshes that use it.
    /// </summary>
    static Mesh Ingot => Shape.Box(0.42f, 0.22f, 0.3f, 0.06f);

    readonly Node _front = new() { Angles = new(Lean, 0, 0) };
    /// <summary>
    /// The hinge lies 0.67 to the side, half the leaf's width of 1.34, so the closed door is
    /// centred on the safe.
    /// </summary>
    readonly Node _door = new() { Position = new(-0.67f, 0.23f, -0.26f) };
    /// <summary>
    /// Notice and Breathe punch this inner model, while Turn sets the angles of _wheel around it.
    /// Kept apart, a punch and a turn can run together without overwriting each other.
    /// </summary>
    readonly Model _grip = new() { Mesh = Wheel };
    readonly Node _wheel = new();
    readonly Model[] _lights = new Model[Lights];
    readonly Particles _coins = new(Coins) { Position = new(0, 0.7f, -0.3f) };
    /// <summary>
    /// An empty node until Open puts the bar here.
    /// </summary>
    Node _gold = new();

    public SafeHex(float progress)
    {
        Body.Position = new(0, 0, -0.44f);
        Body.Add(new Model { Mesh = Box });
        Body.Add(_front);
        _front.Add(_door);
        _front.Add(_coins);
        _door.Add(new Model { Mesh = Leaf });
        _wheel.Add(_grip);
        _door.Add(
            new Node
            {
                Position = new(0.67f, 0.52f, -0.08f),
                Angles = Shape.Upright,
                Children = [_wheel],
            }
        );
        for (int i = 0; i < Lights; i++)
        {
            // The half step keeps the top free: the first light stands at 15 degrees, the last at
            // 345.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / Lights);
            _lights[i] = _door.Add(new Model { Mesh = Lamp, Position = new(0.67f + 0.46f * sin, 0.445f + 0.46f * cos, -0.11f) });
        }
        // A safe that is already partly turned appears so without any animation. Light needs the
        // filled _lights, so this comes after the loop.
        Progress = progress;
        Light(progress);
        Turn(progress);
    }

    /// <summary>How far the dial has been turned, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>It is hit: it ducks and loses a few coins, the dial goes once round and on to its new place, and the lights follow it.</summary>
    public IEnumerator<Wait> TurnTo(float progress)
    {
        Feedbacks.Instance.SafeBarFill.Play();
        Body.PunchAngles(new(0, 0, -12), 0.6f, vibrato: 6);
        Stretch(0.78f, 0.08f).OnComplete(() => Stretch(1, 0.35f).Eased(Ease.OutBack));
        _coins.Burst(5);
        float before = Progress;
        // Set before the tweens start, not when they end. SafeCellState compares this with its own
        // share to see whether another turn is due, and what is cleared meanwhile only changes the
        // share on its side.
        Progress = progress;
        this.Count(before, progress, 0.6f, Light).Eased(Ease.InOutQuad);
        // One whole round less is the same angle, so the wheel does not jump at the start. From
        // 0.25 to 0.5 it runs from -270 to 180 degrees, a round and a quarter. The routine waits
        // for this tween, which outlasts that of the lights by 0.1 seconds.
        yield return Wait.For(this.Count(before - 1, progress, 0.7f, Turn).Eased(Ease.OutBack));
    }

    /// <summary>It trembles, the door flies open, and a bar of gold jumps out.</summary>
    public IEnumerator<Wait> Open()
    {
        foreach (var light in _lights)
            light.Glow = 1;
        Creak.Play();
        Stretch(0.88f, 0.4f);
        yield return Wait.For(Body.ShakeAngles(new(3, 0, 6), 0.45f, vibrato: 14, fadesOut: false));
        yield return Wait.For(
            Give(() =>
            {
                Feedbacks.Instance.SafeLidOpen.Play();
                _door.RotateTo(new(0, 125, 0), 0.3f).Eased(Ease.OutBack);
                _coins.Burst(22);
                // Added only as the door opens, behind which it would lie hidden until then.
                _front.Add(new Model { Mesh = Hoard });
                // From here on TakeGold returns the real bar. It hangs on _front and not on the
                // door, so it does not swing along with it.
                _gold = _front.Add(new Model { Mesh = Bar, Position = new(0, 0.5f, -0.4f) });
                _gold.ScaleTo(1.9f, 0.4f);
                _gold.RotateBy(new(0, 360, 0), 0.45f);
                _gold.MoveTo(new(0, 1.6f, -1.1f), 0.45f).Eased(Ease.OutBack);
            })
        );
    }

    public Node TakeGold() => _gold;

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _grip.PunchAngles(new(0, 25, 0), 0.4f, vibrato: 5);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _grip.PunchAngles(new(0, -18, 0), 0.5f, vibrato: 6);
    }

    void Turn(float progress) => _wheel.Angles = new(0, 360 * progress, 0);

    void Light(float progress)
    {
        // Each light stands for a twelfth of the turn and fades in over that share. At 0.3 the
        // product is 3.6: lights 0 to 2 are fully lit, light 3 is mixed at 0.6, and the rest stay
        // dark.
        for (int i = 0; i < Lights; i++)
            _lights[i].Color = Color.Mix(Dark, Lit, Math.Clamp(progress * Lights - i, 0, 1));
    }
}
