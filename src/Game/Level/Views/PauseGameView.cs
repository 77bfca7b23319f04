/*
 * Builds the menu of a paused level, with buttons to play on, restart or go home, and reports the
 * choice to the listener through Closed.
 */
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>The menu of a level in play.</summary>
sealed class PauseGameView : Popup
{
    /// <summary>
    /// Also the answer for playing on, as that button calls Close directly and leaves this as it
    /// is.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Close;

    public PauseGameView(IGameHud listener)
    {
        this.KeyWord = PauseTitleText;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Content =
        [
            new Button { KeyWord = LevelRevivePlayOn, Clicked = Close },
            new Button
            {
                KeyWord = GameResetRestart,
                Tone = Palette.Current.Yellow,
                Clicked = () => Leave(ViewCloseReason.Reset),
            },
            new Button
            {
                KeyWord = SettingsMainMenuText,
                Tone = Palette.Current.Blue,
                Clicked = () => Leave(ViewCloseReason.Home),
            },
        ];
        Closed = () => listener.LevelPauseViewClose(_reason);
    }

    void Leave(ViewCloseReason reason)
    {
        // Stored first, since Closed passes on whatever stands here.
        _reason = reason;
        Close();
    }
}
