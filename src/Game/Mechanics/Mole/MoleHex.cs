/*
 * Draws a hole from which a mole peeps, comes out, gets hit and sinks again. One number, Height,
 * sets the pose of the mole and of the lid on its head, and Go moves that number over time.
 * ComeUp, Hit and Hide each start a routine and keep it in _story, and Go keeps its tween in
 * _moving, so that a new movement can replace the old one. Hit and Hide stop the story that is
 * running, while ComeUp waits for it to end. Notice moves the mole only when no story is running.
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

/// <summary>A hole between stones with a lid on it, and a short-sighted mole that wears the lid as a hat when it looks out.</summary>
sealed class MoleHex : MechanicHex
{
    /// <summary>
    /// Degrees by which the finished mole mesh is tipped as one piece. Eyes and glasses are nodes
    /// of their own with their own places, so a change here does not carry them along.
    /// </summary>
    const float Lean = 26;

    // How far it is out: the lid shut, its eyes in the dark below it, hiding from something, and all of it.
    const float Below = 0;
    /// <summary>
    /// These heights must keep their order. Peeping is also where the lid is fully lifted and
    /// starts to slip back, and Notice leaves a mole at or below it alone.
    /// </summary>
    const float Peeping = 0.45f;
    const float Ducking = 0.74f;
    const float Out = 1;

    const float Depth = 1.15f;

    // It sees stars, and knows for how long.
    const float HitTime = 1.9f;
    const float DuckTime = 0.2f;
    const int Turns = 3;

    // Before it comes up.
    const float RattleTime = 0.25f;
    const float PeepTime = 0.35f;

    static readonly Color Soil = Color.Rgb(0x9A6236);
    static readonly Color[] Stones = [Color.Rgb(0xD8CDE0), Color.Rgb(0xBDB0CC), Color.Rgb(0xE6DCE6)];
    static readonly Color Fur = Color.Rgb(0x6F5A78);
    static readonly Color Skin = Color.Rgb(0xFFA9B8);

    static readonly FeedbackPlayer Clap = new(() => Effects.Wood("E4 B3"));
    static readonly FeedbackPlayer Rattle = new(() => Effects.Wood("B3 D4 B3"));

    static readonly Mesh Rim = Standing(() =>
    {
        const int stones = 9;
        var rim = new MeshBuilder().Add(Shape.Cylinder(0.8f, 0.28f, 0), Color.Rgb(0x4A2C22));
        // Each stone is built away from the middle first and then turned about it, in steps of 40
        // degrees. Nine stones and three colours mean that neighbours differ, also where the ring
        // closes.
        for (int i = 0; i < stones; i++)
            rim.Add(
                new MeshBuilder()
                    .Add(
                        Shape.Cylinder(0.135f, 0.21f, 0.08f),
                        Stones[i % Stones.Length],
                        at: new(0, 0, -0.74f),
                        scale: new(2.16f, 2, 1.64f)
                    )
                    .Build(),
                Color.White,
                turn: new(0, 360f * i / stones, 0)
            );
        return rim;
    });

    static readonly Mesh Lid = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.64f, 0.12f, 0.03f), Color.Rgb(0xDFA768))
            .Add(Shape.Box(0.04f, 0.02f, 1.2f, 0), Color.Rgb(0x7A4A28), at: new(-0.21f, 0.115f, 0))
            .Add(Shape.Box(0.04f, 0.02f, 1.2f, 0), Color.Rgb(0x7A4A28), at: new(0.21f, 0.115f, 0))
            .Add(Shape.Box(1.04f, 0.07f, 0.16f, 0.03f), Wood, at: new(0, 0.1f, 0.3f))
            .Add(Shape.Box(1.04f, 0.07f, 0.16f, 0.03f), Wood, at: new(0, 0.1f, -0.3f))
    );

    static readonly Mesh Mole = Part(() =>
    {
        var mole = new MeshBuilder()
            .Add(Shape.Egg(0.5f, 1.1f), Fur)
            .Add(Shape.Ball(0.27f), Color.Rgb(0xA68CA8), at: new(0, 0.2f, -0.42f), scale: new(1.25f, 0.9f, 1))
            .Add(Shape.Ball(0.13f), Color.Rgb(0xFF7D97), at: new(0, 0.46f, -0.66f))
            .AddPair(Shape.Box(0.11f, 0.16f, 0.06f, 0.02f), Color.White, at: new(0.06f, 0.2f, -0.68f))
            .AddPair(Shape.Ball(0.17f), Skin, at: new(0.46f, 0.1f, -0.46f), scale: new(1.1f, 0.8f, 1.2f))
            .Build();
        return new MeshBuilder().Add(mole, Color.White, turn: new(Lean, 0, 0));
    });

    static readonly Mesh Rims = Part(() =>
        new MeshBuilder()
            .AddPair(Shape.Ring(0.2f, 0.07f), Gold, at: new(0.22f, 0, 0))
            .Add(Shape.Box(0.08f, 0.05f, 0.05f, 0), Gold, at: new(0, 0, 0.04f))
    );

    static readonly Mesh Star = Part(() => new MeshBuilder().Add(Shape.Extrude(0.07f, 0, 0.02f, Outline.Star(5, 0.17f, 0.08f)), Gold));

    static readonly Spray Dirt = new()
    {
        Mesh = Bead(0.12f),
        Colors = [Soil, Color.Rgb(0x6E4526), Color.Rgb(0xB0743F)],
        Spread = 60,
        Speed = (3, 6),
        Gravity = new(0, -14, 0),
        Radius = 0.4f,
        Size = (0.5f, 1.2f),
        Life = (0.4f, 0.7f),
    };

    /// <summary>
    /// Making a hole here uses the meshes, colours and spray above, and static fields are set in
    /// the order they are written, so this must stay below them. Height is set to Out because the
    /// constructor leaves the mole hidden.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new MoleHex { Height = Out }._mole);

    readonly Node _mole = new() { Visible = false };
    readonly Model _lid = new() { Mesh = Lid };
    /// <summary>
    /// Height poses this node, while shakes and punches turn the lid inside it, so that neither
    /// overwrites the other.
    /// </summary>
    readonly Node _hat = new();
    readonly Eyes _eyes = new(0.22f, 0.17f) { Position = new(0, 0.84f, 0.04f) };
    readonly Model _glasses = new()
    {
        Mesh = Rims,
        Position = new(0, 0.92f, -0.02f),
        Angles = new(-32, 0, 0),
    };
    readonly Node _stars = new() { Position = new(0, 1.5f, 0.6f), Visible = false };
    readonly Particles _dirt = new(Dirt) { Position = new(0, 0.4f, 0) };
    /// <summary>
    /// The last of ComeUp, Hit and Hide to be started. It stays set when it is over, so ask IsOver
    /// and not only for null.
    /// </summary>
    Routine? _story;
    Tween? _moving;

    public MoleHex()
    {
        Body.Add(new Model { Mesh = Rim });
        Body.Add(_mole);
        Body.Add(_hat);
        Body.Add(_dirt);
        _hat.Add(_lid);
        _mole.Add(new Model { Mesh = Mole });
        _mole.Add(_eyes);
        _mole.Add(_glasses);
        _mole.Add(_stars);
        // Three stars, 120 degrees apart on a circle of 0.55. Hit turns their node, not the single
        // stars.
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 3);
            _stars.Add(new Model { Mesh = Star, Position = new(0.55f * sin, 0, 0.55f * cos) });
        }
        // Goes through the setter to hide the mole and put the lid on the hole, although the
        // number itself is zero already.
        Height = Below;
    }

    /// <summary>
    /// Moves with the mole, so it has to be read before a hit sends it down.
    /// </summary>
    public Vector3 Head => _mole.ToWorld(new(0, 1, 0));

    // How far it is out of its hole. The lid lies on its head, and slips back the higher that is.
    float Height
    {
        get;
        set
        {
            field = value;
            _mole.Visible = value > Below;
            // Out puts the mole at 0.28, and Below puts it Depth lower, at -0.87.
            _mole.Position = new(0, 0.28f - Depth * (1 - value), 0.04f);
            // Lift runs from 0 to 1 up to Peeping, and slip takes over from there. At Ducking,
            // slip is 0.29 / 0.55, about 0.53, and the lid tilts by about 37 degrees; at Out it is
            // 58. Eased movements may overshoot Out, so slip may reach 1.2, which is at a height
            // of 1.11.
            float slip = Math.Clamp((value - Peeping) / (Out - Peeping), 0, 1.2f);
            float lift = Math.Clamp(value / Peeping, 0, 1);
            _hat.Position = new(0, 0.42f + 0.36f * lift + 0.3f * slip, 0.16f * lift + 0.5f * slip);
            _hat.Angles = new(14 * lift + 44 * slip, 0, -6 * slip);
        }
    }

    /// <summary>It has been out for a while.</summary>
    public void Appear() => Height = Out;

    /// <summary>It will be out after so many seconds, and cannot quite wait for it.</summary>
    public void ComeUp(float delay)
    {
        // Fixed at the call, so that waiting for an earlier story uses up the delay and does not
        // add to it.
        double due = World.Clock.Now + delay;
        // It may have only this hole, and still be sinking.
        var before = _story;
        _story = this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            if (before is not null)
                yield return Wait.For(before);
            // What is left once the rattle and the peep are taken off. For a delay of 2.7 it is
            // 2.1 seconds, or 0.2 after a hit of 1.9, and the mole starts to come out at 2.7 both
            // times.
            yield return Wait.Seconds((float)(due - World.Clock.Now) - RattleTime - PeepTime);
            Rattle.Play();
            _lid.ShakeAngles(new(8, 0, 8), RattleTime, vibrato: 24);
            yield return Wait.Seconds(RattleTime);
            Go(Peeping, 0.12f);
            yield return Wait.Seconds(PeepTime);
            Feedbacks.Instance.MoleShow.Play();
            _dirt.Burst(12);
            Stretch(1.2f, 0.12f);
            // Starts when the delay is over, which is also when the cell begins to accept hits. A
            // hit can therefore come during this rise.
            yield return Wait.For(Go(Out, 0.22f).Eased(Ease.OutBack));
            Stretch(1, 0.25f);
        }
    }

    /// <summary>It sees stars, and sinks.</summary>
    public void Hit()
    {
        // Ends a ComeUp that is still rising. Its last tween is not part of the routine, and is
        // stopped by the first Go below.
        _story?.Stop();
        _story = this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            Feedbacks.Instance.MoleHit.Play();
            Body.Add(new Bang(0.9f) { Position = new(0.1f, 1.35f, 0.75f) });
            Stretch(0.6f, 0.1f);
            Go(Ducking, 0.1f);
            _glasses.RotateTo(new(-32, 20, 0), 0.1f);
            yield return Wait.Seconds(0.14f);
            Stretch(1, 0.4f);
            Go(Out, 0.3f).Eased(Ease.OutBack);
            _stars.Visible = true;
            // The time between the blow and the sinking. The stars, the sway and the looks all
            // share it, so that they end together.
            float rest = HitTime - DuckTime - 0.14f;
            _stars.RotateBy(new(0, 360 * Turns, 0), rest).Eased(Ease.Linear);
            _mole.PunchAngles(new(0, 0, 12), rest, vibrato: 3);
            // Four looks make one circle: back, right, front, left in terms of +z, +x, -z and -x.
            // Three circles are 12 looks of 0.13 seconds each.
            for (int i = 0; i < Turns * 4; i++)
            {
                _eyes.Look(new(MathF.Sin(MathF.PI / 2 * i), 0, MathF.Cos(MathF.PI / 2 * i)));
                yield return Wait.Seconds(rest / (Turns * 4));
            }
            yield return Wait.For(Duck());
        }
    }

    /// <summary>It has had enough, and stays below.</summary>
    public void Hide()
    {
        _story?.Stop();
        _story = this.Run(Duck());
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _eyes.Look(way);
        // True also when there has been no story yet. During one the eyes still follow, but the
        // height is left to the story.
        if (Height > Peeping && _story is not { IsOver: false })
            Go(way is null ? Out : Ducking, 0.2f).Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _eyes.Blink();
        _lid.PunchAngles(new(0, 0, 5), 0.4f, vibrato: 6);
    }

    IEnumerator<Wait> Duck()
    {
        // A mole that is down already makes no sound and does not shake the hole, as when Hide
        // comes before ComeUp has lifted it.
        if (Height == Below)
            yield break;
        _stars.Visible = false;
        _eyes.Look(null);
        Feedbacks.Instance.MoleIn.Play();
        yield return Wait.For(Go(Below, DuckTime).Eased(Ease.InQuad));
        Clap.Play();
        // Undoes the twist from Hit now that the mole is out of sight.
        _glasses.Angles = new(-32, 0, 0);
        Body.PunchScale(new(0.08f, -0.16f, 0.08f), 0.3f, vibrato: 6);
    }

    Tween Go(float height, float seconds)
    {
        // Two tweens on Height would pull against each other, so the old one goes first. The new
        // one is returned for the caller to ease or wait for.
        _moving?.Stop();
        return _moving = this.Change(static mole => mole.Height, static (mole, value) => mole.Height = value, height, float.Lerp, seconds);
    }
}
