/*
 * Builds a column of buttons over the level, some that switch a setting in place and some that
 * close the menu with a reason. The constructor adds them in order, and this order sets both their
 * places and their delays in the slides. A way out does not act by itself: it stores its reason
 * and closes the view, and the Closed handler then reports that reason to the IGameHud, which
 * decides what follows.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>The menu over a level: round buttons that slide in below the gear, for what is heard and seen, and for the ways out.</summary>
sealed class InGameSettings : UIView
{
    const float OverlayAlpha = 0.8f;
    const float Delta = 0.08f;
    const float Duration = 0.4f;
    const float ExitMultiplier = 0.7f;
    const float Step = -176;

    readonly LevelContent _level;
    readonly List<InGameSettingsButton> _buttons = [];

    // As large as the canvas, at whose corner the gear is.
    readonly Widget _stage = new();
    /// <summary>
    /// Stays so when the view is closed without one of its buttons, and GameState then changes
    /// nothing.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Close;

    /// <param name="hasCost">Who leaves may lose something by it, and is asked.</param>
    public InGameSettings(LevelContent level, IGameHud gameHud, bool hasCost = true)
    {
        _level = level;
        ShowActionType = GlobalViewActionType.InfoView;
        Darkness = OverlayAlpha;
        ClosesOutside = true;
        Add(_stage);
        var board = level.Board;
        Toggle("music", SoundsText, () => SoundSettings.IsMusicEnabled, SoundSettings.ToggleMusic);
        Toggle("sound", SettingsSoundsToggle, () => SoundSettings.IsSoundEnabled, SoundSettings.ToggleSound);
        // Shown as off while the symbols for the colour-blind are on, even if numbers are enabled.
        Toggle("stack", SettingsCellNumberToggle, () => board.CellNumbersEnabled && !board.ColorBlindEnabled, ToggleNumbers);
        if (board.HintsEnabled)
            Toggle("star", SettingsHintsToggle, () => board.MergeParticlesEnabled, () => Flip(board.MergeParticlesEnabled));
        Leave("restart", GameResetRestart, ViewCloseReason.Reset);
        // Asked once, while the menu is built; a board that settles later does not add the button.
        if (gameHud.CanQuit())
            Leave(
                "home",
                SettingsMainMenuText,
                hasCost && level.GameSettingsRemoteConfig.IsQuitEnabled ? ViewCloseReason.Abandon : ViewCloseReason.Home
            );
        Leave("close", GenericContinue, ViewCloseReason.Close);
        // The last button starts latest: with six of them, 0.08 * 5 + 0.4 = 0.8 seconds.
        ArrivalTime = Delta * (_buttons.Count - 1) + Duration;
        Closed = () => gameHud.LevelPauseViewClose(_reason);
    }

    Vector3 Away => new(-900 - World.Screen.Margin.X, 0, 0);

    protected override void Enabled()
    {
        base.Enabled();
        for (int i = 0; i < _buttons.Count; i++)
        {
            // The way back lies on the gear, so that a second press closes what the first has opened.
            var place = new Vector3(56, -64 + Step * ((i + 1) % _buttons.Count), 0);
            // With six buttons the first stands at -64 - 176 = -240, and the last, whose index
            // wraps to 0, at -64. Each starts off to the left by Away, which includes the screen
            // margin.
            _buttons[i].Position = place + Away;
            Slide(i, place, Delta * i, Duration);
        }
    }

    protected override void Resized()
    {
        base.Resized();
        _stage.Size = World.Screen.Canvas;
    }

    // The lowest one leaves first.
    protected override void Leaving()
    {
        base.Leaving();
        // The delays run backwards here: of six buttons the last added starts at once and the
        // first after 0.7 * 0.08 * 5 / 2 = 0.14 seconds.
        for (int i = 0; i < _buttons.Count; i++)
            Slide(i, _buttons[i].Position + Away, ExitMultiplier * Delta * (_buttons.Count - 1 - i) / 2, ExitMultiplier * Duration / 2);
    }

    void Slide(int index, Vector3 place, float delay, float seconds)
    {
        // A menu closed while its buttons still arrive would otherwise have two moves pulling at
        // the same button.
        _buttons[index].StopAll();
        _buttons[index].MoveTo(place, seconds).Eased(Ease.OutBack).Delayed(delay);
    }

    InGameSettingsButton Button(string icon, LocalizationKeywords text, Action clicked)
    {
        var button = _stage.Add(new InGameSettingsButton(new Art(icon), text, clicked));
        _buttons.Add(button);
        return button;
    }

    void Toggle(string icon, LocalizationKeywords text, Func<bool> isOn, Action toggle)
    {
        // Declared before it is made, because the click handler captures it; by the time of a
        // click it is set.
        InGameSettingsButton? button = null;
        button = Button(
            icon,
            text,
            () =>
            {
                toggle();
                // Read again instead of inverted, since ToggleNumbers may refuse and leave the
                // setting as it was.
                button!.IsOn = isOn();
            }
        );
        button.IsOn = isOn();
    }

    void Leave(string icon, LocalizationKeywords text, ViewCloseReason reason) =>
        Button(
            icon,
            text,
            () =>
            {
                // Must be set before Close, as the Closed handler passes it on.
                _reason = reason;
                Close();
            }
        );

    // Numbers and symbols would stand on the same tile.
    void ToggleNumbers()
    {
        var board = _level.Board;
        if (board.ColorBlindEnabled)
            GenericFloaterView.Create(CellNumbersFloaterTxt);
        else
            Flip(board.CellNumbersEnabled);
    }

    static void Flip(Bool value) => value.SetValue(!value);
}
