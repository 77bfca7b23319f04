/*
 * Builds the toaster's model and animates it in routines: Load drops two slices into the rack,
 * Cook sinks them, Pop throws them up and TakeToasts hands them to the caller. The slices array is
 * empty until Load runs and again after TakeToasts or Rest, so Pop and TakeToasts, which index
 * both slices, need a Load before them. The rack has one current tween, which Move replaces. The
 * hot flag keeps Notice from lifting the rack and chooses what Breathe does.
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

/// <summary>Two knobs and a slot for crumbs look like a face, and so it has one.</summary>
sealed class ToasterHex : MechanicHex
{
    /// <summary>
    /// Case has this lean built into its mesh, while the inner node takes it as an angle at the
    /// same Place, so slots, lever and rack stay lined up with the housing.
    /// </summary>
    const float LeanBack = 28;

    // Heights of the slices and the lever.
    const float Above = 1.9f;
    const float Ready = 0.46f;
    const float Peeping = 0.74f;
    const float Sunk = 0.08f;
    const float Up = 0.62f;
    const float Down = 0.16f;

    static readonly Vector3 Place = new(0, 0, -0.36f);
    static readonly Color Heat = Color.Rgb(0xFF7A2E);

    static readonly FeedbackPlayer Drop = new(() => Effects.Wood("A4 E4"));

    static readonly Mesh Case = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Box(1.66f, 0.2f, 1f, 0.08f), Iron)
                .Add(Shape.Box(1.6f, 0.9f, 0.96f, 0.3f), Color.Rgb(0xDCE3F5), at: new(0, 0.1f, 0))
                .AddPair(Shape.Cylinder(0.14f, 0.1f, 0.04f), Red, at: new(0.42f, 0.54f, -0.45f), turn: Shape.Upright)
                .Add(Shape.Box(0.54f, 0.1f, 0.08f, 0.04f), Iron, at: new(0, 0.28f, -0.48f)),
        LeanBack
    );

    static readonly Mesh Slots = Part(() =>
        new MeshBuilder()
            .Add(Shape.Box(1.12f, 0.04f, 0.24f, 0), Color.White, at: new(0, 0.98f, 0.18f))
            .Add(Shape.Box(1.12f, 0.04f, 0.24f, 0), Color.White, at: new(0, 0.98f, -0.16f))
    );

    static readonly Mesh Knob = Part(() => new MeshBuilder().Add(Shape.Box(0.22f, 0.15f, 0.36f, 0.07f), Red));

    static readonly Mesh Bread = Part(() => Slice(0xE3B377, 0xFFF4DE));

    public static readonly Mesh Toast = Part(() => Slice(0xC4793A, 0xFFDFA3));

    static readonly Spray Crumbs = new()
    {
        Mesh = Shape.Box(0.09f, 0.07f, 0.08f, 0.02f),
        Colors = [Color.Rgb(0xC4793A), Color.Rgb(0xFFDFA3)],
        Spread = 50,
        Speed = (3, 6),
        Gravity = new(0, -9, 0),
        Size = (0.6f, 1.3f),
        Life = (0.4f, 0.7f),
    };

    static readonly Spray Smoke = new()
    {
        Mesh = Bead(0.12f),
        Colors = [Color.Rgb(0xF7F9FF)],
        Spread = 25,
        Speed = (1, 2),
        Gravity = default,
        Radius = 0.3f,
        Size = (0.6f, 1.3f),
        Life = (0.3f, 0.5f),
    };

    readonly Model _slots = new() { Mesh = Slots, Color = Iron };
    readonly Model _lever = new() { Mesh = Knob, Position = new(0.9f, Up, 0) };
    /// <summary>
    /// The slices are its children, so moving it lifts or sinks both at once.
    /// </summary>
    readonly Node _rack = new();
    readonly Node _inside = new() { Position = Place, Angles = new(LeanBack, 0, 0) };
    readonly Particles _crumbs = new(Crumbs) { Position = new(0, 1, 0) };
    readonly Particles _smoke = new(Smoke) { Position = new(0, 1.05f, 0) };

    // The farther one first.
    Model[] _slices = [];
    Tween? _moving;
    /// <summary>
    /// True from the start of Cook until CoolDown.
    /// </summary>
    bool _isHot;

    public ToasterHex()
    {
        Body.Add(new Model { Mesh = Case, Position = Place });
        Body.Add(_inside);
        _inside.Add(_slots);
        _inside.Add(_lever);
        _inside.Add(_rack);
        _inside.Add(_crumbs);
        _inside.Add(_smoke);
    }

    /// <summary>Two slices of bread fall into it.</summary>
    public IEnumerator<Wait> Load()
    {
        _slices = [SliceAt(0.1f, 0, 0.27f, -7), SliceAt(-0.1f, -0.08f, -0.06f, 4)];
        // Completing the tween at once puts the rack at 1.9, from where the next move lets it fall
        // to 0.46.
        Move(Above, 0).Complete();
        Move(Ready, 0.35f).Eased(Ease.OutBounce);
        // A standard bounce first hits the bottom after about 0.36 of its time, here 0.13 seconds,
        // so sound and squash come right after the first impact. Both waits together last the 0.35
        // seconds of the fall.
        yield return Wait.Seconds(0.15f);
        Drop.Play();
        Body.PunchScale(new(0.04f, -0.07f, 0.04f), 0.35f, vibrato: 8);
        yield return Wait.Seconds(0.2f);

        Model SliceAt(float x, float y, float z, float tilt)
        {
            // Starts at scale zero and grows while the rack falls, so no slice appears in the air
            // at full size.
            var slice = _rack.Add(new Model { Mesh = Bread, Position = new(x, y, z) });
            (slice.Angles, slice.Scale) = (new(0, 0, tilt), default);
            slice.ScaleTo(1, 0.15f);
            return slice;
        }
    }

    /// <summary>The lever goes down, and it glows.</summary>
    public IEnumerator<Wait> Cook()
    {
        // A toaster that starts out cooked gets here without a Load, so the bread has to fall in
        // first.
        if (_slices.Length == 0)
            yield return Wait.For(Load());
        Feedbacks.Instance.ToasterCook.Play();
        // Set before the rack sinks, because a Notice during the descent would otherwise replace
        // that tween and lift the bread again.
        _isHot = true;
        _lever.MoveTo(_lever.Position with { Y = Down }, 0.14f).Eased(Ease.InQuad);
        Move(Sunk, 0.14f).Eased(Ease.InQuad);
        // Waits for lever and rack to reach the bottom; glow and smoke follow only then.
        yield return Wait.Seconds(0.14f);
        (_slots.Color, _slots.Glow) = (Heat, 0.6f);
        _smoke.Burst(5);
        Body.PunchScale(new(0.1f, -0.16f, 0.1f), 0.4f, vibrato: 8);
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>The toasts jump out high into the air.</summary>
    public IEnumerator<Wait> Pop()
    {
        foreach (var slice in _slices)
            slice.Mesh = Toast;
        Body.ShakeAngles(new(0, 0, 5), 0.16f, vibrato: 30);
        yield return Wait.For(
            Give(() =>
            {
                Feedbacks.Instance.ToasterCollect.Play();
                // This raises the lever but not the rack. The jumps are relative to the rack, so
                // from Sunk a target height of 3.1 ends at 3.18.
                CoolDown();
                _crumbs.Burst(12);
                Jump(_slices[0], new(0.5f, 3.1f, 0.3f), -1);
                Jump(_slices[1], new(-0.5f, 2.5f, 0), 1);
            })
        );
    }

    public (Node First, Node Second) TakeToasts()
    {
        var (first, second) = (_slices[0], _slices[1]);
        // Forgets both slices, so that Breathe and Rest no longer animate nodes the caller now
        // moves.
        _slices = [];
        // The rack moves on with the next ones.
        return (Body.Add(first, keepWorldPlace: true), Body.Add(second, keepWorldPlace: true));
    }

    /// <summary>Nobody is hungry any more.</summary>
    public IEnumerator<Wait> Rest()
    {
        CoolDown();
        foreach (var slice in _slices)
            slice.ScaleTo(0, 0.25f).Eased(Ease.InBack).OnComplete(slice.Destroy);
        // Emptied at once, while the slices still shrink and destroy themselves, so Breathe can't
        // reach them any more.
        _slices = [];
        yield return Wait.Seconds(0.25f);
    }

    /// <summary>The bread wants to see who is there.</summary>
    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // A null way means nobody is near, and the bread settles back to 0.46; otherwise it rises
        // to 0.74. While hot it has to stay down.
        if (!_isHot)
            Move(way is null ? Ready : Peeping, 0.2f).Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        base.Breathe();
        if (_isHot)
        {
            _smoke.Burst(3);
            Body.ShakeAngles(new(0, 0, 3), 0.4f, vibrato: 20);
            return;
        }
        foreach (var slice in _slices)
            slice.PunchPosition(new(0, 0.14f, 0), 0.4f, vibrato: 5, elasticity: 0);
    }

    /// <summary>
    /// Shared by Pop and Rest. Clearing the flag also lets Notice move the rack again.
    /// </summary>
    void CoolDown()
    {
        _isHot = false;
        (_slots.Color, _slots.Glow) = (Iron, 0);
        _lever.MoveTo(_lever.Position with { Y = Up }, 0.1f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// Stops the previous rack tween first, or two of them would pull at the same position. The new
    /// one is returned for the caller to ease or complete.
    /// </summary>
    Tween Move(float height, float time)
    {
        _moving?.Stop();
        return _moving = _rack.MoveTo(new(0, height, 0), time);
    }

    /// <summary>
    /// Side is 1 or -1 and mirrors the spin: a full turn and 20 degrees more, either way.
    /// </summary>
    static void Jump(Node slice, Vector3 to, int side)
    {
        slice.MoveTo(to, 0.42f).Eased(Ease.OutQuad);
        slice.RotateBy(new(0, 0, 380 * side), 0.42f);
    }

    /// <summary>
    /// Crust and crumb share one outline. Scaled by 0.82, the crumb is 0.72 wide on a crust of
    /// 0.88, which leaves a rim of 0.08 on either side.
    /// </summary>
    static MeshBuilder Slice(uint crust, uint crumb)
    {
        ReadOnlySpan<(float, float)> slice =
        [
            (-0.34f, 0),
            (0.34f, 0),
            (0.34f, 0.41f),
            (0.44f, 0.48f),
            (0.44f, 0.8f),
            (-0.44f, 0.8f),
            (-0.44f, 0.48f),
            (-0.34f, 0.41f),
        ];
        return new MeshBuilder()
            .Add(Shape.Extrude(0.2f, 0.06f, 0.14f, slice), Color.Rgb(crust), turn: Shape.Upright)
            .Add(
                Shape.Extrude(0.06f, 0, 0.14f, slice),
                Color.Rgb(crumb),
                at: new(0, 0.07f, -0.17f),
                turn: Shape.Upright,
                scale: new(0.82f, 1, 0.84f)
            );
    }
}
