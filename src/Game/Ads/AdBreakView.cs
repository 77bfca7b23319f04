using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Ads;

/// <summary>Says that an advertisement comes next, and what the player gets for it.</summary>
public sealed class AdBreakView : UIView
{
    const float Seconds = 1.5f;

    public AdBreakView(int coins, LocalizedText? title = null, LocalizedText? text = null)
    {
        var words = new Label { KeyWord = text ?? (coins > 0 ? AdBreakReward : AdBreakOnly), Style = Palette.Current.Card.Text(56) };
        Order = 940;
        this.KeyWord = title ?? AdBreakTitle;
        ShowActionType = GlobalViewActionType.InfoView;
        HasRays = coins > 0;
        TitleTone = Palette.Current.Blue;
        Content = coins > 0 ? [new Widget { Size = new(320), Picture = RewardTypes.Coins.Icon }, Amount(coins), words] : [words];
    }

    /// <summary>Over when it has been read.</summary>
    public static IEnumerator<Wait> Play(int coins) => Play(() => new AdBreakView(coins));

    /// <summary>The same for one that the player has asked for.</summary>
    public static IEnumerator<Wait> Play(LocalizedText title, LocalizedText words) => Play(() => new AdBreakView(0, title, words));

    static IEnumerator<Wait> Play(Func<AdBreakView> make)
    {
        var view = Open(make);
        yield return Wait.Seconds(Seconds);
        view?.Close();
    }

    static Pill Amount(int coins) => new() { Text = $"+{coins}", Size = new(360, 140) };
}
