/*
 * Explains the multiplier in a panel above a copy of its slider. The text depends on whether the
 * multiplier is active when the view is made, and making it also marks the explanation as shown.
 * It closes by a tap, or by a timer if it opened by itself.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>Says how won levels come to earn double. It lies over the segments that count them, and a tap anywhere closes it.</summary>
sealed class SpecialMetaInfoView : UIView
{
    const float AutoCloseDelay = 5;

    readonly bool _autoClose;
    readonly Card _infoPanel = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 750),
        Size = new(900, 0),
        Padding = new(60, 46, 60, 50),
        Rounding = 80,
        IsTouchable = false,
    };

    /// <param name="autoClose">It comes by itself, and goes by itself.</param>
    public SpecialMetaInfoView(SpecialMetaSystem system, bool autoClose)
    {
        _autoClose = autoClose;
        ClosesOutside = true;
        ShowActionType = GlobalViewActionType.None;
        _infoPanel.Add(
            new Label
            {
                Anchor = Anchor.FillMiddle,
                KeyWord = system.IsMultiplierActivated
                    ? SpecialMetaMultiplierActiveInfo
                    : SpecialMetaMultiplierInfo.With(SpecialMetaSystem.LEVELS_FOR_MULTIPLIER),
                Style = Palette.Current.Card.Text(56) with { IsHeavy = false },
            }
        );
        // The slider is given Close as its action, so that a tap on it closes the view too.
        Add(new SpecialMetaMultiplierSlider(system, Close));
        Add(_infoPanel);
        // The menu reads these flags to decide whether an explanation is due. Shown while the
        // multiplier is inactive, this sets just the first, so the active text still comes later;
        // the |= keeps a second flag that was already set.
        system.Run.Change(run =>
        {
            run.IsSpecialMetaStreakFtueShown = true;
            run.IsSpecialMetaStreakActiveFtueShown |= system.IsMultiplierActivated;
        });
    }

    protected override void Started()
    {
        _infoPanel.Scale = default;
        _infoPanel.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        // Opened by the player, it stays until he closes it.
        if (_autoClose)
            this.After(AutoCloseDelay, Close);
    }

    protected override void Leaving()
    {
        base.Leaving();
        this.FadeTo(0, 0.15f);
    }
}
