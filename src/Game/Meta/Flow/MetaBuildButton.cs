/*
 * Shows the state of the current world on a main menu button and starts building when clicked.
 * SetupUI asks the listener for all figures; it runs on construction, on a language change, and
 * whenever the listener calls it back after StartMetaFilling. Nothing else refreshes them.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Tweens;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>The way to the island for players who build when they like. A spot on it says that they could finish something now.</summary>
sealed class MetaBuildButton : MainMenuButton
{
    const int Percent = 100;

    readonly MetaContent _meta;
    readonly IMetaFillButtonListener _listener;

    public MetaBuildButton(MetaContent meta, IMetaFillButtonListener listener)
    {
        (_meta, _listener) = (meta, listener);
        (Title, Sentence) = (BuildBtnTxt1, BuildBtnTxt2);
        // Chosen once: SetupUI leaves it alone, so a later change of the flow does not change the
        // picture.
        Toy = meta.MetaFlowSystem.IsOptionalRewardMetaFlowEnabled ? MetaChestButton.Open : Sights.HouseIcon;
        // It never lies in the drawer.
        IsOwing = true;
        Most = Percent;
        SetupUI();
    }

    /// <summary>Shows how the island stands now.</summary>
    public void SetupUI()
    {
        // The cast drops the fraction: 0.996 shows as 99.
        Value = (int)(Percent * _listener.GetCurrentWorldProgress());
        IsUnread = _listener.GetCurrentWorldObjectsToCompleteCount() > 0;
        Words = $"{MetaProgressBarTxt1.With(_listener.GetCurrentWorldIndex() + 1)}";
    }

    protected override void Enabled()
    {
        base.Enabled();
        // The event is static and would hold on to this button, so Disabled has to take the same
        // handler off again.
        EconomyAnimationEvents.MetaButtonPunchAnim += PlayButtonJumpAnimation;
    }

    protected override void Disabled()
    {
        base.Disabled();
        EconomyAnimationEvents.MetaButtonPunchAnim -= PlayButtonJumpAnimation;
    }

    protected override void LanguageChanged()
    {
        base.LanguageChanged();
        SetupUI();
    }

    protected override void Click()
    {
        var menu = _meta.Level.App.MainMenu;
        // While no view can be opened, a click is neither logged nor passed on.
        if (!menu.Queue.CanOpenView)
            return;
        AnalyticsButtonClickLogger.LogButtonClickEvent("meta_main_menu_button", "button_press", "main_menu", "button");
        _listener.StartMetaFilling(SetupUI);
    }

    void PlayButtonJumpAnimation()
    {
        Feedbacks.Instance.BoosterClaim.Play();
        this.PunchScale(new(0.1f), 0.5f, vibrato: 1);
    }
}
