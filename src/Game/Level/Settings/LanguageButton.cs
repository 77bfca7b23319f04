/*
 * Opens the list of languages when clicked, and shows the flag and name of the current one: drawn
 * once when the button is built, and again at each LanguageUpdatedEvent while it is enabled.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.Level;

/// <summary>Shows the language that the game speaks, and lets the player pick another.</summary>
sealed class LanguageButton : Button
{
    readonly LocalizationSystem _localization;

    public LanguageButton(AppContent app)
    {
        _localization = app.LocalizationSystem;
        Tone = Palette.Current.Inlay;
        Size = new(400, 110);
        Lip = 10;
        Rounding = 55;
        TextSize = 50;
        IconSize = 62;
        Clicked = () => World.Root.Add(new LanguageSelectionView(app));
        Show();
    }

    protected override void Enabled()
    {
        base.Enabled();
        LocalizeString.LanguageUpdatedEvent.Handler += Show;
    }

    protected override void Disabled()
    {
        // Undoes the subscription of Enabled, or the event would go on calling Show on a disabled
        // button.
        LocalizeString.LanguageUpdatedEvent.Handler -= Show;
        base.Disabled();
    }

    void Show()
    {
        Icon = _localization.CurrentLanguage.Flag;
        this.KeyWord = _localization.CurrentLanguage.Name;
    }
}
