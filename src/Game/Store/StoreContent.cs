/*
 * Builds the parts of the store and ties them to the rest of the game. The constructor creates the
 * payment store, the purchaser for other currencies, the store system and the web store, in an
 * order their dependencies demand, and adds debug options. Connect follows once the other contents
 * exist, and registers remote documents, purchase handlers, analytics and the main menu tab. From
 * then on, events drive the class: arrived purchases are shown to the player, and changes of
 * screen or view keep the purchase intent up to date.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>What players buy.</summary>
public sealed class StoreContent
{
    const string Category = "Store";

    readonly Device _device;
    readonly EconomyContent _economy;
    /// <summary>
    /// The latest showing of arrived purchases, kept so that ShowArrived starts no second one
    /// beside it.
    /// </summary>
    Routine? _showing;

    public StoreContent(Device device, RemoteContent remote, EconomyContent economy)
    {
        (_device, _economy) = (device, economy);
        // If these are EmbeddedPayments, their Ask is set below to show a sheet for the item being
        // purchased; with none in progress it answers false.
        var payments = remote.Outside.Payments;
        // App reads _economy, so the fields must be set before this.
        IAPStore = new(device, App, payments, economy);
        // StoreSystem needs the purchaser and does not exist yet. The lambda looks it up only when
        // coins run out, after the next line has set it.
        NonIAPPurchaser = new(device.World.Root, economy.Coin, economy.RewardManager) { OutOfCoins = () => StoreSystem!.OfferCoins() };
        StoreSystem = new(IAPStore, NonIAPPurchaser, economy, remote);
        WebStoreSystem = new(device, economy, remote, IAPStore, StoreSystem.IAPIntent);
        economy.OpenStore = StoreSystem.ShowStore;
        economy.MakeOfferCards = (source, purchased, intent, seen) =>
            OfferCardsSpawner.SpawnCards(StoreSystem, App, source, purchased, intent, seen);
        // Where nobody else asks for money, the game asks in its own way.
        if (payments is EmbeddedPayments own)
            own.Ask = _ =>
                IAPStore.PurchasingItem is { } item ? PaymentSheet.Ask(item, IAPStore.GetLocalizePrice(item)) : Task.FromResult(false);

        var (options, failures) = (App.DebuggerOptions, remote.Outside.Settings.Failures);
        // Steps through the values and back to the first: with three, 0, 1, 2, 0. This relies on
        // Failure being numbered from 0 without gaps.
        options.CreateAction(
            "NextPaymentFailure",
            () => failures.Payments = (Failure)(((int)failures.Payments + 1) % Enum.GetValues<Failure>().Length),
            category: Category
        );
        options.CreateTextOption("Payments", () => $"{failures.Payments}", Category);
        // A null or empty setting falls back to the game server. Both debug actions keep the
        // address found here.
        string webShop = remote.Outside.Settings.WebStore is { Length: > 0 } address ? address : GameServer.Address;
        options.CreateAction("Open QA WebStore", () => WebStoreSystem.DebugOpen(WebStoreEnvironment.Test, webShop), category: "WebStore");
        options.CreateAction("Open Live WebStore", () => WebStoreSystem.DebugOpen(WebStoreEnvironment.Live, webShop), category: "WebStore");
        options.CreateAction("PrintStoreTrackers", StoreSystem.StoreAnalyticsTracker.DebugPrintTrackers, category: Category);
        options.CreateAction(
            "ResetDynamicBundles",
            DynamicShopState.DynamicBundlesRemoteConfig.DebugResetExpiration,
            category: "Utilities"
        );
        options.CreateAction("RestorePurchases", () => _ = RestorePurchases(), category: Category);
    }

    public IAPStore IAPStore { get; }

    public NonIAPPurchaser NonIAPPurchaser { get; }

    public StoreSystem StoreSystem { get; }

    public WebStoreSystem WebStoreSystem { get; }

    public DynamicShopState DynamicShopState => StoreSystem.DynamicShopState;

    AppContent App => _economy.App;

    /// <summary>
    /// Call it once: handlers are added, some to static events, and none is taken off, so a second
    /// call would make them run twice.
    /// </summary>
    public void Connect(RemoteContent remote, BoardContent board, AnalyticsContent analytics)
    {
        new StoreReports(IAPStore, analytics).Connect();
        board.SaveSystem.IsPurchasing = () => IAPStore.IAPInProgress;
        // Reads the delegate that the line before has just set, so the two must stay in this
        // order.
        remote.ServerTimeSystem.Outings.Add(board.SaveSystem.IsPurchasing);
        // StoreSystem subscribed to this event in its constructor, so its own handler comes
        // earlier in the list.
        TessaIAPItem.ItemPurchased += item => App.ApplicationUserState.ItemPurchased(item.SKU, item.Price);
        IAPStore.Goods.AddSeller(StoreSystem.IntentIAPSystem);
        IAPStore.Goods.AddSeller(DynamicShopState.DynamicBundlesRemoteConfig);
        // StoreSystem creates its documents but does not register them; a new one needs a line
        // here, too.
        remote.FirebaseRemoteData.Add(DynamicShopState.DynamicBundlesRemoteConfig);
        remote.FirebaseRemoteData.Add(StoreSystem.StoreItemsOverrideConfig);
        remote.FirebaseRemoteData.Add(StoreSystem.IntentIAPSystem.IntentIAPConfig);
        remote.FirebaseRemoteData.Add(StoreSystem.IntentViewOffersConfig);
        remote.FirebaseRemoteData.Add(StoreSystem.MainStoreConfig);
        remote.FirebaseRemoteData.Add(StoreSystem.CollectionsStoreConfig);
        remote.FirebaseRemoteData.Add(StoreSystem.SafetyNetOffersConfig);
        WebStoreSystem.Connect();
        analytics.Tracker.Blocks.Add(new StoreValuesReader(this).Read);
        // These are lambdas so that balance and times are read when asked for, not when
        // connecting.
        board.DDIncreaseTestConfig.Coins = () => _economy.Coin.Balance;
        board.DDIncreaseTestConfig.SecondsSinceLastIAP = () => ServerTime.NowEpoch - IAPStore.IAPRecordBook.LastIAPTime;
        remote.FirebaseUserProperties.LastIAPTime = () => IAPStore.IAPRecordBook.LastIAPTime;
        App.GlobalViewStateUpdate.Handler += ScreenChanged;
        UIView.OnViewStateUpdated += ViewStateUpdated;
        IAPStore.Arrived += ShowArrived;
        IAPStore.Settled += remote.UserProgress.SaveAfterIAP;
        App.Splash.First.Add(new("Payments", IAPStore.Initialize));
        // Picks up what ShowArrived has left for later because the player was in a level.
        App.MainMenu.Add(MainMenuPlace.PendingRewards, _ => IAPStore.ShowUnseen());
        App.MainMenu.Add(
            new MainMenuTab(
                MainMenuTabType.Shop,
                Stall.Icon,
                LocalizationKeywords.ShopHeading,
                () => StoreSystem.ShowStore(StoreOpenSource.MainMenu)
            )
        );
        _device.World.Root.Add(new IAPLoading());
    }

    /// <summary>Gives the player back what he has bought for good, and tells him whether that worked.</summary>
    public async Task RestorePurchases()
    {
        if (!Connectivity.CheckInternet())
            return;
        int? count = await IAPStore.RestorePurchases();
        // Null means that the store could not answer, and 0 that there was nothing to restore. A
        // comparison with null is false, so both reach the else branch.
        if (count > 0)
            RestorePurchaseSuccessView.Create();
        else
            GenericFloaterView.Create(
                count is null ? LocalizationKeywords.PurchaseFailUnavailable : LocalizationKeywords.RestorePurchaseNothing
            );
    }

    // In a level it waits for the next main menu, unless he has stayed in the store for it.
    void ShowArrived()
    {
        // A StoreView anywhere in the tree is enough, even above a level. A null or finished
        // _showing allows a new run.
        bool isFree = App.GlobalViewListener == App.MainMenuState || _device.World.Root.Find<StoreView>() is not null;
        if (isFree && _showing is not { IsOver: false })
            _showing = _device.World.Root.Run(ShowUnseen());
    }

    IEnumerator<Wait> ShowUnseen()
    {
        yield return Wait.For(IAPStore.ShowUnseen());
        // Waits for the showing to end, since this may close the store: a late purchase can
        // complete the visit it was opened for.
        StoreSystem.GoOn();
    }

    void ScreenChanged(GlobalViewActionType screen)
    {
        // Both screens start the intent afresh, so nothing from an earlier screen is returned to.
        // Other screens leave it as it is.
        if (screen == GlobalViewActionType.MainMenu)
            StoreSystem.IAPIntent.SetIntent("exploring", clearPreviousStates: true);
        else if (screen == GlobalViewActionType.Gameplay)
        {
            StoreSystem.IAPIntent.SetIntent("in_game", clearPreviousStates: true);
            // Asked on entering a level, ahead of a store that may be opened there. It does
            // nothing unless the main store's document enables it.
            StoreSystem.FetchRecommendedOffers();
        }
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        // Views without an intent are skipped on showing and on hiding alike, which keeps the two
        // calls below in pairs. An open view must therefore not switch between an empty and a set
        // intent.
        if (view.PurchaseIntent.Length == 0)
            return;
        if (!shown)
        {
            StoreSystem.IAPIntent.SetPreviousIntent();
            return;
        }
        // With "in_game" current, a view with the intent "hammer" sets that while shown, and its
        // closing asks for the previous one again.
        StoreSystem.IAPIntent.SetIntent(view.PurchaseIntent);
        StoreSystem.IAPIntent.Placement = view.GetUIName();
    }
}
