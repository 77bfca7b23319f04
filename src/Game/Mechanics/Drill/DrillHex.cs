/*
 * Shows the drill and plays its moves, while DrillCellState decides which comes next. An attack
 * runs TurnTowards, Bore, and then either Fail or DriveTo, after which the state of the new cell
 * takes over this same view and calls Arrive. The cell state waits by the public times and not for
 * the tweens, so the steps of a move have to fit within them. Bore goes on until one of the later
 * moves stops it. Heading and run-up are on _vehicle, shakes and punches on Body, and the drive on
 * the node itself, so they can overlap.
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

/// <summary>A little tunnelling machine, all drill and eagerness.</summary>
sealed class DrillHex : MechanicHex
{
    /// <summary>
    /// DrillCellState also locks the target for this time and for DriveTime, plus a margin, so a
    /// longer move needs a longer time here.
    /// </summary>
    public const float TurnTime = 0.8f;
    public const float DriveTime = 1;
    public const float FailTime = 2;

    // The drill hangs while the engine rests, and points up when it runs.
    const float Hanging = 8;
    const float Raised = -12;

    static readonly Color Yellow = Color.Rgb(0xFFB92E);
    static readonly Color Groove = Color.Rgb(0x7F88B4);
    static readonly Color Unlit = Color.Rgb(0x9C3B3B);
    static readonly Color Lit = Color.Rgb(0xFF4A3C);
    static readonly Color Hot = Color.Rgb(0xFF9C6A);

    static readonly FeedbackPlayer Scrape = new(() => Effects.Rattle("E6 D6~ G6 E6~ D6 G6~ E6 D6~ G6 E6~"));
    static readonly FeedbackPlayer Clank = new(() => Effects.Land("E3"));

    // Everything points away from the viewer.
    static readonly Mesh Hull = Standing(() =>
    {
        var wheel = Shape.Cylinder(0.13f, 0.34f, 0);
        // Lies on its side while it is put together.
        var track = new MeshBuilder()
            .Add(Shape.Extrude(0.32f, 0.05f, 0.2f, (-0.62f, 0), (0.62f, 0), (0.62f, 0.44f), (-0.62f, 0.44f)), Iron)
            .AddPair(wheel, Steel, at: new(0.38f, 0, 0.22f))
            .Add(wheel, Steel, at: new(0, 0, 0.22f))
            .Build();
        return new MeshBuilder()
            .AddPair(
                new MeshBuilder().Add(track, Color.White, turn: Shape.Upright).Build(),
                Color.White,
                at: new(0.36f, 0, -0.16f),
                turn: new(0, -90, 0)
            )
            .Add(Shape.Box(0.78f, 0.5f, 1.02f, 0.13f), Yellow, at: new(0, 0.2f, -0.2f))
            .Add(Shape.Box(0.6f, 0.36f, 0.5f, 0.12f), Color.Rgb(0x8FE3F2), at: new(0, 0.6f, -0.22f))
            .Add(Shape.Box(0.72f, 0.12f, 0.6f, 0.06f), Yellow, at: new(0, 0.92f, -0.24f))
            .Add(Shape.Tube(0.08f, (-0.26f, 0.6f, -0.62f), (-0.26f, 1.06f, -0.66f)), Iron);
    });

    static readonly Mesh Bit = Part(() =>
    {
        var winding = new (float X, float Y, float Z)[15];
        for (int i = 0; i < winding.Length; i++)
        {
            // Runs from 0 to 1 over the 15 points. Halfway, at i = 7, the radius is 0.25 and the
            // height 0.415, which keeps the winding just under the surface of the cone, with part
            // of its thickness showing.
            float way = i / (winding.Length - 1f);
            var (sin, cos) = MathF.SinCos(MathF.Tau * 2.25f * way);
            float radius = float.Lerp(0.42f, 0.08f, way);
            winding[i] = (radius * sin, 0.12f + 0.59f * way, radius * cos);
        }
        return new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.44f, 0), (0.44f, 0.1f), (0.06f, 0.76f)), Steel)
            .Add(Shape.Tube(0.09f, 0.05f, winding), Groove);
    });

    static readonly Mesh Lamp = Part(() => new MeshBuilder().Add(Shape.Ball(0.13f), Color.White));

    static readonly Spray Dust = new()
    {
        Mesh = Bead(0.12f),
        Colors = [Color.Rgb(0xE9DFF5), Color.Rgb(0xCFC3E6)],
        Size = (0.6f, 1.6f),
        Speed = (1, 2.6f),
        Gravity = new(0, 1, 0),
        Life = (0.3f, 0.7f),
    };

    static readonly Spray Sparks = new()
    {
        Mesh = Shape.Gem(4, (0, 0), (0.05f, 0.09f), (0, 0.2f)),
        Colors = [Color.White, Gold, Color.Rgb(0xFF9A3C)],
        Size = (0.6f, 1.4f),
        Speed = (3, 7),
        Life = (0.2f, 0.5f),
    };

    readonly Node _vehicle = new() { Scale = new(1.08f) };
    /// <summary>
    /// The pivot of the bit. The arm tilts and the bit spins within it, so neither tween disturbs
    /// the other.
    /// </summary>
    readonly Node _arm = new() { Position = new(0, 0.46f, 0.24f) };
    readonly Model _bit = new() { Mesh = Bit };
    readonly Model _lamp = new() { Mesh = Lamp, Position = new(0.16f, 1, -0.24f) };
    readonly Particles _dust = new(Dust) { Position = new(0, 0.2f, -0.7f) };
    readonly Particles _smoke = new(Dust) { Position = new(-0.26f, 1.2f, -0.66f) };
    /// <summary>
    /// In front of the bit, while dust and smoke are at the back. All three are on the vehicle and
    /// turn with it.
    /// </summary>
    readonly Particles _sparks = new(Sparks) { Position = new(0, 0.5f, 1) };
    bool _isRunning;
    /// <summary>
    /// The endless loop of Bore, kept so that DriveTo, Fail or Arrive can end it.
    /// </summary>
    Routine? _boring;
    Tween? _spinning;
    Tween? _driving;

    public DrillHex(float heading, bool isRunning)
    {
        _vehicle.Angles = new(0, heading, 0);
        _arm.Add(_bit);
        _vehicle.Add(new Model { Mesh = Hull });
        _vehicle.Add(_arm);
        _vehicle.Add(_lamp);
        _vehicle.Add(_dust);
        _vehicle.Add(_smoke);
        _vehicle.Add(_sparks);
        Body.Add(_vehicle);
        (_isRunning, _arm.Angles) = (isRunning, ArmAngles(isRunning));
        // Reads _isRunning, so it has to come after that is set.
        ShowHeat();
    }

    // It stands towards a side of its cell.
    protected override bool IsUpright => false;

    /// <summary>The engine coughs, and runs.</summary>
    public void Start()
    {
        Feedbacks.Instance.DrillActivate.Play();
        Run(true);
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            // The coughs come at 0 and 0.25 seconds and the last shake lasts from 0.5 to 1, which
            // fills the ChargeTime of the cell state.
            Spin(2, 0.9f);
            for (int i = 0; i < 2; i++)
            {
                _smoke.Burst(4);
                Body.PunchScale(new(0.1f, -0.16f, 0.1f), 0.25f, vibrato: 6);
                yield return Wait.Seconds(0.25f);
            }
            _smoke.Burst(6);
            Body.ShakeAngles(new(3, 0, 5), 0.5f, vibrato: 16);
        }
    }

    /// <summary>There is nothing to do for it.</summary>
    public void GiveUp()
    {
        Run(false);
        _smoke.Burst(3);
        Body.PunchScale(new(0.1f, -0.2f, 0.1f), 0.5f, vibrato: 4);
    }

    /// <summary>It turns on the spot, and takes a run-up.</summary>
    public void TurnTowards(Vector3 way)
    {
        // Heading 0 looks along +Z and 90 along +X. The way must not be zero, or Normalize below
        // gives no valid direction.
        float heading = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        // An attack taken up again from a kept board starts with a drill built at rest, so the
        // engine is set running here too.
        Run(true);
        _dust.Burst(5);
        _vehicle.RotateTo(new(0, heading, 0), 0.5f * TurnTime).Eased(Ease.InOutSine);
        Spin(4, TurnTime).Eased(Ease.InQuad);
        // Backs off from 0.48 to 0.8 seconds, after the turn is done at 0.4, and ends with
        // TurnTime.
        _vehicle.MoveTo(-0.24f * Vector3.Normalize(way), 0.4f * TurnTime).Delayed(0.6f * TurnTime).Eased(Ease.OutQuad);
    }

    /// <summary>It bores until there is a way, or certainly none.</summary>
    public void Bore(Vector3 way)
    {
        Feedbacks.Instance.DrillAttack.Play();
        _vehicle.MoveTo(0.3f * Vector3.Normalize(way), 0.15f).Eased(Ease.OutBack);
        _boring = this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            while (true)
            {
                // Starts anew every 0.15 seconds and replaces whatever spin is under way, so
                // another spin lasts only once the loop has stopped.
                Spin(1, 0.15f).Eased(Ease.Linear);
                _sparks.Burst(5);
                yield return Wait.Seconds(0.15f);
            }
        }
    }

    /// <summary>It clears away what is left, and rolls to the next cell.</summary>
    public void DriveTo(Vector3 way)
    {
        const float clearing = 0.3f;
        const int bumps = 5;
        // Waits 0.3 seconds and rolls for 0.7, which together make DriveTime.
        _driving = this.MoveTo(Position + way, DriveTime - clearing).Delayed(clearing).Eased(Ease.InOutQuad);
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(clearing);
            // Has to stop before the spin below, which the loop would otherwise cut short.
            _boring?.Stop();
            // Takes back the lunge of Bore during the drive, so that the vehicle ends in the
            // middle of the new cell.
            _vehicle.MoveTo(default, DriveTime - clearing).Eased(Ease.InOutQuad);
            Spin(4, DriveTime);
            for (int i = 0; i < bumps; i++)
            {
                _dust.Burst(3);
                Body.PunchPosition(new(0, 0.08f, 0), (DriveTime - clearing) / bumps, vibrato: 8, elasticity: 0);
                yield return Wait.Seconds((DriveTime - clearing) / bumps);
            }
        }
    }

    /// <summary>It is on the next cell now, perhaps a frame before it gets there.</summary>
    public void Arrive()
    {
        // A drive still running would go on moving the node away from the place set below.
        _driving?.Stop();
        _boring?.Stop();
        // The place is counted from the new cell. The heading stays as the drive left it.
        Position = new(0, Block.YDelta, 0);
        Run(false);
        Clank.Play();
        Body.PunchScale(new(0.1f, -0.18f, 0.1f), 0.4f, vibrato: 5);
    }

    /// <summary>It has bitten on something hard, and shakes its head.</summary>
    public void Fail()
    {
        Scrape.Play();
        Body.ShakeAngles(new(3, 2, 5), 0.5f * FailTime, vibrato: 16, fadesOut: false);
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            // The bit goes on boring through the first half, while the body shakes. The rest ends
            // at 1.9 of the 2 seconds.
            yield return Wait.Seconds(0.5f * FailTime);
            _boring?.Stop();
            Run(false);
            _vehicle.MoveTo(default, 0.3f);
            _smoke.Burst(8);
            Body.PunchAngles(new(0, 24, 0), 0.45f * FailTime, vibrato: 4);
        }
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        if (way is not null)
            Spin(1, 0.5f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _smoke.Burst(_isRunning ? 3 : 1);
        if (!_isRunning)
            return;
        Spin(1, 0.45f);
        Body.ShakeAngles(new(2, 0, 4), 0.45f, vibrato: 16);
    }

    void Run(bool isRunning)
    {
        _isRunning = isRunning;
        // The tween eases the arm over, whereas the constructor sets its angle at once.
        _arm.RotateTo(ArmAngles(isRunning), 0.3f).Eased(Ease.OutBack);
        ShowHeat();
    }

    void ShowHeat()
    {
        (_lamp.Color, _lamp.Glow) = _isRunning ? (Lit, 0.4f) : (Unlit, 0);
        (_bit.Color, _bit.Glow) = _isRunning ? (Hot, 0.15f) : (Color.White, 0);
    }

    Tween Spin(int rounds, float seconds)
    {
        // One spin at a time: two relative turns on the bit would add up. The new one is returned
        // so that the caller can ease it.
        _spinning?.Stop();
        return _spinning = _bit.RotateBy(new(0, 360 * rounds, 0), seconds);
    }

    /// <summary>
    /// At 90 the bit lies level and points forward. Running gives 78, a little up, and resting 98,
    /// a little down.
    /// </summary>
    static Vector3 ArmAngles(bool isRunning) => new(90 + (isRunning ? Raised : Hanging), 0, 0);
}
