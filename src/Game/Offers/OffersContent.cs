/*
 * Sets up the game's offers and joins them to the store, the main menu, remote documents, deep
 * links and advertisements. The constructor builds the systems, many of them around the shared
 * GameOffersConfig; Connect comes after it and registers kinds, looks, pages and listeners. From
 * then on the main menu asks MakeButtons for its buttons, which are made from the offers of
 * GameOffersConfig and the looks in _looks. The buttons of the last call stay in _buttons, and
 * deep links, views that open by themselves and the closing of the menu go through them.
 */
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Offers;

/// <summary>What players are offered for a while, advertisements, and peace from them.</summary>
public sealed class OffersContent
{
    readonly EconomyContent _economy;
    readonly IAPStore _store;
    readonly RemoveAdsPlaces _removeAds;
    readonly IAPIntent _intent;
    /// <summary>
    /// Filled by Add and read by MakeButtons; an offer whose type has no entry gets no button in
    /// the main menu.
    /// </summary>
    readonly Dictionary<GameOfferType, OfferLook> _looks = [];
    readonly List<WebOfferWebView> _pages = [];
    /// <summary>
    /// Replaced as a whole by each call of MakeButtons. Until the first call it is empty, so links
    /// find no button to open.
    /// </summary>
    IReadOnlyList<IAPOfferButton> _buttons = [];

    /// <summary>
    /// The order of the steps matters, because later systems are handed earlier ones. App is read
    /// through _economy, which therefore has to be set first; Ads takes NoAdsBoosterSystem, and
    /// RemoveAdsOffersConfig takes both.
    /// </summary>
    public OffersContent(Device device, RemoteContent remote, EconomyContent economy, StoreContent store)
    {
        (_economy, _store, _intent) = (economy, store.IAPStore, store.StoreSystem.IAPIntent);
        NoAdsBoosterSystem = new(economy.RewardHandler, App.Level);
        Ads = new(device, remote, economy, store, NoAdsBoosterSystem);
        RevenueTests = new(device, economy, Ads.MonetizationSdks);
        StarterPackTier = new(remote.FirebaseUserProperties);
        GameOffersConfig = new(new(economy, store.IAPStore.IAPRecordBook));
        LadderOffersConfig = new(GameOffersConfig, store.StoreSystem);
        OnePlusOneOffersConfig = new(GameOffersConfig, store.StoreSystem);
        RemoveAdsOffersConfig = new(App.Level, store.StoreSystem, NoAdsBoosterSystem, Ads);
        _removeAds = new(store.IAPStore, GameOffersConfig, RemoveAdsOffersConfig);
        _removeAds.Connect(store.StoreSystem, Ads.AppOpenAd);
        OnePlusTwoOffersConfig = new(GameOffersConfig, store.StoreSystem);
        ChooseOneOffersConfig = new(GameOffersConfig, store.StoreSystem);
        ChainedOffersConfig = new(GameOffersConfig, store.StoreSystem);
        InfiniteLivesOffersConfig = new(GameOffersConfig, store.StoreSystem);
        PiggyBankOffersSystem = new(GameOffersConfig, store.StoreSystem, economy.Coin);
        RecurringOffersConfig = new(store.StoreSystem, App.Level);
        IAPOffersConfig = new(store.StoreSystem, store.IAPStore.IAPRecordBook, App.Level);
        // This and the sale below work out the offers when they are asked and not now, so the
        // store follows the day's changes. A SKU that is not among today's offers gives null
        // there.
        store.StoreSystem.Shelves[SectionType.Offers] = section => section with { Items = [.. OffersOfToday] };
        store.StoreSystem.Sales.Add((sku, _) => OffersOfToday.FirstOrDefault(item => item.SKU == sku));
        WebOffersConfig = new(device.DataFolder, remote.Outside.Server, App.Level);
        PurchaseTreeSystem = new(GameOffersConfig, ChainedOffersConfig, economy.RewardManager);
        CommunityOffersSystem = new(WebOffersConfig, store.StoreSystem, economy);
        // Near begins two levels before the unlock level: a chain that unlocks at level 20 counts
        // from level 18 on. A negative unlock level is never near. One of the two chain types is
        // enough.
        PurchaseTreeAddressables = new(remote.Outside.Content, "PurchaseTree")
        {
            Feature = "chained_offer",
            IsNear = () => IsNear(ChainOffer) || IsNear(ChainOfferWeeklyPersistent),
        };
        OfferToys.FindSent = PurchaseTreeAddressables.GetSprite;
        RetargetOfferSystem = new(device.World.Root, App) { PickAny = PickAny };
        store.StoreSystem.Sellers[IAPOfferType.StarterPack] = (_, source) => LadderOffersConfig.GetIAPItemForIntent(source);
        store.DynamicShopState.IsPeaceIncluded = () => NoAdsBoosterSystem.RemoveAdsOnIAPConfig.IsFeatureEnabled;
        // The marks after Item and IAPItem check nothing at run time, so this rests on
        // GetOffersForShop giving only offers that have both.
        store.DynamicShopState.GetOffersForShop = () => GameOffersConfig.GetOffersForShop().Select(offer => offer.Item!.IAPItem!);

        const string category = "Ads";
        // The amount is in seconds: 120 are the two minutes in the option's name.
        var noAds = new RewardOptions(Feature.None, new IAPReward(120, RewardTypes.NoAdsBooster));
        App.DebuggerOptions.CreateAction("NoAdsFor2Minutes", () => economy.RewardManager.GiveReward(noAds), isCheating: true, category);
        App.DebuggerOptions.CreateTextOption(
            "NoAdsLeft",
            () => CustomUtilities.TimeFromSecondsDoubleLetter(NoAdsBoosterSystem.RemainingTime),
            category
        );
        App.DebuggerOptions.CreateBoolOption("RemoveAds", NoAdsBoosterSystem.RemoveAds);
        App.DebuggerOptions.CreateAction("ResetStarterPackTime", ResetStarterPackTime, category: "Utilities");
        App.DebuggerOptions.CreateAction(
            "SetPiggyCoinsToMax",
            () => PiggyBankOffersSystem.AddCoins(int.MaxValue),
            isCheating: true,
            "Utilities"
        );
        App.DebuggerOptions.CreateIntOption(
            "Purchase Tree Reward Index",
            () => PurchaseTreeSystem.CurrentIndex,
            PurchaseTreeSystem.DebugSetIndex,
            isCheating: true,
            "Purchase Tree"
        );
        App.DebuggerOptions.CreateIntOption("Piggy Coins", PiggyBankOffersSystem.PiggyBankCoin, category: "Piggy Bank");
        AddOfferOptions();
        // Quitting counts as closing the main menu, just as sliding out does in ScreenChanged.
        device.Quitting += MainMenuClosed;
    }

