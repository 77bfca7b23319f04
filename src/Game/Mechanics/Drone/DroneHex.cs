/*
 * Draws the drone and plays its moves, while a DroneStopCellState decides when and where it goes.
 * PlayFanSpinAnimation announces a flight, FlyToDronePad carries it to the next stop, and
 * PlayFlyAwayAnimation takes it off the board. Both flights begin with TakeOff, which gets the
 * fans going, hands the lowest carried floor to DropFloor and rises. The node must hang under its
 * new parent before a flight starts, because the way and the landing place of the floor are
 * reckoned from Parent. Settle sets the resting heights for a given number of floors.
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

/// <summary>
/// A drone with one big eye, on top of the floors that it carries: one for each cell that is still ahead. It hangs under the cell to which it
/// flies.
/// </summary>
sealed class DroneHex : MechanicHex
{
    /// <summary>
    /// Counted from the moment it rises: for this long the lowest floor goes up with it before it
    /// is let go.
    /// </summary>
    const float CellDropInitialDelay = 0.65f;
    const float CellDropDuration = 0.5f;
    const float DroneMaxYDistance = 5;
    const float DroneFtueMaxYDistance = 2;
    const float DroneFlightInitialDelay = 1;
    const float FinalFlyOutDuration = 2;
    const float FinalFlyOutFtueDuration = 1;
    const float DroneMoveYDuration = 0.8f;
    const float FlyAwayMoveYDuration = 0.6f;
    const float GlideTransitionTime = 0.25f;
    /// <summary>
    /// Seconds for each unit of way, so 3 units take 0.6 seconds.
    /// </summary>
    const float DroneGlideDurationFactor = 0.2f;
    const float DroneTiltDurationFactor = 0.25f;
    const float DroneTiltBackDurationFactor = 0.25f;
    /// <summary>
    /// Degrees for each unit of way: 3 units give 12, and from 5 units on DroneMaxTilt holds it at
    /// 20.
    /// </summary>
    const float DroneMaxTiltFactor = 4;
    const float DroneMaxTilt = 20;

    /// <summary>From one carried floor to the next.</summary>
    const float _blockOffset = 0.3f;

    const float FloorThickness = 0.16f;

    /// <summary>From the hit that sends it on until its cell has a floor.</summary>
    public const float FloorTime = DroneFlightInitialDelay + CellDropInitialDelay + CellDropDuration;

    /// <summary>
    /// ColorOf gives id 1 the first colour and goes round, so id 5 gets the first again. Id 0
    /// becomes a huge unsigned number instead of a negative index, and gets the last.
    /// </summary>
    static readonly Color[] Colors = [Color.Rgb(0xFF8458), Color.Rgb(0x4CC7B0), Color.Rgb(0xF08AC6), Color.Rgb(0xFFC24A)];
    static readonly Color Blade = Color.Rgb(0xE2E8FF);

    static readonly Vector3[] Rotors = [new(-0.58f, 0, 0.46f), new(0.58f, 0, 0.46f), new(-0.58f, 0, -0.5f), new(0.58f, 0, -0.5f)];

    static readonly Mesh Frame = Standing(() =>
    {
        var frame = new MeshBuilder().AddPair(Shape.Tube(0.05f, (0.22f, 0.06f, 0.3f), (0.3f, 0, 0), (0.22f, 0.06f, -0.3f)), Steel);
        foreach (var place in Rotors)
            frame.Add(Shape.Tube(0.07f, (0, 0.2f, 0), (place.X, 0.18f, place.Z)), Iron);
        return frame;
    });

    /// <summary>
    /// White, because the model that shows it brings the colour of the drone.
    /// </summary>
    static readonly Mesh Guards = Standing(() =>
    {
        var guards = new MeshBuilder().Add(Shape.Ball(0.5f), Color.White, at: new(0, -0.02f, 0), scale: new(1.12f, 0.56f, 1.24f));
        foreach (var place in Rotors)
            guards.Add(Shape.Ring(0.37f, 0.16f), Color.White, at: place with { Y = 0.2f });
        return guards;
    });

    static readonly Mesh Fan = Part(() =>
        new MeshBuilder().Add(Shape.Box(0.62f, 0.04f, 0.15f, 0), Blade).Add(Shape.Cylinder(0.1f, 0.1f, 0.04f), Color.White)
    );

    // A fan that spins so fast that nobody can see its blades.
    static readonly Mesh Blur = Part(() => new MeshBuilder().Add(Shape.Cylinder(0.33f, 0.02f, 0), Color.White));

    // The light darkens what is low in its mesh.
    static readonly Mesh Eye = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.4f), Color.White, at: new(0, 0.1f, 0), scale: new(1, 0.9f, 1))
            .Add(Bead(0.22f), Ink, at: new(0, 0.4f, -0.26f))
            .Add(Bead(0.07f), Color.White, at: new(-0.08f, 0.72f, -0.34f))
    );

    static readonly Spray Dust = new()
    {
        Mesh = Bead(0.1f),
        Colors = [Color.White, Pieces.CellColor],
        Spread = 85,
        Speed = (2, 4.5f),
        Size = (0.5f, 1.2f),
        Life = (0.25f, 0.5f),
    };

    /// <summary>
    /// This runs the constructor while the static fields are still being set, in the order of the
    /// text. It must stay below the colours, rotors, meshes and Dust, or the portrait would be
    /// built from nulls.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new DroneHex(1, isFtue: false).Body);

    readonly bool _isFtue;
    readonly Node _craft = new();
    /// <summary>
    /// Holds the floors and the craft together, so that both can sink by one floor without moving
    /// Body or the node itself.
    /// </summary>
    readonly Node _load = new();
    /// <summary>
    /// The node sits 0.4 up and its mesh 0.4 down again, which leaves the eye where it is but lets
    /// it turn about a point inside it instead of its foot.
    /// </summary>
    readonly Node _eye = new() { Position = new(0, 0.4f, 0), Children = [new Model { Mesh = Eye, Position = new(0, -0.4f, 0) }] };
    readonly List<Node> _fans = [];
    readonly List<Model> _blurs = [];
    /// <summary>
    /// From the lowest to the highest; the lowest is the next to fall.
    /// </summary>
    readonly List<Model> _carryingBlocks = [];
    readonly Particles _dust = new(Dust) { Position = new(0, 0.1f, 0) };
    Tween? _spinning;
    bool _isSpinning;

    public DroneHex(int droneId, bool isFtue)
    {
        _isFtue = isFtue;
        Body.Add(_load);
        _load.Add(Footing);
        _load.Add(_craft);
        _craft.Add(new Model { Mesh = Frame });
        _craft.Add(new Model { Mesh = Guards, Color = ColorOf(droneId) });
        _craft.Add(_eye);
        // Outside Body, so the dust neither leans nor gets squashed with the drone.
        Add(_dust);
        foreach (var place in Rotors)
        {
            _fans.Add(_craft.Add(new Model { Mesh = Fan, Position = place with { Y = 0.24f } }));
            _blurs.Add(
                _craft.Add(
                    new Model
                    {
                        Mesh = Blur,
                        Color = Blade.Fade(0.55f),
                        Position = place with { Y = 0.28f },
                        Visible = false,
                    }
                )
            );
        }
    }

    /// <summary>
    /// How far TakeOff lifts it above the place where it stood.
    /// </summary>
    float Height => _isFtue ? DroneFtueMaxYDistance : DroneMaxYDistance;

    /// <summary>Tells a drone and its pads from others.</summary>
    public static Color ColorOf(int droneId) => Colors[(int)((uint)(droneId - 1) % Colors.Length)];

    /// <summary>It stands on its cell, with the floors for all that are ahead.</summary>
    public void Settle(int floors, bool isSpinning)
    {
        while (_carryingBlocks.Count < floors)
            _carryingBlocks.Add(Footing.Add(new Model { Mesh = Pieces.Cell, Color = Pieces.CellColor }));
        // The floor at this index is destroyed first and taken from the list after that, until
        // just the wanted number is left. With 3 floors and 2 wanted, index 2 goes.
        for (; _carryingBlocks.Count > floors; _carryingBlocks.RemoveAt(floors))
            _carryingBlocks[floors].Destroy();
        for (int i = 0; i < floors; i++)
            _carryingBlocks[i].Position = new(0, _blockOffset * i - FloorThickness, 0);
        // Level with the step of the top floor: 3 floors put it at 0.6, a single one at 0.
        _craft.Position = new(0, _blockOffset * (floors - 1), 0);
        // DropFloor has lowered the load by one step. With one floor fewer, the heights set above
        // are one step lower too, so undoing the shift here makes nothing jump.
        _load.Position = default;
        // Without a change the fans are left alone, since Spin would start their turn from the
        // beginning.
        if (isSpinning == _isSpinning)
            return;
        Spin(isSpinning);
        if (!isSpinning)
            Feedbacks.Instance.DroneOff.Play();
    }

    /// <summary>The next hit will send it on.</summary>
    public void PlayFanSpinAnimation()
    {
        Feedbacks.Instance.DroneActivate.Play();
        Spin(true);
        _craft.PunchPosition(new(0, 0.3f, 0), 0.6f, vibrato: 5, elasticity: 0.4f);
    }

    /// <summary>It flies to the middle of the cell that it now hangs under.</summary>
    public IEnumerator<Wait> FlyToDronePad()
    {
        // The lift-off comes first and takes a second of shaking plus the rise; only then is the
        // way measured.
        yield return Wait.For(TakeOff(DroneMoveYDuration));
        // Parent is already the cell to which it flies, so its origin is the goal. Height is left
        // out, as the glide is level.
        var way = Parent!.ToWorld(default) - WorldPosition;
        way.Y = 0;
        float distance = way.Length();
        float time = distance * DroneGlideDurationFactor;
        // Level and at a right angle to the way, so that a positive angle tips the top forwards. A
        // way along +Z gives the X axis.
        var axis = new Vector3(way.Z, 0, -way.X) / distance;
        float tilt = Math.Clamp(distance * DroneMaxTiltFactor, 0, DroneMaxTilt);
        // Turns the side with the pupil, which looks along -Z, to the way: a way along -Z needs no
        // turn, one along +X needs -90 degrees.
        _craft.RotateTo(new(0, float.RadiansToDegrees(MathF.Atan2(-way.X, -way.Z)), 0), GlideTransitionTime);
        yield return Wait.Seconds(GlideTransitionTime);

        Lean(0, tilt, time * DroneTiltDurationFactor).Eased(Ease.OutQuad);
        // Begins at 0.625 of the glide and ends at 0.875, so it does not overlap the first lean,
        // which ends at 0.25. In a glide of 0.6 seconds it is upright again after 0.525.
        Lean(tilt, 0, time * DroneTiltBackDurationFactor).Delayed(time * (1 - 1.5f * DroneTiltBackDurationFactor)).Eased(Ease.OutCubic);
        yield return Wait.For(this.MoveTo(new(0, Position.Y, 0), time).OnUpdate(StayUpright));

        yield return Wait.Seconds(GlideTransitionTime);
        // Done after 0.64 of the 0.8 seconds that the descent takes, so it faces the front before
        // it touches down.
        _craft.RotateTo(default, 0.8f * DroneMoveYDuration).Eased(Ease.OutCubic);
        yield return Wait.For(this.MoveTo(new(0, Block.YDelta, 0), DroneMoveYDuration).Eased(Ease.InSine));
        Feedbacks.Instance.DroneFly.Stop();
        _dust.Burst(10);
        Body.PunchScale(new(0.1f, -0.2f, 0.1f), 0.4f, vibrato: 6);

        Tween Lean(float from, float to, float seconds) =>
            Body.Count(from, to, seconds, angle => Body.Rotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(angle)));
    }

    /// <summary>It leaves for good.</summary>
    public void PlayFlyAwayAnimation(Action<Node, float> flyToGoal)
    {
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(TakeOff(FlyAwayMoveYDuration));
            // The last floor still hangs there for a moment.
            yield return Wait.Seconds(MathF.Max(0, CellDropInitialDelay - FlyAwayMoveYDuration) + 0.05f);
            // Only Body is handed over. By now the floor has been moved out of it, or it would fly
            // off to the goal as well.
            flyToGoal(Body, _isFtue ? FinalFlyOutFtueDuration : FinalFlyOutDuration);
            Feedbacks.Instance.DroneFly.Stop();
            Leave();
        }
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // Tips the eye towards the thing that is held near, by up to 30 degrees for a way of
        // length 1, and back upright when there is none.
        _eye.RotateTo(way is { } there ? new(30 * there.Z, 0, -30 * there.X) : default, 0.15f).Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        if (_isSpinning)
            _craft.PunchPosition(new(0, 0.12f, 0), 0.5f, vibrato: 4, elasticity: 0.5f);
        else
            _eye.PunchAngles(new(0, 0, 16), 0.5f, vibrato: 4);
    }

    protected override void Disabled()
    {
        // The flights stop this sound only in their last steps, which a drone that is disabled in
        // mid-air does not reach.
        if (Feedbacks.Instance.DroneFly.IsPlaying)
            Feedbacks.Instance.DroneFly.Stop();
    }

    IEnumerator<Wait> TakeOff(float time)
    {
        // With an odd cost a single hit sends it on, so the fans may still be at rest here. After
        // PlayFanSpinAnimation they are turning already.
        if (!_isSpinning)
            Spin(true);
        Feedbacks.Instance.DroneActivate.Play();
        _craft.ShakeAngles(new(3, 0, 3), DroneFlightInitialDelay, vibrato: 14, fadesOut: false);
        yield return Wait.Seconds(DroneFlightInitialDelay);
        Feedbacks.Instance.DroneFly.Play();
        _dust.Burst(8);
        DropFloor();
        yield return Wait.For(this.MoveTo(Position + new Vector3(0, Height, 0), time).Eased(Ease.OutSine).OnUpdate(StayUpright));
    }

    // The lowest one falls back to where it lay, and is seen until the cell itself is there.
    void DropFloor()
    {
        if (_carryingBlocks.Count == 0)
            return;
        var floor = _carryingBlocks[0];
        // Off the list at once, so that a later Settle neither moves nor destroys it while it
        // falls.
        _carryingBlocks.RemoveAt(0);
        // Taken before the rise, while the floor still lies in its old place, and kept in the
        // parent's space. Once the drone has climbed, that place could no longer be read from the
        // floor.
        var place = Parent!.FromWorld(floor.WorldPosition);
        this.After(
            CellDropInitialDelay,
            () =>
            {
                Parent!.Add(floor, keepWorldPlace: true);
                floor.MoveTo(place, CellDropDuration).Eased(Ease.OutBounce);
                // The bounce first touches the ground at about 0.36 of its time, which is when the
                // sound belongs.
                floor.After(0.36f * CellDropDuration, Feedbacks.Instance.DroneDrop.Play);
                // FloorTime ends with the fall, and the extra 0.1 seconds cover the change to the
                // real cell.
                floor.DestroyAfter(CellDropDuration + 0.1f);
                // The rest moves down one step, so the next floor takes the height of the one that
                // fell.
                _load.MoveTo(new(0, -_blockOffset, 0), 0.1f);
            }
        );
    }

    void Spin(bool isOn)
    {
        _isSpinning = isOn;
        // Two counts at once would both set the angles of the fans.
        _spinning?.Stop();
        foreach (var fan in _fans)
            fan.Visible = true;
        foreach (var blur in _blurs)
            blur.Visible = isOn;
        // Two and a half turns, faster and faster when switched on, slower and slower when
        // switched off. The blades go only at the end of the first kind, when the blur stands in
        // for them.
        _spinning = this.Count(0, 900, 0.8f, Turn).Eased(isOn ? Ease.InQuad : Ease.OutQuad).OnComplete(Blurred);

        void Turn(float angle)
        {
            foreach (var fan in _fans)
                fan.Angles = new(0, angle, 0);
        }

        void Blurred()
        {
            foreach (var fan in _fans)
                fan.Visible = !isOn;
        }
    }
}
