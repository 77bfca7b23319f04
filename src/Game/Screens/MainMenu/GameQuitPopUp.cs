/*
 * Asks before quitting, with one button to stay and one that runs the caller's action. The text
 * depends on whether a level is still open.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Whether the player means it.</summary>
sealed class GameQuitPopUp : UIView
{
    /// <param name="hasBoard">He has left a level that goes on.</param>
    public GameQuitPopUp(Action quit, bool hasBoard)
    {
        this.KeyWord = GameQuitTxt;
        ShowActionType = GlobalViewActionType.None;
        // Going back means the same as the button to continue, so only the other button quits.
        BackPressed = Close;
        Content =
        [
            new Label { KeyWord = hasBoard ? GameQuitDescriptionTxt : EventOverTitle, Style = Palette.Current.Card.Text(56) },
            new Button { KeyWord = GenericContinue, Clicked = Close },
            new Button
            {
                KeyWord = QuitTxt,
                Tone = Palette.Current.Blue,
                Clicked = quit,
            },
        ];
    }
}