    public NoAdsBoosterSystem NoAdsBoosterSystem { get; }

    public AdsContent Ads { get; }

    public RevenueTests RevenueTests { get; }

    public StarterPackTier StarterPackTier { get; }

    public GameOffersConfig GameOffersConfig { get; }

    public LadderOffersConfig LadderOffersConfig { get; }

    public OnePlusOneOffersConfig OnePlusOneOffersConfig { get; }

    public RemoveAdsOffersConfig RemoveAdsOffersConfig { get; }

    public OnePlusTwoOffersConfig OnePlusTwoOffersConfig { get; }

    public ChooseOneOffersConfig ChooseOneOffersConfig { get; }

    public ChainedOffersConfig ChainedOffersConfig { get; }

    public InfiniteLivesOffersConfig InfiniteLivesOffersConfig { get; }

    public PiggyBankOffersSystem PiggyBankOffersSystem { get; }

    public RecurringOffersConfig RecurringOffersConfig { get; }

    public IAPOffersConfig IAPOffersConfig { get; }

    public WebOffersConfig WebOffersConfig { get; }

    public PurchaseTreeSystem PurchaseTreeSystem { get; }

    public CommunityOffersSystem CommunityOffersSystem { get; }

    public RetargetOfferSystem RetargetOfferSystem { get; }

    /// <summary>Pictures for trees of gifts that the game does not know.</summary>
    public AddressableLiveOpsBase PurchaseTreeAddressables { get; }

    /// <summary>Those that stand in the main menu now.</summary>
    public IReadOnlyList<IAPOfferButton> Buttons => [.. _buttons.Where(button => button is { IsGone: false, IsTouchable: true })];

    /// <summary>The player has opened one of them himself.</summary>
    public Action<GameOfferType> OfferOpened { get; set; } = static _ => Unset.Call();

    /// <summary>
    /// Worked out at each reading, the recurring offers first and the current one of
    /// IAPOffersConfig last. An offer may come without an item; OfType drops such nulls, so readers
    /// meet only real items.
    /// </summary>
    IEnumerable<TessaIAPItem> OffersOfToday =>
        RecurringOffersConfig
            .GetCurrentRecurringOfferData()
            .Select(static offer => offer.IAPItem)
            .Append(IAPOffersConfig.GetCurrentOffer())
            .OfType<TessaIAPItem>();

    AppContent App => _economy.App;

