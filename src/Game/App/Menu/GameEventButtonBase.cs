using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>A button that knows the time and the player's level: it counts down, and who is not far enough sees a padlock that shakes.</summary>
/// <param name="buttonName">In the reports.</param>
public abstract class GameEventButtonBase(string buttonName) : MainMenuButton, IFrame
{
    const int LOCK_PUNCH_VIBRATO = 10;
    const float LOCK_PUNCH_DURATION = 0.5f;
    const int SoonTime = 3600;

    static readonly Vector3 LOCK_PUNCH = new(0, 0, 25);

    Tween? _lockPunchTween;
    LocalizedText? _unlockLevel;
    int _second;

    protected bool IsLocked => _unlockLevel is not null;

    protected int TimeLeft => ExpiryTime - ServerTime.NowEpoch;

    /// <summary>Who does not hurry misses something.</summary>
    protected virtual bool IsUrgent => TimeLeft is > 0 and < SoonTime;

    /// <summary>Where it stands, for the reports.</summary>
    protected virtual string Placement => "main_menu";

    /// <summary>It can be had from a level on.</summary>
    public void SetupLockedState(int unlockLevel)
    {
        _unlockLevel = MainMenuLevelNo.With(unlockLevel);
        State = MainMenuButtonState.Locked;
        Words = $"{_unlockLevel}";
    }

    public void AnimateLock()
    {
        _lockPunchTween?.Stop();
        Symbol.Angles = default;
        _lockPunchTween = Symbol.PunchAngles(LOCK_PUNCH, LOCK_PUNCH_DURATION, LOCK_PUNCH_VIBRATO);
    }

    void IFrame.Frame()
    {
        if (_second == ServerTime.NowEpoch)
            return;
        _second = ServerTime.NowEpoch;
        if (!IsLocked)
            UpdateTimer();
    }

    /// <summary>The player wants to go there.</summary>
    protected abstract void ButtonPressed();

    /// <summary>Another second has begun, or another language.</summary>
    protected virtual void UpdateTimer()
    {
        if (ExpiryTime == 0)
            return;
        if (State == MainMenuButtonState.Running && IsUrgent)
            State = MainMenuButtonState.EndingSoon;
        Words = TimeLeft > 0 ? CustomUtilities.TimeFromSecondsDoubleLetter(TimeLeft) : LocalizeString.Get(GenericEventFinished);
    }

    protected override void Created()
    {
        base.Created();
        LanguageChanged();
    }

    protected override void LanguageChanged()
    {
        base.LanguageChanged();
        if (IsLocked)
            Words = $"{_unlockLevel}";
        else
            UpdateTimer();
    }

    protected sealed override void Click()
    {
        HapticsSystem.PlaySelectionHaptic();
        AnalyticsButtonClickLogger.LogButtonClickEvent(buttonName, "button_press", Placement, "button");
        if (IsLocked)
            AnimateLock();
        else
            ButtonPressed();
    }
}
