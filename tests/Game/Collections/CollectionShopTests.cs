/*
 * Buys in the album's shop as a simulated player would, and checks chests for stars, daily deals
 * and offers for money. The constructor starts the game with the deals above it in place, takes
 * away all coins and remembers the number of hammers, since a hammer is the usual sign that
 * something was bought. GiveStars and Lack set up stars and missing cards, Buy presses a price and
 * taps through what follows, and Pass moves the clock. Earned is subtracted from the stars where
 * packs are opened, because doubles pay stars back at random.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Store;

namespace TessaSort.Tests.Collections;

/// <summary>A player with an album in the shop that belongs to it.</summary>
public sealed class CollectionShopTests : IDisposable
{
    /// <summary>
    /// In seconds, as Pass expects them.
    /// </summary>
    const int Day = 24 * 60 * 60;

    // Two deals have the same hammer; what nobody can sell stands between them.
    const string Deals = """
        {"IsEnabled": true,
         "DailyDeals": [{"DayOfWeek": "Monday", "Deals": [
            {"Items": [{"ItemId": "Gift"}, {"ItemId": "Hammer", "Price": 50}, {"ItemId": "For Stars", "Price": 20}]},
            {"Items": []}, {"Items": [{"ItemId": "Nothing"}]}, {"Items": [{"ItemId": "Unknown"}]}, {"Items": [{"ItemId": "For Nothing", "Price": 0}]},
            {"Items": [{"ItemId": "Gift"}]}]}],
         "AllItems": [
            {"Sku": "gift", "Title": "Gift", "BuyingCurrency": "Free", "Rewards": [{"Amount": 1, "Type": "Hammer"}]},
            {"Sku": "hammer", "Title": "Hammer", "BuyingCurrency": "Coins", "Rewards": [{"Amount": 1, "Type": "Hammer"}]},
            {"Sku": "forstars", "Title": "For Stars", "BuyingCurrency": "Stars", "Rewards": [{"Amount": 1, "Type": "Hammer"}]},
            {"Sku": "unknown", "Title": "Unknown", "BuyingCurrency": "Free", "Rewards": [{"Amount": 1, "Type": "Moonstone"}]},
            {"Sku": "fornothing", "Title": "For Nothing", "BuyingCurrency": "Coins", "Rewards": [{"Amount": 1, "Type": "Hammer"}]}]}
        """;

    readonly Player _player;
    readonly int _hammers;
    Game _game = null!;

    public CollectionShopTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device, except: "CollectionConfig");
            // The deals have to be among the documents before the game is started below.
            Documents.Give(device, "CollectionsDailyDealsConfig", Deals);
            _game = Albums.Start(device, 60);
            _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
            Album.CollectionFtueShown.SetValue(true);
            return _game;
        });
        _player.WaitForMenu();
        // Counted once the menu is there, so that Hammers shows only what a test itself has
        // brought.
        _hammers = _game.Level.BoosterSystem.HammerBooster.Count;
        _game.Economy.Coin.Spend(_game.Economy.Coin.Balance, "test");
    }

    CollectionsSystem Album => _game.Collections.CollectionsSystem;

    CollectionShop Shop => _game.Collections.Shop;

    int Hammers => _game.Level.BoosterSystem.HammerBooster.Count - _hammers;

    // By cards that came twice.
    int Earned => Album.UserData.TotalEarnedStars;

    /// <summary>Each of today's, with how many things are left in it.</summary>
    string Today =>
        string.Join(" ", Shop.DailyDeals.GetTodayDeals().Select(static item => $"{item.Deal!.Index}:{item.SKU}:{item.Deal.Left}"));

    /// <summary>
    /// The check for errors runs after each test, as xUnit makes and disposes a new instance for
    /// each of them.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Stars_buy_a_chest_once_and_who_has_too_few_is_sent_into_a_level()
    {
        // The golden chest costs 500, so this is one star too few: nothing may be taken and
        // nothing given.
        GiveStars(499);
        Shop.Open();
        _player.Wait(2);
        Buy("stars.golden");
        Assert.Equal((499, 0), (Album.UserStarsCount, Hammers));
        _player.Find<CollectionsPlayLevelView>().Close();
        // Enough for two chests. If both quick presses counted, 99 stars would be left and not
        // 599.
        GiveStars(1099);
        // In a hurry.
        Buy("stars.golden", wait: 0);
        Buy("stars.golden");
        Assert.Equal((599, 1, 1), (Album.UserStarsCount - Earned, Hammers, (int)Album.LifeTimeGoldenChestPurchased));
        GiveStars(0);
        Buy("stars.three");
        // The last button of the view starts a level, and the shop has to be gone by then.
        _player.Tap(_player.Find<CollectionsPlayLevelView>().Content.OfType<Button>().Last());
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null);
        Assert.Null(_player.World.Root.Find<StoreView>());
    }

    [Theory]
    [InlineData(90, "stars.three stars.six stars.golden")]
    [InlineData(108, "stars.full")]
    public void Stars_buy_all_that_a_chest_shows(int cards, string chests)
    {
        var user = Album.UserData;
        Album.CurrentCollection!.Cards.Take(cards).ToList().ForEach(card => user.Add(card));
        Album.SaveUserData(user);
        GiveStars(1000);
        Shop.Open();
        _player.Wait(2);
        // Items without a chest, such as daily deals, are on the same shelves and are left out.
        TessaIAPItem[] sold =
        [
            .. _player.Find<StoreView>().FindAll<ItemView>().Select(static card => card.Item).Where(static item => item.Chest is not null),
        ];
        Assert.Equal(chests, string.Join(" ", sold.Select(static item => item.SKU)));
        // What the card shows has to equal what the shop finds for the item when it is validated
        // for a purchase.
        Assert.All(sold, item => Assert.Equal(Shop.Offers.ValidateItem(item)!.Rewards, item.Rewards));
        Buy(sold[^1].SKU);
        // The last chest on the shelf costs 500 in both cases, and half of the 1000 stars remain.
        Assert.Equal((500, 1), (Album.UserStarsCount - Earned, Hammers));
    }

    [Fact]
    public void A_deal_goes_on_with_each_purchase_until_it_is_sold_out_and_begins_anew_at_midnight()
    {
        int claimed = 0;
        WeeklyQuestEvents.MissionUpdated += (_, kind, count) => claimed += kind == WeeklyQuestMissionSubType.ClaimFreeDailyDeal ? count : 0;
        GiveStars(20);
        // Deal 0 has three steps left and deal 5 has one. The four between them drop out: no
        // items, an item that is not listed, a reward of an unknown type, and a price of 0 in
        // coins. Deal 5 keeps its index all the same. Both remaining deals begin with a gift,
        // hence the 2.
        Assert.Equal(("0:gift:3 5:gift:1", 2), (Today, Shop.DailyDeals.GetClaimableNonIAPsCount()));
        Shop.Open();
        // Opening the shop is enough to bring the number down, although neither gift has been
        // taken.
        Assert.Equal(0, Shop.DailyDeals.GetClaimableNonIAPsCount());
        _player.Wait(2);
        // The second one with the same gift: only that is sold out.
        Buy(5);
        Assert.Equal(("0:gift:3 5:gift:0", 1), (Today, Hammers));
        // A deal that is sold out stays on the shelf, and pressing it again gives nothing.
        Buy(5);
        Assert.Equal(1, Hammers);
        Buy(0);
        // The free step of deal 0 has made way for the hammer that costs coins. Both gifts have
        // been taken, and each counts for the quest.
        Assert.Equal(("0:hammer:2 5:gift:0", 2, 2), (Today, Hammers, claimed));
        // He has no coins, and finds some.
        Buy(0);
        // Lacking coins opens a second shop above the first. It has to be closed, because Press
        // looks into the one it finds.
        Assert.Equal(2, _player.World.Root.FindAll<StoreView>().Count());
        _player.World.Root.FindAll<StoreView>().Last().Close();
        // Exactly the price of the hammer; the 20 stars from the beginning pay for the step after
        // it.
        _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(50, RewardTypes.Coins)));
        _player.Wait(1);
        Buy(0);
        Buy(0);
        Assert.Equal(("0:forstars:0 5:gift:0", 4, 0), (Today, Hammers, Album.UserStarsCount));
        // Tomorrow is a day without deals, and the open shop notices.
        Pass(14 * 60 * 60);
        Assert.Equal("", Today);
        Assert.DoesNotContain(_player.World.Root.FindAll<ItemView>(), static card => card.Item.Deal is not null);
        // The 14 hours led from Monday into Tuesday, and six more days lead to the next Monday,
        // where both deals start from their first step.
        Pass(6 * Day);
        Assert.Equal("0:gift:3 5:gift:1", Today);
    }

    [Fact]
    public void The_reports_know_chests_and_deals_by_their_places()
    {
        List<string> heard = [];
        // A purchase with one reward and one with several are reported through different events,
        // and both lists of places are gathered in one.
        AnalyticsEvents.LogItemCollected += (placement, _, _) => heard.Add(placement);
        AnalyticsEvents.LogMultipleItemsCollected += (placement, _) => heard.Add(placement);
        GiveStars(500);
        Shop.Open();
        _player.Wait(2);
        Buy(5);
        Buy("stars.golden");
        // Both places count from 0, so the golden chest, third on its shelf, is number 2. Packs
        // inside the chest make reports of their own, which are left out.
        Assert.Equal(["daily_deal_5", "collection_gems_chest_2"], heard.Where(static name => !name.StartsWith("collections_card_pack")));
    }

    [Fact]
    public void What_was_bought_yesterday_or_twice_does_not_move_a_deal()
    {
        // This object keeps describing the first step of deal 0, even when the deal has moved on.
        var gift = Shop.DailyDeals.GetTodayDeals()[0];
        gift.Purchased();
        // The second call comes from a step that is already past. If it counted, the deal would
        // stand at the item for stars.
        gift.Purchased();
        Assert.StartsWith("0:hammer:2 ", Today);
        // It is Monday again and deal 0 shows the same gift, but the old object belongs to the
        // week before and must not move it.
        Pass(7 * Day);
        gift.Purchased();
        Assert.StartsWith("0:gift:3 ", Today);
    }

    [Fact]
    public void A_full_set_opens_an_offer_for_a_day_which_cannot_be_bought_afterwards()
    {
        // Checked before a set is full, so that the offer seen later is known to come from
        // claiming one.
        Assert.DoesNotContain(
            Shop.Offers.GetAvailableFSPOfferItems(),
            static item => item.SKU.StartsWith("collectors", StringComparison.Ordinal)
        );
        var set = Album.CurrentCollection!.Sets[0];
        var user = Album.UserData;
        set.Cards.ToList().ForEach(card => user.Add(card));
        Album.SaveUserData(user);
        ((AlbumScreens)Album.ViewListener!).Claim(set);
        _player.TapUntil(() => _player.World.Root.Find<CollectionsOfferFSPView>() is not null);
        _player.Wait(1);
        var view = _player.Find<CollectionsOfferFSPView>();
        // The button is kept, to be pressed once while the offer holds and once more after it has
        // run out.
        var price = view.FindAll<Button>().Single(static button => button.Text == "$1.99");
        // Another offer is looked up meanwhile, and he gets what he pays for.
        Shop.OpenOffer(FSPType.CollectionsDeal)?.Close();
        _player.Wait(1);
        _player.Tap(price);
        _player.Wait(0.3f);
        // The purchase is for the item on this page, and not for the deal that was opened and
        // closed in between.
        Assert.Equal("collectors.gift.discounted", _game.Store.IAPStore.PurchasingItem?.SKU);
        _player.Find<PaymentSheet>().Close();
        _player.Wait(1);
        // The page stays open past the end of the offer. Its button is still there, but must no
        // longer start a purchase.
        Pass(Day);
        _player.Tap(price);
        _player.Wait(0.3f);
        Assert.Null(_game.Store.IAPStore.PurchasingItem);
        _player.Tap(view.FindAll<RoundButton>().Single(static button => button.Visible));
        _player.Wait(1);
        // Who does not want it is shown nothing else to buy.
        Assert.Null(_player.World.Root.Find<StoreView>());
        Assert.Null(Shop.Offers.ValidateItem(IAPItems.CollectorsGiftDiscounted));
        // The next set brings it back.
        Shop.Offers.ActivateCollectorsGiftOffer();
        Assert.NotNull(Shop.Offers.ValidateItem(IAPItems.CollectorsGiftDiscounted));
        Assert.Contains("collectors.gift.discounted", _game.Analytics.Tracker.GetAvailableCollectionsDeals());
        // A purchase ends the offer at once, without waiting for the day to pass.
        Shop.Offers.Purchased("collectors.gift.discounted");
        Assert.DoesNotContain("collectors.gift.discounted", _game.Analytics.Tracker.GetAvailableCollectionsDeals());
        Assert.Null(Shop.Offers.ValidateItem(IAPItems.CollectorsGiftDiscounted));
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1, false, false)]
    [InlineData(2, true, false)]
    [InlineData(3, true, true)]
    [InlineData(4, true, true)]
    [InlineData(20, true, true)]
    [InlineData(108, true, false)]
    public void Each_pack_that_is_sold_with_a_new_card_has_one(int missing, bool hasGift, bool hasDeal)
    {
        // Packs are drawn at random, so one lucky round would prove little.
        for (int i = 0; i < 30; i++)
        {
            Lack(missing);
            Shop.Offers.ActivateCollectorsGiftOffer();
            var gift = Shop.Offers.ValidateItem(IAPItems.CollectorsGiftDiscounted);
            var deal = Shop.Offers.ValidateItem(IAPItems.CollectionsDeal);
            // The gift needs at least two missing cards and the deal at least three. An album with
            // all 108 missing gets neither.
            Assert.Equal((hasGift, hasDeal), (gift is not null, deal is not null));
            // Where both are for sale the deal is tried, and where neither is there is nothing to
            // open.
            if ((deal ?? gift) is not { } item)
                continue;
            var packs = item.Rewards.Where(static reward => reward.RewardType.IsCardPack).ToArray();
            HashSet<int> counts = [];
            Album.OnSetsUpdated += Count;
            // One step of the routine has to draw all the packs; what comes after it is only shown
            // to the player. The handler is attached just for this step.
            Album.OpenCardPacks(packs, new(Feature.Collections), static () => { }).MoveNext();
            Album.OnSetsUpdated -= Count;
            // The set holds the number of different cards after each update. With 4 of 108
            // missing, two packs with one new card each leave 105 and 106. A pack of doubles after
            // another pack would repeat a number, and the set would be too small.
            Assert.Equal(packs.Sum(static pack => pack.Amount), counts.Count);

            void Count() => counts.Add(Album.TotalUniqueCardsInInventory);
        }
    }

    [Fact]
    public void A_card_that_a_closed_pack_needs_is_not_sold_once_more()
    {
        Lack(4);
        var deal = Shop.Offers.ValidateItem(IAPItems.CollectionsDeal)!;
        // The packs are owed but not opened. Four cards are still missing in the album, yet the
        // deal has to disappear, because those packs already lay claim to them.
        _game.Economy.RewardManager.AddPendingRewards(new(deal.Feature, deal.Rewards));
        Assert.Null(Shop.Offers.ValidateItem(deal));
        _game.Economy.RewardManager.Pay(new(deal.Feature, deal.Rewards));
        _player.TapUntil(() => Album.RemainingCardsCount < 4);
        Assert.Null(Shop.Offers.ValidateItem(deal));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    [InlineData(200)]
    public void A_pack_that_was_paid_for_is_opened_once_whenever_the_game_is_killed(int frames)
    {
        // Exactly the price of the chest, so that a purchase leaves 0.
        GiveStars(150);
        Shop.Open();
        _player.Wait(2);
        // Without a wait, the frames counted below decide how far the purchase and its show have
        // come when the game is killed.
        Buy("stars.six", wait: 0);
        for (int i = 0; i < frames; i++)
            _player.Frame();
        _player.KillAndRestart();
        _player.TapUntil(() => Album.UserData.Cards.Count > 0);
        _player.Wait(3);
        // Six cards and no stars left mean one opening for one payment. A pack opened again after
        // the restart would make it 12.
        Assert.Equal((6, 0), (Album.UserData.Cards.Sum(static card => card.Count), Album.UserStarsCount - Earned));
    }

    [Fact]
    public void Who_leaves_an_album_that_is_nearly_full_is_offered_the_rest_once()
    {
        var user = Album.UserData;
        // Leaves the first ten cards of the album missing and gives the other 98.
        Album.CurrentCollection!.Cards.Skip(10).ToList().ForEach(card => user.Add(card));
        Album.SaveUserData(user);
        // Each visit goes to the album's tab and back home, and the offer may come only on the
        // first return.
        for (int visit = 0; visit < 2; visit++)
        {
            _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Collections);
            _player.Wait(1);
            _game.App.MainMenu.View!.OnTabButtonPressed(MainMenuTabType.Home);
            _player.Wait(3);
            var offer = _player.World.Root.Find<CollectionsOfferFSPView>();
            Assert.Equal(visit == 0, offer is not null);
            offer?.Close();
            _player.Wait(1);
        }
    }

    [Theory]
    [InlineData(""" "BuyingCurrency": "Stars", "Price": 60 """, true)]
    [InlineData(""" "BuyingCurrency": "Stars", "Price": -60 """, false)]
    [InlineData(""" "BuyingCurrency": "Stars", "Price": 60, "PurchaseLimit": 0 """, false)]
    [InlineData(""" "BuyingCurrency": "Stars", "Price": 60, "RemainingCardsCount": 10, "DaysBeforeCollectionEnd": 3 """, false)]
    [InlineData(""" "BuyingCurrency": "Stars", "Price": 60, "RemainingCardsCount": 108, "DaysBeforeCollectionEnd": 3 """, true)]
    // Nobody takes money for it.
    [InlineData(""" "Price": 60 """, false)]
    public void An_offer_is_there_for_who_can_have_it(string entry, bool isThere)
    {
        // No cards are owned here, so 108 are missing. A RemainingCardsCount of 108 lets the offer
        // through and one of 10 does not, with the same DaysBeforeCollectionEnd in both. A
        // negative price, a PurchaseLimit of 0 and a price without a currency rule the offer out
        // as well.
        var config = Shop.Offers.OffersConfig;
        config.RemoteJsonVariable.SetValue(
            $$"""{"ItemsData": [{"Sku": "stars.one", "Rewards": [{"Amount": 1, "Type": "Hammer"}], {{entry}}}]}"""
        );
        config.Init();
        // The item asked for carries only its SKU; price and rewards come from the configuration.
        // A SKU that is not listed there gives null.
        Assert.Equal(isThere, Shop.Offers.ValidateItem(new("stars.one", 0)) is not null);
        Assert.Null(Shop.Offers.ValidateItem(new("stars.two", 0)));
    }

    void GiveStars(int count)
    {
        // Sets the number instead of adding to it, past the shop, which therefore has to be
        // refreshed if it is open.
        Album.CollectionsUserDataJson.Change<CollectionsUserData>(user => user.Stars = count);
        _player.World.Root.Find<StoreView>()?.Refresh();
        _player.Wait(1);
    }

    /// <summary>
    /// Works for a SKU that is on the shelf once. Both free deals are called gift, and Single would
    /// throw, so deals are bought by their index.
    /// </summary>
    void Buy(string sku, float wait = 2) => Press(card => card.Item.SKU == sku, wait);

    void Buy(int deal) => Press(card => card.Item.Deal?.Index == deal, 2);

    /// <summary>
    /// With a wait of 0 it returns right after the tap, for tests that press again or kill the game
    /// in the middle of the purchase.
    /// </summary>
    void Press(Func<ItemView, bool> isMeant, float wait)
    {
        var card = _player.Find<StoreView>().FindAll<ItemView>().Single(isMeant);
        _player.Tap(card.FindAll<PriceButton>().Last());
        _player.Wait(wait);
        // What he has got flies out of a chest, or to its counter.
        if (wait > 0)
            _player.TapUntil(() => _player.World.Root.FindAll<UIView>().All(static view => view is StoreView or CollectionsPlayLevelView));
    }

    void Pass(int seconds)
    {
        // The clock jumps in one go, and the wait afterwards gives the open views time to notice.
        _player.Time.Advance(TimeSpan.FromSeconds(seconds));
        _player.Wait(1);
    }

    /// <summary>
    /// Gives one of each card except the first ones of the album, as many as are to be missing. The
    /// new record replaces the old one whole, so stars and earlier packs do not carry over from one
    /// round to the next.
    /// </summary>
    void Lack(int cards) =>
        Album.SaveUserData(
            new()
            {
                Name = "Artisan",
                State = CollectionEventMacroState.Active,
                PlayCount = 1,
                Cards =
                [
                    .. Album
                        .CurrentCollection!.Cards.Skip(cards)
                        .Select(card => new CardUserData { CardName = card.DisplayName, Count = 1 }),
                ],
            }
        );
}
