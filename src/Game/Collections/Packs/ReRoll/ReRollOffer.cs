using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>A button with which the player exchanges his pack.</summary>
sealed class ReRollOffer : Widget
{
    readonly RVButton? _film;

    /// <param name="pay">He has pressed it, or seen his film.</param>
    public ReRollOffer(ReRollCardPacksData price, Action pay)
    {
        Anchor = Anchor.Bottom;
        Offset = new(0, 240);
        Size = new(820, 190);
        Add(price.Currency == StoreCurrencyType.RV ? _film = Film(pay) : Priced(price, pay));
    }

    /// <summary>Nobody takes the pack from him while his film runs. Whoever still waits for one may go on.</summary>
    public bool IsBusy => _film is { IsUndecided: true };

    static RVButton Film(Action pay) =>
        new()
        {
            Size = new(820, 190),
            Rounding = 95,
            TextSize = 72,
            KeyWord = RerollCardPackDesc,
            Reward = new(Feature.None) { Placement = ReRollCardPacksSystem.ITEM_NAME },
            Earned = pay,
        };

    static Button Priced(ReRollCardPacksData price, Action pay)
    {
        var button = new Button
        {
            Size = new(820, 190),
            Rounding = 95,
            TextSize = 72,
            KeyWord = RerollCardPackDesc,
            AnswersEnter = false,
            Clicked = pay,
        };
        if (price.Currency == StoreCurrencyType.Coins)
            button.Price = price.Price;
        else if (price.Currency == StoreCurrencyType.Stars)
            (button.Icon, button.Text) = (Stars.Plain, $"{price.Price}");
        return button;
    }
}
