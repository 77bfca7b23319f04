using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Several things side by side, of which the player buys one. Then another offer may come in the same days.</summary>
public sealed class ChooseOneOffersConfig(GameOffersConfig offers, StoreSystem store)
    : OffersConfig<IAPOffer>("ChooseOneOffersConfig", offers, store)
{
    protected override Feature Feature => Feature.ChooseOneOffer;

    protected override int MostPurchases(IAPOffer offer) => offer.Items.Min(choice => Math.Max(1, choice.AllowedPurchaseCount));

    protected override bool CanStart(IAPOffer offer, int start, int end) =>
        !UserData.List.Exists(record => record.Id == offer.Tag && (end == 0 || record.StartTime >= start && record.StartTime <= end));

    protected override bool IsForSale(IAPOffer offer) => offer.Items.Exists(choice => choice.IAPItem is not null);
}
