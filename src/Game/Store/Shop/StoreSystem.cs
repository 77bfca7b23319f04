using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>Decides what the store shows, and when the player has found there what he came for.</summary>
public sealed class StoreSystem : IStoreView
{
    readonly IAPStore _store;
    readonly NonIAPPurchaser _purchaser;
    readonly EconomyContent _economy;
    readonly NonIAPs _nonIAPs;
    readonly StoreSections _sections;

    // One store may lie over another.
    readonly List<Visit> _visits = [];

    // What was bought in a store and is still being shown, and who waits for that.
    readonly List<TessaIAPItem> _unseen = [];
    Action? _seen;

    public StoreSystem(IAPStore store, NonIAPPurchaser purchaser, EconomyContent economy, RemoteContent remote)
    {
        (_store, _purchaser, _economy, _nonIAPs) = (store, purchaser, economy, new(economy));
        var app = economy.App;
        var payers = new StorePayerSegmentationHandler(app.TotalIAPRevenue);
        _sections = new(this, economy, payers);
        IntentViewOffersConfig = new(new("IntentViewOffersConfig", DBCollection.RemoteConfig), app.Level, payers, GetValidIAPItem);
        DynamicShopState = new(this, app.Level);
        Sales.Add(DynamicShopState.DynamicBundlesRemoteConfig.FindSale);
        SafetyNetOffersConfig = new(new("SafetyNetOffersConfig", DBCollection.RemoteConfig), app.Level);
        RecommendedOffers = new(remote, app.UserId);
        TessaIAPItem.ItemPurchased += ItemPurchased;
    }

    public StoreItemsOverrideConfig StoreItemsOverrideConfig { get; } = new(new("StoreItemsOverrideConfig", DBCollection.RemoteConfig));

    public StoreConfig MainStoreConfig { get; } = new(new("MainStoreConfig", DBCollection.RemoteConfig));

    public StoreConfig CollectionsStoreConfig { get; } = new(new("CollectionsStoreConfig", DBCollection.RemoteConfig));

    public IntentIAPSystem IntentIAPSystem { get; } = new();

    public IntentViewOffersConfig IntentViewOffersConfig { get; }

    /// <summary>What is on sale for who needs something, and how it lies in the small store.</summary>
    public DynamicShopState DynamicShopState { get; }

    public SafetyNetOffersConfig SafetyNetOffersConfig { get; }

    public RecommendedOffers RecommendedOffers { get; }

    public IAPIntent IAPIntent { get; } = new();

    /// <summary>Whoever shows things of a kind on a screen of his own before the player pays for them. Null: not now.</summary>
    public Dictionary<IAPOfferType, Func<TessaIAPItem, IItemPurchase, UIView?>> Screens { get; } = [];

    /// <summary>The store writes it by itself. Only who shows cards elsewhere says in which order they lie.</summary>
    public StoreAnalyticsTracker StoreAnalyticsTracker { get; } = new();

    /// <summary>
    /// Whoever sells things of a kind says whether the player can have one now, and with what in it. Of the other kinds all are sold as they are.
    /// </summary>
    public Dictionary<IAPOfferType, Func<TessaIAPItem, StoreOpenSource, TessaIAPItem?>> Sellers { get; } = [];

    /// <summary>Whoever has more in a thing for a while says what is in it now for who needs this; null where it is as always.</summary>
    public List<Func<string, StoreOpenSource, TessaIAPItem?>> Sales { get; } = [];

    /// <summary>Whoever fills the sections of a kind himself says what lies there now.</summary>
    public Dictionary<SectionType, Func<StoreSection, StoreSection>> Shelves { get; } = [];

    /// <summary>Opens the page on which the player says a code, or is null while there are none.</summary>
    public Func<Action?> PromoCode { get; set; } = static () => Unset.Answer<Action?>(null);

    // The topmost one that the player has not left, or that is just being made.
    Visit? Current => _visits.FindLast(visit => visit.View is null or { IsOpen: true });

    /// <inheritdoc cref="StoreOpener"/>
    public StoreView? ShowStore(
        StoreOpenSource source,
        Action? purchaseSuccessCallback = null,
        Action? viewCloseCallback = null,
        string intent = "",
        Action? seen = null
    )
    {
        bool isCompact =
            source is not (StoreOpenSource.MainMenu or StoreOpenSource.Collections)
            && ConfigFor(source).ShopData is { IsCompactShopAvailable: true };
        var sale = isCompact ? DynamicShopState.GetPage(source) : null;
        var visit = new Visit(source)
        {
            IsCompact = isCompact,
            GetSections = sale,
            Purchased = purchaseSuccessCallback,
            Seen = seen,
        };
        _visits.Add(visit);
        visit.View = UIView.Open(() =>
            new StoreView(this, GetCurrentShopSections(), source, showMoreOffers: isCompact)
            {
                // A store that is opened for nothing in particular serves what he was about before.
                PurchaseIntent = intent.Length > 0 ? intent : IAPIntent.Value,
                Closed = viewCloseCallback,
            }
        );
        if (visit.View is null)
            _visits.Remove(visit);
        else if (sale is not null && visit.View.Find<PagedList>() is { } offers)
            DynamicShopState.ShowFirst(source, offers, visit.Sections[0].Items);
        TrackIntent();
        return visit.View;
    }

