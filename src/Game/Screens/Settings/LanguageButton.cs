/*
 * Shows the current language by its flag and name, and opens LanguageSelectionView on a tap. Show
 * fills the button once at construction, and again at each change of language while the button is
 * enabled.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.Screens;

/// <summary>Shows the language that the game speaks, and lets the player pick another.</summary>
sealed class LanguageButton : Button
{
    readonly LocalizationSystem _localization;

    public LanguageButton(AppContent app)
    {
        _localization = app.LocalizationSystem;
        Tone = Palette.Current.Card;
        Shadow = 0;
        Size = new(364, 100);
        Lip = 10;
        Rounding = 50;
        TextSize = 44;
        IconSize = 54;
        Clicked = () =>
        {
            UIView.LogUIInteraction("select_language", UIView.UIViewAction.button_press, nameof(PauseGameView), "button");
            UIView.Open(() => new LanguageSelectionView(app));
        };
        Show();
    }

    protected override void Enabled()
    {
        base.Enabled();
        LocalizeString.LanguageUpdatedEvent.Handler += Show;
    }

    protected override void Disabled()
    {
        // The event is static, so it would otherwise hold on to the button and keep calling Show
        // after it has gone.
        LocalizeString.LanguageUpdatedEvent.Handler -= Show;
        base.Disabled();
    }

    void Show()
    {
        Icon = _localization.CurrentLanguage.Flag;
        this.KeyWord = _localization.CurrentLanguage.Name;
    }
}
