/*
 * Draws the paddling pool of a cell and moves the balls in it. The constructor makes one ball for
 * each colour, in the order given, and the cell's indexes refer to that order. A ball goes in two
 * steps: Choose takes it off the list at once, and Throw takes it out of the pit when its turn
 * comes. Notice and Throw both start or prolong one rolling routine, which steps the pit. Deflate
 * comes last, since it ends in Leave.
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

/// <summary>The paddling pool. Its balls roll to whatever is held beside it, and it throws them like a trampoline until it has no air left.</summary>
sealed class PlaypenHex : MechanicHex
{
    const float Inside = 0.7f;
    const float BallSize = 0.3f;
    const int Bolsters = 10;

    // How long balls go on rolling.
    const float Unrest = 1.3f;
    const float Pull = 9;

    static readonly FeedbackPlayer Hiss = new(() => Effects.Steam("A5 E5 C5"));

    static readonly Mesh Pool = Standing(() =>
    {
        var pool = new MeshBuilder()
            .Add(Shape.Cylinder(Inside + 0.04f, 0.1f, 0.02f), Color.Rgb(0xBFEFE3))
            .Add(Shape.Ring(0.77f, 0.3f), Mint);
        // With ten bolsters each stands 36 degrees further on; an even number keeps coral and
        // cream alternating where the ring closes.
        for (int i = 0; i < Bolsters; i++)
            pool.Add(Bolster(), i % 2 == 0 ? Coral : Cream, at: new(0, 0.4f, 0), turn: new(0, 360f * i / Bolsters, 0));
        return pool;
    });

    static readonly Mesh Ball = Part(() => new MeshBuilder().Add(Shape.Ball(BallSize), Color.White, at: new(0, -BallSize, 0)));

    static readonly Mesh Glint = Part(() => new MeshBuilder().Add(Shine(0.11f), Color.White, at: new(-0.1f, 0.27f, 0.06f)));

    static readonly Spray Air = new()
    {
        Mesh = Shape.Ball(0.12f),
        Colors = [Color.White],
        Size = (0.6f, 1.5f),
        Speed = (1, 3),
        Gravity = new(0, 2, 0),
        Life = (0.3f, 0.7f),
    };

    /// <summary>
    /// Static fields are set in the order of the text, so this stays below the meshes and the spray
    /// that the constructor uses.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new PlaypenHex([HexType.Red, HexType.Blue, HexType.Yellow, HexType.Green]).Body);

    readonly BallPit _pit = new(Inside, BallSize);
    readonly List<Node> _balls;
    readonly Particles _air = new(Air);
    Vector3 _pull;
    double _rollsUntil;
    Routine? _rolling;

    public PlaypenHex(IReadOnlyList<HexType> colors)
    {
        Body.Add(new Model { Mesh = Pool });
        _balls = [.. colors.Select(BallOf)];
        foreach (var ball in _balls)
            Body.Add(ball);
        _pit.Pour(_balls);
        Add(_air);
    }

    /// <summary>This one is the next to go, as soon as it is its turn.</summary>
    public Node Choose(int index)
    {
        // Leaves the list before it is thrown, so that the cell's next index fits while throws
        // still wait in the queue. From red, green, blue, index 1 gives green, and blue is then 1.
        var ball = _balls[index];
        _balls.RemoveAt(index);
        return ball;
    }

    public IEnumerator<Wait> Throw(Node ball) =>
        Give(() =>
        {
            Feedbacks.Instance.PlaypenBallCollect.Play();
            // Out of the pit first, or the rolling would still count a ball that the tweens now
            // move.
            _pit.Remove(ball);
            ball.MoveTo(ball.Position + new Vector3(0, 2.2f, 0), 0.4f).Eased(Ease.OutQuad);
            ball.ScaleTo(1.2f, 0.4f);
            Roll();
        });

    /// <summary>With the last ball it loses its plug, and is off.</summary>
    public void Deflate()
    {
        Hiss.Play();
        _air.Burst(16);
        var going = Body.Sequence();
        going.Append(Body.ScaleTo(new Vector3(1.12f, 0.2f, 1.12f), 0.25f).Eased(Ease.OutBack));
        going.Call(() => Leave()).Append(Body.RotateBy(new(0, 400, 0), 0.35f).Eased(Ease.InQuad));
    }

    public override void Notice(Vector3? way)
    {
        // Without a direction the pull becomes zero, but the balls still roll on for a while and
        // settle.
        base.Notice(way);
        _pull = Pull * (way ?? default);
        Roll();
    }

    protected override void Breathe()
    {
        base.Breathe();
        if (_balls.Count > 0)
            _balls[World.Random.Next(_balls.Count)].PunchPosition(new(0, 0.2f, 0), 0.45f, vibrato: 5, elasticity: 0);
    }

    static Node BallOf(HexType type) =>
        new()
        {
            Children =
            [
                new Model { Mesh = Ball, Color = BlockColorConfig.StyleOf(type).Color },
                new Model { Mesh = Glint },
                // Other balls may hide it.
                new ColorSymbol(type, 0.5f) { Ahead = BallSize / 2 },
            ],
        };

    static Mesh Bolster()
    {
        const float radius = 0.77f;
        // Half the angle of a bolster, 14.4 degrees for ten, so each fills 28.8 of its 36 degrees.
        // The middle point, at radius / cos, is where the tangents at both ends meet.
        var (sin, cos) = MathF.SinCos(0.8f * MathF.PI / Bolsters);
        return Shape.Tube(0.13f, (-sin * radius, 0, -cos * radius), (0, 0, -radius / cos), (sin * radius, 0, -cos * radius));
    }

    void Roll()
    {
        // Each call moves the end on, but a second routine starts only when none is running, or
        // the pit would be stepped twice a frame.
        _rollsUntil = World.Clock.Now + Unrest;
        if (_rolling is not { IsOver: false })
            _rolling = this.Run(Rolling());
    }

    IEnumerator<Wait> Rolling()
    {
        while (World.Clock.Now < _rollsUntil)
        {
            yield return Wait.Frame;
            _pit.Go(World.Clock.Delta, _pull);
        }
    }
}
