/*
 * Fades the popup out while the button is held and back in when the touch ends, and tells the
 * header each time. Press, release and cancel all go through Reveal, which keeps the state in
 * _isRevealed.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>As long as it is held, the player sees his board behind the popup.</summary>
sealed class LevelFailRevealButton : Pill, ITouchable
{
    const float AnimationDuration = 0.3f;

    readonly Widget _popup;
    readonly GameEventWithParam<GlobalViewActionType> _header;
    Tween? _animation;
    bool _isRevealed;

    public LevelFailRevealButton(Widget popup, GameEventWithParam<GlobalViewActionType> header)
    {
        (_popup, _header) = (popup, header);
        Size = new(660, 118);
        Tone = Palette.Current.Dark;
        TextSize = 46;
        IconSize = 64;
        Icon = new Art("eye");
        this.KeyWord = LocalizationKeywords.LevelReviveSeeBoard;
    }

    void ITouchable.Pressed(Touch touch) => Reveal(true);

    void ITouchable.Released(Touch touch) => Reveal(false);

    // Also when the window loses the player's attention.
    void ITouchable.Cancelled() => Reveal(false);

    /// <summary>
    /// If the button goes while it is held, no release may follow, so the header is told here to
    /// end the reveal.
    /// </summary>
    protected override void Disabled()
    {
        if (_isRevealed)
            _header.Raise(GlobalViewActionType.FailRevealHide);
    }

    void Reveal(bool isRevealed)
    {
        // A release and a cancel for the same press raise the event once.
        if (_isRevealed == isRevealed)
            return;
        _isRevealed = isRevealed;
        // After a short tap the first fade may still run, and two fades would pull the popup both
        // ways.
        _animation?.Stop();
        _animation = _popup.FadeTo(isRevealed ? 0 : 1, AnimationDuration);
        _header.Raise(isRevealed ? GlobalViewActionType.FailRevealShow : GlobalViewActionType.FailRevealHide);
    }
}
