using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The way into one kind of account.</summary>
sealed class GameLoginButton : Button
{
    public GameLoginButton(AccountConnectSystem system)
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
        IconColor = Tone == Palette.Current.Card ? Palette.Current.Symbol : Color.White;
        TextSize = 50;
        this.KeyWord = AccountConnectSigninTxt.With(system.AccountDisplayName);
        Visible = system.IsSupportedPlatform;
    }
}
