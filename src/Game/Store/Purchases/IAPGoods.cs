using System.Globalization;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>
/// What the player gets for his money: promised before he can pay, booked when he has paid, and given in the frame in which the book says so.
/// </summary>
public sealed class IAPGoods(AppContent app, IAPRecordBook book, IRewardManager rewards, Coin coin)
{
    readonly Dictionary<string, ITessaIAPItem> _sellers = [];

    // What was promised each time the player was asked for money, until it is known what has come of it. Its payment may come weeks later, and
    // when somebody else sells the same product.
    readonly DBString _orders = new("IAPOrders", DBCollection.Device);

    /// <summary>The player has paid for something.</summary>
    public static event IAPPurchased? IAPPurchasedEvent;

    /// <summary>Whoever sells something makes himself known when the game starts: a payment may come in another run.</summary>
    public void AddSeller(ITessaIAPItem seller) => _sellers[seller.SellerName] = seller;

    /// <returns>The order, by which its payment finds the promise again.</returns>
    public string Promise(TessaIAPItem item)
    {
        if (item.Listener is { } seller)
            AddSeller(seller);
        var order = PromiseOf(item);
        order.TransactionID = $"{Guid.NewGuid():N}";
        _orders.Change<List<IAPRecord>>(orders => orders.Add(order));
        return order.TransactionID;
    }

    /// <summary>Nobody will pay for it any more.</summary>
    public void Forget(string order) => _orders.Change<List<IAPRecord>>(orders => orders.RemoveAll(kept => kept.TransactionID == order));

    /// <param name="waiting">The order of whoever waits for it, which counts for a payment that has none.</param>
    /// <returns>Null for a product that this version of the game does not know.</returns>
    public IAPRecord? Book(Payment payment, string? waiting)
    {
        var orders = _orders.Read<List<IAPRecord>>().FindAll(order => order.SkuId == payment.ProductId);
        var order = orders.Find(order => order.TransactionID == payment.OrderId) ?? orders.Find(order => order.TransactionID == waiting);
        if (order is null && IAPItems.Find(payment.ProductId) is { } product)
            order = PromiseOf(product);
        if (order is null)
            return null;
        // From now on the book has it. One without an order may have come from elsewhere, and the player may still pay for his.
        Forget(payment.OrderId);
        Sign(order, payment.TransactionId, IAPRecordStatus.Valid);
        book.Keep(order);
        return order;
    }

    /// <summary>Books and gives what was bought elsewhere, and leaves it to the caller to show it.</summary>
    /// <param name="additionalData">For the reports.</param>
    public void GiveOrder(
        string transactionId,
        TessaIAPItem item,
        IAPRecordStatus status,
        IReadOnlyDictionary<string, object?> additionalData
    )
    {
        var order = PromiseOf(item);
        Sign(order, transactionId, status);
        book.Keep(order);
        Give(order, item, new(Feature.None), additionalData);
    }

    /// <summary>What was promised for a payment, as it was described then.</summary>
    public TessaIAPItem ItemOf(IAPRecord record)
    {
        var product = IAPItems.Find(record.SkuId) ?? new(record.SkuId, 0);
        var promised = record.Rewards.Select(reward =>
            RewardTypes.Find(reward.Type) is { } type ? new IAPReward(reward.Amount, type) : null
        );
        return product with
        {
            Title = record.Title,
            Rewards = record.Rewards.Count > 0 ? [.. promised.OfType<IAPReward>()] : product.Rewards,
            Feature = Enum.TryParse<Feature>(record.Feature, out var feature) ? feature : Feature.None,
            Listener = _sellers.GetValueOrDefault(record.Seller),
            Memo = record.Memo,
        };
    }

    /// <summary>Gives the player what a payment was for.</summary>
    /// <param name="options">Null when nobody waits for it.</param>
    /// <returns>Shows it to him.</returns>
    public IEnumerator<Wait> Give(IAPRecord record, RewardOptions? options) => Give(record, ItemOf(record), options);

    IEnumerator<Wait> Give(
        IAPRecord record,
        TessaIAPItem item,
        RewardOptions? options,
        IReadOnlyDictionary<string, object?>? additionalData = null
    )
    {
        app.PremiumUser.SetValue(true);
        // In whole cents: documents say from which sum on something holds.
        if (record.RecordStatus != IAPRecordStatus.Test)
            app.TotalIAPRevenue.SetValue(MathF.Round(app.TotalIAPRevenue + item.Price, 2));
        IAPPurchasedEvent.Tell(listener =>
            listener(item.SKU, record.TransactionID, item.Title, item.Price, record.RecordStatus, item.Rewards, additionalData)
        );
        var show = options is null
            ? GiveUnasked(item)
            : rewards.GiveRewardRoutine(options with { Feature = item.Feature, Rewards = item.Rewards });
        item.Purchased();
        record.UpdateStatus(IAPRecordStatus.RewardClaimed);
        book.Keep(record);
        return show;
    }

    /// <summary>Gives once more what was bought for good. Coins are not: nobody can say whether they were spent.</summary>
    /// <returns>Shows it, or null when there is no such thing.</returns>
    public IEnumerator<Wait>? GiveBack(string sku, RewardOptions options)
    {
        List<IAPReward> lasting = [.. (IAPItems.Find(sku)?.Rewards ?? []).Where(reward => reward.RewardType == RewardTypes.RemoveAds)];
        if (lasting.Count == 0)
            return null;
        app.PremiumUser.SetValue(true);
        return rewards.GiveRewardRoutine(options with { Rewards = lasting });
    }

    void Sign(IAPRecord order, string transactionId, IAPRecordStatus status)
    {
        order.TransactionID = transactionId;
        order.Time = ServerTime.Now.ToString("G", CultureInfo.InvariantCulture);
        order.CoinBalance = coin.Balance;
        order.UpdateStatus(status);
    }

    // The main menu opens the card packs that are owed, and shows the rest.
    IEnumerator<Wait> GiveUnasked(TessaIAPItem item)
    {
        var isPack = item.Rewards.ToLookup(reward => reward.RewardType.IsCardPack);
        if (isPack[true].Any())
            rewards.AddPendingRewards(new(item.Feature, [.. isPack[true]]));
        return rewards.GiveRewardRoutine(new(item.Feature, [.. isPack[false]]) { AnimationType = RewardAnimationType.Collective });
    }

    static IAPRecord PromiseOf(TessaIAPItem item) =>
        new()
        {
            SkuId = item.SKU,
            Seller = item.Listener?.SellerName ?? "",
            Memo = item.Memo,
            Title = item.Title,
            Rewards = [.. item.Rewards.Select(reward => new RewardData(reward.Amount, reward.RewardType.Name))],
            Feature = $"{item.Feature}",
        };
}
