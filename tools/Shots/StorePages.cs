/*
 * Registers pages for the store, its sections, the payment views and the offer cards in other
 * popups. Shop makes a menu's economy and a store that belongs to it, and MakeStore builds the
 * store system on both and feeds it its configurations. Whatever a page wants to change in the
 * system, such as sellers or offers, is set before the view opens. Popups over a level or a menu
 * that exists already use AddCards instead, which builds on the economy they have.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Level;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>The store, how it is paid in, and its cards elsewhere.</summary>
static class StorePages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["opening-shop"] = device =>
        {
            var menu = Later(device).App.MainMenu;
            // Whatever has opened by second 7 is closed, so that nothing covers the menu when the
            // tab is pressed a second later.
            device.World.Root.After(7, device.World.Root.CloseAll);
            device.World.Root.After(8, () => menu.View?.OnTabButtonPressed(MainMenuTabType.Shop));
        };
        pages["store"] = device => OpenStore(device, StoreOpenSource.MainMenu);
        pages["store-hammer"] = device => OpenStore(device, StoreOpenSource.Hammer);
        // He buys the starter pack in second 3, and there is only one.
        pages["store-bought"] = device =>
        {
            var (economy, store) = Shop(device);
            var system = MakeStore(device, economy, store);
            bool isSold = false;
            // A seller that gives null has nothing to offer. It reads isSold each time it is
            // asked, so the pack disappears once the flag is set.
            system.Sellers[IAPOfferType.StarterPack] = (item, _) => isSold ? null : item;
            var view = system.ShowStore(StoreOpenSource.MainMenu)!;
            device.World.Root.After(
                3,
                () =>
                {
                    // Set before the view hears of the purchase, so that a view that asks again
                    // gets null and drops the pack.
                    isSold = true;
                    view.PurchaseSuccess(IAPItems.StarterPacks[1]);
                }
            );
        };
        // The player wants to see more in the first second.
        pages["store-full"] = device =>
        {
            OpenStore(device, StoreOpenSource.Lives);
            device.World.Root.After(1, () => device.World.Root.Find<StoreView>()!.OnMoreOffersClicked());
        };
        pages["card-shop"] = OpenCardShop;
        // Every kind of section, as a page of the menu and over a level.
        pages["store-sections"] = device => OpenSections(device, StoreOpenSource.MainMenu, StoreSections.All);
        pages["store-compact"] = device => OpenSections(device, StoreOpenSource.Hammer, StoreSections.Compact);
        // What helps the player stands in the popup in which he needs it.
        pages["offer-cards-revive"] = device =>
        {
            var page = Draw(device, "Wood2 1133 5533", "Ice1 0333 0133 44", "- Grass2 -");
            page.Find<GameHud>()!.Visible = false;
            // The cards are added to the economy of the level on the page, before the popup that
            // asks for them opens.
            var level = WithCards(device, page.Level);
            page.After(0.5f, () => UIView.Open(() => new LevelReviveView(Nobody.Instance, level, FailReason.out_of_space)));
        };
        pages["offer-cards-hammer"] = device =>
            Over(device, level => new BoosterRefillView(WithCards(device, level), level.BoosterSystem.HammerBooster, () => { }));
        pages["offer-cards-lives"] = device =>
        {
            var economy = Menu(device, spentLives: 5);
            AddCards(device, economy);
            // The popup is given this economy, so the notifications must be in place before it
            // opens.
            economy.Notifications = new(new EmbeddedNotifications(device, new()));
            economy.Notifications.LivesRefillFTUE.SetValue(false);
            UIView.Open(() => new RefillLivesView(economy));
        };
        pages["store-cards"] = device =>
        {
            device.World.Root.Add(new Ground());
            device.World.Root.Add(new StoreCardsPage("$4.99"));
        };
        pages["store-cards-long"] = device =>
        {
            device.World.Root.Add(new Ground());
            // The space between currency and number is a no-break space, so this long price cannot
            // wrap there.
            device.World.Root.Add(new StoreCardsPage("EUR\u00A0119.99"));
        };
        pages["payment"] = device => Pay(device, IAPItems.CoinPacks[4]);
        pages["payment-bundle"] = device => Pay(device, IAPItems.NoAdsBundle);
        pages["payment-wait"] = device =>
        {
            OpenStore(device, StoreOpenSource.MainMenu);
            // Lies over an open store and is never taken away here, so the page stays in the state
            // of waiting.
            device.World.Root.Add(new IAPLoading()).Show();
        };
        pages["payment-cancelled"] = device => InStore(device, _ => new PurchaseFailView(PaymentFailure.Cancelled));
        pages["payment-silent"] = device => InStore(device, _ => new PurchaseFailView(PaymentFailure.NoAnswer));
        pages["payment-restored"] = device => InStore(device, _ => new RestorePurchaseSuccessView());
    }

    static void Pay(Device device, TessaIAPItem item)
    {
        // Added before the sheet and not removed here, so it is still there while the sheet asks
        // for the payment.
        device.World.Root.Add(new IAPLoading()).Show();
        InStore(device, store => new PaymentSheet(item, store.GetLocalizePrice(item)));
    }

    /// <summary>
    /// The view is made by a function that receives the store, because the payment sheet needs its
    /// price text; views that need nothing from it ignore the argument.
    /// </summary>
    public static void InStore(Device device, Func<IAPStore, UIView> view)
    {
        var (_, store) = Shop(device);
        UIView.Open(() => view(store));
    }

    static void OpenStore(Device device, StoreOpenSource source)
    {
        var (economy, store) = Shop(device);
        // ShowStore may give null, so the order below is set only on a view that exists.
        var view = MakeStore(device, economy, store).ShowStore(source);
        // The bar of the menu lies over its pages.
        if (source == StoreOpenSource.MainMenu)
            view?.Order = 60;
    }

    static void OpenCardShop(Device device)
    {
        var (economy, store) = Shop(device);
        var system = MakeStore(device, economy, store);
        // Replaces the choice of offers by a fixed one, so the page always shows this single
        // starter pack. Like the configuration below, it must be set before the store is shown.
        system.DynamicShopState.GetOffersForShop = () => [IAPItems.StarterPacks[1]];
        var config = system.DynamicShopState.DynamicBundlesRemoteConfig;
        config.RemoteJsonVariable.SetValue(Document(config.RemoteJsonVariable.Key));
        system.ShowStore(StoreOpenSource.Hammer);
    }

    /// <summary>
    /// Gives back the level it was given, so that it can be used within the call that makes a
    /// popup.
    /// </summary>
    static LevelContent WithCards(Device device, LevelContent level)
    {
        AddCards(device, level.Economy);
        return level;
    }

    static void AddCards(Device device, EconomyContent economy)
    {
        // The level is set before the system is made, so the offers are chosen for a player at
        // level 42.
        economy.App.Level.SetValue(42);
        var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
        // The store is built on the economy passed in. Shop would make another menu with an
        // economy of its own, and the popup would know nothing of these cards.
        var system = MakeStore(device, economy, new(device, economy.App, payments, economy));
        system.IntentViewOffersConfig.RemoteJsonVariable.SetValue(Document("IntentViewOffersConfig"));
        // Popups get their cards by calling this function. It keeps the system made here, so the
        // cards come from the configuration set above.
        economy.MakeOfferCards = (source, purchased, intent, seen) =>
            OfferCardsSpawner.SpawnCards(system, economy.App, source, purchased, intent, seen);
    }

    // Only what somebody keeps for the player is sold.
    public static void TakeAll(EconomyContent economy)
    {
        // A type that already has a taker keeps it. The others get one that does nothing, so such
        // items can be sold but what they give is dropped.
        foreach (var type in new[] { RewardTypes.Hammer, RewardTypes.Replace, RewardTypes.Shuffle, RewardTypes.RemoveAds })
            if (!economy.RewardHandler.Takes(type))
                economy.RewardHandler.Add(type, static _ => { });
    }

    static StoreSystem MakeStore(Device device, EconomyContent economy, IAPStore store)
    {
        TakeAll(economy);
        var system = new StoreSystem(store, new(device.World.Root, economy.Coin, economy.RewardManager), economy, new(device, economy.App));
        // Each variable's key is also the name of its document, so another configuration needs
        // only to join this list.
        foreach (
            var variable in new[] { system.MainStoreConfig.RemoteJsonVariable, system.IntentIAPSystem.IntentIAPConfig.RemoteJsonVariable }
        )
            variable.SetValue(Document(variable.Key));
        return system;
    }

    static void OpenSections(Device device, StoreOpenSource source, IReadOnlyList<StoreSection> sections)
    {
        var (economy, store) = Shop(device);
        var system = MakeStore(device, economy, store);
        // Gives an action that does nothing, so the promo code leads nowhere on these pages.
        system.PromoCode = () => () => { };
        // More offers can be asked for only over a level; as a page of the menu the view has no
        // such button.
        var view = UIView.Open(() => new StoreView(system, sections, source, showMoreOffers: source != StoreOpenSource.MainMenu))!;
        // The bar of the menu lies over its pages.
        if (source == StoreOpenSource.MainMenu)
            view.Order = 60;
        // Today's free coins have been taken.
        view.After(2, () => view.FindAll<ItemView>().FirstOrDefault(card => card.Item.CurrencyType == StoreCurrencyType.Free)?.Claim());
        // Shows the first card paid by RV as waiting. Both searches accept that there is no such
        // card, as a shorter list of sections may lack it.
        view.After(
            2,
            () => view.FindAll<ItemView>().FirstOrDefault(card => card.Item.CurrencyType == StoreCurrencyType.RV)?.IsWaiting = true
        );
    }

    /// <summary>
    /// The two results belong together, as the store is built on the very economy returned beside
    /// it. Each call makes a new menu, so a page should call this once and pass both on.
    /// </summary>
    public static (EconomyContent, IAPStore) Shop(Device device)
    {
        var economy = Menu(device, hasStore: true);
        var payments = new EmbeddedPayments(device.DataFolder, device.World.Clock.Source, new());
        return (economy, new(device, economy.App, payments, economy));
    }
}
