/*
 * Builds the window for a lost level and tells the listener how the player has left it. Both
 * buttons go through Leave, which stores a reason and closes; Closed then passes that reason on.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Lost: once more, or home.</summary>
sealed class LevelFailView : UIView
{
    /// <summary>
    /// Stands unless Leave replaces it, so closing without either button reports Close.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Close;

    public LevelFailView(IGameStateView listener)
    {
        this.KeyWord = LevelFailConfirmation;
        ShowActionType = GlobalViewActionType.Fail;
        HasClose = true;
        Content =
        [
            new FallingTiles(9, HexType.Purple, HexType.Blue, HexType.Purple),
            new Label { KeyWord = LevelFailReplay, Style = Palette.Current.Card.Text(64) },
            new Button { KeyWord = LevelFailReset, Clicked = () => Leave(ViewCloseReason.Reset) },
            new Button
            {
                KeyWord = SettingsMainMenuText,
                Tone = Palette.Current.Blue,
                Clicked = () => Leave(ViewCloseReason.Home),
            },
        ];
        // Reads the field when the window closes, not now, and so finds what Leave has stored.
        Closed = () => listener.LevelFailViewClose(_reason);
    }

    /// <summary>The player has not heard of it yet.</summary>
    public bool CanPlaySound { get; init; } = true;

    protected override void Started()
    {
        // Tested here because an init property gets its value only after the constructor has run.
        if (CanPlaySound)
            Feedbacks.Instance.LevelFail.Play();
    }

    void Leave(ViewCloseReason reason)
    {
        _reason = reason;
        Close();
    }
}
