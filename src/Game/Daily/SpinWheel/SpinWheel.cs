using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Daily;

/// <summary>
/// A wheel of fortune. It lies on its back, its pointer at the far side. What it stops at was drawn before: it only makes the player wait for
/// it. Every peg that slips past the pointer ticks, and lets the lamps change places.
/// </summary>
sealed class SpinWheel : Node, IFrameEnd
{
    const int FewestSlices = 4;
    const int Lamps = 24;
    const float LampRadius = 3.38f;
    const float Floor = 0.3f;

    /// <summary>How long it turns, in seconds, and how often.</summary>
    const int TimeDuration = 5;

    // Around a peg, in degrees. It never rests there.
    const float PegReach = 9.2f;

    const float Stickiness = 0.3f;

    static readonly Color Lit = Rgb(0xFFF6C9);
    static readonly Color Unlit = Rgb(0xFFB52E);

    // Three hands: an even one, one that lets the player wait for the last pegs, and one that nearly reaches the next.
    static readonly Func<float, float>[] AnimationCurves = [share => Thrown(share, 2), share => Thrown(share, 2.4f), FallBack];

    static readonly FeedbackPlayer Push = new(() => Effects.Swish("E4 A4"));

    readonly Model _frame = new() { Mesh = SpinWheelToy.Frame };
    readonly SpinWheelPointer _pointer = new();
    readonly Node _disc = new() { Position = new(0, Floor, 0) };
    readonly Node _pieces = new();
    readonly (Model Lamp, Sprite Shine)[] _lamps = new (Model, Sprite)[Lamps];
    Routine? _spin;
    Tween? _turn;
    SpinWheelSlicePiece? _chosen;
    float _angle;
    float _seenAngle;
    int _passed;
    bool _isOddLit;

