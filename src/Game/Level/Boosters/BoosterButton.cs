/*
 * Draws one booster's button and passes taps on to BoosterPlay. Show runs once in the constructor
 * and then every frame; it gathers what the look depends on and compares it with _shown, so the
 * widgets are touched only when something has changed. Setting _shown to null forces a redraw,
 * which is how a new price gets onto the button.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A booster below the board. Its surface says whether the player has some of it, none, all he likes for a while, or not yet any.</summary>
sealed class BoosterButton : Button, IFrame
{
    readonly BoosterPlay _play;
    readonly BoosterAction _action;
    readonly Widget _toy;
    readonly Badge _count = new() { Offset = new(-14, -14), Scale = new(1.15f) };
    /// <summary>
    /// Takes no touches itself, and neither does _foot; the button as a whole handles the tap.
    /// </summary>
    readonly RoundButton _plus = new()
    {
        Anchor = Anchor.TopRight,
        Pivot = new(0.5f),
        Offset = new(-14, -14),
        Size = new(88, 92),
        Rounding = 46,
        Lip = 8,
        Tone = Palette.Current.Green,
        Icon = new Art("plus"),
        IconColor = Color.White,
        IconSize = 50,
        IsTouchable = false,
    };
    readonly Widget _lock = new()
    {
        Size = new(92),
        Offset = new(62, 8),
        Picture = new Art("lock"),
        Color = Palette.Current.Symbol,
    };
    readonly Pill _foot = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, 20),
        Size = new(240, 78),
        Growth = 20,
        Rounding = 39,
        Lip = 8,
        IconSize = 54,
        TextSize = 44,
        IsTouchable = false,
    };
    /// <summary>
    /// The price is not part of _shown, so its callback clears _shown to have it drawn again.
    /// </summary>
    readonly Quote<int> _price;
    (bool IsUnlocked, int Count, int Time, bool IsPresent)? _shown;

    public BoosterButton(BoosterPlay play, BoosterAction action)
    {
        (_play, _action) = (play, action);
        _price = new(this, () => action.Booster.EconomyInfo.CoinPrice, _ => _shown = null);
        Size = new(250, 268);
        Rounding = 70;
        Lip = 18;
        // A tap on a locked booster is not logged, but it still reaches Press, as long as
        // _price.Holds() agrees.
        Clicked = () =>
        {
            if (action.Booster.IsUnlocked)
                AnalyticsButtonClickLogger.LogButtonClickEvent(
                    $"{action.Booster.AnalyticsName}_button",
                    "button_press",
                    "in_game_hud",
                    "button"
                );
            if (_price.Holds())
                play.Press(action);
        };
        _toy = Add(new Widget { Size = new(186), Picture = action.Booster.Reward.Icon });
        Add(_lock);
        Add(_count);
        Add(_plus);
        Add(_foot);
        // Comes last, since Show sets properties of all the widgets created above.
        Show();
    }

    void IFrame.Frame() => Show();

    void Show()
    {
        // Has to come before the comparison below, so that a price change noticed here clears
        // _shown in time for this frame.
        _price.Show();
        var booster = _action.Booster;
        // At least 1 while the booster is free, so that time > 0 stays true even when no seconds
        // remain; 0 means not free by time.
        int time = _play.IsFree(_action) ? Math.Max(1, _play.TimedBoosters.GetRemainingTime(booster.Type)) : 0;
        bool isPresent = _play.IsPresent(booster);
        var now = (booster.IsUnlocked, booster.Count, time, isPresent);
        if (_shown == now)
            return;
        // The toy jumps only when the count has risen since the last drawing, and not on the first
        // one or after _shown was cleared, as there is nothing to compare with.
        if (_shown is { } before && booster.Count > before.Count)
            _toy.PunchScale(new(0.2f), 0.4f, 4);
        _shown = now;
        bool isLocked = !booster.IsUnlocked;
        // Locked beats free, and free beats empty, so at most one of these three holds. When none
        // does, the player has some and the foot is hidden.
        bool isFree = !isLocked && (time > 0 || isPresent);
        bool isEmpty = !isLocked && !isFree && booster.Count == 0;
        Tone =
            isLocked ? Palette.Current.Inlay
            : isFree ? Palette.Current.Yellow
            : Palette.Current.Card;
        (_lock.Visible, _plus.Visible, _foot.Visible) = (isLocked, isEmpty, isLocked || isFree || isEmpty);
        // The number is left out where the foot already tells the state.
        _count.Count = isLocked || isFree ? 0 : booster.Count;
        _foot.Tone = isEmpty ? Palette.Current.Blue : Palette.Current.Dark;
        _foot.Icon = isEmpty ? RewardTypes.Coins.Icon : null;
        // Time goes before the free tag when both apply. An unlocked booster with count 0, no time
        // and no tag shows its price, on blue and with a coin.
        _foot.Text =
            isLocked ? $"{LocalizationKeywords.GenericLevelNo.With(booster.LevelToUnlock)}"
            : time > 0 ? LivesCounter.TextOf(time)
            : isPresent ? $"{LocalizationKeywords.GenericFree.With()}"
            : CustomUtilities.FormatNumberWithSpaces(booster.EconomyInfo.CoinPrice);
        // The toy moves and shrinks to make room for the foot.
        _toy.Offset = new(0, _foot.Visible ? 34 : 8);
        _toy.Scale = new(_foot.Visible ? 0.86f : 1);
        _toy.Alpha = isLocked ? 0.45f : 1;
    }
}
