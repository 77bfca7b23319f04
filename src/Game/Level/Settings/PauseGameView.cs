/*
 * Builds the settings window: switches for music, sound, symbols and cell numbers, then the
 * language button, the version and a button for deleting the account. The first two switches
 * toggle SoundSettings directly. The other two write to the board of the level through
 * SymbolsChanged and NumbersChanged, each of which turns the other's switch off if that is on.
 */
using System.Reflection;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>How the player wants the game to be.</summary>
public sealed class PauseGameView : UIView
{
    const float Width = 846;

    readonly LevelContent _level;
    readonly Switch _symbols;
    readonly Switch _numbers;

    public PauseGameView(LevelContent level)
    {
        _level = level;
        _symbols = new() { IsOn = level.Board.ColorBlindEnabled, Changed = SymbolsChanged };
        // With both settings on, true && !true gives false: the symbols win, and this switch
        // starts off.
        _numbers = new() { IsOn = level.Board.CellNumbersEnabled && !_symbols.IsOn, Changed = NumbersChanged };
        this.KeyWord = SettingsTitleText;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 24;
        Content =
        [
            Line("music", SoundsText, new Switch { IsOn = SoundSettings.IsMusicEnabled, Changed = _ => SoundSettings.ToggleMusic() }),
            Line(
                "sound",
                SettingsSoundsToggle,
                new Switch { IsOn = SoundSettings.IsSoundEnabled, Changed = _ => SoundSettings.ToggleSound() }
            ),
            Line("star", SettingsColorBlindToggle, _symbols),
            Line("stack", SettingsCellNumberToggle, _numbers),
            Line("globe", SettingsLanguageChange, new LanguageButton(level.App)),
            new Widget { Size = new(Width, 12) },
            Small(),
        ];
    }

    static Line Line(string icon, LocalizationKeywords text, Widget control) =>
        new(new Art(icon) { Tint = Palette.Current.Symbol }, Width, control) { KeyWord = text };

    /// <summary>
    /// DeleteAccount is looked up at the click, not when the row is built; while it is null, the
    /// click does nothing.
    /// </summary>
    Row Small() =>
        new()
        {
            Spacing = 60,
            Children =
            [
                new Label
                {
                    // Three parts of the version are shown, and the revision is left out. Without
                    // an entry assembly or a version the text is empty.
                    Text = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "",
                    Style = new(40, Palette.Current.Heading) { IsHeavy = false },
                },
                new Button
                {
                    KeyWord = SettingsDeleteMyAccText,
                    Tone = Palette.Current.Inlay,
                    Size = new(420, 96),
                    Lip = 8,
                    TextSize = 40,
                    Clicked = () => _level.DeleteAccount?.Invoke(),
                },
            ],
        };

    // Symbols and numbers would stand on the same tile.
    void SymbolsChanged(bool isOn)
    {
        _level.Board.ColorBlindEnabled.SetValue(isOn);
        // The assignment turns the other switch off and hands its value, false, to NumbersChanged,
        // which stores it. With false that method does not call back, so the two cannot go round
        // in circles.
        if (isOn && _numbers.IsOn)
            NumbersChanged(_numbers.IsOn = false);
    }

    void NumbersChanged(bool isOn)
    {
        // Before, for the numbers look at both when they are switched.
        if (isOn && _symbols.IsOn)
            SymbolsChanged(_symbols.IsOn = false);
        _level.Board.CellNumbersEnabled.SetValue(isOn);
    }
}
