/*
 * Draws the menu button that counts won levels towards the next free spin, such as 3/5, and opens
 * the wheel from it. SpinWheelData holds the numbers; CheckSpinAvailable copies them to the button
 * at creation, on a language change, after a developer fills the wheel and when the wheel closes.
 * After a level, PlayButtonAnimation first shows the gain and then opens the wheel if a free spin
 * is there. A locked button skips both.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>The way to the wheel. It counts the levels up to the next free spin, and opens the wheel by itself when that is there.</summary>
sealed class SpinWheelButton : GameEventButtonBase
{
    const string ButtonName = "spinwheel_mm_icon";
    const float ToolTipTime = 4;

    readonly SpinWheelContent _content;
    Toast? _toolTip;

    SpinWheelButton(SpinWheelContent content)
        : base(ButtonName)
    {
        _content = content;
        (Title, Sentence) = (SpinWheelTitle, SpinWheelTask);
        (Toy, Ground) = (SpinWheelToy.Icon, Color.Rgb(0x45B9F2));
        (Kind, IsModest) = (MainMenuButtonKind.Gift, true);
        if (Data.CanShowAsLocked)
            SetupLockedState(Data.GetSpinWheelUnlockLevel);
        else
            CheckSpinAvailable();
    }

    protected override string Placement => ButtonName;

    SpinWheelData Data => _content.SpinWheelData;

    /// <returns>Null for players who have no wheel yet.</returns>
    public static SpinWheelButton? Create(SpinWheelContent content) =>
        content.SpinWheelData.CanShowAsLocked || content.SpinWheelData.IsSpinWheelUnlocked() ? new(content) : null;

    /// <summary>Shows the levels that the player has just won, and what they have brought him.</summary>
    public IEnumerator<Wait> PlayButtonAnimation(bool isLevelComplete)
    {
        if (IsLocked)
            yield break;
        // Overdue means that more levels are won than the spin takes: with 5 needed, 5 is just
        // ready and 6 is overdue. An overdue spin skips the floater and opens the wheel even when
        // no level was just won.
        bool isOverdue = Data.SpinWheelLevelCompleted() > Data.GetNextUnlockValue();
        if (isLevelComplete && !isOverdue)
            yield return Wait.For(PlayFloater());
        if (Data.IsFreeSpinWheelUnlocked && (isLevelComplete || isOverdue))
            yield return Wait.For(_content.App.MainMenu.Show(() => SpinWheelView.Create(_content)));
    }

    protected override void Started()
    {
        base.Started();
        if (News > 0)
            this.Breathe(0.08f);
    }

    protected override void Enabled()
    {
        base.Enabled();
        // Disabled takes both handlers off again. Keep the two methods in step, or a button that
        // is off would still react.
        UIView.OnViewStateUpdated += ViewStateUpdated;
        Data.FillSpinData.Handler += CheckSpinAvailable;
    }

    protected override void Disabled()
    {
        base.Disabled();
        UIView.OnViewStateUpdated -= ViewStateUpdated;
        Data.FillSpinData.Handler -= CheckSpinAvailable;
    }

    protected override void LanguageChanged()
    {
        base.LanguageChanged();
        CheckSpinAvailable();
    }

    protected override void ButtonPressed() => SpinWheelView.Create(_content);

    void CheckSpinAvailable()
    {
        if (IsLocked)
            return;
        // Levels that the player has not yet been shown are left out, so that PlayFloater can let
        // the count jump. With 3 of 5 won and one unseen this gives 2/5, and 3/5 after
        // ProgressSeen.
        int completed = Data.SpinWheelLevelCompleted() - Data.FloaterLevelStack;
        bool isReady = completed >= Data.GetNextUnlockValue();
        (Most, Value) = (isReady ? 0 : Data.GetNextUnlockValue(), Math.Max(0, completed));
        News = isReady ? 1 : 0;
        IsOwing = isReady;
        Words = isReady ? LocalizeString.Get(SpinWheelButtonReady) : $"{Value}/{Most}";
    }

    IEnumerator<Wait> PlayFloater()
    {
        ShowGain(Math.Max(1, Data.FloaterLevelStack));
        yield return Wait.Seconds(0.2f);
        // Must come before the recount: until then FloaterLevelStack is still subtracted, and the
        // button would keep the old number.
        Data.ProgressSeen();
        CheckSpinAvailable();
        if (Data.FirstTimeUnlock)
            ShowToolTip();
        this.PunchScale(new(0.06f), 0.5f, vibrato: 4);
        yield return Wait.Seconds(0.7f);
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        if (shown || view is not SpinWheelView)
            return;
        CheckSpinAvailable();
        ShowToolTip();
    }

    void ShowToolTip()
    {
        // Counts unseen levels too, unlike CheckSpinAvailable. It is 0 or less once a free spin is
        // there, which selects the other text.
        int remaining = Data.GetNextUnlockValue() - Data.SpinWheelLevelCompleted();
        if (_toolTip is { IsGone: false })
            _toolTip.Destroy();
        // The tip opens away from the button's own side: a button on the right has it on its left.
        bool isOnRight = Middle.X > 0;
        _toolTip = Add(
            new Toast
            {
                Anchor = isOnRight ? Anchor.Left : Anchor.Right,
                Pivot = new(isOnRight ? 1 : 0, 0.5f),
                // Beside its foot: what the menu shows below its header stays free.
                Offset = new(isOnRight ? -24 : 24, -130),
                Size = new(620, 120),
                TextSize = 46,
                Seconds = ToolTipTime,
                KeyWord = remaining < 1 ? SpinWheelToolTipReady : SpinWheelButtonDescription.With(remaining),
            }
        );
    }
}
