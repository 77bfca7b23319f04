/*
 * Feeds the web page of the community offer. SendOfferData turns the active offer of the system
 * into a payload, while the constructor passes changes of the coin balance on to the page.
 * FindPage answers null if no web offer of this type is configured.
 */
using System.Globalization;
using TessaSort.Economy;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>The page of everything that codes open.</summary>
public sealed class CommunityOfferWebView : WebOfferWebView
{
    readonly CommunityOffersSystem _system;

    public CommunityOfferWebView(
        CommunityOffersSystem system,
        WebOffersConfig pages,
        GameOffersConfig offers,
        IAPStore store,
        EconomyContent economy
    )
        : base(GameOfferType.CommunityOffer, pages, offers, store, economy)
    {
        _system = system;
        Coin.CoinUpdated += (_, _) => Send("CoinsUpdated", economy.Coin.Balance);
    }

    public override void SendOfferData()
    {
        // Without an active offer nothing is sent.
        if (_system.ActiveOffer is not var (item, discount))
            return;
        var rewards = item.Rewards.Select(reward => new IAPOfferRewardsPayload(reward.Amount, reward.RewardType.Name));
        // The invariant culture keeps the number's format the same in every language; a price of 0
        // becomes the translated word instead.
        string price = item.Price > 0 ? item.Price.ToString(CultureInfo.InvariantCulture) : LocalizeString.Get(GenericFree);
        Send("CommunityOfferUserData", new IAPOfferPayload("", 0, 0, [new(price, [.. rewards])], discount));
    }

    protected override string? FindPage() => Pages.GetAllWebOffersForType(OfferType).Count > 0 ? "" : null;
}
