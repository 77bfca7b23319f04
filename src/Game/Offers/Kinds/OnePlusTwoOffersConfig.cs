using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>What is paid for, and twice the same again for nothing.</summary>
public sealed class OnePlusTwoOffersConfig(GameOffersConfig offers, StoreSystem store)
    : OffersConfig<IAPOffer>("OnePlusTwoOffersConfig", offers, store)
{
    protected override Feature Feature => Feature.OnePlusTwoOffer;
}