    /// <summary>The player has too few coins for something.</summary>
    public void OfferCoins()
    {
        // Where he already sees them, he needs no second store.
        var below = Current;
        if (below?.Source != StoreOpenSource.Coins && ShowStore(StoreOpenSource.Coins, static () => { }) is not null)
            Current!.Below = below;
    }

    /// <summary>Asks the server what it would show to this player.</summary>
    public void FetchRecommendedOffers()
    {
        if (MainStoreConfig.Data.RecommendedShopEnabled)
            _ = RecommendedOffers.Fetch();
    }

    public void Closed()
    {
        // What he came for with another store stays with that one.
        int closed = _visits.RemoveAll(visit => visit.View is { IsOpen: false });
        TrackIntent();
        // A store that was opened because he had too few coins for something in the closed one is of no use any more.
        _visits.Find(visit => visit.Below is { View: not { IsOpen: true } })?.View?.Close();
        GoOn();
        // What he has bought may lie in the one below, too, and be sold only once.
        if (closed > 0)
            Current?.View?.Refresh();
    }

    public bool PurchaseSuccessful(TessaIAPItem item)
    {
        _unseen.Add(item);
        ItemPurchased(item);
        return TellOpener();
    }

    public void PurchaseSeen(TessaIAPItem item)
    {
        _unseen.Remove(item);
        TellSeen();
    }

    /// <summary>Closes the store that the player sees, if he has what he opened it for.</summary>
    public void GoOn()
    {
        var view = Current?.View;
        if (TellOpener())
            view?.Close();
    }

    public IReadOnlyList<StoreSection> GetFullShopSections()
    {
        if (Current is { } visit)
            (visit.IsCompact, visit.GetSections) = (false, null);
        TrackIntent();
        return GetCurrentShopSections();
    }

    public IReadOnlyList<StoreSection> GetCurrentShopSections()
    {
        var visit = Current ?? new(StoreOpenSource.MainMenu);
        var config = ConfigFor(visit.Source);
        var recommended = config.Data.RecommendedShopEnabled ? RecommendedOffers.Skus : [];
        // Who buys something for the first time is meant to see another store, but not under his eyes.
        visit.GetSections ??= _sections.GetPage(config.ShopData, recommended, visit.Source, full: !visit.IsCompact);
        return visit.Sections = visit.GetSections();
    }

    /// <summary>As in "$4.99". What is sold for something else than money says it itself.</summary>
    public string GetLocalizePrice(TessaIAPItem item) => _store.GetLocalizePrice(item);

    /// <summary>Something as it is sold now, whoever sells it, for money or for coins.</summary>
    public TessaIAPItem? GetIAPItem(string sku) =>
        IAPItems.Find(sku) is { } item ? StoreItemsOverrideConfig.Describe(item) : _nonIAPs.Find(sku);

    /// <summary>A product as a document describes it, with what the player can have of it; null if that is nothing.</summary>
    /// <param name="feature">For which he gets it.</param>
    public TessaIAPItem? GetIAPItem(StoreItemData data, Feature feature = Feature.None) =>
        GetIAPItem(data.Sku) is { } item ? Filter(data.Describe(item) with { Feature = feature }) : null;

    /// <summary>The same for what costs nothing.</summary>
    public IReadOnlyList<IAPReward> GetGift(StoreItemData data, Feature feature) =>
        Filter(data.Describe(new(data.Sku, 0) { Feature = feature }))?.Rewards ?? [];

    /// <summary>What an entry of a document stands for, or null when this player cannot buy it now.</summary>
    public TessaIAPItem? GetValidIAPItem(StoreViewItemData entry, StoreOpenSource source)
    {
        // Wherever the player sees it, he gets as much for his money.
        if (Sales.Select(find => find(entry.Sku, source)).FirstOrDefault(static sale => sale is not null) is { } sale)
            return Filter(sale);
        var item = GetIAPItem(entry.Sku);
        if (item is not null && Sellers.TryGetValue(item.OfferType, out var seller))
            item = seller(item, source);
        item = item?.OfferType switch
        {
            IAPOfferType.IntentBundle => IntentIAPSystem.ValidateItem(item, source),
            IAPOfferType.SafetyNetOffer => GetSafetyNet(item, entry.Source),
            _ => item,
        };
        if (item?.OfferType is IAPOfferType.IntentBundle or IAPOfferType.ShopBundle or IAPOfferType.CoinPack or IAPOfferType.OfferCard)
            item = entry.Describe(item);
        return item is null ? null : Filter(item);
    }