    /// <summary>
    /// To be called once, after the constructor. It adds handlers to ItemPurchased, which belongs
    /// to the class TessaIAPItem and not to one object, and they are not taken away again. A second
    /// call would add them twice, and _looks would refuse the types it already has.
    /// </summary>
    public void Connect(RemoteContent remote, BoardContent board, AnalyticsContent analytics)
    {
        remote.FirebaseRemoteData.Add(NoAdsBoosterSystem.RemoveAdsOnIAPConfig);
        TessaIAPItem.ItemPurchased += _ => NoAdsBoosterSystem.IAPPurchased();
        TessaIAPItem.ItemPurchased += StarterPackTier.Purchased;
        Ads.Connect(remote, board);
        new OffersReports(analytics.System, Ads).Connect(_store);
        RevenueTests.Connect(remote, board);

        new OffersValuesReader(this).AddTo(analytics.Tracker.Blocks);
        remote.FirebaseRemoteData.Add(GameOffersConfig);
        remote.FirebaseRemoteData.Add(RecurringOffersConfig);
        remote.FirebaseRemoteData.Add(IAPOffersConfig);
        remote.FirebaseRemoteData.Add(WebOffersConfig);
        _store.Goods.AddSeller(IAPOffersConfig);
        App.MainMenu.Add(MainMenuSide.Right, MakeButtons);
        App.MainMenu.Add(MainMenuPlace.Offers, AutoOpenViews);
        App.MainMenu.Add(MainMenuPlace.RetargetOffer, _ => RetargetOfferSystem.HandleOfferSequence());
        remote.DeepLinkSystem.DeepLinkListeners.Add(RetargetOfferSystem);
        PiggyBankNotifications.Add(remote.LocalNotification, PiggyBankOffersSystem);
        remote.DeeplinkOfferSystem.Add("oneplusone", () => OpenByLink(OnePlusOne));
        remote.DeeplinkOfferSystem.Add("oneplustwo", () => OpenByLink(OnePlusTwo));
        // The bundle is tried first, and plain NoAds only if the bundle opened no view. The chain
        // offer below falls back to its weekly type in the same way.
        remote.DeeplinkOfferSystem.Add("removeads", () => OpenByLink(NoAdsBundle) ?? OpenByLink(NoAds));
        remote.DeeplinkOfferSystem.Add("piggybank", () => OpenByLink(PiggyBank));
        remote.DeeplinkOfferSystem.Add("chainoffer", () => OpenByLink(ChainOffer) ?? OpenByLink(ChainOfferWeeklyPersistent));
        App.GlobalViewStateUpdate.Handler += ScreenChanged;
        Add(
            remote,
            LadderOffersConfig,
            new("starter_pack", offer => offer.Item?.IAPItem?.Icon, (offer, intent) => new BundleView(_store, offer, intent))
            {
                Title = starterpack,
                Sentence = StarterPackTask,
                Words = _ => LocalizeString.Get(StarterPackTxt),
            },
            Ladder
        );
        Add(
            remote,
            OnePlusOneOffersConfig,
            new("one_plus_one", _ => OfferToys.Cherries, OpenOnePlusOne)
            {
                Title = OnePlusOneTitle,
                Sentence = OneOnOneOfferDescriptionTxt,
                Tone = Palette.Current.Yellow,
            },
            OnePlusOne
        );
        // This kind does not go through the general Add: it gets its document and its clock here,
        // and the shorter Add then gives both types one look. The general one would also make it a
        // seller and have it told of purchases by SKU.
        remote.FirebaseRemoteData.Add(RemoveAdsOffersConfig);
        RemoveAdsOffersConfig.KeepTime(KeepTime(remote));
        Add(RemoveAdsOffersConfig, _removeAds.Look, NoAds, NoAdsBundle);
        Add(
            remote,
            OnePlusTwoOffersConfig,
            new("one_plus_two", _ => OfferToys.IceCream, (offer, intent) => new OnePlusOneView(_store, offer, intent, cards: 3))
            {
                Title = OnePlusTwoTitle,
                Sentence = OneOnOneOfferDescriptionTxt,
                Tone = Palette.Current.Red,
            },
            OnePlusTwo
        );
        Add(
            remote,
            ChooseOneOffersConfig,
            new("choose_one", _ => OfferToys.Choice, (offer, intent) => new ChooseOneOfferView(_store, offer, intent))
            {
                Title = ChooseOneOfferTitle,
                Sentence = ChooseOneOfferTask,
                Tone = Palette.Current.Teal,
            },
            ChooseOne
        );
        Add(
            remote,
            InfiniteLivesOffersConfig,
            new(
                "infinite_lives",
                _ => OfferToys.FlyingHeart,
                (offer, intent) => new InfiniteLivesOfferView(_store, offer, intent, InfiniteLivesOffersConfig)
            )
            {
                Title = InfiniteLivesOfferButtonTitle,
                Sentence = InfiniteLivesOfferDescriptionText,
                Tone = Palette.Current.Blue,
                Words = offer => InfiniteLivesOffersConfig.HasFilm(offer) ? LocalizeString.Get(DynamicRvFree) : "",
            },
            InfiniteLivesOffer
        );
        Add(new WebOfferWebView(OnePlusOne, WebOffersConfig, GameOffersConfig, _store, _economy));
        // Both chain types share one kind and one look. The picture is found by the offer's
        // ThemeIconName, and an offer of another class asks with an empty name.
        Add(
            remote,
            ChainedOffersConfig,
            new(
                "purchase_tree",
                offer => OfferToys.Find((offer as ChainedOfferIAPOffer)?.ThemeIconName ?? ""),
                (offer, intent) => new PurchaseTreeWebOfferUIView(PurchaseTreeSystem, WebOffersConfig, _store, offer, intent)
            )
            {
                Title = PurchaseTreeText,
                Sentence = PurchaseTreeDescription,
                Tone = Palette.Current.Green,
                // What the next step costs.
                Words = offer => offer.Item?.IAPItem is { } item ? _store.GetLocalizePrice(item) : LocalizeString.Get(GenericFree),
            },
            ChainOffer,
            ChainOfferWeeklyPersistent
        );
        Add(new PurchaseTreeWebView(PurchaseTreeSystem, WebOffersConfig, GameOffersConfig, _store, _economy));
        remote.FirebaseRemoteData.Add(CommunityOffersSystem.RemoteConfig);
        Add(new CommunityOfferWebView(CommunityOffersSystem, WebOffersConfig, GameOffersConfig, _store, _economy));
        Add(remote, PiggyBankOffersSystem, PiggyBankView.Look(_store, _intent), PiggyBank);
    }

