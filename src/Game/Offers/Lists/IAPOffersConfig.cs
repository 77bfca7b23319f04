using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// One list for everybody, of which the player is offered one thing after the other: the next one when he has bought it, or has let its time
/// pass. It lies beside the offers of the day.
/// </summary>
public sealed class IAPOffersConfig(StoreSystem store, IAPRecordBook records, Int level)
    : FirebaseJsonRemoteConfig<IAPOffersList>(new("IAPOffersConfig", DBCollection.RemoteConfig)),
        ITessaIAPItem
{
    public DBInt IAPCurrentIndex { get; } = new("IAPCurrentIndex", DBCollection.UserState) { Least = 0 };

    /// <summary>Of the current one, in seconds since 1970.</summary>
    public DBInt IAPExpiryTime { get; } = new("IAPExpiryTime", DBCollection.UserState);

    string ITessaIAPItem.SellerName => "IAPOffersConfig";

    IAPOfferData? Step => Data.Items.ElementAtOrDefault(IAPCurrentIndex);

    bool IsTimeUp => Step is { Duration: > 0 } && ServerTime.NowEpoch >= IAPExpiryTime;

    /// <summary>Goes on to what the player may have now.</summary>
    public override void FetchComplete()
    {
        base.FetchComplete();
        if (Data.Items.Count == 0)
            return;
        // The clock may have been ahead.
        if (IAPExpiryTime == 0 || IAPExpiryTime - ServerTime.NowEpoch > Step?.Duration)
            GoTo(IAPCurrentIndex);
        else if (IsTimeUp)
            GoTo(IAPCurrentIndex + 1);
        int bought = Data.Items.FindLastIndex(step => records.GetIAPRecordList().Any(record => record.SkuId == step.Sku));
        if (bought >= 0 && Data.EndAllOffersOnPurchase)
            GoTo(Data.Items.Count);
        else if (bought >= IAPCurrentIndex)
            GoTo(bought + 1);
    }

    public TessaIAPItem? GetCurrentOffer() =>
        Data.IsEnabled && Data.HasLevel(level) && !IsTimeUp && Step is { } step && store.GetIAPItem(step) is { } item
            ? item with
            {
                EndTime = step.Duration > 0 ? IAPExpiryTime : 0,
                Listener = this,
            }
            : null;

    public void Purchased(string sku, string memo = "")
    {
        if (Step?.Sku != sku)
            return;
        int end = IAPExpiryTime;
        GoTo(Data.EndAllOffersOnPurchase ? Data.Items.Count : IAPCurrentIndex + 1);
        // The next one has what is left of the time.
        if (end > ServerTime.NowEpoch && Step is { Duration: > 0 })
            IAPExpiryTime.SetValue(end);
    }

    void GoTo(int index)
    {
        IAPCurrentIndex.SetValue(index);
        IAPExpiryTime.SetValue((int)Math.Min(int.MaxValue, ServerTime.NowEpoch + (long)(Step?.Duration ?? 0)));
    }
}