    /// <summary>Sells something for whatever it costs.</summary>
    /// <param name="placement">The screen on which it is sold.</param>
    /// <param name="itemType">What the reports count it among.</param>
    /// <returns>False when the player cannot buy it now.</returns>
    public bool PurchaseItem(
        TessaIAPItem item,
        IItemPurchase listener,
        string placement,
        string itemName = "",
        int itemAmount = 1,
        string itemType = "collection"
    )
    {
        if (Current is { } visit && visit.View == listener)
            StoreAnalyticsTracker.TrackStoreViewState(visit.Sections, visit.IsCompact);
        if (Screens.TryGetValue(item.OfferType, out var screen) && UIView.Open(() => screen(item, listener)) is not null)
            return true;
        return item.CurrencyType == StoreCurrencyType.Hard
            ? _store.PurcahseItem(item, listener)
            : _purchaser.Purcahse(item, listener, placement, itemName, itemAmount, itemType);
    }

    /// <summary>The player has what he opened the store for, now that he has bought this.</summary>
    public bool IsPurchaseIntentCompleted(StoreOpenSource openSource, TessaIAPItem item)
    {
        bool isPass = item.OfferType == IAPOfferType.BattlePass;
        return openSource switch
        {
            StoreOpenSource.Hammer => Has(RewardTypes.Hammer),
            StoreOpenSource.Shuffle => Has(RewardTypes.Shuffle),
            StoreOpenSource.Replace => Has(RewardTypes.Replace),
            StoreOpenSource.PlayOn => isPass || Brings(type => type.IsPlayOn),
            StoreOpenSource.Lives => isPass || Brings(type => type.IsLives),
            StoreOpenSource.Coins => Brings(type => type.IsCoins),
            _ => false,
        };

        bool Has(IAPRewardType type) => _economy.RewardHandler.CountOf(type) > 0;

        bool Brings(Func<IAPRewardType, bool> isMeant) => item.Rewards.Any(reward => isMeant(reward.RewardType));
    }

    StoreConfig ConfigFor(StoreOpenSource source) =>
        source == StoreOpenSource.Collections && CollectionsStoreConfig.ShopData is not null ? CollectionsStoreConfig : MainStoreConfig;

    TessaIAPItem? GetSafetyNet(TessaIAPItem item, StoreOpenSource source) =>
        SafetyNetOffersConfig.GetValidIAPItem(item) is { } valid
            ? IntentIAPSystem.ValidateItem(valid, source, SafetyNetOffersConfig.CooldownDuration, limit: 1)
            : null;

    /// <summary>It with what the player would have of it at once, if that is anything.</summary>
    internal TessaIAPItem? Filter(TessaIAPItem item)
    {
        var manager = _economy.RewardManager;
        List<IAPReward> rewards =
        [
            .. manager.GetFilteredRewards(item.Rewards, item.Feature).Where(reward => manager.CanGive(reward, item.Feature)),
        ];
        return rewards.Count > 0 ? item with { Rewards = rewards } : null;
    }

    // It may be what he has opened a store for, also when he has bought it elsewhere, or it comes late.
    void ItemPurchased(TessaIAPItem item)
    {
        foreach (var visit in _visits)
            visit.IsCompleted |= IsPurchaseIntentCompleted(visit.Source, item);
    }

    bool TellOpener()
    {
        if (Current is not { IsCompleted: true } visit || (visit.Purchased, visit.Seen) is (null, null))
            return false;
        // Whoever goes on may need the store again at once, and gives it another one.
        var purchased = visit.Purchased;
        _seen += visit.Seen;
        (visit.Purchased, visit.Seen) = (null, null);
        purchased.Tell();
        TellSeen();
        return true;
    }

    void TellSeen()
    {
        if (_unseen.Count > 0)
            return;
        var seen = _seen;
        _seen = null;
        seen.Tell();
    }

    void TrackIntent()
    {
        if (Current is { } visit)
            StoreAnalyticsTracker.TrackStoreIntent(visit.IsCompact);
        else
            StoreAnalyticsTracker.ClearShopTrackers();
    }

    /// <summary>A store that the player has opened, and why.</summary>
    sealed class Visit(StoreOpenSource source)
    {
        public StoreOpenSource Source => source;

        public bool IsCompact { get; set; }

        public Action? Purchased { get; set; }

        public Action? Seen { get; set; }

        /// <summary>He has what he came for.</summary>
        public bool IsCompleted { get; set; }

        /// <summary>The store in which he has too few coins for something.</summary>
        public Visit? Below { get; set; }

        public StoreView? View { get; set; }

        public Func<IReadOnlyList<StoreSection>>? GetSections { get; set; }

        public IReadOnlyList<StoreSection> Sections { get; set; } = [];
    }
}
