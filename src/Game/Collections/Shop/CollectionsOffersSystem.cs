using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Storage;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>
/// What is sold as long as there is an album, for money and for stars: a document says what, and this says what of it the player can have now.
/// </summary>
public sealed class CollectionsOffersSystem(CollectionsSystem album, DBBool premiumUser) : ITessaIAPItem
{
    const string Stars = "stars.";
    internal const string CollectionsDeal = "collections.offer";
    internal const string CollectorsGift = "collectors.gift";
    const string Discounted = CollectorsGift + ".discounted";
    const int Day = 24 * 60 * 60;

    public CollectionsOffersConfig OffersConfig { get; } = new();

    /// <summary>A <see cref="CollectionsIAPUserData"/>.</summary>
    public DBString CollectionsIAPUserDataJson { get; } =
        new("CollectionsIAPUserData", DBCollection.LiveoOps) { Join = Join.Of<CollectionsIAPUserData>(CollectionsIAPUserData.Join) };

    string ITessaIAPItem.SellerName => "CollectionsOffers";

    List<CollectionsStoreViewItemData> Offers => OffersConfig.Data.ItemsData;

    CollectionsIAPUserData UserData
    {
        get
        {
            var (data, user) = (CollectionsIAPUserDataJson.Read<CollectionsIAPUserData>(), album.UserData);
            return data.Run == user.Play ? data : new() { Run = user.Play, OffersLastSeenEpoch = data.OffersLastSeenEpoch };
        }
    }

    /// <summary>An offer as it is sold now, or null when the player cannot have it.</summary>
    public TessaIAPItem? ValidateItem(TessaIAPItem item)
    {
        if (Offers.Find(entry => entry.Sku == item.SKU) is not { } entry || !IsAvailable(entry) || entry.Make() is not { } valid)
            return null;
        var user = UserData;
        var data = GetDataForIAP(user, entry);
        Save(user);
        if (data?.IsAvailable(entry.PurchaseLimit) != true)
            return null;
        bool isChest = valid.CurrencyType == StoreCurrencyType.Stars;
        return valid with
        {
            Listener = this,
            EndTime = data.Duration < 1 ? 0 : data.ExpiryTime,
            ReportName = isChest ? CollectionsNonIAPPurchaser.GetPlacement(valid.Price) : valid.ReportName,
            Chest = isChest ? CollectionsNonIAPPurchaser.GetLook(valid.Price) : null,
            Look = isChest && valid.Rewards.Count > 1 ? static () => CollectionsNonIAPPurchaser.GoldenChest : valid.Look,
            IsOutOfReach = isChest && (int)valid.Price > album.UserStarsCount,
        };
    }

    /// <summary>What may have a screen of its own now.</summary>
    public IReadOnlyList<TessaIAPItem> GetAvailableFSPOfferItems() =>
        [.. Offers.Where(static entry => entry.CanShowFSP).Select(entry => ValidateItem(new(entry.Sku, 0))).OfType<TessaIAPItem>()];

    /// <summary>Their names for the reports. Being asked begins none.</summary>
    public IReadOnlyList<string> GetAvailableOffers()
    {
        var user = UserData;
        return
        [
            .. Offers
                .Where(entry => entry.CanShowFSP && IsAvailable(entry))
                .Where(entry => user.IAPs.Find(data => data.Sku == entry.Sku)?.IsAvailable(entry.PurchaseLimit) == true)
                .Select(static entry => entry.Sku),
        ];
    }

    /// <summary>Who has a full set is offered something for the next one, and has time to think about it.</summary>
    public void ActivateCollectorsGiftOffer()
    {
        var entry =
            (premiumUser ? null : Offers.Find(static entry => entry.Sku.Contains(Discounted)))
            ?? Offers.Find(static entry => entry.Sku.Contains(CollectorsGift));
        if (album.IsCollectionCompleted || entry is null || !IsAvailable(entry))
            return;
        var user = UserData;
        user.IAPs.RemoveAll(data => data.Sku == entry.Sku);
        user.IAPs.Add(Begin(entry));
        Save(user);
    }

