/*
 * Tells the player that signing in with the named provider failed, and hands a retry back to its
 * opener through TryAgain instead of signing in itself.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The player is not signed in, and may try it again.</summary>
public sealed class GameLoginFailView : UIView
{
    public GameLoginFailView(string displayName)
    {
        this.KeyWord = AccountConnectFailPopupHeader;
        HasClose = true;
        Spacing = 40;
        Content =
        [
            GameLoginView.Cloud(isGlad: false),
            new Label { KeyWord = GameLoginViewFailedErrorText.With(displayName), Style = Palette.Current.Card.Text(50) },
            new Button
            {
                KeyWord = GameLoginViewFailedTryAgainText,
                Clicked = () =>
                {
                    LogUIInteraction("progress_fail", UIViewAction.button_press, "settings", "button");
                    // Closing comes before the retry, so that a new attempt does not start
                    // underneath this view. Without a TryAgain the press only closes.
                    Close();
                    TryAgain?.Invoke();
                },
            },
        ];
    }

    public Action? TryAgain { get; init; }
}
