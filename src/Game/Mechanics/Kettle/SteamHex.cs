/*
 * Draws the cloud and plays its flight, its landing and its end. FlyDown builds one sequence from
 * the spout to the cell and finishes in Sink, which settles the cloud on its seat. Fill tints the
 * belly by the stack inside. Burst swells the cloud and hands its particles to the parent, so it
 * can be played only once and only while the cloud has a parent. The one particle node serves all
 * of this, with Trail in flight and Puffs otherwise.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A cloud, in the air and on its cell. What it has swallowed shimmers through its belly.</summary>
sealed class SteamHex : MechanicHex
{
    const float YOffset = 3.5f;
    const float YOffsetMoveDelay = 0.55f;
    const float MoveDuration = 1.2f;
    const float MoveYDuration = 0.41f;
    const float MoveYDelay = 0.16f;

    // Of its size when it leaves the spout.
    const float Newborn = 0.45f;

    public static readonly Color White = Color.Rgb(0xF7F9FF);
    static readonly Color Shade = Color.Rgb(0xDDE5FF);

    static readonly Vector3 Seat = new(0, Block.YDelta, 0);

    static readonly FeedbackPlayer Gulp = new(() => Effects.Pop("G4 C4"));

    public static readonly Mesh Puff = Part(() => new MeshBuilder().Add(Shape.Ball(0.2f), Color.White, at: new(0, 0.06f, 0)));

    static readonly Mesh Cloud = Standing(() =>
    {
        (float X, float Z, float Size)[] puffs =
        [
            (0, 0.14f, 0.52f),
            (-0.52f, 0.02f, 0.38f),
            (0.54f, 0, 0.38f),
            (0.42f, 0.4f, 0.3f),
            (-0.38f, 0.42f, 0.3f),
        ];
        var cloud = new MeshBuilder();
        // The larger a puff, the lower its centre: size 0.52 sits at a height of 0.136, size 0.3
        // at 0.29.
        foreach (var (x, z, size) in puffs)
            cloud.Add(Shape.Ball(size), White, at: new(x, 0.5f - size * 0.7f, z), scale: new(1, 0.85f, 1));
        return cloud;
    });

    /// <summary>
    /// Built in white, so that the colour of the model decides the tint: Shade at first, the
    /// mixture from Fill later, and a stronger blue in Icon.
    /// </summary>
    static readonly Mesh Belly = Standing(() =>
        new MeshBuilder()
            .AddPair(Shape.Ball(0.28f), Color.White, at: new(0.48f, 0.08f, -0.2f), scale: new(1.1f, 0.85f, 1))
            .Add(Shape.Ball(0.32f), Color.White, at: new(0, 0.04f, -0.34f), scale: new(1.15f, 0.85f, 1))
    );

    static readonly Spray Puffs = new()
    {
        Mesh = Puff,
        Colors = [White, Shade],
        Spread = 130,
        Speed = (4, 8),
        Drag = 5,
        Gravity = new(0, 1.5f, 0),
        Radius = 0.5f,
        Size = (0.6f, 1.7f),
        Life = (0.4f, 0.8f),
    };

    /// <summary>
    /// Slower than Puffs and given a rate, for a thin trail during the flight. Static fields are
    /// set in the order they are written, so this must stay below Puffs, as Puffs must stay below
    /// Puff.
    /// </summary>
    static readonly Spray Trail = Puffs with { Speed = (0.5f, 1.5f), Rate = 16 };

    // Seen on white.
    public static readonly Picture Icon = new Portrait(
        new()
        {
            Children = [new Model { Mesh = Cloud, Color = Color.Rgb(0xD3E2FF) }, new Model { Mesh = Belly, Color = Color.Rgb(0x9CBBF7) }],
        }
    );

    readonly Model _belly = new() { Mesh = Belly, Color = Shade };
    readonly Particles _puffs = new(Puffs) { Position = new(0, 0.4f, 0) };

    public SteamHex()
        : base(2.1f)
    {
        Body.Position = new(0, 0.12f, 0);
        Body.Add(new Model { Mesh = Cloud });
        Body.Add(_belly);
        Body.Add(_puffs);
    }

    /// <summary>From where it is, high over the board and down onto the stack of its cell.</summary>
    public Tween FlyDown(int tiles)
    {
        // The cloud lands on the highest tile, not on its seat: with 4 tiles it stops 4 block
        // heights above Seat, and Sink brings it down the rest.
        var top = Seat + new Vector3(0, tiles * Block.YDelta, 0);
        Scale = default;
        _puffs.Spray = Trail;
        // The steps take 0.55, 0.41, 1.2, 0.16 and 0.41 seconds, so Sink comes after 2.73.
        // Position is read here and not when the rise begins, so the node must stand at its
        // starting place before the call.
        return this.Sequence()
            .Append(this.ScaleTo(Newborn, YOffsetMoveDelay).Eased(Ease.OutBack))
            .Append(this.MoveTo(Position with { Y = YOffset }, MoveYDuration).Eased(Ease.InOutSine))
            .Join(this.ScaleTo(1, MoveYDuration).Eased(Ease.OutBack))
            .Append(this.MoveTo(top + new Vector3(0, YOffset, 0), MoveDuration).Eased(Ease.OutSine))
            .Wait(MoveYDelay)
            .Append(this.MoveTo(top, MoveYDuration).Eased(Ease.InQuad))
            .OnComplete(Sink);
    }

    /// <summary>The colour that lies on top of the stack in it can be seen.</summary>
    public void Fill(IReadOnlyList<HexType> swallowed)
    {
        // The stack is listed from the lowest tile up, so the last entry is the top one. An empty
        // stack leaves the belly as it was.
        if (swallowed.Count > 0)
            _belly.Color = Color.Mix(Shade, BlockColorConfig.StyleOf(swallowed[^1]).Color, 0.45f);
    }

    /// <summary>It holds its breath, and is nothing but puffs.</summary>
    public IEnumerator<Wait> Burst()
    {
        Feedbacks.Instance.SteamPuffSound.Play();
        yield return Wait.For(Stretch(0.78f, 0.14f).Eased(Ease.OutQuad));
        yield return Wait.For(Body.ScaleTo(1.35f, 0.16f).Eased(Ease.InQuad));
        // Burst before the node changes its parent, about 0.3 seconds into the routine. A puff
        // lives 0.8 seconds at most, so 1.3 is enough for the last to fade.
        _puffs.Burst(22);
        // They stay in the air when the cloud has left its cell.
        Parent!.Add(_puffs, keepWorldPlace: true).DestroyAfter(1.3f);
    }

    void Sink()
    {
        Gulp.Play();
        // Swapped before the burst, so that its 8 puffs fly at 4 to 8 and not at the slow speed of
        // the trail.
        _puffs.Spray = Puffs;
        _puffs.Burst(8);
        Body.PunchScale(new(0.2f, -0.24f, 0.2f), 0.6f, vibrato: 6);
        this.MoveTo(Seat, MoveYDuration);
    }
}