    /// <summary>How many star chests the player could open, unless he has seen today that he can.</summary>
    public int CountChests()
    {
        var chests = Offers.FindAll(entry => entry.Sku.Contains(Stars) && IsAvailable(entry));
        int stars = album.UserStarsCount;
        int count = chests.Count(entry => (int)entry.Price <= stars);
        return count == chests.Count || !HasSeenOffersForToday() ? count : 0;
    }

    public void MarkOffersAsSeen()
    {
        var user = UserData;
        user.OffersLastSeenEpoch = ServerTime.NowEpoch;
        Save(user);
    }

    public void Purchased(string sku, string memo = "")
    {
        var user = UserData;
        if (user.IAPs.Find(data => data.Sku == sku) is not { } data)
            return;
        data.PurchaseCount++;
        Save(user);
    }

    /// <summary>For developers: what runs of a kind ends in a quarter of a minute.</summary>
    public void DebugEnd(string kind)
    {
        var user = UserData;
        foreach (var data in user.IAPs.Where(data => data.Sku.Contains(kind)))
            (data.StartTime, data.Duration, data.PurchaseCount) = (ServerTime.NowEpoch, 15, 0);
        Save(user);
    }

    public void DebugResetIAPUserData() => CollectionsIAPUserDataJson.Write(new CollectionsIAPUserData());

    bool HasSeenOffersForToday() => UserData.OffersLastSeenEpoch is > 0 and var seen && seen / Day == ServerTime.NowEpoch / Day;

    // The store asks often, and seldom changes anything.
    void Save(CollectionsIAPUserData user)
    {
        string text = Json.Write(user);
        if (text != CollectionsIAPUserDataJson)
            CollectionsIAPUserDataJson.SetValue(text);
    }

    // Stars are worth something also when there are no more cards to find, but not where cards are sold.
    bool IsAvailable(CollectionsStoreViewItemData entry) =>
        album.IsCollectionCompleted
            ? entry.Sku.Contains(Stars) && entry.Make()?.Rewards.Any(static reward => reward.RewardType.IsCardPack) == false
            : !entry.IsForFullAlbum && album.CanGiveCardPacks() && HasItsTime(entry) && KeepsItsWord(entry);

    // A pack that promises a card he lacks is sold only while there are enough of them.
    bool KeepsItsWord(CollectionsStoreViewItemData entry) =>
        (entry.Make()?.Rewards ?? [])
            .Where(static reward => reward.RewardType == RewardTypes.UniqueSixCardsPack)
            .Sum(static reward => reward.Amount) <= album.CardsToPromise;

    bool HasItsTime(CollectionsStoreViewItemData entry) =>
        entry.DaysBeforeCollectionEnd < 1
        || album.RemainingTime <= (long)entry.DaysBeforeCollectionEnd * Day
        || entry.RemainingCardsCount >= 1 && album.RemainingCardsCount <= entry.RemainingCardsCount;

    // One for a full set begins only with the set.
    CollectionsIAPData? GetDataForIAP(CollectionsIAPUserData user, CollectionsStoreViewItemData entry)
    {
        if (user.IAPs.Find(data => data.Sku == entry.Sku) is { } data)
        {
            data.Duration = Math.Max(data.Duration, GetValidDuration(entry.Duration));
            // The clock may have been ahead. That makes no offer longer.
            data.StartTime = Math.Min(data.StartTime, ServerTime.NowEpoch);
            return data;
        }
        if (entry.Sku.Contains(CollectorsGift))
            return null;
        user.IAPs.Add(data = Begin(entry));
        return data;
    }

    CollectionsIAPData Begin(CollectionsStoreViewItemData entry) =>
        new()
        {
            Sku = entry.Sku,
            Duration = GetValidDuration(entry.Duration),
            StartTime = ServerTime.NowEpoch,
        };

    int GetValidDuration(int duration) => album.HasEnd ? Math.Min(duration, Math.Max(1, album.RemainingTime)) : duration;
}
