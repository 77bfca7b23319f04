/*
 * Registers builders for the album's pages: the album itself, its sets, cards, shop, notices and
 * badges. Nearly all start with Begin, which makes a Game, gives its user a chosen number of cards
 * in each set and returns the AlbumScreens through which views are opened. OpenAlbum, OpenSet,
 * OpenShop and ShowNotice add the opening of one view to that. What the player does next is queued
 * on the root with After, so those times must leave room for the view to open first.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Screens;
using TessaSort.Social;
using TessaSort.Store;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Shots;

/// <summary>The album, as far as a player may be with it.</summary>
static class AlbumPages
{
    const int Day = 86_400;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // One number for each of the twelve sets. Two sets have nine cards and one is taken, which
        // leaves the other to be claimed.
        pages["album"] = device => OpenAlbum(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
        pages["album-new"] = device => OpenAlbum(device, [2, 1, 1, 0, 1, 0, 0, 1, 0, 0, 0, 0]);
        pages["album-prizes"] = device =>
        {
            OpenAlbum(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
            // After a second the album is open, and the first thing in it that can be tapped is
            // tapped.
            device.World.Root.After(1, () => ((ITouchable)device.World.Root.Find<Tappable>()!).Tapped(new()));
        };
        pages["album-full"] = device => OpenAlbum(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9], 12, CollectionEventMacroState.Complete);
        // Differs from the page above in the play count alone, which tells the album that it is
        // being played for the second time.
        pages["album-full-twice"] = device =>
            OpenAlbum(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9], 12, CollectionEventMacroState.Complete, playCount: 2);
        pages["album-full-info"] = device =>
        {
            OpenAlbum(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9], 12, CollectionEventMacroState.Complete);
            // The player, whose album is full, asks what the next one brings.
            device.World.Root.After(
                1,
                () => device.World.Root.Find<CollectionView>()!.FindAll<RoundButton>().First(static button => button.IsActive).Clicked!()
            );
        };
        // What stars, coins and money buy there; then with many stars, when there are no more cards to find, and how what is in a chest is seen.
        pages["album-shop"] = device => OpenShop(device, stars: 128);
        pages["album-shop-rich"] = device =>
        {
            // He has taken all of the first deal, and one thing of the second.
            var deals = OpenShop(device, stars: 640).Shop.DailyDeals;
            // The purchases happen at once, while the shop opens half a second later, so it opens
            // with them already made. Deal 0 is bought twice and deal 1 once.
            foreach (int deal in new[] { 0, 0, 1 })
                deals.GetTodayDeals()[deal].Purchased();
        };
        pages["album-shop-full"] = device => OpenShop(device, stars: 640, isFull: true);
        pages["album-shop-asked"] = device =>
        {
            OpenShop(device, stars: 640);
            // The third tappable thing, since ElementAt counts from zero. The shop has been open
            // for two and a half seconds by then; with fewer than three such things this throws.
            device.World.Root.After(3, () => ((ITouchable)device.World.Root.FindAll<Tappable>().ElementAt(2)).Tapped(new()));
        };
        // He buys a chest in second 2.
        pages["album-shop-bought"] = device =>
        {
            OpenShop(device, stars: 640);
            device.World.Root.After(
                2,
                () =>
                {
                    var view = device.World.Root.Find<StoreView>()!;
                    // Buys through the view itself, as a press would, and takes the third item in
                    // the order in which the view holds them.
                    view.PurchaseItem(view.FindAll<ItemView>().ElementAt(2).Item, "", 1);
                }
            );
        };
        pages["album-shop-stars"] = device => ShowNotice(device, static _ => new CollectionCardStarsInfoView());
        pages["album-shop-poor"] = device => ShowNotice(device, static _ => CollectionsPlayLevelView.ForStars(static () => { }));
        // He takes a full set in second 3, and what it brings in second 8.
        pages["album-gift"] = device =>
        {
            var screens = Begin(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
            UIView.Open(() => new CollectionView(screens));
            // There must be more full sets than taken ones, or the list is empty and the index
            // throws. Here two have nine cards and one is taken.
            device.World.Root.After(3, () => screens.Claim(screens.System.GetClaimableSets()[0]));
            device.World.Root.After(8, () => ((ITouchable)device.World.Root.Find<SetCompleteView>()!).Pressed(new()));
        };
        pages["album-deal"] = device =>
        {
            // Nine sets have nine cards and none is taken, while the last three still lack some.
            var screens = Begin(device, [9, 9, 9, 9, 9, 9, 9, 9, 9, 4, 6, 7]);
            UIView.Open(() => new CollectionView(screens));
            // Comes after the album has opened, so that the offer lies over it.
            device.World.Root.After(0.5f, () => screens.Shop.OpenOffer(FSPType.CollectionsDeal));
        };
        pages["album-set"] = device => OpenSet(device, 0, [7, 9, 7]);
        // The same cards as on the page before, but index 1 picks the set with nine of them.
        pages["album-set-full"] = device => OpenSet(device, 1, [7, 9, 7]);
        pages["album-set-turning"] = device =>
        {
            OpenSet(device, 0, [7, 9, 7]);
            // The button is found by its place in the bottom right corner, so moving it in the
            // view breaks this page.
            device.World.Root.After(
                1,
                () => device.World.Root.FindAll<Button>().First(static button => button.Anchor == Anchor.BottomRight).Clicked!()
            );
        };
        // Index 3 is the set with five cards, so it has some that he owns and some that he lacks,
        // and this page and the next can share it.
        pages["album-card"] = device => Touch(device, OpenSet(device, 3, [7, 9, 7, 5]), isOwn: true);
        pages["album-card-missing"] = device => Touch(device, OpenSet(device, 3, [7, 9, 7, 5]), isOwn: false);
        pages["album-set-complete"] = device =>
        {
            var screens = Begin(device, [9, 9, 7, 6]);
            // Opens the view for the first two sets directly, without claiming them; both have
            // nine cards.
            screens.OpenSetCompleteView([.. screens.System.CurrentCollection!.Sets.Take(2)]);
        };
        pages["album-complete"] = device =>
        {
            int[] all = [.. Enumerable.Repeat(9, 12)];
            Begin(device, all, 12, CollectionEventMacroState.Complete).OpenCollectionCompleteView();
        };
        pages["album-complete-medal"] = device =>
        {
            int[] all = [.. Enumerable.Repeat(9, 12)];
            var view = Begin(device, all, 12, CollectionEventMacroState.Complete).OpenCollectionCompleteView();
            // Six seconds leave the view time to play before it is pressed.
            device.World.Root.After(6, () => ((ITouchable)view!).Pressed(new()));
        };
        // With an empty list the loop over the sets in Begin does not run, so the invited player
        // has no cards.
        pages["album-invite"] = device =>
            Begin(device, [], state: CollectionEventMacroState.InvitePending, playCount: 0).OpenCollectionStartedView();
        // The player's album is full, and he may begin it once more.
        pages["album-invite-again"] = device =>
            Begin(device, [.. Enumerable.Repeat(9, 12)], 12, CollectionEventMacroState.Complete).OpenCollectionStartedView();
        // The player is at level 12 here, where the other notices leave him at 60.
        pages["album-soon"] = device => ShowNotice(device, static screens => CollectionNoticeView.ComingSoon(screens.ComingSoon), 12);
        pages["album-update"] = device => ShowNotice(device, static _ => CollectionNoticeView.UpdateApp(static () => { }));
        pages["album-over"] = device => ShowNotice(device, static screens => CollectionNoticeView.End(screens.System));
        pages["album-info"] = device => ShowNotice(device, static screens => new CollectionInfoView(screens));
        pages["badge"] = device => ShowNotice(device, static screens => new EquipBadgeView(screens, screens.System.GetCurrentBadgeInfo()!));
        // Arguments are evaluated from left to right, so Decorate has given him the badge before
        // GetCurrentBadgeInfo is asked for it. Turning them round would ask too early.
        pages["badge-won"] = device =>
            ShowNotice(device, static screens => new EquipBadgeView(Decorate(screens), screens.System.GetCurrentBadgeInfo()!));
        pages["badges"] = device =>
        {
            ShowNotice(device, static screens => new UserProfileView(Decorate(screens).Social));
            // The tab bar is told of the change directly, half a second on, when the profile is
            // open. Without a tab bar or a listener this throws.
            device.World.Root.After(0.5f, () => device.World.Root.Find<TabBar>()!.Changed!(2));
        };
        // Needs no game and no user, for it shows the sets of the album as they are.
        pages["cards"] = device => device.World.Root.Add(new CardsPage(ToyTown.Album.Sets));
        // What is new in it stands on its tab.
        pages["opening-album"] = device =>
        {
            var screens = Begin(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], claimed: 1);
            // Whatever the game has opened by itself is closed first, and a second later the album
            // opens over the bare menu.
            device.World.Root.After(7, device.World.Root.CloseAll);
            device.World.Root.After(8, screens.OpenAlbum);
        };
    }

    /// <param name="cards">How many he has of each set, from the first on.</param>
    /// <param name="claimed">How many of the full sets he has taken.</param>
    /// <param name="stars">With which he goes into its shop.</param>
    static AlbumScreens Begin(
        Device device,
        int[] cards,
        int claimed = 0,
        CollectionEventMacroState state = Active,
        int playCount = 1,
        int level = 60,
        int stars = 128,
        bool hasHeader = false
    )
    {
        // Has to come before the Game is made, which is given the same device and its preferences.
        Configure(device, "CollectionsStoreConfig", "CollectionsOffersConfig", "CollectionsDailyDealsConfig");
        device.Preferences.SetInt("Level", level);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        var game = new Game(device);
        if (hasHeader)
            device.World.Root.Add(new GlobalView(game.Economy));
        var system = game.Collections.CollectionsSystem;
        string rules = Document("CollectionConfig");
        system.CollectionConfig.RemoteJsonVariable.SetValue(rules);
        // The start is moved after the rules are set, or theirs would stand. Sixty days are
        // 5,184,000 seconds.
        system.CollectionConfig.Data.StartTimeEpoch = ServerTime.NowEpoch - 60 * Day;
        var album = ToyTown.Album;
        var user = new CollectionsUserData
        {
            Name = album.DisplayName,
            State = state,
            PlayCount = playCount,
            Stars = stars,
            JoinDate = ServerTime.NowEpoch,
        };
        // Cards are dealt from the fewest stars up, and their counts go 1, 2, 3 and round again.
        // In a set of nine with seven cards, the card at place 6 is still unseen; in a full set
        // all are seen. Sets beyond the end of the list get nothing.
        foreach (var (set, count) in album.Sets.Zip(cards))
        {
            // The best one stands in the middle, and is hard to get.
            foreach (var (place, card) in set.Cards.OrderBy(static card => card.Stars).Take(count).Index())
                user.Cards.Add(
                    new()
                    {
                        CardName = card.DisplayName,
                        Count = 1 + place % 3,
                        HasSeen = count == set.Cards.Count || place != count - 1,
                    }
                );
            // Checked after the set's cards are dealt, since completeness is judged from the
            // user's cards.
            if (set.IsSetComplete(user) && user.SetsClaimed.Count < claimed)
                user.SetsClaimed.Add(set.Id);
        }
        // Saving comes before the two lines that follow, because the progress below is worked out
        // from what the system holds. Last seen is set to nine tenths of it, so there is some
        // progress left to show.
        system.SaveUserData(user);
        system.CollectionFtueShown.SetValue(true);
        system.CollectionLastSeenProgress.SetValue(0.9f * system.CollectionProgress);
        // The listener must be an AlbumScreens, or the cast throws.
        return (AlbumScreens)system.ViewListener!;
    }

    /// <summary>The shop that belongs to it.</summary>
    static AlbumScreens OpenShop(Device device, int stars, bool isFull = false)
    {
        int[] cards = isFull ? [9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9] : [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0];
        // A full album has all twelve sets taken and is Complete; otherwise two are taken and it
        // is Active. The header is added for the shop's sake, as other pages go without it.
        var screens = Begin(device, cards, isFull ? 12 : 2, isFull ? Complete : Active, stars: stars, hasHeader: true);
        screens.Shop.Offers.ActivateCollectorsGiftOffer();
        device.World.Root.After(0.5f, screens.Shop.Open);
        return screens;
    }

    static void OpenAlbum(
        Device device,
        int[] cards,
        int claimed = 0,
        CollectionEventMacroState state = CollectionEventMacroState.Active,
        int playCount = 1
    )
    {
        var screens = Begin(device, cards, claimed, state, playCount);
        UIView.Open(() => new CollectionView(screens));
    }

    /// <summary>
    /// The index counts sets from zero, and the list must reach as far as the index for that set to
    /// have cards: index 3 needs four numbers.
    /// </summary>
    static SetScrollView OpenSet(Device device, int index, int[] cards)
    {
        var screens = Begin(device, cards);
        return UIView.Open(() => new SetScrollView(screens, screens.System.CurrentCollection!.Sets[index]))!;
    }

    /// <summary>
    /// Taps the last card that he owns, or the last that he lacks. The null test binds tighter than
    /// the comparison, so its result is compared with isOwn. Last throws if no card fits, so the
    /// set needs both kinds to serve both pages.
    /// </summary>
    static void Touch(Device device, SetScrollView view, bool isOwn) =>
        device.World.Root.After(
            1,
            () => ((ITouchable)view.FindAll<CardSmallView>().Last(card => card.CardUserData is not null == isOwn)).Tapped(new())
        );

    /// <summary>
    /// The view is made inside UIView.Open, after Begin has finished, so the given function finds
    /// the user and his cards in place.
    /// </summary>
    static void ShowNotice(Device device, Func<AlbumScreens, UIView> make, int level = 60)
    {
        var screens = Begin(device, [9, 9, 7, 6, 8, 4, 3, 2, 3, 1, 2, 0], level: level);
        UIView.Open(() => make(screens));
    }

    /// <summary>
    /// Changes the profile in place and returns the same screens, so that it can stand inside the
    /// expression that makes a view.
    /// </summary>
    static AlbumScreens Decorate(AlbumScreens screens)
    {
        var profile = screens.Social.UserProfile;
        profile.AddBadge(new() { CollectionType = CollectionType.Artisan });
        profile.SetBadgeId(0);
        return screens;
    }
}
