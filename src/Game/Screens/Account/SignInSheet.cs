using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Services;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Stands where a provider of accounts would ask who the player is, and says whom it takes him for.</summary>
public sealed class SignInSheet : UIView
{
    const float PictureSize = 260;

    readonly TaskCompletionSource<string?> _answer = new();

    public SignInSheet(string displayName, string playerName)
    {
        Title = displayName;
        TitleTone = Palette.Current.Violet;
        BackPressed = () => Answer(null);
        Spacing = 40;
        Content =
        [
            new Widget
            {
                Size = new(PictureSize),
                Children = [new Widget { Size = new(Faces.Reach * PictureSize), Picture = new RoundPhoto(AccountPicture.Of(playerName)) }],
            },
            new Label
            {
                Text = playerName,
                IsLiteral = true,
                Style = Palette.Current.Card.Text(64),
            },
            new Label { KeyWord = SignInSheetText.With(displayName), Style = Palette.Current.Card.Text(46) },
            new Button { KeyWord = SignInSheetContinue, Clicked = () => Answer(playerName) },
            new Button
            {
                KeyWord = PaymentCancel,
                Tone = Palette.Current.Blue,
                Size = new(660, 136),
                TextSize = 54,
                Clicked = () => Answer(null),
            },
        ];
    }

    /// <returns>By which name the player signs in, or nothing when he does not.</returns>
    public static Task<string?> Ask(string displayName, string playerName) =>
        Open(() => new SignInSheet(displayName, playerName))?._answer.Task ?? throw new IOException("Nobody can be asked to sign in.");

    protected override void Destroyed()
    {
        base.Destroyed();
        _answer.TrySetResult(null);
    }

    void Answer(string? name)
    {
        // Whoever has asked goes on at once, and finds the screen free.
        Close();
        _answer.TrySetResult(name);
    }
}
