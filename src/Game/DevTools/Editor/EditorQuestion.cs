using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>The edited level is about to leave the board, and is not in the project yet.</summary>
sealed class EditorQuestion : Popup
{
    public EditorQuestion(Action goOn)
    {
        Title = "Not saved";
        HasClose = true;
        Content =
        [
            new Label { Text = "What you have changed in this level is lost when you go on.", Style = Palette.Current.Card.Text(50) },
            new Button
            {
                Text = "Go on without it",
                Tone = Palette.Current.Red,
                Clicked = () =>
                {
                    Close();
                    goOn();
                },
            },
            new Button { Text = "Keep on editing", Clicked = Close },
        ];
    }
}
