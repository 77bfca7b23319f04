/*
 * Offers the wheel in the main menu and counts levels towards the next spin. Create decides
 * whether there is a button, and the constructor fixes its locked or open look. CheckSpinAvailable
 * derives bar, badge and words from SpinWheelData, and runs again whenever the data, the language
 * or the wheel's view reports a change. PlayButtonAnimation is a routine for the menu to run: it
 * floats the new levels up, then opens the wheel if a spin is there.
 */
using System.Numerics;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>The way to the wheel. It counts the levels up to the next free spin, and opens the wheel by itself when that is there.</summary>
sealed class SpinWheelButton : MainMenuButton
{
    const string Placement = "spinwheel_mm_icon";
    const float ToolTipTime = 4;

    readonly SpinWheelContent _content;
    readonly ProgressBar _progress = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, -14),
        Size = new(172, 58),
        Rounding = 29,
        Groove = Palette.Current.DarkGroove,
        Tone = Palette.Current.Yellow,
        HasNumber = true,
        IsTouchable = false,
    };
    Toast? _toolTip;

    SpinWheelButton(SpinWheelContent content)
    {
        // Data reads through this field, so it has to be set before the first use of Data below.
        _content = content;
        IsEnabled = !Data.CanShowAsLocked;
        Toy = IsEnabled ? SpinWheelToy.Icon : SpinWheelToy.PaleIcon;
        Clicked = OnPress;
        Add(_progress);
        if (!IsEnabled)
            Add(
                new Widget
                {
                    Size = new(100),
                    Offset = new(0, 8),
                    Picture = new Art("lock") { Tint = Palette.Current.Dark.Lip },
                }
            );
        // Comes last, as it reads IsEnabled and writes to the bar.
        CheckSpinAvailable();
    }

    SpinWheelData Data => _content.SpinWheelData;

    /// <returns>Null for players who have no wheel yet.</returns>
    public static SpinWheelButton? Create(SpinWheelContent content) =>
        content.SpinWheelData.CanShowAsLocked || content.SpinWheelData.IsSpinWheelUnlocked() ? new(content) : null;

    /// <summary>Shows the levels that the player has just won, and what they have brought him.</summary>
    public IEnumerator<Wait> PlayButtonAnimation(bool isLevelComplete)
    {
        if (!IsEnabled)
            yield break;
        // Strictly more levels than needed: 12 of 10 is overdue, 10 of 10 is not. An overdue spin
        // skips the floater and opens the wheel even when no level has just been completed.
        bool isOverdue = Data.SpinWheelLevelCompleted() > Data.GetNextUnlockValue();
        if (isLevelComplete && !isOverdue)
            yield return Wait.For(PlayFloater());
        if (Data.IsFreeSpinWheelUnlocked && (isLevelComplete || isOverdue))
            yield return Wait.For(_content.App.MainMenu.Show(() => SpinWheelView.Create(_content)));
    }

    protected override void Started()
    {
        // The constructor has already set News through CheckSpinAvailable, so it can be asked
        // here.
        base.Started();
        if (News > 0)
            this.Breathe(0.08f);
    }

    protected override void Enabled()
    {
        base.Enabled();
        // The event belongs to the type UIView and outlives the button, so Disabled has to take
        // off again what is added here.
        UIView.OnViewStateUpdated += ViewStateUpdated;
        Data.FillSpinData.Handler += CheckSpinAvailable;
    }

    protected override void Disabled()
    {
        base.Disabled();
        UIView.OnViewStateUpdated -= ViewStateUpdated;
        Data.FillSpinData.Handler -= CheckSpinAvailable;
    }

    /// <summary>
    /// Words holds finished text in one language, so it has to be made anew.
    /// </summary>
    protected override void LanguageChanged() => CheckSpinAvailable();

    void CheckSpinAvailable()
    {
        // Levels still in FloaterLevelStack are held back until PlayFloater has shown them. With
        // 10 completed, 2 in the stack and 10 needed, the bar stands at 8 and the spin does not
        // count as ready yet.
        int completed = Data.SpinWheelLevelCompleted() - Data.FloaterLevelStack;
        bool isReady = IsEnabled && completed >= Data.GetNextUnlockValue();
        // The bar gives way to the badge once the spin is ready. Its value stops at 0 should the
        // stack hold more than the completed levels.
        _progress.Visible = IsEnabled && !isReady;
        (_progress.Most, _progress.Value) = (Data.GetNextUnlockValue(), Math.Max(0, completed));
        News = isReady ? 1 : 0;
        Words =
            isReady ? LocalizeString.Get(SpinWheelButtonReady)
            : IsEnabled ? ""
            : LocalizeString.Fill(MainMenuLevelNo, Data.GetSpinWheelUnlockLevel);
    }

    IEnumerator<Wait> PlayFloater()
    {
        // Reads the stack before ProgressSeen is called. It says at least +1, even with an empty
        // stack, and starts at scale zero to grow from nothing.
        var floater = Add(
            new Label
            {
                Text = $"+{Math.Max(1, Data.FloaterLevelStack)}",
                Offset = new(0, 40),
                Style = Palette.Current.Green.Text(84),
                Scale = default,
            }
        );
        yield return Wait.For(floater.ScaleTo(1, 0.2f).Eased(Ease.OutBack));
        Data.ProgressSeen();
        // Recounts after ProgressSeen, so that the bar moves just when the label has reached its
        // full size.
        CheckSpinAvailable();
        if (Data.FirstTimeUnlock)
            ShowToolTip();
        this.PunchScale(new(0.06f), 0.5f, vibrato: 4);
        floater.MoveTo(floater.Position + new Vector3(0, 80, 0), 1).Eased(Ease.OutSine);
        // The rise takes 1 second and the fade starts after 0.7 and takes 0.3, so both end
        // together. The routine does not wait for the fade, and the label destroys itself after
        // it.
        yield return Wait.Seconds(0.7f);
        floater.FadeTo(0, 0.3f).OnKill(floater.Destroy);
    }

    void OnPress()
    {
        AnalyticsButtonClickLogger.LogButtonClickEvent(Placement, "button_press", Placement, "button");
        HapticsSystem.PlaySelectionHaptic();
        SpinWheelView.Create(_content);
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        // Only the closing of the wheel matters: a spin may have been used there, so the count and
        // the tip are renewed.
        if (shown || view is not SpinWheelView)
            return;
        CheckSpinAvailable();
        ShowToolTip();
    }

    void ShowToolTip()
    {
        int remaining = Data.GetNextUnlockValue() - Data.SpinWheelLevelCompleted();
        // A toast may have gone by itself by now, and only one that is still there has to make
        // room.
        if (_toolTip is { IsGone: false })
            _toolTip.Destroy();
        _toolTip = Add(
            new Toast
            {
                Anchor = Anchor.Right,
                Pivot = new(0, 0.5f),
                Offset = new(24, 0),
                Size = new(620, 120),
                TextSize = 46,
                Seconds = ToolTipTime,
                KeyWord = remaining < 1 ? SpinWheelToolTipReady : SpinWheelButtonDescription.With(remaining),
            }
        );
    }
}