    // Its pictures are there when it begins.
    bool IsNear(GameOfferType type) => GameOffersConfig.GetUnlockLevelForOffer(type) is >= 0 and var unlock && App.Level >= unlock - 2;

    // By a wrong clock nothing ends, unless he has paid for something meanwhile.
    Action<string, IDBVariable> KeepTime(RemoteContent remote) =>
        (key, variable) => remote.ServerTimeSystem.Timekeeper.AddSale(key, variable, () => _store.IAPRecordBook.GetIAPRecordList().Count);

    /// <summary>Brings offers of a kind to the player: their rules with their document, and their look.</summary>
    void Add<TOffer>(RemoteContent remote, OffersConfig<TOffer> kind, OfferLook look, params ReadOnlySpan<GameOfferType> types)
        where TOffer : IAPOffer
    {
        remote.FirebaseRemoteData.Add(kind);
        // The number of purchases is handed over as a function, so it is counted when the
        // timekeeper asks and not now.
        kind.KeepTime(KeepTime(remote));
        _store.Goods.AddSeller(kind);
        // The same product may lie in the store, or be paid for long after.
        TessaIAPItem.ItemPurchased += item =>
        {
            // An item with a Listener is left out here. Any other is reported to every kind added
            // this way, so Purchased must cope with a SKU that belongs to another kind.
            if (item.Listener is null)
                kind.Purchased(item.SKU);
        };
        Add(kind, look, types);
    }

    /// <summary>The same for what other features bring, which knows its document itself.</summary>
    public void Add(IOfferKind kind, OfferLook look, params ReadOnlySpan<GameOfferType> types)
    {
        // A type can be brought only once, since _looks.Add throws for one that it already has.
        // All types of one call share the same look object.
        GameOffersConfig.Add(kind, types);
        foreach (var type in types)
            _looks.Add(type, look);
    }

    /// <summary>Gives offers of a kind a page of their own.</summary>
    void Add(WebOfferWebView page)
    {
        // A page gets two chances to be set up: SetUp each time MakeButtons runs, and TrySetUp
        // when MainMenuInitEvent is raised.
        _pages.Add(page);
        WebOffersConfig.MainMenuInitEvent += page.TrySetUp;
    }

    // The player has bought neither peace nor a starter pack.
    void ResetStarterPackTime()
    {
        NoAdsBoosterSystem.RemoveAds.SetValue(false);
        LadderOffersConfig.Forget();
    }

