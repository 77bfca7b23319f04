/*
 * Shows the level and coins of the account just signed in to and takes one of two answers. Both
 * buttons and Back go through Answer, which closes the popup and then calls Accepted or Declined.
 * The view changes no progress itself; that is up to whoever sets these two.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>
/// The player has signed in, and his account has progress from elsewhere. Before the game ends and begins anew with that, he sees whose it is,
/// and may say no.
/// </summary>
public sealed class AccountProgressView : UIView
{
    /// <summary>
    /// GameLogin.Ask passes the values of the account's progress, not those of this device.
    /// </summary>
    public AccountProgressView(int level, int coins)
    {
        this.KeyWord = AccountConnectSuccessViewHeader;
        TitleTone = Palette.Current.Blue;
        HasRays = true;
        Spacing = 36;
        // The buttons read Accepted and Declined when pressed, not here: init properties get their
        // values after the constructor has run, so at this point both are still null.
        Content =
        [
            GameLoginView.Cloud(isGlad: true),
            new Label { KeyWord = GameLoginViewSuccessRestartText, Style = Palette.Current.Card.Text(54) },
            new Row
            {
                Spacing = 30,
                Children =
                [
                    new Pill
                    {
                        Size = new(330, 118),
                        TextSize = 58,
                        Growth = 120,
                        KeyWord = MainMenuLevelNo.With(level),
                    },
                    new Pill
                    {
                        Size = new(330, 118),
                        IconSize = 96,
                        TextSize = 58,
                        Icon = RewardTypes.Coins.Icon,
                        Text = CustomUtilities.FormatNumberWithSpaces(coins),
                    },
                ],
            },
            new Label { KeyWord = GameLoginViewProgressBackText, Style = Palette.Current.Card.Text(46) },
            new Label
            {
                KeyWord = GameLoginViewSuccessRestartInfoText,
                Style = new(42, Palette.Current.Heading) { IsHeavy = false },
            },
            new Button
            {
                KeyWord = GenericOkay,
                AnswersEnter = false,
                Clicked = () => Answer(Accepted),
            },
            new Button
            {
                KeyWord = PaymentCancel,
                Tone = Palette.Current.Blue,
                Size = new(660, 136),
                TextSize = 54,
                Clicked = () => Answer(Declined),
            },
        ];
        // Back counts as no, so the caller can undo the sign-in then, too.
        BackPressed = () => Answer(Declined);
    }

    /// <summary>He goes on with the account's progress.</summary>
    public Action? Accepted { get; init; }

    /// <summary>He would rather keep what he has.</summary>
    public Action? Declined { get; init; }

    void Answer(Action? answer)
    {
        // The popup is closed before the answer runs, which may end the game. An answer that was
        // not set is skipped.
        Close();
        answer?.Invoke();
    }
}
