/*
 * Tests the store as a player handles it: cards are tapped, time passes, and stores open over one
 * another. The constructor builds the content and loads two documents from the assets. A test then
 * calls Open, which waits until the cards have come, and Buy, which taps a price, confirms in the
 * payment sheet and waits for the rewards to arrive. Cards lists the SKUs in the tree in order, so
 * most assertions speak of what is on the screen. The tests of sales call BeginSales before they
 * open anything.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Store;

namespace TessaSort.Tests.Store;

/// <summary>The store in the hands of a player.</summary>
public sealed class StoreViewTests : IDisposable
{
    readonly Player _player;
    readonly int[] _hammers = [0];
    EconomyContent _economy = null!;
    StoreContent _content = null!;

    public StoreViewTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            var app = new AppContent(device);
            var remote = new RemoteContent(device, app);
            _economy = new(device, app);
            _content = new(device, remote, _economy);
            return null;
        });
        // The handler adds to the cell and reads it, so the tests can count the hammers that
        // arrive.
        _economy.RewardHandler.Add(RewardTypes.Hammer, count => _hammers[0] += count, () => _hammers[0]);
        foreach (var type in new[] { RewardTypes.Replace, RewardTypes.Shuffle, RewardTypes.RemoveAds })
            _economy.RewardHandler.Add(type, static _ => { });
        // Above the MinLevel of 20 in BeginSales, so the sales run unless a test lowers the level.
        _economy.App.Level.SetValue(30);
        // There are no advertisements.
        Store.Sellers[IAPOfferType.NoAds] = (_, _) => null;
        foreach (var variable in new[] { Store.MainStoreConfig.RemoteJsonVariable, Store.IntentViewOffersConfig.RemoteJsonVariable })
            variable.SetValue(File.ReadAllText(Assets.PathOf($"remote/{variable.Key}.json")));
    }

    StoreSystem Store => _content.StoreSystem;

    /// <summary>
    /// Takes the whole tree, so with two stores open it lists the cards of both, one store after
    /// the other.
    /// </summary>
    string Cards => string.Join(' ', _player.World.Root.FindAll<ItemView>().Select(card => card.Item.SKU));

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_was_bought_leaves_and_all_else_stays_where_it_is()
    {
        bool isSold = false;
        TessaIAPItem.ItemPurchased += item => isSold |= item.OfferType == IAPOfferType.StarterPack;
        // A seller that returns null withdraws its item. This one does so once a starter pack has
        // been purchased, and thereby makes the card leave.
        Store.Sellers[IAPOfferType.StarterPack] = (item, _) => isSold ? null : item;
        Open(StoreOpenSource.MainMenu);
        var pack = CardOf("coinpack1");
        Assert.StartsWith("starterpack2 coinpack1", Cards);
        Buy("starterpack2");
        Assert.StartsWith("coinpack1 coinpack2 coinpack3 coinpack4 coinpack5 coinpack6", Cards);
        // Same, not Equal: the card has to be the very object from before the purchase, which a
        // rebuilt list would not keep.
        Assert.Same(pack, CardOf("coinpack1"));
        // The card has moved up since the first purchase. Buying from it shows that it still works
        // where it now lies.
        int coins = _economy.Coin.Balance;
        Buy("coinpack1");
        Assert.Equal(1000, _economy.Coin.Balance - coins);
    }

    // Others are offered to who has paid once: the next time.
    [Fact]
    public void The_first_purchase_takes_nothing_away_that_can_still_be_bought()
    {
        _economy.LifeSystem.SpendLife();
        Open(StoreOpenSource.Lives);
        // The coin pack does not settle a store opened for lives, so the store stays open and the
        // two lists can be compared whole.
        string cards = Cards;
        Assert.Contains("livesrefillbundle", cards);
        Buy("coinpack1");
        Assert.Equal(cards, Cards);
    }

    [Fact]
    public void Of_two_sections_with_one_title_the_second_stays_when_the_first_is_sold_out()
    {
        bool isSold = false;
        TessaIAPItem.ItemPurchased += item => isSold |= item.OfferType == IAPOfferType.StarterPack;
        Store.Sellers[IAPOfferType.StarterPack] = (item, _) => isSold ? null : item;
        // Both sections are called "A", so the title cannot tell them apart. When "S" is sold the
        // first one empties, and a removal by title could take "B" along.
        Store.MainStoreConfig.RemoteJsonVariable.SetValue(
            """
            {"IsEnabled": true, "ShopData": {
                "MainMenuFullShopSectionsNonPayer": [{"Title": "A", "ItemIds": ["S"]}, {"Title": "A", "ItemIds": ["B"]}],
                "AllItems": [{"Sku": "starterpack1", "Title": "S"}, {"Sku": "shopbundle1", "Title": "B"}]}}
            """
        );
        Open(StoreOpenSource.MainMenu);
        Buy("starterpack1");
        _player.Wait(1);
        Assert.Equal("shopbundle1", Cards);
    }

    [Fact]
    public void A_timed_card_leaves_at_its_end_though_the_machine_has_slept()
    {
        Open(StoreOpenSource.Hammer);
        Assert.StartsWith("hammerbundle starterpack2 coinpack1", Cards);
        // The clock jumps two days and then just one second is played, so the card has to go by
        // the time of its end and not by the time it was on the screen.
        _player.Time.Advance(TimeSpan.FromDays(2));
        _player.Wait(1);
        Assert.StartsWith("starterpack2 coinpack1", Cards);
    }

    [Fact]
    public void More_offers_shows_everything_and_escape_leaves()
    {
        var store = Open(StoreOpenSource.Hammer);
        Assert.Equal("shop_view_compact", store.GetUIName());
        _player.Tap(store.FindAll<Button>().Single(button => button.Text == "More offers"));
        _player.Wait(3);
        Assert.Equal("shop_view_full", store.GetUIName());
        Assert.EndsWith("shopbundle1 shopbundle2 shopbundle3", Cards);
        Assert.DoesNotContain(store.FindAll<Button>(), button => button.Text == "More offers");
        // The key is handled in the next frame, so one frame has to run before the store can be
        // closed.
        _player.Device.SetBack(true);
        _player.Frame();
        Assert.False(store.IsOpen);
    }

    [Fact]
    public void Lives_that_come_back_while_he_looks_at_the_store_are_not_paid_for()
    {
        for (int i = 0; i < 2; i++)
            _economy.LifeSystem.SpendLife();
        Open(StoreOpenSource.Lives);
        int coins = _economy.Coin.Balance;
        int price = _economy.EconomySystem.LivePrice;
        Assert.Equal($"{2 * price}", PriceOf("lives").Text);
        // No time passes between the life and the tap, so the card still shows the price for two.
        // The tap must correct it to the price for one and take no coins.
        _economy.LifeSystem.BringNextLife();
        _player.Tap(PriceOf("lives"));
        Assert.Equal(($"{price}", coins), (PriceOf("lives").Text, _economy.Coin.Balance));
        _economy.LifeSystem.BringNextLife();
        _player.Wait(0.5f);
        // Lives are full and the card is on its way out. A tap that still reaches it must cost
        // nothing.
        _player.Tap(PriceOf("lives"));
        _player.Wait(1);
        Assert.Equal(coins, _economy.Coin.Balance);
        // Split into whole SKUs, because "lives" is also a part of "livesrefillbundle".
        Assert.DoesNotContain("lives", Cards.Split(' '));
    }

    [Fact]
    public void Two_quick_taps_on_a_price_in_coins_buy_one()
    {
        // Enough for both hammers. With too few coins a tap would open a store for coins instead.
        _economy.RewardHandler.GiveRewards([new(1000, RewardTypes.Coins)]);
        Open(StoreOpenSource.MainMenu);
        for (int i = 1; i <= 2; i++)
        {
            // Two taps with no wait between them count as one purchase. Once the reward has
            // arrived the price works again, so the second round ends at two hammers.
            _player.Tap(PriceOf("hammer"));
            _player.Tap(PriceOf("hammer"));
            Assert.Equal(i, _hammers[0]);
            SeeItArrive();
        }
    }

    [Fact]
    public void A_store_that_is_opened_from_the_one_that_closes_stays()
    {
        int done = 0;
        // The callback runs while the first store closes and opens another for the same reason.
        // Single shows that the first has gone, and IsOpen that its closing did not reach the new
        // one.
        Open(StoreOpenSource.Coins, () => Store.ShowStore(StoreOpenSource.Coins, () => done++));
        Buy("coinpack1");
        Assert.True(Assert.Single(_player.World.Root.FindAll<StoreView>()).IsOpen);
        Buy("coinpack1");
        Assert.Equal(1, done);
        Assert.Empty(_player.World.Root.FindAll<StoreView>());
    }

    [Fact]
    public void What_was_bought_in_a_store_above_is_gone_from_the_one_below()
    {
        bool isSold = false;
        TessaIAPItem.ItemPurchased += item => isSold |= item.OfferType == IAPOfferType.StarterPack;
        Store.Sellers[IAPOfferType.StarterPack] = (item, _) => isSold ? null : item;
        Open(StoreOpenSource.MainMenu);
        _player.Tap(PriceOf("hammer"));
        _player.Wait(3);
        var above = _player.World.Root.FindAll<StoreView>().Last();
        // Both stores have a card for starterpack2, and Buy without a host would tap the first in
        // the tree, which is the lower store's.
        Buy(above, "starterpack2");
        Assert.True(Assert.Single(_player.World.Root.FindAll<StoreView>()).IsOpen);
        Assert.StartsWith("coinpack1", Cards);
    }

    [Fact]
    public void The_cards_in_a_popup_go_on_with_what_it_was_opened_for()
    {
        int done = 0;
        // These cards stand in a plain canvas with no StoreView around them, so the purchase must
        // reach the callback by itself and leave the store's own intent as it was.
        var cards = _economy.MakeOfferCards!(StoreOpenSource.Hammer, () => done++)!;
        _player.World.Root.Add(new Canvas { Children = [cards] });
        _player.Wait(1);
        string intent = Store.IAPIntent.Value;
        Buy("hammerbundle");
        Assert.Equal((10, 1, intent), (_hammers[0], done, Store.IAPIntent.Value));
    }

    /// <summary>
    /// In the first case the bundle without BundleEnabled and the unknown SKU are passed over, so
    /// the offer for lives is unlimitedlivesbundle. It lies second in the row, which is page 1
    /// counted from 0. Level 19 is under MinLevel, and no bundle in the document is for shuffle, so
    /// both of those get the usual store.
    /// </summary>
    [Theory]
    // The first one that can be sold, in its place in the row. That the document is not enabled as others are does not matter.
    [InlineData(StoreOpenSource.Lives, 20, "noadsbundle unlimitedlivesbundle noads coinpack1", 1)]
    // The usual small store.
    [InlineData(StoreOpenSource.Lives, 19, "livesrefillbundle starterpack2 coinpack1", 0)]
    [InlineData(StoreOpenSource.Shuffle, 20, "refreshbundle starterpack2 coinpack1", 0)]
    public void Who_needs_something_finds_it_first_while_it_is_on_sale(StoreOpenSource reason, int level, string offers, int page)
    {
        _economy.App.Level.SetValue(level);
        BeginSales();
        Open(reason);
        Assert.StartsWith(offers, Cards);
        Assert.Equal(page, _player.Find<PagedList>().Page);
    }

    [Fact]
    public void A_sale_has_more_for_his_money_wherever_he_sees_it_and_then_rests()
    {
        BeginSales();
        // It does not begin while he sees other things.
        Store.GetValidIAPItem(new() { Sku = "coinpack1" }, StoreOpenSource.Hammer);
        // An hour goes by before the first look. The sale lasts 7200 seconds, and the check for
        // 7100 to 7200 left shows that it starts when it is first seen. The loop itself takes only
        // some seconds.
        _player.Time.Advance(TimeSpan.FromHours(1));
        // Each time he comes he sees the next offer first.
        foreach (int page in new[] { 1, 2, 0 })
        {
            Open(StoreOpenSource.Hammer);
            Assert.InRange(CardOf("hammerbundle").Item.EndTime - ServerTime.NowEpoch, 7100, 7200);
            Assert.Equal(page, _player.Find<PagedList>().Page);
            _player.Find<StoreView>().Close();
            _player.Wait(1);
        }
        var popup = _economy.MakeOfferCards!(StoreOpenSource.Hammer, static () => { })!;
        // The popup shows the sale as well: 12 hammers from the document, where the usual bundle
        // has 10.
        Assert.Equal(12, popup.FindAll<ItemView>().Single().Item.Rewards[0].Amount);

        int done = 0;
        Open(StoreOpenSource.Hammer, () => done++);
        // A coin pack does not settle the wish for a hammer, so the store stays and the callback
        // has yet to run.
        Buy("coinpack1");
        Assert.Equal((true, 0), (_player.Find<StoreView>().IsOpen, done));
        _player.Tap("More offers");
        _player.Wait(3);
        Buy("hammerbundle");
        Assert.Equal((1, 12), (done, _hammers[0]));
        Assert.Null(_player.World.Root.Find<StoreView>());

        // Now it is what it always was.
        Open(StoreOpenSource.Hammer);
        // MaxPurchaseCount is 1, so the purchase has ended the sale and its cooldown of 3600
        // seconds has begun.
        Assert.Equal(10, CardOf("hammerbundle").Item.Rewards[0].Amount);
        _player.Find<StoreView>().Close();
        _player.Time.Advance(TimeSpan.FromHours(1));
        _player.Wait(1);

        // Who has come for nothing in particular stays, and cannot buy it twice.
        Open(StoreOpenSource.Hammer);
        // The row may open at another offer, since the selection goes round, so it is turned to
        // page 0 before the tap.
        _player.Find<PagedList>().TurnTo(0);
        _player.Wait(1);
        Buy("hammerbundle");
        Assert.StartsWith("noads noadsbundle coinpack1", Cards);
    }

    void BeginSales()
    {
        // Without this the constructor's seller would go on holding back the offers of type NoAds,
        // which the rows of a sale are expected to show.
        Store.Sellers.Clear();
        _content.DynamicShopState.DynamicBundlesRemoteConfig.RemoteJsonVariable.SetValue(
            """
            {"IsFeatureEnabled": true, "MinLevel": 20, "IAPs": [
                {"SKU": "livesrefillbundle"},
                {"SKU": "unknownlives", "BundleEnabled": true},
                {"SKU": "unlimitedlivesbundle", "BundleEnabled": true, "OrderOfPacks": ["NoAdsBundle", 6], "DefaultOrder": "IntentBundle"},
                {"SKU": "hammerbundle", "BundleEnabled": true, "Rewards": {"RewardsList": [{"Type": 3, "Amount": 12}]},
                    "EnableCircularSelection": true, "ExpiryTime": 7200, "CooldownTime": 3600, "MaxPurchaseCount": 1}]}
            """
        );
    }

    StoreView Open(StoreOpenSource source, Action? purchased = null)
    {
        var store = Store.ShowStore(source, purchased)!;
        // The last card of six is here after 2.4 seconds.
        _player.Wait(3);
        return store;
    }

    ItemView CardOf(string sku) => _player.World.Root.FindAll<ItemView>().First(card => card.Item.SKU == sku);

    Button PriceOf(string sku) => CardOf(sku).FindAll<Button>().Single();

    void SeeItArrive()
    {
        // The animation needs a moment to begin. Without this wait the condition below could hold
        // before there is anything to see.
        _player.Wait(0.5f);
        _player.WaitUntil(() => _player.World.Root.Find<EconomyAnimationView>() is null);
    }

    void Buy(string sku) => Buy(_player.World.Root, sku);

    /// <summary>
    /// Taps the price under the host, waits for the payment sheet, and presses its first button
    /// that is not a round one. The payment has to be over before the rewards are awaited, so a
    /// caller can check balances and cards at once.
    /// </summary>
    void Buy(Node host, string sku)
    {
        _player.Tap(host.FindAll<ItemView>().First(card => card.Item.SKU == sku).FindAll<Button>().Single());
        _player.WaitUntil(() => _player.World.Root.Find<PaymentSheet>() is not null, atMost: 2);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(button => button is not RoundButton));
        _player.WaitUntil(() => !_content.IAPStore.IAPInProgress, atMost: 2);
        SeeItArrive();
    }
}