    // Any offer of the documents, to be had or gone in the next main menu.
    void AddOfferOptions()
    {
        const string category = "Offers";
        // The lambdas below keep this counter alive, so the choice lasts from one press to the
        // next.
        int at = 0;
        var options = App.DebuggerOptions;
        options.CreateTextOption("Offer", () => Chosen() is { } offer ? $"{offer.Type} {offer.Id}" : "", category);
        options.CreateAction("NextOffer", () => at++, category: category);
        options.CreateAction("ForceRunOffer", () => Tell(GameOffersConfig.DebugForceRunOffer), isCheating: true, category);
        options.CreateAction("ForceRemoveOffer", () => Tell(GameOffersConfig.DebugForceRemoveOffer), isCheating: true, category);

        // The counter only goes up, and the remainder brings it back into the list: 7 with 5 known
        // offers gives all[2], the third. The list is asked for anew each time, so the same
        // counter may mean another offer later. With an empty list there is no choice, and Tell
        // does nothing.
        GameOfferDataWhat? Chosen() => GameOffersConfig.GetKnownOffers() is { Count: > 0 and var count } all ? all[at % count] : null;

        void Tell(Action<GameOfferType, string> change)
        {
            if (Chosen() is { } offer)
                change(offer.Type, offer.Id);
        }
    }

    /// <summary>
    /// Decided at each opening: the web view if WebOffersConfig has one for the type at that
    /// moment, otherwise the game's own.
    /// </summary>
    UIView OpenOnePlusOne(IAPOffer offer, string intent) =>
        WebOffersConfig.GetWebViewForType(offer.Type) is null
            ? new OnePlusOneView(_store, offer, intent)
            : new WebOffersUIView(WebOffersConfig, _store, offer, intent);

    void ScreenChanged(GlobalViewActionType screen)
    {
        if (screen == GlobalViewActionType.SlideOut)
            MainMenuClosed();
    }

    void MainMenuClosed()
    {
        // Buttons gives a fresh list, so a listener may cause new buttons without disturbing the
        // loop. Offers whose button is gone or cannot be touched are not told, and those without a
        // Listener are passed over.
        foreach (var offer in Buttons.Select(button => button.CurrentOffer))
            offer.Listener?.MainMenuClosed(offer);
    }

    IEnumerable<MainMenuButton> MakeButtons()
    {
        // Comes before the offers are listed, so that those started now can be among the buttons
        // below.
        GameOffersConfig.StartOffers();
        _pages.ForEach(page => page.SetUp());
        // The list is filled at once and not lazily, so _buttons and the menu hold the same button
        // objects. The filter has to come before the lookup in _looks, which would throw for an
        // unknown type. OfferOpened is read at the press, so a handler set after this still
        // counts.
        _buttons =
        [
            .. GameOffersConfig
                .GetOffersForMainMenu()
                .Where(offer => _looks.ContainsKey(offer.Type))
                .Select(offer => new IAPOfferButton(GameOffersConfig, offer, _looks[offer.Type])
                {
                    Pressed = () => OfferOpened(offer.Type),
                    Opened = placement => _intent.Placement = placement,
                }),
        ];
        return _buttons;
    }

    /// <summary>
    /// Gives null if the main menu has no such button now, or if the button opens no view. Connect
    /// uses that null to try a second type.
    /// </summary>
    UIView? OpenByLink(GameOfferType type) => Buttons.FirstOrDefault(button => button.Type == type)?.OpenByLink();

    // Who is invited back may have it out of its days, too, but not a second time.
    UIView? PickAny()
    {
        // A button that already stands is preferred, and then no further offer is started.
        if (OpenByLink(ChooseOne) is { } view)
            return view;
        // The entry takes the first id that the kind knows, or an empty one if it knows none.
        var entry = new GameOfferData { What = { Type = ChooseOne, Id = ChooseOneOffersConfig.Ids.FirstOrDefault("") } };
        ChooseOneOffersConfig.Start(entry);
        // If the entry leads to no offer, there is no view either. The look is added in Connect,
        // so this must not run before it.
        return GameOffersConfig.GetOfferFromGameOffer(entry) is { } offer ? _looks[ChooseOne].Open(offer, "main_menu_hud") : null;
    }

    // One is enough, however many would like to.
    IEnumerator<Wait> AutoOpenViews(bool isLevelComplete)
    {
        // The first willing button in menu order wins, and none is asked once the queue has shown
        // something. The button is checked again inside the function, because it may have gone by
        // the time Show calls it.
        if (!App.MainMenu.Queue.HasShown && Buttons.FirstOrDefault(button => button.CanShowView(isLevelComplete)) is { } button)
            yield return Wait.For(App.MainMenu.Show(() => button.IsThere() ? button.OpenByItself() : null));
    }
}
