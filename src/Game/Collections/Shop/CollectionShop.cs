/*
 * Ties the album to the store: it owns the offers and the daily deals and hooks them into the
 * store's sellers, shelves and weekly quest. Connect does the hooking and belongs to the start,
 * once only, since a second call would subscribe to the album's events again. Open then shows the
 * store and keeps its view, which is refreshed when the album changes and closed when the player
 * goes on to a level.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Quests;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>The shop round the album: star chests, the deals of the day, and offers that come with it.</summary>
public sealed class CollectionShop
{
    readonly CollectionsSystem _album;
    readonly EconomyContent _economy;
    readonly StoreContent _store;
    readonly CollectionsOffersFSPSystem _screens;
    /// <summary>
    /// The view from the last Open. It is kept after closing, hence the check of IsOpen before a
    /// refresh, and it is null when no store could be opened.
    /// </summary>
    UIView? _shop;
    TapBubble? _bubble;

    public CollectionShop(CollectionsSystem album, EconomyContent economy, StoreContent store)
    {
        (_album, _economy, _store) = (album, economy, store);
        Offers = new(album, economy.App.PremiumUser);
        DailyDeals = new(album);
        // Needs Offers, so it comes after it.
        _screens = new(Offers);

        var options = economy.App.DebuggerOptions;
        const string category = "Collections";
        options.CreateAction(
            "DebugEndCollectorsGiftOffer",
            () => Offers.DebugEnd(CollectionsOffersSystem.CollectorsGift),
            category: category
        );
        options.CreateAction("DebugEndCollectionsDeal", () => Offers.DebugEnd(CollectionsOffersSystem.CollectionsDeal), category: category);
        options.CreateAction("DebugResetIAPUserData", Offers.DebugResetIAPUserData, isCheating: true, category);
        options.CreateAction("DebugResetDailyDealsUserData", DailyDeals.DebugResetDailyDealsUserData, isCheating: true, category);
    }

    public CollectionsOffersSystem Offers { get; }

    public CollectionsDailyDealsSystem DailyDeals { get; }

    public void Connect(RemoteContent remote, WeeklyQuestSystem quest)
    {
        remote.FirebaseRemoteData.Add(Offers.OffersConfig);
        remote.FirebaseRemoteData.Add(DailyDeals.CollectionsDailyDealsConfig);
        _store.IAPStore.Goods.AddSeller(Offers);
        _store.IAPStore.Goods.AddSeller(DailyDeals);
        _store.NonIAPPurchaser.SellForStars = new CollectionsNonIAPPurchaser(_album, PlayLevel).Purchase;
        _album.OnSetCompleted += Offers.ActivateCollectorsGiftOffer;
        // What he has just bought may have brought him stars for more.
        _album.OnSetsUpdated += () =>
        {
            // The field is read when the event comes, so this one subscription serves each later
            // Open too.
            if (_shop is StoreView { IsOpen: true } open)
                open.Refresh();
        };
        var system = _store.StoreSystem;
        system.Sellers[IAPOfferType.CollectionsOffer] = (item, _) => Offers.ValidateItem(item);
        // Without a shop passed to it, the button shows the info sign and no badge: the player is
        // already in the store, and the tap explains the stars.
        system.Shelves[SectionType.CollectionsStarChests] = section =>
            section with
            {
                Aside = () =>
                    new CollectionCardGemsButton(_album, static () => UIView.Open(static () => new CollectionCardStarsInfoView())),
                Asked = ShowRewards,
            };
        // The deals are read each time the function runs, so the shelf shows the rung the player
        // has reached. A list made once in Connect would go on showing what he has already taken.
        system.Shelves[SectionType.CollectionsDailyDeals] = section =>
            section with
            {
                Items = DailyDeals.GetTodayDeals(),
                EndTime = CollectionsDailyDealsSystem.EndTime,
                Asked = ShowRewards,
            };
        // Progress is reported by DailyDeals.Purchased. A deal taken for a film counts there as
        // free too. The level and the deals are asked for through functions, because the remote
        // data may change after Connect.
        quest.Add(
            WeeklyQuestMissionType.Collections,
            WeeklyQuestMissionSubType.ClaimFreeDailyDeal,
            new(WeeklyQuestCollectionsDailyDeal, static () => Stall.Icon)
            {
                UnlockLevel = () => _album.MinLevel,
                IsAvailable = () => DailyDeals.GetTodayDeals().Count > 0,
            }
        );
    }

    /// <summary>What the player could have there without money or coins, and has not seen today.</summary>
    public int GetClaimableNonIAPsCount() => Offers.CountChests() + DailyDeals.GetClaimableNonIAPsCount();

    /// <summary>He comes from his album.</summary>
    public void Open()
    {
        UIView.LogUIInteraction("collections_shop_icon", UIView.UIViewAction.button_press, nameof(CollectionView), "button");
        _shop = _economy.OpenStore?.Invoke(StoreOpenSource.Collections);
        if (_shop is null)
            return;
        // Reached only when a store has opened; otherwise the badge would go out for things he has
        // not seen. The daily deals then count as seen until the server's day ends.
        Offers.MarkOffersAsSeen();
        DailyDeals.MarkDailyDealsAsSeen();
    }

    /// <summary>Opens an offer on a screen of its own, if there is one now.</summary>
    public UIView? OpenOffer(FSPType type) =>
        _screens.GetFSPOfferItem(type) is { } item ? UIView.Open(() => new CollectionsOfferFSPView(_store.IAPStore, item, type)) : null;

    /// <summary>
    /// Handed to the purchaser of star chests as its way to a level. The store closes first so that
    /// it does not stay open over the level; a missing store or main menu view is passed over.
    /// </summary>
    void PlayLevel()
    {
        _shop?.Close();
        _economy.App.MainMenu.View?.PlayLevel();
    }

    /// <summary>
    /// Both shelves share the one bubble field, given by reference so that Toggle can replace it. A
    /// card that is in no view gets no bubble.
    /// </summary>
    void ShowRewards(Widget card, TessaIAPItem item)
    {
        if (card.FindAbove<UIView>() is { } view)
            TapBubble.Toggle(ref _bubble, view, card, TapBubble.Of(item.Rewards));
    }
}