    public SpinWheel()
    {
        Add(_frame);
        Add(new Model { Mesh = SpinWheelToy.Trims });
        for (int i = 0; i < Lamps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / Lamps);
            _lamps[i] = (
                Add(new Model { Mesh = SpinWheelToy.Lamp, Position = new(LampRadius * sin, 0.54f, LampRadius * cos) }),
                Add(
                    new Sprite
                    {
                        Picture = new Spot(0.1f),
                        Size = new(0.95f),
                        Position = new(LampRadius * sin, 0.6f, LampRadius * cos),
                        Angles = new(90, 0, 0),
                    }
                )
            );
        }
        _disc.Add(_pieces);
        _disc.Add(new Model { Mesh = SpinWheelToy.Hub });
        Add(_disc);
        Add(_pointer);
        IsPaid = false;
        SwitchLamps();
    }

    public bool IsSpinning => _spin is { IsOver: false };

    /// <summary>The wheel for money has other colours.</summary>
    public bool IsPaid
    {
        set => (_frame.Color, _pointer.Color) = value ? (Rgb(0xF0477F), SpinWheelToy.Violet) : (SpinWheelToy.Violet, Rgb(0xF4485E));
    }

    /// <summary>How far it has turned, in degrees. At 0 the pointer shows the first slice.</summary>
    float Angle
    {
        get => _angle;
        set
        {
            _angle = value;
            _disc.Angles = new(0, value, 0);
        }
    }

    float AnglePerItem => 360f / Math.Max(1, _pieces.Children.Count);

    /// <summary>How many pegs have slipped past the pointer.</summary>
    int Passed => (int)MathF.Floor((Angle - AnglePerItem / 2 - SpinWheelPointer.Release) / AnglePerItem);

    IEnumerable<SpinWheelSlicePiece> Pieces => _pieces.Children.Cast<SpinWheelSlicePiece>();

    public void SetupWheel(IReadOnlyList<IAPReward> rewards)
    {
        foreach (var piece in _pieces.Children.ToArray())
            piece.Destroy();
        // Fewer slices are none.
        var all = rewards;
        while (all.Count is > 0 and < FewestSlices)
            all = [.. all, .. rewards];
        for (int i = 0; i < all.Count; i++)
            _pieces.Add(new SpinWheelSlicePiece(all[i], i, all.Count));
    }

    /// <summary>Turns on by a slice now and then.</summary>
    public void PlayIdleRotation() => this.Breathe(() => TurnTo(Angle + AnglePerItem, 0.5f));

    /// <summary>Turns until the pointer shows a prize.</summary>
    /// <param name="callback">It has stopped there, or has no such slice.</param>
    public void SpinTheWheel(IAPReward selectedReward, Action callback)
    {
        if (IsSpinning)
            return;
        StopAll();
        var pieces = Pieces.ToList();
        int index = pieces.FindIndex(piece => piece.Reward == selectedReward);
        _chosen = pieces.ElementAtOrDefault(index);
        if (_chosen is null)
            callback();
        else
            _spin = this.Run(Spin(index, callback));
    }

    /// <summary>Shows the first slice again, which is the best one.</summary>
    public Tween SetSpinWheeltoHighestReward() => TurnTo(360 * MathF.Ceiling(Angle / 360 - 0.001f), 1);

    /// <summary>Another wheel comes in the place of this one.</summary>
    public Sequence SetupIAPWheel(IReadOnlyList<IAPReward> rewards)
    {
        StopAll();
        var full = Scale;
        return this.Sequence()
            .Append(this.ScaleTo(0, 0.5f).Eased(Ease.InBack))
            .Call(() =>
            {
                IsPaid = true;
                Angle = _seenAngle = 0;
                SetupWheel(rewards);
                foreach (var (index, piece) in Pieces.Index())
                    piece.Appear(0.1f * index);
            })
            .Append(this.ScaleTo(full, 0.5f).Eased(Ease.OutBack));
    }

    /// <summary>Everybody looks at the prize.</summary>
    public void Celebrate(float seconds)
    {
        _chosen?.Celebrate(seconds);
        this.Run(Blink(seconds));
    }

    void IFrameEnd.FrameEnd()
    {
        _pointer.Follow(_seenAngle, Angle, AnglePerItem, World.Clock.Delta);
        _seenAngle = Angle;
        if (_passed == Passed)
            return;
        _passed = Passed;
        if (IsSpinning)
            PlayFeedBack();
    }

    void PlayFeedBack()
    {
        Feedbacks.Instance.SpinWheelTick.Play();
        HapticsSystem.PlayLightHaptic();
        SwitchLamps();
    }

    Tween TurnTo(float angle, float seconds)
    {
        _turn?.Stop();
        return _turn = this.Count(Angle, angle, seconds, angle => Angle = angle).Eased(Ease.InOutSine);
    }

    IEnumerator<Wait> Spin(int index, Action callback)
    {
        Push.Play();
        float start = _seenAngle = Angle %= 360;
        _passed = Passed;
        float slack = AnglePerItem / 2 - PegReach;
        float target = 360 * TimeDuration - AnglePerItem * index + slack * (2 * World.Random.NextSingle() - 1);
        var curve = AnimationCurves[World.Random.Next(AnimationCurves.Length)];
        for (float time = 0; time < TimeDuration; time += World.Clock.Delta)
        {
            Angle = Held(float.Lerp(start, target, curve(time / TimeDuration)));
            yield return Wait.Frame;
        }
        Angle = target;
        callback();
    }

    // A peg hangs on the pointer, and then slips past it.
    float Held(float angle)
    {
        float way = MathF.IEEERemainder(angle - AnglePerItem / 2, AnglePerItem) / PegReach;
        return MathF.Abs(way) < 1 ? angle - PegReach * Stickiness * (1 - way * way) : angle;
    }

    // The hand swings back, pushes, and lets go.
    static float Thrown(float share, float drag)
    {
        const float pull = 0.08f;
        const float back = -0.007f;
        if (share < pull)
            return back * Ease.InOutSine(share / pull);
        float way = (share - pull) / (1 - pull);
        way *= way / (way + 0.06f) * 1.06f;
        return float.Lerp(back, 1, 1 - MathF.Pow(1 - way, drag));
    }

    static float FallBack(float share)
    {
        const float turn = 0.86f;
        const float beyond = 0.0042f;
        return share < turn ? (1 + beyond) * Thrown(share / turn, 2.3f) : 1 + beyond * (1 - Ease.InOutSine((share - turn) / (1 - turn)));
    }

    IEnumerator<Wait> Blink(float seconds)
    {
        const float pause = 0.1f;
        for (float time = 0; time < seconds; time += pause)
        {
            SwitchLamps();
            yield return Wait.Seconds(pause);
        }
    }

    void SwitchLamps()
    {
        _isOddLit = !_isOddLit;
        for (int i = 0; i < Lamps; i++)
        {
            bool isLit = i % 2 == 1 == _isOddLit;
            var (lamp, shine) = _lamps[i];
            (lamp.Color, lamp.Glow) = isLit ? (Lit, 0.16f) : (Unlit, 0);
            shine.Color = Rgb(0xFFE27A, isLit ? 0.6f : 0);
        }
    }
}
