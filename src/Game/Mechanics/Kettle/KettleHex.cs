/*
 * Shows a kettle whose lid and spout are moved apart from its pot. KettleCellState queues Blow for
 * each cloud, and Blow calls back with the place of the spout, from where the cell sends the cloud
 * or a flight to the goal. Notice raises the lid through Lift and Breathe rattles it, both asking
 * the cell through a delegate whether the kettle still boils.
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

/// <summary>The kettle: its lid dances on the steam, and clouds leave through the spout.</summary>
sealed class KettleHex : MechanicHex
{
    /// <summary>
    /// The pot mesh and the node that holds lid and spout both use this angle, and both use Place
    /// as well. Changed for one alone, the lid would no longer sit on the pot.
    /// </summary>
    const float LeanBack = 24;

    static readonly Vector3 Place = new(0.16f, 0, -0.3f);
    static readonly Color Enamel = Color.Rgb(0x7ADBC0);
    static readonly Color Inside = Color.Rgb(0x1F6F62);

    static readonly Mesh Pot = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.3f, (0.62f, 0), (0.84f, 0.34f), (0.5f, 0.8f), (0.4f, 0.8f)), Enamel)
                .Add(Shape.Cylinder(0.36f, 0.03f, 0), Inside, at: new(0, 0.79f, 0))
                .Add(Shape.Tube(0.27f, 0.15f, (-0.5f, 0.34f, -0.1f), (-0.96f, 0.36f, -0.14f), (-1.08f, 0.86f, -0.14f)), Enamel)
                .Add(Shape.Ring(0.16f, 0.1f), Cream, at: new(-1.08f, 0.92f, -0.14f), turn: new(0, 0, 12))
                .Add(Shape.Cylinder(0.14f, 0.04f, 0), Inside, at: new(-1.08f, 0.98f, -0.14f), turn: new(0, 0, 12))
                .Add(Shape.Tube(0.1f, (-0.52f, 0.62f, 0.1f), (-0.56f, 1.5f, 0.1f), (0.56f, 1.5f, 0.1f), (0.52f, 0.62f, 0.1f)), Wood)
                .Add(Shine(0.16f), Color.White, at: new(-0.42f, 0.62f, -0.5f), turn: new(-56, 34, 0)),
        LeanBack
    );

    static readonly Mesh Lid = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.42f, 0), (0.42f, 0.08f), (0.14f, 0.2f)), Cream)
            .Add(Shape.Ball(0.13f), Red, at: new(0, 0.14f, 0))
    );

    static readonly Spray Breath = new()
    {
        Mesh = SteamHex.Puff,
        Colors = [SteamHex.White],
        Direction = new(-0.3f, 1, 0.2f),
        Spread = 22,
        Speed = (1.6f, 3),
        Gravity = default,
        Size = (0.4f, 1),
        Life = (0.3f, 0.5f),
    };

    /// <summary>
    /// It is asked anew at each use, since the answer changes as clouds are made and collected.
    /// </summary>
    readonly Func<bool> _isBoiling;
    readonly Model _lid = new() { Mesh = Lid };
    /// <summary>
    /// Lift moves this node, while shakes and punches move the lid inside it, so a lid can rattle
    /// while it is raised and neither movement overwrites the other.
    /// </summary>
    readonly Node _rim;
    /// <summary>
    /// This is just above the opening of the spout in the pot mesh, in the same coordinates.
    /// </summary>
    readonly Particles _spout = new(Breath) { Position = new(-1.08f, 1.05f, -0.14f) };
    float _lift;
    Tween? _lifting;

    public KettleHex(Func<bool> isBoiling)
    {
        _isBoiling = isBoiling;
        Body.Add(new Model { Mesh = Pot, Position = Place });
        var inside = Body.Add(new Node { Position = Place, Angles = new(LeanBack, 0, 0) });
        _rim = inside.Add(new Node { Children = [_lid] });
        inside.Add(_spout);
        // The setter is what puts the rim at its height of 0.76; without this call the lid would
        // start at the bottom of the pot.
        Lift = 0;
    }

    // How far the lid is up.
    float Lift
    {
        get => _lift;
        set
        {
            // At 0 the lid lies flat on the pot, at 1 it is 0.2 higher and tilted. The value is
            // not clamped, so the easing can carry it a little beyond 1.
            _lift = value;
            (_rim.Position, _rim.Angles) = (new(0.06f * value, 0.76f + 0.2f * value, 0.1f * value), new(14 * value, 0, -16 * value));
        }
    }

    /// <summary>It comes to the boil, and what it blows leaves from the spout.</summary>
    public IEnumerator<Wait> Blow(Action<Vector3> blown)
    {
        Feedbacks.Instance.KettleCreateSteam.Play();
        _lid.ShakeAngles(new(14, 0, 18), 0.3f, vibrato: 16);
        // The queue goes on only when this gesture is over, so clouds made at the same time leave
        // one after another.
        yield return Wait.For(
            Give(() =>
            {
                _lid.PunchPosition(new(0, 0.42f, 0), 0.4f, vibrato: 6, elasticity: 0);
                _spout.Burst(9);
                // The place is read at this moment, with the kettle in the midst of its movement,
                // so that the cloud starts where the spout is seen.
                blown(_spout.WorldPosition);
            })
        );
    }

    /// <summary>It lifts its lid, as a gentleman lifts his hat.</summary>
    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // Two tweens would both write Lift, so the earlier one is stopped. The new one sets out
        // from where the lid is now.
        _lifting?.Stop();
        // The lid goes up only for a stack that is near while the kettle boils; in all other cases
        // it goes back to 0.
        float lift = way is not null && _isBoiling() ? 1 : 0;
        _lifting = this.Change(static kettle => kettle.Lift, static (kettle, value) => kettle.Lift = value, lift, float.Lerp, 0.2f)
            .Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        base.Breathe();
        // A cold kettle keeps the plain movement of the base class, without rattle or steam.
        if (!_isBoiling())
            return;
        _lid.PunchAngles(new(0, 0, 9), 0.45f, vibrato: 12);
        _spout.Burst(3);
    }
}
