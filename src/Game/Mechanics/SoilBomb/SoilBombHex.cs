/*
 * Draws a bomb that lies in a heap of soil, at a height that follows from its cost. PlaceFor and
 * HillFor turn the cost into the place of the bomb and the height of the hill, and the
 * constructor, Rise and Swell share them, so that a bomb set up at some cost looks like one that
 * was brought there by hits. SoilBombCellState lowers the cost first and then calls Rise; at the
 * end it calls Swell, waits as long as that lasts, and calls Explode. After that the node removes
 * itself once the smoke is gone.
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

/// <summary>A bomb that somebody has planted like a turnip. The less soil is on it, the more of it is to be seen.</summary>
sealed class SoilBombHex : MechanicHex
{
    const float RiseTime = 0.5f;
    /// <summary>
    /// It has to outlast the particles, which live up to 0.9 seconds, and the flash, which takes
    /// 0.32.
    /// </summary>
    const float LastSmoke = 1.5f;

    static readonly Color Soil = Color.Rgb(0x8A5630);
    static readonly Color Clod = Color.Rgb(0xA86D40);
    static readonly Color Shell = Color.Rgb(0x3B3656);

    // How far the soil has fallen off, by what is left to do.
    static readonly float[] Bareness = [1, 1, 0.9f, 0.6f, 0.25f, 0];

    static readonly Mesh Bed = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.2f, (0.96f, 0), (0.8f, 0.24f), (0.5f, 0.3f)), Soil)
            .Add(Shape.Ball(0.17f), Clod, at: new(-0.72f, 0.06f, -0.3f))
            .Add(Shape.Ball(0.13f), Clod, at: new(-0.44f, 0.06f, -0.66f))
            .Add(Shape.Ball(0.16f), Clod, at: new(0.7f, 0.06f, -0.36f))
    );

    // Towards the upper side.
    static readonly Mesh Ridge = Standing(() =>
        new MeshBuilder().Add(Shape.Tube(0.5f, (0, 0, 0), (0, 0, 0.94f)), Soil, scale: new(1, 0.48f, 1))
    );

    static readonly Mesh Hill = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (0.78f, 0), (0.62f, 0.62f), (0.2f, 0.94f)), Soil)
            .Add(Shape.Ball(0.12f), Clod, at: new(0.36f, 0.62f, -0.34f))
            .Add(Shape.Ball(0.1f), Clod, at: new(-0.4f, 0.5f, -0.4f))
    );

    /// <summary>
    /// White, because the colour comes from the model: Swell can redden the ball while the cap, a
    /// mesh of its own, keeps its colours.
    /// </summary>
    static readonly Mesh Ball = Part(() => new MeshBuilder().Add(Shape.Ball(0.6f), Color.White));

    static readonly Mesh Cap = Part(() =>
        new MeshBuilder()
            .Add(Shine(0.2f), Color.White, at: new(-0.27f, 1.08f, -0.08f), turn: new(-8, 0, 16))
            .Add(Shape.Cylinder(0.2f, 0.18f, 0.05f), Color.Rgb(0x746C98), at: new(0.1f, 1.1f, 0.1f), turn: new(14, 0, -16))
            .Add(Shape.Tube(0.075f, (0.12f, 1.2f, 0.12f), (0.26f, 1.6f, 0.2f), (0.6f, 1.4f, 0.2f)), Cream)
    );

    static readonly Mesh Flame = Part(() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.1f, 0, 0.05f, Outline.Star(7, 0.33f, 0.18f)), Color.Rgb(0xFF8A2E))
            .Add(Shape.Extrude(0.1f, 0, 0.04f, Outline.Star(7, 0.19f, 0.1f)), Color.Rgb(0xFFF0A0), at: new(0, 0.05f, 0))
    );

    static readonly Spray Clods = new()
    {
        Mesh = Bead(0.13f),
        Colors = [Soil, Clod, Color.Rgb(0x6E4526)],
        Size = (0.6f, 1.6f),
        Speed = (3, 7),
        Gravity = new(0, -14, 0),
        Life = (0.5f, 0.9f),
    };

    static readonly Spray Smoke = new()
    {
        Mesh = Bead(0.24f),
        Colors = [Color.White, Color.Rgb(0xFFE3B0), Color.Rgb(0xD9CDEA)],
        Size = (0.5f, 1.5f),
        Speed = (2, 5),
        Gravity = new(0, 1, 0),
        Drag = 3,
        Life = (0.4f, 0.9f),
    };

    static readonly Spray Sparks = new()
    {
        Mesh = Shape.Gem(4, (0, 0), (0.05f, 0.08f), (0, 0.16f)),
        Colors = [Color.White, Gold],
        Size = (0.6f, 1.2f),
        Speed = (1.5f, 3.5f),
        Life = (0.2f, 0.45f),
    };

    public static readonly Picture Icon = new Portrait(
        new Node { Children = [new Model { Mesh = Ball, Color = Shell }, new Model { Mesh = Cap }, FlameOn()] }
    );

    /// <summary>
    /// Bed, hill and ridges are together in here, so that Explode can hide them at one stroke.
    /// </summary>
    readonly Node _soil = new();
    readonly Model _hill = new() { Mesh = Hill };
    /// <summary>
    /// This node is what jumps, shakes and stays upright. The ball hangs 0.36 lower inside it, so
    /// at cost 5 it is at -0.36 and at cost 1 at 0.04.
    /// </summary>
    readonly Node _bomb = new();
    readonly Model _ball = new()
    {
        Mesh = Ball,
        Color = Shell,
        Position = new(0, -0.36f, 0),
        Children = [new Model { Mesh = Cap }],
    };
    readonly Model _flame = FlameOn();
    /// <summary>
    /// The fuse in the cap ends at this point, and the flame of FlameOn is beside it. If the fuse
    /// changes, all three have to move.
    /// </summary>
    readonly Particles _sparks = new(Sparks) { Position = new(0.6f, 1.4f, 0.2f) };
    readonly Particles _clods = new(Clods) { Position = new(0, 0.5f, 0) };
    readonly Particles _smoke = new(Smoke) { Position = new(0, 0.6f, 0) };
    /// <summary>
    /// The last jump, kept so that a later movement can stop it.
    /// </summary>
    Tween? _rising;

    // It lies flat on its cell.
    public SoilBombHex(int cost)
        : base(shadow: 0)
    {
        _soil.Add(new Model { Mesh = Bed });
        _soil.Add(_hill);
        _ball.Add(_flame);
        _ball.Add(_sparks);
        _bomb.Add(_ball);
        Body.Add(_soil);
        Body.Add(_bomb);
        Body.Add(_clods);
        Body.Add(_smoke);
        // Set without a tween, as a bomb may be shown for the first time at any cost.
        _bomb.Position = PlaceFor(cost);
        _hill.Scale = HillFor(cost);
        _flame.Visible = cost <= 1;
    }

    // Its soil is joined to that of its neighbours.
    protected override bool IsUpright => false;

    /// <summary>
    /// The soil is left out, because its ridges point at neighbouring cells and must turn along
    /// with the board.
    /// </summary>
    public override void StayUpright() => _bomb.WorldRotation = Quaternion.Identity;

    /// <summary>The soil goes on towards these sides.</summary>
    public void JoinSoil(IEnumerable<int> directions)
    {
        // The ridge mesh runs towards positive Z, so direction 0 needs no turn and direction 2
        // gets 120 degrees. Ridges are added and not replaced, so this is to be called once for a
        // bomb.
        foreach (int direction in directions)
            _soil.Add(new Model { Mesh = Ridge, Angles = new(0, 60 * direction, 0) });
    }

    /// <summary>It jumps, and comes to lie higher than before.</summary>
    public void Rise(int cost)
    {
        Feedbacks.Instance.SoilBombHit.Play();
        _clods.Burst(12);
        _hill.ScaleTo(HillFor(cost), 0.3f).Eased(Ease.OutBack);
        // Two hits close together would otherwise leave two tweens writing the same position.
        _rising?.Stop();
        _rising = _bomb.JumpTo(PlaceFor(cost), 0.7f, 1, RiseTime).Eased(Ease.OutBounce);
        Body.PunchScale(new(0.08f, -0.14f, 0.08f), RiseTime, vibrato: 5);
        // A hit at cost 2 leaves 1, and from there on the fuse burns, as it does in the
        // constructor for a bomb that starts at 1.
        if (cost > 1)
            return;
        _flame.Visible = true;
        _flame.PunchScale(new(0.6f), 0.5f, vibrato: 6);
        _sparks.Burst(10);
    }

    /// <summary>It knows what is coming.</summary>
    public void Swell(float seconds)
    {
        // A bomb that is drawn in by its neighbour may still lie deep, at cost 5 for example, so
        // hill and bomb go from wherever they are to their places for cost 1 within the given
        // time.
        _hill.ScaleTo(HillFor(1), seconds);
        _rising?.Stop();
        _bomb.MoveTo(PlaceFor(1), seconds).Eased(Ease.OutQuad);
        _bomb.ScaleTo(1.3f, seconds).Eased(Ease.InQuad);
        // The share runs from 0 to 1, so halfway through the ball is an even mix of its shell
        // colour and red.
        this.Count(0, 1, seconds, share => _ball.Color = Color.Mix(Shell, Red, share));
    }

    public void Explode()
    {
        IsLeaving = true;
        Feedbacks.Instance.SoilBombExplode.Play();
        // Hidden and not destroyed: smoke, clods and flash are children of the body too and still
        // have to be seen.
        _soil.Visible = _bomb.Visible = false;
        _smoke.Burst(16);
        _clods.Burst(22);
        var flash = Body.Add(
            new Model
            {
                Mesh = Flame,
                Glow = 0.3f,
                Position = new(0, 1, 0),
                Angles = new(-20, 30, 0),
            }
        );
        // One after the other: 0.12 seconds to grow and 0.2 to vanish.
        var bang = flash.Sequence();
        bang.Append(flash.ScaleTo(4.4f, 0.12f).Eased(Ease.OutBack));
        bang.Append(flash.ScaleTo(0, 0.2f).Eased(Ease.InQuad));
        this.After(LastSmoke, Destroy);
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        if (way is not null)
            _bomb.ShakeAngles(new(6, 0, 8), 0.5f, vibrato: 14);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _bomb.PunchAngles(new(0, 0, 6), 0.5f, vibrato: 5);
        // A bomb whose fuse is not lit yet only sways.
        if (!_flame.Visible)
            return;
        _flame.PunchScale(new(0.4f), 0.5f, vibrato: 8);
        _sparks.Burst(6);
    }

    /// <summary>
    /// Cost 5 and more gives 0, cost 2 gives 0.3, and cost 1 or 0 gives 0.4, the highest place.
    /// </summary>
    static Vector3 PlaceFor(int cost) => new(0, 0.5f - 0.1f * Math.Clamp(cost, 1, 5), 0);

    /// <summary>
    /// Only the height shrinks: cost 5 keeps all of it, cost 3 leaves 1 - 0.7 * 0.6 = 0.58, and
    /// cost 1 leaves 0.3. The clamp keeps the index within the six entries.
    /// </summary>
    static Vector3 HillFor(int cost) => new(1, 1 - 0.7f * Bareness[Math.Clamp(cost, 0, 5)], 1);

    /// <summary>
    /// Makes a new model at each call, since the icon and each bomb need a flame of their own.
    /// </summary>
    static Model FlameOn() =>
        new()
        {
            Mesh = Flame,
            Position = new(0.62f, 1.38f, 0.2f),
            Angles = new(-30, 0, 0),
        };
}
