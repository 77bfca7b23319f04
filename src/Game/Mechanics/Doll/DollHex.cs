using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A doll on its cell. When something catches its eye it opens a little, and the next one peeps out.</summary>
sealed class DollHex : MechanicHex
{
    const float Crouching = 0.16f;

    static readonly Vector3 Home = new(0, Block.YDelta, 0);

    static readonly FeedbackPlayer Giggle = new(() => Effects.Chirp("G5 A5 G5"));

    static readonly Spray Stars = new()
    {
        Colors = [Color.White, Toybox.Gold, Toybox.Coral],
        Size = (0.12f, 0.28f),
        Speed = (3, 6),
    };

    public static readonly Picture Icon = new Portrait(new DollFigure(3));

    readonly Particles _stars = new(Stars) { Position = new(0, 0.8f, 0) };
    int _size;
    DollFigure _doll;
    DollFigure? _peeping;

    public DollHex(int size)
        : base(1.9f * DollFigure.SizeOf(size))
    {
        Body.Position = new(0, 0, -0.3f);
        Body.Add(_stars);
        _size = size;
        _doll = Stand(size);
    }

    public IEnumerator<Wait> Appear(float delay)
    {
        Body.Scale = default;
        yield return Wait.Seconds(delay);
        _stars.Burst(8);
        yield return Wait.For(Body.ScaleTo(1, 0.35f).Eased(Ease.OutBack));
    }

    /// <summary>From within the doll that was around it, it jumps onto its own cell.</summary>
    public IEnumerator<Wait> JumpHome()
    {
        // It is larger than the neck of the one around it.
        Visible = false;
        yield return Wait.Seconds(Crouching);
        Visible = true;
        yield return Wait.Seconds(0.1f);
        Feedbacks.Instance.DollJump.Play();
        Stretch(1.2f, 0.2f);
        Body.RotateBy(new(0, 0, WorldPosition.X < Parent!.WorldPosition.X ? -360 : 360), 0.5f).Eased(Ease.InOutSine);
        yield return Wait.For(this.JumpTo(Home, 2.6f, 1, 0.5f));
        yield return Wait.For(Settle());
    }

    /// <summary>The next one has jumped out of it, and it goes.</summary>
    public void Empty()
    {
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Open());
            yield return Wait.Seconds(0.1f);
            Leave();
        }
    }

    /// <summary>There is no room beside it: the next one jumps up and lands where it stood.</summary>
    public IEnumerator<Wait> Shed(int size)
    {
        var old = _doll;
        (_size, _doll) = (size, Stand(size));
        _doll.Visible = false;
        yield return Wait.For(Open(old));
        Feedbacks.Instance.DollJump.Play();
        old.ScaleTo(0, 0.25f).Eased(Ease.InBack).OnComplete(old.Destroy);
        yield return Wait.For(_doll.JumpTo(default, 1.8f, 1, 0.45f));
        yield return Wait.For(Settle());
    }

    /// <summary>The last one has nothing to open. It leaps for joy and is taken.</summary>
    public void FlyAway(Action<Node> take)
    {
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            Giggle.Play();
            yield return Wait.For(
                Give(() =>
                {
                    _stars.Burst(16);
                    take(_doll);
                })
            );
            Leave();
        }
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _doll.Look(way);
        if (_size < 2 || IsLeaving || way is null && _peeping is null)
            return;
        _doll.Tip(way is null ? 0 : 38);
        _peeping ??= Stand(_size - 1);
        _peeping.StopAll();
        _peeping.Look(way);
        _peeping.MoveTo(way is null ? new(0, -0.4f, 0.1f) : new(0, -0.12f, 0.1f), 0.2f).OnComplete(() => Hide(way is null));
    }

    protected override void Breathe()
    {
        base.Breathe();
        _doll.Blink();
        Body.PunchAngles(new(0, 0, 7), 0.5f, vibrato: 4);
    }

    void Hide(bool isHidden)
    {
        if (!isHidden)
            return;
        _peeping?.Destroy();
        _peeping = null;
    }

    IEnumerator<Wait> Open(DollFigure? doll = null)
    {
        Hide(true);
        yield return Wait.For(Stretch(0.82f, Crouching).Eased(Ease.OutQuad));
        Feedbacks.Instance.DollOpen.Play();
        _stars.Burst(10);
        (doll ?? _doll).Pop();
        _doll.Visible = true;
        yield return Wait.For(Stretch(1, 0.25f));
    }

    Tween Settle()
    {
        Feedbacks.Instance.DollDrop.Play();
        return Body.PunchScale(new(0.16f, -0.24f, 0.16f), 0.35f, vibrato: 6);
    }

    DollFigure Stand(int size) => Body.Add(new DollFigure(Math.Max(1, size)));
}
