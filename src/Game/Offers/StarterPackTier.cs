using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Tells the reports how much the player has paid for a starter pack, wherever he has bought it.</summary>
public sealed class StarterPackTier(FirebaseUserProperties userProperties)
{
    static readonly float[] Prices = [19.99f, 9.99f, 4.99f];

    /// <summary>The tier of the last pack, as in "tier2".</summary>
    public DBString Last { get; } = new("StarterPackTier", DBCollection.UserState);

    public void Purchased(TessaIAPItem item)
    {
        if (item.OfferType != IAPOfferType.StarterPack)
            return;
        int tier = 1 + Prices.Count(price => item.Price < price);
        userProperties.TierPurchased(tier);
        Last.SetValue($"tier{tier}");
    }
}
