using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.Events.DonutCrazeAnimationConfig;

namespace TessaSort.Events;

/// <summary>A donut, wherever it lies. It jumps to places that may be on the move themselves.</summary>
public sealed class DonutCrazeTrayItem : Widget, ITouchable
{
    readonly IDonutCrazeView _listener;
    readonly Toy _toy;
    Tween? _jump;
    Tween? _shake;
    bool _wasPlaced;

    public DonutCrazeTrayItem(DonutColorInfo color, float size, IDonutCrazeView listener)
    {
        (Color, _listener) = (color, listener);
        Size = new(size);
        _toy = Add(new Toy(color.Sprite, size, 0.06f));
    }

    public new DonutColorInfo Color { get; }

    public DonutSortTrayItemState State { get; set; } = DonutSortTrayItemState.Locked;

    public bool IsJumping => _jump is { IsOver: false };

    void ITouchable.Pressed(Touch touch)
    {
        _wasPlaced = State == DonutSortTrayItemState.Placed;
        if (State == DonutSortTrayItemState.Tray)
            _listener.PlacePiece(this);
    }

    // On the shelves a finger may also mean to scroll, or may have laid the donut there itself.
    void ITouchable.Tapped(Touch touch)
    {
        if (_wasPlaced && State == DonutSortTrayItemState.Placed)
            _listener.ReturnPiece(this);
    }

    /// <summary>Comes from the side into its place in the tray.</summary>
    public void AnimateIn(int index)
    {
        State = DonutSortTrayItemState.Locked;
        Offset = new(TrayItemOutScreenPosition, 0);
        this.MoveTo(default, TrayItemInDuration)
            .Eased(Ease.OutBack)
            .Delayed(TrayItemInDelay * index)
            .OnKill(() => (Offset, State) = (default, DonutSortTrayItemState.Tray));
    }

    /// <summary>Jumps to a place, which may move meanwhile, and stays there.</summary>
    /// <param name="air">It lies over everything and fills the canvas.</param>
    /// <param name="scale">How large it is there.</param>
    public Tween JumpTo(
        Widget air,
        Widget place,
        float scale,
        DonutSortTrayItemState then,
        float power,
        float seconds = TrayItemJumpDuration
    )
    {
        var (start, before) = (Middle, Scale.X);
        KillTweens();
        State = DonutSortTrayItemState.Locked;
        air.Add(this);
        Offset = start;
        DonutCrazeSounds.DonutTapSound.Play();
        return _jump = this.Count(0, 1, seconds, Fly).OnKill(Land);

        void Fly(float share)
        {
            Offset = Vector2.Lerp(start, place.Middle, share) + new Vector2(0, 4 * power * share * (1 - share));
            Scale = new(float.Lerp(before, scale, share));
        }

        void Land()
        {
            if (IsGone)
                return;
            place.Add(this);
            (Offset, Scale, State) = (default, new(scale), then);
            _toy.PunchScale(new(0.12f, -0.14f, 0), 0.25f, 4);
            DonutCrazeSounds.DonutPlaceSound.Play();
        }
    }

    /// <summary>It is about to be judged.</summary>
    public void PlayAnticipationCTA()
    {
        _shake?.Stop();
        _shake = _toy.ShakeAngles(new Vector3(0, 0, TrayItemShakeStrength), PreBoardCompletionDelay);
    }

    /// <summary>Hops for joy.</summary>
    public void CorrectPiece()
    {
        State = DonutSortTrayItemState.Correct;
        _toy.PunchPosition(new(0, 46, 0), 0.45f, 3);
    }

    public void IncorrectPiece() => _toy.PunchScale(new(0.2f, -0.3f, 0), 0.35f, 3);

    /// <summary>The player has no donuts to lay.</summary>
    public void Refuse() => _toy.PunchPosition(new(16, 0, 0), 0.4f, 14);

    void KillTweens()
    {
        _jump?.Stop();
        _shake?.Stop();
        (_toy.Angles, _toy.Scale, _toy.Offset) = (default, Vector3.One, default);
    }
}
