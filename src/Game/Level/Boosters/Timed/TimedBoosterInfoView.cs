using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Says what the boosters over the way into the next level are good for. It lies over them, and a tap anywhere closes it.</summary>
sealed class TimedBoosterInfoView : UIView
{
    const float AutoOpenDelay = 0.3f;
    const float AutoCloseDelay = 5;
    const float ScaleDuration = 0.3f;

    readonly bool _autoClose;
    readonly Card _infoPanel = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 830),
        Size = new(966, 0),
        Padding = new(70, 56, 70, 60),
        Rounding = 92,
        IsTouchable = false,
        Children =
        [
            new Column
            {
                Anchor = Anchor.FillMiddle,
                Spacing = 24,
                Children =
                [
                    new Label { KeyWord = TimedBoosterViewHeader, Style = new(84, Palette.Current.Heading) },
                    new Label { KeyWord = TimedBoosterViewSubHeader, Style = Palette.Current.Card.Text(60) },
                    new Label { KeyWord = TimedBoosterViewDescription, Style = Palette.Current.Card.Text(50) with { IsHeavy = false } },
                ],
            },
        ],
    };

    /// <param name="autoClose">It comes by itself, and goes by itself.</param>
    public TimedBoosterInfoView(TimedBoosterSystem system, bool autoClose)
    {
        _autoClose = autoClose;
        ClosesOutside = true;
        Add(new MainMenuTickerAnimation(system, Close));
        Add(_infoPanel);
    }

    protected override void Started()
    {
        _infoPanel.Scale = default;
        _infoPanel.ScaleTo(1, ScaleDuration).Eased(Ease.OutBack).Delayed(_autoClose ? AutoOpenDelay : 0);
        if (_autoClose)
            this.After(AutoCloseDelay, Close);
    }

    protected override void Leaving()
    {
        base.Leaving();
        this.FadeTo(0, 0.15f);
    }

    // Only what the player has asked for is a step of his.
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null)
    {
        if (!_autoClose)
            LogUIInteraction(GetUIName(), UIViewAction.button_press, GetUIName(), "popup", additionalData);
    }
}
