/*
 * Lists the writable languages as buttons and switches the game to the one that is tapped. The
 * constructor makes each button through Item, which also stores its check mark in _marks; columns
 * and sizes follow once the number of buttons is known. Pick moves the mark, saves the choice and
 * changes the language, without closing the view.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>The languages of the game, each under its own name. A tap changes every text at once.</summary>
public sealed class LanguageSelectionView : UIView
{
    const float Width = 846;
    const float Gap = 32;
    const int MostBelowEachOther = 6;

    readonly AppContent _app;
    readonly Dictionary<LanguageData, Widget> _marks = [];

    public LanguageSelectionView(AppContent app)
    {
        _app = app;
        this.KeyWord = LocalizationKeywords.SettingsSelectLanguage;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        var languages = new Grid { Spacing = Gap };
        foreach (var language in app.LocalizationSystem.WritableLanguages)
            languages.Add(Item(language));
        // Many of them stand side by side.
        languages.Columns = languages.Children.Count > MostBelowEachOther ? 2 : 1;
        foreach (var item in languages.Children.OfType<Button>())
        {
            // Seven languages make two columns of (846 - 32) / 2 = 407 each; six stay in one
            // column of the full 846.
            item.Size = new((Width - Gap * (languages.Columns - 1)) / languages.Columns, 150);
            // So that all names are of one size.
            if (languages.Columns > 1)
                (item.TextSize, item.IconSize) = (43, 68);
        }
        Content = [languages];
    }

    Button Item(LanguageData language)
    {
        // Each button has its mark from the start, at scale 0 unless its language is the current
        // one, so Pick need only scale two of them.
        var mark = _marks[language] = new()
        {
            Anchor = Anchor.TopRight,
            Pivot = new(0.5f),
            Offset = new(-34, -14),
            Size = new(84),
            Picture = new Art("check") { Tint = Palette.Current.Green.Bottom },
            Scale = new(language == _app.LocalizationSystem.CurrentLanguage ? 1 : 0),
        };
        return new()
        {
            KeyWord = language.Name,
            Icon = language.Flag,
            Tone = Palette.Current.Inlay,
            Clicked = () => Pick(language),
            Children = [mark],
        };
    }

    void Pick(LanguageData language)
    {
        if (language == _app.LocalizationSystem.CurrentLanguage)
            return;
        // CurrentLanguage is still the old one here, so this must come before SetCurrentLanguage.
        _marks[_app.LocalizationSystem.CurrentLanguage].Scale = new(0);
        _marks[language].ScaleTo(1, 0.1f);
        // Saves the place in LanguageList, not the place in the grid, which holds the writable
        // languages.
        _app.SelectedLanguage.SetValue(_app.LocalizationSystem.LanguageList.ToList().IndexOf(language));
        _app.LocalizationSystem.SetCurrentLanguage(language);
    }
}
