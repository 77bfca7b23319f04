/*
 * Draws an extra slot's button and plays its moments. Show picks the face and price, IsWaiting
 * covers the face with a turning arc while a film loads, Press and arriving coins make the body
 * sink, and Open ends it with a burst. Body carries the button and moves, while light and sparks
 * stay on the ground. _sinking holds the running sink tween, and the light's visibility tells Sink
 * that the button has already gone.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Mechanics;

namespace TessaSort.Level;

/// <summary>A big button that says what the slot takes: yellow for a film, blue with its price, or green with a plus.</summary>
sealed class RvHex : MechanicHex
{
    /// <summary>
    /// Height of the button's upper face, on which the symbols stand: in Key the upper plate starts
    /// at 0.46 - 0.16 = 0.30 and is 0.16 high.
    /// </summary>
    const float Top = 0.46f;

    // From the moment in which it is paid for: the cell's own sound comes then.
    const float Bursts = 0.8f;

    // A high price becomes small, and stays on the button.
    static readonly Room PriceRoom = new(112, 70) { Wraps = false, LeastSize = 20 };

    /// <summary>
    /// A camera: body, lens that widens to the right, and a play triangle. The body is 0.09 high
    /// and the triangle starts at 0.08, so it is sunk in by 0.01 and leaves no gap.
    /// </summary>
    static readonly Mesh Film = Toybox.Standing(() =>
        new MeshBuilder()
            .Add(Key(0xFFC23A, 0xD98E0B), Color.White)
            .Add(
                Shape.Extrude(0.09f, 0.03f, 0.11f, (-0.46f, -0.27f), (0.18f, -0.27f), (0.18f, 0.27f), (-0.46f, 0.27f)),
                Color.White,
                at: new(0, Top, 0)
            )
            .Add(
                Shape.Extrude(0.09f, 0.02f, 0.05f, (0.23f, -0.06f), (0.46f, -0.22f), (0.46f, 0.22f), (0.23f, 0.06f)),
                Color.White,
                at: new(0, Top, 0)
            )
            .Add(
                Shape.Extrude(0.04f, 0, 0.02f, (-0.24f, -0.15f), (0.04f, 0), (-0.24f, 0.15f)),
                Color.Rgb(0xF2A81D),
                at: new(0, Top + 0.08f, 0)
            )
    );

    static readonly Mesh Price = Toybox.Standing(() =>
        new MeshBuilder()
            .Add(Key(0x4F9BFF, 0x2361C4), Color.White)
            .Add(Treasures.SmallCoin, Color.White, at: new(0, Top, 0.27f), scale: new(0.56f))
    );

    static readonly Mesh Choice = Toybox.Standing(() =>
        new MeshBuilder()
            .Add(Key(0x5FD27E, 0x23893F), Color.White)
            .Add(Shape.Box(0.62f, 0.09f, 0.2f, 0.04f), Color.White, at: new(0, Top, 0))
            .Add(Shape.Box(0.2f, 0.09f, 0.62f, 0.04f), Color.White, at: new(0, Top, 0))
    );

    /// <summary>While a film is on its way.</summary>
    static readonly Mesh Blank = Toybox.Standing(() => new MeshBuilder().Add(Key(0xFFC23A, 0xD98E0B), Color.White));

    /// <summary>
    /// Ten points 30 degrees apart, from 0 to 270: a ring with a quarter missing, without which
    /// nobody would see it turn.
    /// </summary>
    static readonly Mesh Arc = Shape.Tube(0.06f, [.. Enumerable.Range(0, 10).Select(i => PointOf(i * 30, 0.28f))]);

    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFE9A8), Color.Rgb(0xC9C6FF)],
        Life = (0.4f, 1),
        Speed = (4, 12),
        Size = (0.25f, 0.75f),
    };

    readonly Model _key = new();
    readonly Model _arc = new()
    {
        Mesh = Arc,
        Color = Color.White,
        Position = new(0, Top + 0.04f, 0),
        Visible = false,
    };
    /// <summary>
    /// Lies flat on the button, on the other side of the middle from the coin in the Price mesh,
    /// which is at z 0.27.
    /// </summary>
    readonly Sprite _price = new() { Position = new(0, Top + 0.02f, -0.25f), Angles = new(90, 0, 0) };
    readonly Particles _sparks = new(Sparks);
    /// <summary>
    /// Hidden until the burst. Sink reads its visibility, so showing it earlier would also stop the
    /// button from answering presses.
    /// </summary>
    readonly Model _light = new()
    {
        Mesh = Pieces.Plate,
        Glow = 1,
        Visible = false,
    };
    /// <summary>
    /// The face that Show chose last, kept so that it can come back when the waiting ends.
    /// </summary>
    Mesh _face = Film;
    Tween? _sinking;

    /// <summary>
    /// Light and sparks hang on the hex and not on Body, or they would fly up with the button.
    /// </summary>
    public RvHex()
    {
        Body.Add(_key);
        Body.Add(_arc);
        Body.Add(_price);
        Add(_light);
        Add(_sparks);
    }

    /// <summary>
    /// Asked at each breath. RvCellState lets slots of the same kind take turns by the clock, so
    /// that they do not all jump at once.
    /// </summary>
    public required Func<bool> IsItsTurn { get; init; }

    /// <summary>A slot as a toy, for pictures.</summary>
    public static Node Toy()
    {
        var toy = Pieces.EmptyCell(default);
        toy.Add(new Model { Mesh = Choice });
        return toy;
    }

    /// <summary>The player waits for a film.</summary>
    public bool IsWaiting
    {
        set
        {
            _key.Mesh = value ? Blank : _face;
            _arc.Visible = value;
            // The arc is visible by now, which Turn needs: it ends at once when it finds the arc
            // hidden.
            if (value)
                _arc.Run(Turn());
        }
    }

    /// <summary>
    /// Any kind but Coin and Plus gets the film face. The price counts only for Coin; otherwise the
    /// picture becomes null, which also removes a number shown before.
    /// </summary>
    public void Show(ExtraSlotKind kind, int price)
    {
        _key.Mesh = _face = kind switch
        {
            ExtraSlotKind.Coin => Price,
            ExtraSlotKind.Plus => Choice,
            _ => Film,
        };
        _price.Picture =
            kind == ExtraSlotKind.Coin
                ? new Lettering(
                    CustomUtilities.FormatNumberWithSpaces(price),
                    new(54, Color.White) { Outline = Color.Rgb(0x1B4C9C) },
                    PriceRoom
                )
                : null;
    }

    /// <summary>
    /// RvCellState calls this before it checks whether the slot can be had, so a tap is answered
    /// even when nothing follows.
    /// </summary>
    public void Press()
    {
        Feedbacks.Instance.ButtonClick.Play();
        Sink(-0.16f);
    }

    /// <summary>
    /// The coins drop in, one by one; then it bursts, and is over in that moment. With a stack on its cell it hurries.
    /// </summary>
    public IEnumerator<Wait> Open(int price, Func<bool> isHurried)
    {
        IsLeaving = true;
        double burst = World.Clock.Now + Bursts;
        // After a film the price is 0 and no coins come, so the body shakes for the whole 0.8
        // seconds instead.
        if (price > 0)
            ExtraSlotCoinAnimation.Play(this, price, () => Sink(-0.12f));
        else
            Body.ShakeAngles(new(5, 0, 5), Bursts);
        Stretch(0.8f, Bursts);
        // Ends 0.8 seconds after the start, or sooner when isHurried answers true, which
        // RvCellState does as soon as blocks lie on the cell.
        yield return Wait.Until(() => World.Clock.Now >= burst || isHurried());
        HapticsSystem.PlayHeavyHaptic();
        _sparks.Burst(32);
        // A light runs out of the ground, and throws the button high.
        _sinking?.Stop();
        // From here on Sink does nothing. A coin that arrives late, after a hurried burst, would
        // otherwise pull the flying button back to the ground.
        _light.Visible = true;
        _light.ScaleTo(new Vector3(1.45f, 0.2f, 1.45f), 0.45f).Eased(Ease.OutCubic);
        _light.FadeTo(0, 0.45f);
        Body.MoveTo(new(0, 2.6f, 0), 0.35f).Eased(Ease.OutCubic);
        Body.RotateBy(new(-60, 0, 35), 0.35f);
        Leave();
    }

    protected override void Breathe()
    {
        if (IsItsTurn())
            Body.JumpTo(default, 0.3f, 1, 0.45f);
    }

    /// <summary>
    /// Puts the body down at once and lets it spring back to zero in 0.22 seconds. The earlier
    /// tween is stopped first, so that after quick presses or coins two of them do not move the
    /// same body.
    /// </summary>
    void Sink(float depth)
    {
        // The button has left its cell already.
        if (_light.Visible)
            return;
        _sinking?.Stop();
        Body.Position = new(0, depth, 0);
        _sinking = Body.MoveTo(default, 0.22f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// One full turn each 0.9 seconds, linear so that the turns join without a halt. When the arc
    /// is hidden, the turn under way is finished and no other begins.
    /// </summary>
    IEnumerator<Wait> Turn()
    {
        while (_arc.Visible)
            yield return Wait.For(_arc.RotateBy(new(0, 360, 0), 0.9f).Eased(Ease.Linear));
    }

    /// <summary>
    /// A wide plate in the side colour from 0 to 0.34, and a slightly narrower one in the face
    /// colour from 0.30 to Top. They overlap by 0.04, so no gap shows between them.
    /// </summary>
    static Mesh Key(uint face, uint side) =>
        new MeshBuilder()
            .Add(Plate(0.34f, 0.06f, 0.73f), Color.Rgb(side))
            .Add(Plate(0.16f, 0.07f, 0.71f), Color.Rgb(face), at: new(0, Top - 0.16f, 0))
            .Build();

    /// <summary>
    /// A rectangle a little less deep than wide: a half of 0.73 gives corners at x 0.73 and z 0.64.
    /// </summary>
    static Mesh Plate(float height, float bevel, float half) =>
        Shape.Extrude(height, bevel, 0.3f, (-half, -0.88f * half), (half, -0.88f * half), (half, 0.88f * half), (-half, 0.88f * half));

    /// <summary>
    /// Zero degrees points along z and 90 along x, so the angle runs from z towards x.
    /// </summary>
    static (float, float, float) PointOf(float degrees, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return (radius * sin, 0, radius * cos);
    }
}
