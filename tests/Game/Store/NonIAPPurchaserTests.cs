using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.Store.StoreCurrencyType;

namespace TessaSort.Tests.Store;

/// <summary>A hammer is sold for coins, for a film, and for nothing.</summary>
public sealed class NonIAPPurchaserTests : IDisposable
{
    readonly Player _player;
    readonly Buyer _buyer = new();
    readonly Buyer _other = new();
    readonly int _hammers;
    Game _game = null!;

    public NonIAPPurchaserTests()
    {
        _player = new(device => _game = Menus.Start(device, 2));
        _player.WaitForMenu();
        _hammers = _game.Level.BoosterSystem.HammerBooster.Count;
    }

    int Bought => _game.Level.BoosterSystem.HammerBooster.Count - _hammers;

    int Coins => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Who_has_just_enough_coins_can_buy_and_who_lacks_one_sees_the_store()
    {
        float price = Coins + 0.9f;
        Assert.True(Buy(StoreCurrencyType.Coins, price));
        Assert.Equal((0, 1), (Coins, Bought));
        Assert.Null(_player.World.Root.Find<StoreView>());
        Assert.False(Buy(StoreCurrencyType.Coins, 1));
        Assert.Equal((0, 1), (Coins, Bought));
        Assert.NotNull(_player.World.Root.Find<StoreView>());
        Assert.Equal(["success", "fail"], _buyer.Told);
    }

    [Fact]
    public void One_thing_after_the_other_can_be_had_while_the_first_still_flies()
    {
        for (int i = 1; i <= 3; i++)
        {
            Assert.True(Buy(Free));
            Assert.Equal(i, Bought);
        }
        Assert.False(_game.Store.NonIAPPurchaser.Purcahse(Hammer(Hard), _buyer, "", "", 1));
        Assert.False(_game.Store.NonIAPPurchaser.Purcahse(Hammer(Free) with { Rewards = [] }, _buyer, "", "", 1));
        Assert.Equal(["success", "success", "success", "fail"], _buyer.Told);
    }

    [Fact]
    public void Who_never_says_whether_the_stars_are_spent_holds_nothing_else_up()
    {
        _game.Store.NonIAPPurchaser.SellForStars = (_, _) => true;
        Assert.True(Buy(StoreCurrencyType.Stars));
        Assert.True(Buy(Free));
        Assert.Equal(1, Bought);
    }

    [Fact]
    public void A_film_is_paid_for_when_it_was_seen_and_until_then_nothing_else_is_sold()
    {
        Assert.True(Buy(RV));
        _player.Wait(1);
        Assert.False(_game.Store.NonIAPPurchaser.Purcahse(Hammer(Free), _other, "", "", 1));
        _player.Find<HouseAdView>().Close();
        _player.Wait(1);
        Assert.Equal((0, "fail"), (Bought, _buyer.Told.Single()));
        Assert.True(Buy(RV));
        _player.WaitUntil(() => _buyer.Told.Count == 2);
        Assert.Equal("success", _buyer.Told[1]);
        _player.WaitUntil(() => Bought == 1, atMost: 3);
        Assert.Empty(_other.Told);
        Assert.True(Buy(Free));
    }

    [Fact]
    public void A_film_that_never_comes_holds_up_nothing()
    {
        _game.Remote.Outside.Settings.Failures.Advertisements = Failure.Silent;
        // One film had been fetched before.
        Buy(RV);
        _player.Wait(5);
        Assert.Single(_player.Errors);
        _player.Errors.Clear();
        Assert.True(Buy(RV));
        Assert.True(Buy(Free));
        Assert.Equal(1, Bought);
        _player.Wait(16);
        Assert.Equal(["fail", "success", "fail"], _buyer.Told);
    }

    [Fact]
    public void Of_two_things_that_wait_for_a_film_the_player_gets_the_last()
    {
        _game.Remote.Outside.Settings.Failures.Advertisements = Failure.Slow;
        // One film had been fetched before.
        Buy(RV);
        _player.WaitUntil(() => Bought == 1);
        _player.Wait(2);
        Assert.True(Buy(RV));
        Assert.True(_game.Store.NonIAPPurchaser.Purcahse(Hammer(RV), _other, "", "", 1));
        _player.WaitUntil(() => Bought == 2);
        Assert.Equal(["success", "fail"], _buyer.Told);
        Assert.Equal(["success"], _other.Told);
    }

    [Fact]
    public void Without_a_film_he_is_told_so()
    {
        _game.Remote.Outside.Settings.Failures.Advertisements = Failure.ErrorReply;
        // One film had been fetched before.
        Buy(RV);
        _player.Wait(10);
        Buy(RV);
        _player.Wait(0.5f);
        Assert.NotNull(_player.World.Root.Find<GenericFloaterView>());
        Assert.Equal(["success", "fail"], _buyer.Told);
    }

    [Fact]
    public void Who_has_left_the_shop_is_not_shown_a_film_that_comes_late()
    {
        _game.Remote.Outside.Settings.Failures.Advertisements = Failure.Slow;
        // One film had been fetched before.
        Buy(RV);
        _player.WaitUntil(() => Bought == 1);
        _player.Wait(2);
        var shop = UIView.Open(() => new Shop())!;
        _game.Store.StoreSystem.PurchaseItem(Hammer(RV), shop, "store", "hammer");
        _player.Wait(1);
        shop.Close();
        _player.Wait(10);
        Assert.Equal(1, Bought);
        Assert.True(Buy(Free));
    }

    bool Buy(StoreCurrencyType currency, float price = 0) =>
        _game.Store.StoreSystem.PurchaseItem(Hammer(currency, price), _buyer, "store", "hammer");

    static TessaIAPItem Hammer(StoreCurrencyType currency, float price = 0) =>
        new("hammer", price) { CurrencyType = currency, Rewards = [new(1, RewardTypes.Hammer)] };

    sealed class Shop : UIView, IItemPurchase
    {
        public void PurchaseSuccess(TessaIAPItem item) { }

        public void PurchaseFail(TessaIAPItem item) { }
    }
}
