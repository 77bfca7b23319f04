using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Whether the player means it.</summary>
sealed class GameQuitPopUp : UIView
{
    public GameQuitPopUp(Action quit)
    {
        this.KeyWord = GameQuitTxt;
        ShowActionType = GlobalViewActionType.None;
        BackPressed = Close;
        Content =
        [
            new Label { KeyWord = GameQuitDescriptionTxt, Style = Palette.Current.Card.Text(56) },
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
