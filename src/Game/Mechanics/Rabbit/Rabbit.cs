/*
 * Builds the rabbit and plays its movements for the mound it hangs below. Three things move apart
 * from each other: the pose of head and ears, set by Take, the turn of the whole body, set by
 * Turn, and the place, moved by Jump and Dig. Take and Turn each stop their own earlier tweens
 * before they start new ones, so a new movement can break in on an old one. Whether it is awake is
 * read from its eyes.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>The rabbit. In its hole one sees its head and paws, in the air all of it.</summary>
sealed class Rabbit : Node
{
    const float Lean = 30;
    /// <summary>
    /// Degrees of turn for a way that points straight to the side, with X at 1 or -1.
    /// </summary>
    const float MostTurn = 64;
    /// <summary>
    /// Crouching and holding still together: Jump moves for 0.3 seconds and waits the last 0.1.
    /// </summary>
    const float CrouchTime = 0.4f;
    const float JumpTime = 0.5f;
    const float JumpPower = 2;

    static readonly Color Fur = Color.Rgb(0xF4EDF7);
    static readonly Color Pink = Color.Rgb(0xFF9DB8);

    // Where its head is, and how far its ears hang down.
    static readonly (Vector3 Head, float Ears) Asleep = (new(0, 0.1f, -0.1f), 104);
    static readonly (Vector3 Head, float Ears) Awake = (new(0, 0.28f, 0.04f), 10);
    static readonly (Vector3 Head, float Ears) Crouching = (new(0, 0.14f, 0), 64);
    static readonly (Vector3 Head, float Ears) Flying = (new(0, 0.56f, 0), 34);

    static readonly Mesh Torso = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.38f), Fur, at: new(0, 0.06f, 0))
            .AddPair(Shape.Ball(0.14f), Fur, at: new(0.3f, 0.4f, -0.5f), scale: new(1, 0.8f, 1.2f))
            .AddPair(Shape.Ball(0.15f), Fur, at: new(0.22f, 0.06f, -0.22f), scale: new(1, 0.7f, 1.6f))
            .Add(Shape.Ball(0.15f), Color.White, at: new(0, 0.2f, 0.36f))
    );

    static readonly Mesh Skull = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.43f), Fur, scale: new(1.08f, 0.95f, 1))
            .AddPair(Shape.Ball(0.15f), Color.White, at: new(0.11f, 0.1f, -0.47f))
            .Add(Bead(0.07f), Color.Rgb(0xFF6F91), at: new(0, 0.29f, -0.51f))
    );

    static readonly Mesh Ear = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.06f, 0), (0.17f, 0.4f), (0.12f, 0.86f)), Fur)
            .Add(Shape.Lathe(Shape.Soft, (0.03f, 0), (0.1f, 0.36f), (0.05f, 0.66f)), Pink, at: new(0, 0.06f, -0.12f))
    );

    static readonly Mesh Lids = Part(() =>
        new MeshBuilder().AddPair(Shape.Tube(0.03f, (0.09f, 0.42f, -0.42f), (0.18f, 0.35f, -0.45f), (0.27f, 0.42f, -0.37f)), Ink)
    );

    readonly Node _head = new() { Angles = new(Lean, 0, 0) };
    /// <summary>
    /// Turned back by as much as the head leans, so that the eyes stand upright.
    /// </summary>
    readonly Eyes _eyes = new(0.17f, 0.12f) { Position = new(0, 0.46f, -0.32f), Angles = new(-Lean, 0, 0) };
    readonly Model _lids = new() { Mesh = Lids };
    readonly Node[] _ears = [new() { Children = [new Model { Mesh = Ear }] }, new() { Children = [new Model { Mesh = Ear }] }];

    /// <summary>
    /// The tweens of the latest pose, the head's first.
    /// </summary>
    Tween[] _posing = [];
    Tween? _turning;

    public Rabbit()
    {
        Add(new Model { Mesh = Torso });
        Add(_head);
        _head.Add(new Model { Mesh = Skull });
        _head.Add(_eyes);
        _head.Add(_lids);
        for (int i = 0; i < 2; i++)
            _head.Add(_ears[i]).Position = new(0.19f * Side(i), 0.68f, 0.04f);
        // Set directly, without tweens, so that a new rabbit is asleep from its first frame.
        _head.Position = Asleep.Head;
        for (int i = 0; i < 2; i++)
            _ears[i].Angles = Hanging(i, Asleep.Ears);
        IsAwake = false;
    }

    /// <summary>
    /// Open eyes and closed lids exclude each other, and the eyes' visibility is the only record of
    /// the state.
    /// </summary>
    bool IsAwake
    {
        get => _eyes.Visible;
        set => (_eyes.Visible, _lids.Visible) = (value, !value);
    }

    public void Sleep()
    {
        IsAwake = false;
        Take(Asleep, 0.4f);
        Turn(-Vector3.UnitZ, 0.4f);
    }

    /// <summary>It pops up, and turns to where it wants to go.</summary>
    public void WakeUp(Vector3 way)
    {
        Feedbacks.Instance.RabbitWakeUp.Play();
        IsAwake = true;
        Take(Awake, 0.25f);
        this.PunchPosition(new(0, 0.5f, 0), 0.4f, vibrato: 5, elasticity: 0);
        Turn(way, 0.3f);
    }

    /// <summary>Into the hole below which it hangs now, wherever it was.</summary>
    public IEnumerator<Wait> Jump(Vector3 way)
    {
        IsAwake = true;
        Turn(way, 0.2f);
        // The crouch has to be over before the leap, or the flying pose would cut it off.
        yield return Wait.For(Take(Crouching, CrouchTime - 0.1f));
        yield return Wait.Seconds(0.1f);
        Feedbacks.Instance.RabbitJump.Play();
        Take(Flying, 0.2f);
        // The goal is the parent's origin, so RabbitHex.Land hangs the rabbit below the new mound
        // before it calls this.
        yield return Wait.For(this.JumpTo(default, JumpPower, 1, JumpTime));
        Take(Awake, 0.2f);
    }

    /// <summary>Its cheeks are full.</summary>
    public void Munch(float seconds)
    {
        Turn(-Vector3.UnitZ, 0.2f);
        _head.PunchScale(new(0.08f, -0.1f, 0.04f), seconds, vibrato: 9);
        _eyes.Blink();
    }

    public void Dig(float seconds)
    {
        Take(Crouching, 0.2f);
        // A turn still running would work against the spin, which is three full rounds.
        _turning?.Stop();
        this.RotateBy(new(0, 1080, 0), seconds).Eased(Ease.InQuad);
        this.MoveTo(new(0, -1.4f, 0), seconds).Eased(Ease.InBack).OnComplete(() => Visible = false);
    }

    /// <summary>
    /// Turns at once, without a tween. The running turn is stopped first, or it would go on towards
    /// the old direction.
    /// </summary>
    public void Face(Vector3 way)
    {
        _turning?.Stop();
        Angles = Towards(way);
    }

    /// <summary>
    /// Only a sleeping rabbit lifts its ears, from 104 to 44 degrees, while something is held;
    /// awake, they keep to the pose. Null lets them sink again.
    /// </summary>
    public void Look(Vector3? way)
    {
        _eyes.Look(way);
        for (int i = 0; i < 2; i++)
            if (!IsAwake)
                _ears[i].RotateTo(Hanging(i, way is null ? Asleep.Ears : Asleep.Ears - 60), 0.2f).Eased(Ease.OutBack);
    }

    public void Breathe()
    {
        if (IsAwake)
            _eyes.Blink();
        _ears[World.Random.Next(2)].PunchAngles(new(0, 0, 16), 0.5f, vibrato: 6);
    }

    // Never so far that its face is not seen; where it cannot turn to it looks.
    static Vector3 Towards(Vector3 way) => new(0, -MostTurn * way.X, 0);

    /// <summary>
    /// Ear 0 is on the side of positive X, ear 1 mirrors it.
    /// </summary>
    static float Side(int ear) => ear == 0 ? 1 : -1;

    /// <summary>
    /// The angle counts from upright, outwards on both sides: 10 gives -10 for ear 0 and 10 for ear
    /// 1.
    /// </summary>
    static Vector3 Hanging(int ear, float angle) => new(0, 0, -angle * Side(ear));

    /// <summary>
    /// Returns the head's tween for callers that wait; the ears take just as long.
    /// </summary>
    Tween Take((Vector3 Head, float Ears) pose, float time)
    {
        foreach (var tween in _posing)
            tween.Stop();
        _posing =
        [
            _head.MoveTo(pose.Head, time).Eased(Ease.OutBack),
            .. _ears.Select((ear, i) => ear.RotateTo(Hanging(i, pose.Ears), time).Eased(Ease.OutBack)),
        ];
        return _posing[0];
    }

    void Turn(Vector3 way, float time)
    {
        _turning?.Stop();
        _turning = this.RotateTo(Towards(way), time);
        // The body takes the sideways part of the way, so the eyes get only the rest and do not
        // turn twice.
        _eyes.Look(way with { X = 0 });
    }
}
