using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Sells bundles for coins to those who know their codes. Whoever asks for the codes says when one may be used.</summary>
public sealed class CommunityOffersSystem(WebOffersConfig pages, StoreSystem store, EconomyContent economy)
{
    CommunityOffersWebUIView? _view;

    public CommunityOffersRemoteConfig RemoteConfig { get; } = new(economy.App.Level);

    public bool IsOfferActive => RemoteConfig is { IsEnabled: true, HasLevel: true };

    /// <summary>What the player sees now, or has seen last, as it was described to him.</summary>
    public (TessaIAPItem Item, int DiscountPct)? ActiveOffer { get; private set; }

    /// <summary>A code opens something, and the player is far enough for it.</summary>
    public bool HasMinimumLevel(string promoCode) =>
        IsOfferActive && GetOfferDataForPromoCode(promoCode) is { } offer && economy.App.Level >= offer.MinLevel;

    public CommunityOfferDataItem? GetOfferDataForPromoCode(string promoCode) =>
        RemoteConfig
            .GetOffersDataList()
            .FirstOrDefault(offer => offer.PromoCode.Trim().Equals(promoCode, StringComparison.OrdinalIgnoreCase));

    /// <summary>What the player gets for a code, if he pays.</summary>
    public IReadOnlyList<IAPReward> GetRewards(string promoCode) =>
        HasMinimumLevel(promoCode)
            ?
            [
                .. economy
                    .RewardManager.GetIAPRewards(
                        [.. GetOfferDataForPromoCode(promoCode)!.Rewards.Where(reward => reward.Amount > 0)],
                        Feature.CommunityOffer
                    )
                    .Where(reward => economy.RewardManager.CanGive(reward, Feature.CommunityOffer)),
            ]
            : [];

    /// <summary>Opens what a code stands for.</summary>
    /// <param name="bought">The player has paid for it, and has it.</param>
    public void ShowOfferView(string promoCode, Action bought)
    {
        // Nobody pays for nothing.
        if (_view is { IsOpen: true } || GetRewards(promoCode) is not { Count: > 0 } rewards)
            return;
        var offer = GetOfferDataForPromoCode(promoCode)!;
        var item = new TessaIAPItem(offer.Id, Math.Max(0, offer.CoinCost))
        {
            Title = offer.Tag,
            CurrencyType = StoreCurrencyType.Coins,
            Rewards = rewards,
            Feature = Feature.CommunityOffer,
        };
        ActiveOffer = (item, offer.DiscountPct);
        _view = UIView.Open(() => new CommunityOffersWebUIView(pages, store, item, promoCode) { Bought = bought });
    }
}
