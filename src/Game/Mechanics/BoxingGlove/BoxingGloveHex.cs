/*
 * Shows a boxing glove on a coiled spring and plays its loading, its punch and its return. A Pose
 * says where the spring ends and where the fist points; Stance applies it to wire and wrist
 * together, and Go moves Stance from one pose to the next. BoxingGloveCellState waits for Load,
 * then for Punch and Retract, or for Unload if there is no target. The flags _isLoaded and
 * _isPunching keep Notice from moving the spring in the midst of that.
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

/// <summary>A boxing glove in a box. It hangs out limply until its spring is pressed down, and then it wants to go somewhere.</summary>
sealed class BoxingGloveHex : MechanicHex
{
    const float ANIM_DURATION = 0.3f;
    /// <summary>
    /// Both the time Load takes and the time the fist trembles before it flies.
    /// BoxingGloveCellState locks the target for 2 seconds: trembling 0.5, HIT_DELAY 0.2 and its
    /// own pause of 0.2 use up 0.9 of them, and longer times here must still fit.
    /// </summary>
    const float SPRING_LOAD_DUR = 0.5f;
    const float HIT_DELAY = 0.2f;

    const float Lean = 26;
    const float Size = 1.2f;
    /// <summary>
    /// The wire has 56 segments, so each of the 7 coils gets 8 of them; more coils on the same wire
    /// would look more angular.
    /// </summary>
    const float Coils = 7;
    const float CoilRadius = 0.26f;

    // From its cuff to its knuckles.
    const float FistLength = 1;
    const float Thickness = 0.5f;

    static readonly Vector3 Root = new(0, 0.42f, 0.06f);
    /// <summary>
    /// Leans by the same angle as the crate, so the spring comes out in line with its box.
    /// </summary>
    static readonly Vector3 RootWay = Vector3.Transform(Vector3.UnitY, Space.Turned(Lean, 0, 0));

    static readonly Pose Limp = new(new(0.08f, 0.98f, 0.2f), Vector3.Normalize(new(0.72f, 0.1f, -0.55f)));
    static readonly Pose Curious = new(Root + 0.8f * RootWay, RootWay);
    static readonly Pose Loaded = new(Root + 0.1f * RootWay, RootWay);

    static readonly Mesh Crate = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Box(1.24f, 0.52f, 0.92f, 0.1f), Color.Rgb(0xFFB92E))
                .Add(Shape.Box(1, 0.04f, 0.68f, 0), Color.Rgb(0x8A4B12), at: new(0, 0.5f, 0))
                .Add(Shape.Extrude(0.06f, 0, 0.02f, Outline.Star(5, 0.22f, 0.1f)), Cream, at: new(0, 0.26f, -0.44f), turn: Shape.Upright),
        Lean
    );

    static readonly Mesh Fist = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 0.3f, 0.08f), Color.White)
            .Add(Shape.Cylinder(0.38f, 0.08f, 0), Color.Rgb(0xB92B45), at: new(0, 0.11f, 0))
            .Add(Shape.Lathe(Shape.Soft, (0.42f, 0), (0.6f, 0.52f), (0.52f, 0.98f)), Red, at: new(0.04f, 0.18f, 0), scale: new(1, 1, 0.86f))
            .Add(Shape.Tube(0.2f, 0.22f, (-0.38f, 0.36f, -0.2f), (-0.64f, 0.66f, -0.38f), (-0.18f, 0.8f, -0.48f)), Color.Rgb(0xFF6E7E))
            .Add(Shine(0.2f), Color.White, at: new(0.02f, 1.12f, -0.2f), turn: new(-30, 0, 0))
    );

    // Straight, for the spring winds it up.
    static readonly Mesh Wire = Shape.Roughly(
        2,
        () => new MeshBuilder().Add(Shape.Tube(0.05f, [.. Enumerable.Range(0, 57).Select(i => (0f, i / 56f, 0f))]), Steel)
    );

    static readonly Spray Dust = new()
    {
        Mesh = Bead(0.14f),
        Colors = [Color.White, Cream],
        Spread = 80,
        Speed = (2, 4),
        Gravity = default,
        Size = (0.5f, 1.2f),
        Life = (0.25f, 0.5f),
    };

    public static readonly Picture Icon = new Portrait(new Model { Mesh = Fist, Angles = new(20, 0, -12) });

    readonly Morph<Pose> _spring = new(Wire, Wind, Limp);
    readonly Model _fist = new() { Mesh = Fist };
    readonly Node _wrist = new();
    readonly Particles _dust = new(Dust) { Position = Root };
    bool _isLoaded;
    bool _isPunching;
    Tween? _moving;

    public BoxingGloveHex(bool isLoaded)
    {
        _isLoaded = isLoaded;
        (Body.Position, Body.Scale) = (new(0, 0, -0.3f), new(Size));
        Body.Add(new Model { Mesh = Crate });
        Body.Add(new Model { Mesh = _spring.Mesh });
        Body.Add(_wrist);
        Body.Add(_dust);
        _wrist.Add(_fist);
        // Puts the wrist at the end of the spring, which the Morph alone does not do. A glove that
        // starts loaded is pressed down at once, without sound or movement.
        Stance = Rest;
    }

    Pose Rest => _isLoaded ? Loaded : Limp;

    Pose Stance
    {
        get => _spring.Numbers;
        set
        {
            _spring.Numbers = value;
            (_wrist.Position, _wrist.Rotation) = (value.Cuff, Space.Pointing(value.Way));
        }
    }

    /// <summary>Its spring is pressed down, unless it is.</summary>
    public IEnumerator<Wait> Load()
    {
        if (_isLoaded)
            yield break;
        // Set before the first move, since Notice would otherwise call Go and stop the loading
        // halfway.
        _isLoaded = true;
        Feedbacks.Instance.BoxingGloveReload.Play();
        Go(Curious, 0.16f).Eased(Ease.OutQuad);
        yield return Wait.Seconds(0.16f);
        Go(Loaded, 0.2f).Eased(Ease.OutBack);
        Body.PunchScale(new(0.12f, -0.2f, 0.12f), 0.34f, vibrato: 6).Delayed(0.1f);
        // The rest of the half second: 0.16 has passed, 0.34 remains. The spring is down after 0.2
        // of it, while the bounce of the box runs on a little beyond the end of this routine.
        yield return Wait.Seconds(SPRING_LOAD_DUR - 0.16f);
    }

    /// <summary>There is nobody to hit.</summary>
    public IEnumerator<Wait> Unload()
    {
        _isLoaded = false;
        yield return Wait.For(Go(Limp, ANIM_DURATION).Eased(Ease.OutBack));
    }

    /// <summary>It draws back from what it looks at, trembles, and is there.</summary>
    public IEnumerator<Wait> Punch(Vector3 target)
    {
        var aim = Body.FromWorld(target);
        // The level direction from the spring's root to the target. The target must not be
        // straight above the root, for a vector of length zero cannot be normalized.
        var across = Vector3.Normalize((aim - Root) with { Y = 0 });
        Go(new(Root + new Vector3(0, 0.3f, 0) - 0.3f * across, Vector3.Normalize(Vector3.UnitY + 0.3f * across)), ANIM_DURATION);
        Body.ShakePosition(new(0.08f, 0, 0.08f), SPRING_LOAD_DUR, vibrato: 40);
        yield return Wait.Seconds(SPRING_LOAD_DUR);

        (_isLoaded, _isPunching) = (false, true);
        _dust.Burst(8);
        Feedbacks.Instance.BoxingGloveLaunch.Play();
        var way = Vector3.Normalize(across - new Vector3(0, 0.4f, 0));
        // The cuff stops one FistLength short along the way, so the knuckles end Thickness above
        // the aim: cuff + 1 * way = aim + (0, 0.5, 0).
        Go(new(aim + new Vector3(0, Thickness, 0) - FistLength * way, way), ANIM_DURATION).Eased(Ease.OutBack);
        // Shorter than the flight of 0.3 seconds, so the bang appears and the caller goes on while
        // the tween is still settling.
        yield return Wait.Seconds(HIT_DELAY);
        Body.Add(new Bang(1.2f) { Position = aim + new Vector3(0, 0.1f, 0) });
    }

    public IEnumerator<Wait> Retract()
    {
        yield return Wait.For(Go(Curious, ANIM_DURATION).Eased(Ease.InOutQuad));
        Body.PunchAngles(new(0, 0, 8), 0.4f, vibrato: 6);
        // Cleared before the last move, so from here on Notice may take over the spring again.
        _isPunching = false;
        yield return Wait.For(Go(Limp, ANIM_DURATION).Eased(Ease.OutBack));
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // A loaded or punching glove keeps its pose. Past this check Rest is Limp, and the
        // direction of the way does not matter, only that there is one.
        if (!_isLoaded && !_isPunching)
            Go(way is null ? Rest : Curious, 0.25f).Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        base.Breathe();
        // Shakes the fist inside the wrist, not the wrist itself, whose rotation Stance sets. A
        // loaded glove trembles little and fast, a limp one sways wide and slowly.
        _fist.PunchAngles(new(0, 0, _isLoaded ? 6 : 14), 0.5f, vibrato: _isLoaded ? 12 : 5);
    }

    // Puts a point of the straight wire, which is as long as 1, where it is in the spring.
    static Vector3 Wind(Vector3 point, Pose pose)
    {
        float share = Math.Clamp(point.Y, 0, 1);
        // The handles of a cubic Bézier curve grow with the distance to the cuff. For Curious, 0.8
        // away, each is 0.32 long; for Loaded, 0.1 away, it is 0.04, so the handles do not cross
        // in a pressed spring.
        float bend = 0.4f * Vector3.Distance(Root, pose.Cuff);
        var (first, second) = (Root + bend * RootWay, pose.Cuff - bend * pose.Way);
        // Repeated blending finds the point on the curve. It also yields d and e, whose difference
        // gives the curve's direction there, and the coil is laid across that direction.
        var (a, b, c) = (Vector3.Lerp(Root, first, share), Vector3.Lerp(first, second, share), Vector3.Lerp(second, pose.Cuff, share));
        var (d, e) = (Vector3.Lerp(a, b, share), Vector3.Lerp(b, c, share));
        var (sin, cos) = MathF.SinCos(MathF.Tau * Coils * share);
        // The wire's own X widens the coil and its Z runs along the curve, which keeps the wire's
        // thickness. Halfway, at share 0.5, 3.5 turns are done, so cos is -1 and the middle of the
        // wire lies 0.26 to the negative side.
        var aside = new Vector3(cos * (CoilRadius + point.X), -point.Z, sin * (CoilRadius + point.X));
        return Vector3.Lerp(d, e, share) + Vector3.Transform(aside, Space.Pointing(e - d));
    }

    Tween Go(Pose pose, float seconds)
    {
        // Only one tween may drive Stance. The new one starts from the pose reached so far, so an
        // interrupted move goes on without a jump.
        _moving?.Stop();
        return _moving = this.Change(static glove => glove.Stance, static (glove, value) => glove.Stance = value, pose, Pose.Mix, seconds);
    }

    /// <summary>Where the spring ends in the cuff, and where the fist points.</summary>
    readonly record struct Pose(Vector3 Cuff, Vector3 Way)
    {
        /// <summary>
        /// Blending shortens a direction, to about 0.71 halfway between two at right angles, so it
        /// is normalized again. Exactly opposite directions would have none halfway.
        /// </summary>
        public static Pose Mix(Pose from, Pose to, float share) =>
            new(Vector3.Lerp(from.Cuff, to.Cuff, share), Vector3.Normalize(Vector3.Lerp(from.Way, to.Way, share)));
    }
}
