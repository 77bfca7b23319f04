using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Offers that come back on their days. The store has a section for them.</summary>
public sealed class RecurringOffersConfig(StoreSystem store, Int level)
    : FirebaseJsonRemoteConfig<RecurringOffersList>(new("RecurringOffersConfig", DBCollection.RemoteConfig))
{
    /// <summary>Here only -1 stands for no highest level.</summary>
    public bool HasLevel => level >= Data.MinLevel && (Data.MaxLevel == -1 || level <= Data.MaxLevel);

    /// <summary>Those of today, with what is sold in them.</summary>
    public IReadOnlyList<RecurringOfferData> GetCurrentRecurringOfferData()
    {
        if (!Data.IsEnabled || !HasLevel)
            return [];
        var today = ServerTime.Now.Date;
        var offers = Data
            .Items.Where(offer => offer.IsValid(today))
            .Select(offer => offer with { IAPItem = Describe(offer, today) })
            .Where(offer => offer.IAPItem is not null);
        return [.. Data.ShowMultiple ? offers : offers.Take(1)];
    }

    TessaIAPItem? Describe(RecurringOfferData offer, DateTime today) =>
        store.GetIAPItem(offer) is { } item ? item with { EndTime = offer.EndOf(today).ToEpoch() } : null;
}
