using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>What is paid for, and the same again for nothing.</summary>
public sealed class OnePlusOneOffersConfig(GameOffersConfig offers, StoreSystem store)
    : OffersConfig<IAPOffer>("OnePlusOneOffersConfig", offers, store)
{
    protected override Feature Feature => Feature.OneOnOneOffer;
}
