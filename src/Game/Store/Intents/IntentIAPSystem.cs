using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Sells some things only when the player needs them, for a while, and not too often.</summary>
public sealed class IntentIAPSystem : ITessaIAPItem
{
    readonly DBString _userDataJson = new("IntentIAPUserData", DBCollection.UserState);

    public IntentIAPConfig IntentIAPConfig { get; } = new(new("IntentIAPConfig", DBCollection.RemoteConfig));

    string ITessaIAPItem.SellerName => "IntentIAPSystem";

    /// <returns>The item with the end of its sale, or null when it is not sold now.</returns>
    public TessaIAPItem? ValidateItem(TessaIAPItem item, StoreOpenSource source) =>
        ValidateItem(item, source, IntentIAPConfig.Data.Duration, IntentIAPConfig.Data.PurchaseLimit);

    public TessaIAPItem? ValidateItem(TessaIAPItem item, StoreOpenSource source, int duration, int limit)
    {
        int now = ServerTime.NowEpoch;
        var data = _userDataJson.Read<IntentIAPUserData>();
        var record = data.IAPs.Find(record => record.Source == source);
        if (record is null)
            data.IAPs.Add(
                record = new()
                {
                    Sku = item.SKU,
                    Source = source,
                    StartTime = now,
                }
            );
        (record.OfferType, record.Duration) = (item.OfferType, duration);
        bool isSold = record.Refresh(now, limit);
        _userDataJson.Write(data);
        return isSold ? item with { EndTime = duration > 0 ? record.ExpiryTime : 0, Listener = this, Memo = $"{source}" } : null;
    }

    void ITessaIAPItem.Purchased(string sku, string memo) =>
        _userDataJson.Change<IntentIAPUserData>(data =>
        {
            var record = data.IAPs.Find(record => $"{record.Source}" == memo) ?? data.IAPs.Find(record => record.Sku == sku);
            if (record is null)
                return;
            record.PurchaseCount++;
            // From now on the player is safe for as long again.
            if (record.OfferType == IAPOfferType.SafetyNetOffer)
                record.StartTime = ServerTime.NowEpoch;
        });
}
