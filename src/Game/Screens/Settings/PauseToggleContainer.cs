/*
 * Builds a column of rows, each with an icon, a text and a control, and hands a flipped switch
 * straight on to the setting behind it. The constructor reads the settings once; after that the
 * switches for world sounds and notifications are refreshed by ShowWorldSounds and
 * ShowNotifications. Symbols and numbers exclude each other, so SymbolsChanged and NumbersChanged
 * call one another to turn the rival off. Between Enabled and Disabled it listens for the return
 * of focus and then reads the notification permission again.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>A line for everything that the player can have his way on this machine. A switch acts at once.</summary>
sealed class PauseToggleContainer : Field
{
    const float Width = 766;

    // The system's own settings need a moment.
    const float ResumeDelay = 0.2f;

    readonly Device _device;
    readonly BoardContent _board;
    readonly NotificationPermission _permission;
    readonly Column _lines = new();
    readonly DBBool _worldSoundsEnabled;
    readonly Switch _worldSounds;
    readonly Switch _notifications;
    readonly Switch _symbols;
    readonly Switch _numbers;

    public PauseToggleContainer(ScreensContent screens)
    {
        (_device, _board, _permission) = (screens.Device, screens.Level.Board, screens.Remote.NotificationPermission);
        // The setting itself is kept, not its value, as ShowWorldSounds has to read the present
        // choice each time.
        _worldSoundsEnabled = screens.Level.App.MetaSoundsEnabled;
        _worldSounds = new() { Changed = _worldSoundsEnabled.SetValue };
        ShowWorldSounds();
        _notifications = new() { IsOn = _permission.IsOn, Changed = NotificationsChanged };
        _symbols = new() { IsOn = _board.ColorBlindEnabled, Changed = SymbolsChanged };
        // If both are stored as on, the symbols win: true && !true shows the numbers as off. The
        // stored value for the numbers is not written here.
        _numbers = new() { IsOn = _board.CellNumbersEnabled && !_symbols.IsOn, Changed = NumbersChanged };
        Rounding = 64;
        Padding = new(40, 8, 40, 8);
        Add(_lines);
        // The toggle is not told the new state, it just flips. So the switch has to begin at the
        // stored state, or the two would stay opposed. Sound and vibration work the same way.
        Add("music", SoundsText, new Switch { IsOn = SoundSettings.IsMusicEnabled, Changed = _ => SoundSettings.ToggleMusic() });
        Add("sound", SettingsSoundsToggle, new Switch { IsOn = SoundSettings.IsSoundEnabled, Changed = _ => SoundChanged() });
        Add("island", SettingsWorldSoundsToggle, _worldSounds);
        if (_device.CanVibrate)
            Add(
                "vibration",
                SettingsHapticsToggle,
                new Switch { IsOn = HapticsSystem.IsHapticEnabled, Changed = _ => HapticsSystem.ToggleHaptics() }
            );
        Add("bell", SettingsNotificationsToggle, _notifications);
        Add("star", SettingsColorBlindToggle, _symbols);
        // The switch exists even when its row is left out, so SymbolsChanged can ask it without a
        // check.
        if (_board.CellUXRemoteConfig.IsFeatureEnabled)
            Add("stack", SettingsCellNumberToggle, _numbers);
        if (screens.Remote.TessaQualitySetiingsConfig.ShowGameBoostButton)
            Add("bolt", SettingsGameBoostToggle, GameBoost(screens.Remote.TessaQualitySettings));
        Add("globe", SettingsLanguageChange, new LanguageButton(screens.Level.App));
    }

    protected override void Enabled()
    {
        base.Enabled();
        // Disabled takes this back, so no focus call arrives in between and enabling again does
        // not add a second one.
        _device.FocusChanged += FocusChanged;
    }

    protected override void Disabled()
    {
        _device.FocusChanged -= FocusChanged;
        base.Disabled();
    }

    static Switch GameBoost(TessaQualitySettings quality) =>
        new()
        {
            IsOn = quality.PerformanceModeEnabled,
            Changed = isOn =>
            {
                quality.PerformanceModeEnabled.SetValue(isOn);
                quality.ApplyGameBoost(isOn);
            },
        };

    void Add(string icon, LocalizationKeywords text, Widget control)
    {
        // A thin line goes before every row but the first: three rows make five children.
        if (_lines.Children.Count > 0)
            _lines.Add(
                new Widget
                {
                    Size = new(Width, 4),
                    Picture = Plain.White,
                    Color = Palette.Current.Inlay.Lip.Fade(0.6f),
                }
            );
        _lines.Add(new Line(new Art(icon) { Tint = Palette.Current.Symbol }, Width, control) { KeyWord = text });
    }

    void SoundChanged()
    {
        // The sound has to flip first, for ShowWorldSounds reads the new state.
        SoundSettings.ToggleSound();
        ShowWorldSounds();
    }

    // Without sound there is nothing to choose, and then it is as the player had it.
    void ShowWorldSounds()
    {
        _worldSounds.IsEnabled = SoundSettings.IsSoundEnabled;
        _worldSounds.IsOn = _worldSounds.IsEnabled && _worldSoundsEnabled;
    }

    // The player may have been in his system's settings.
    void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
            this.After(ResumeDelay, ShowNotifications);
    }

    void NotificationsChanged(bool isOn)
    {
        // Turning it on is a request. The answer comes through ShowNotifications, which puts the
        // switch back to off if the permission is not on. Turning it off needs no request and
        // writes the game's own status.
        if (isOn)
            _permission.Request(ShowNotifications);
        else
            _permission.GameSettingsNotificationStatus.SetValue(false);
    }

    void ShowNotifications() => _notifications.IsOn = _permission.IsOn;

    // Symbols and numbers would stand on the same tile.
    void SymbolsChanged(bool isOn)
    {
        // With true while the numbers are on, their switch goes off first and NumbersChanged then
        // gets false. The calls end there, since both methods turn to the other just for true.
        _board.ColorBlindEnabled.SetValue(isOn);
        if (isOn && _numbers.IsOn)
            NumbersChanged(_numbers.IsOn = false);
    }

    void NumbersChanged(bool isOn)
    {
        // Before, for the numbers look at both when they are switched.
        if (isOn && _symbols.IsOn)
            SymbolsChanged(_symbols.IsOn = false);
        _board.CellNumbersEnabled.SetValue(isOn);
    }
}
