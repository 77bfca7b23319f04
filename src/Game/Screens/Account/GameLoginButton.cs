/*
 * Takes its whole look from the account system at construction, so a later sign-in or sign-out
 * shows only on a newly built button, and leaves the click handler to its creator.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The way into one kind of account, and out of it.</summary>
sealed class GameLoginButton : Button
{
    /// <param name="active">With whom the player is signed in already.</param>
    public GameLoginButton(AccountConnectSystem system, AccountConnectSystem? active)
    {
        Tone = system.AccountConnectType switch
        {
            AccountConnectType.Facebook => Palette.Current.Blue,
            AccountConnectType.Apple => Palette.Current.Dark,
            _ => Palette.Current.Card,
        };
        Size = new(780, 150);
        Icon = new Art(system.AccountDisplayName.ToLowerInvariant());
        IconSize = 76;
        // With no active system the button can be pressed; with one, only the button of that same
        // system can.
        IsEnabled = active is null || active == system;
        // A disabled button on the card tone gets a white icon, like the coloured ones.
        IconColor = Tone == Palette.Current.Card && IsEnabled ? Palette.Current.Symbol : Color.White;
        TextSize = 50;
        this.KeyWord = (system.IsLoggedIn ? AccountConnectSignoutTxt : AccountConnectSigninTxt).With(system.AccountDisplayName);
        Visible = system.IsSupportedPlatform;
    }
}
