/*
 * Checks which offers the menu brings to the player, in what order and to whom. The constructor
 * replaces System.Offers by four offers that add their type to _seen when they open. Configure
 * writes the rules, ShowAll starts a round, and CloseAll closes the views in turn, returns what
 * was seen and empties the list for the next round.
 */
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Store;
using TessaSort.Tests.Store;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Tests.Daily;

/// <summary>The menu offers four things, and the piggy bank is not wanted.</summary>
public sealed class FSPDailyRewardTests : IDisposable
{
    readonly Player _player;
    readonly List<GameOfferType> _seen = [];
    Game _game = null!;

    public FSPDailyRewardTests()
    {
        _player = new(device => _game = Menus.Start(device, 2));
        _player.WaitForMenu();
        // Needs the running game, so it comes after the wait for the menu. Each call makes new
        // offers, which write into the same list.
        System.Offers = () => [.. new[] { Ladder, PiggyBank, NoAds, ChainOffer }.Select(type => new Offer(type, _seen))];
    }

    FSPDailyRewardSystem System => _game.DailyRewards.FSPDailyRewardSystem;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Offers_come_one_after_the_other_and_none_again_before_all_have_been_seen()
    {
        Configure("\"BalanceThreshold\": -1");
        // The priority list begins with an unknown name and has a blank before ChainOffer, and
        // neither disturbs the order. At most two come in a round and PiggyBank is ignored, so
        // Ladder is left for the second.
        Assert.Equal([ChainOffer, NoAds], ShowAll());
        Assert.Equal([Ladder], ShowAll());
        Assert.Equal([ChainOffer, NoAds], ShowAll());
    }

    [Fact]
    public void Whoever_buys_something_sees_no_more()
    {
        Configure("\"BalanceThreshold\": -1");
        System.ShowFSP();
        _player.Wait(0.5f);
        var buyer = new Buyer();
        _game.Store.IAPStore.PurcahseItem(IAPItems.CoinPacks[0], buyer);
        _player.Wait(1);
        _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(button => button is { IsActive: true } and not RoundButton));
        _player.WaitUntil(() => buyer.Told.Count > 0);
        Assert.Equal(["success"], buyer.Told);
        _player.Wait(5);
        // NoAds would have followed, but the purchase ends the round. It does not count as seen,
        // so it opens the next one.
        Assert.Equal([ChainOffer], CloseAll());
        Assert.Equal([NoAds, Ladder], ShowAll());
    }

    [Fact]
    public void An_offer_that_waits_when_the_player_leaves_the_menu_was_never_shown()
    {
        int bought = 0;
        FSPDailyRewardSystem.LogFSPPurchasedFirebase += (_, _) => bought++;
        Configure("\"BalanceThreshold\": -1");
        // While this view is open the offer has to wait.
        var other = UIView.Open(() => new View())!;
        System.ShowFSP();
        _player.Wait(0.5f);
        _player.Find<MainMenuView>().PlayLevel();
        _player.WaitUntil(() => _game.App.MainMenu.View is null);
        other.Close();
        _player.Wait(1);
        // Goods that come now belong to no offer that was shown, so the purchase event must not
        // fire.
        _game.Store.IAPStore.Goods.Give(_game.Store.IAPStore.Goods.Book(new(IAPItems.CoinPacks[0].SKU, "1"), null)!, null);
        Assert.Equal((0, 0), (bought, _seen.Count));
        Assert.Empty(_player.World.Root.FindAll<UIView>());
        _game.Level.GameState.GameplayQuit(0);
        _player.WaitForMenu();
        Configure("\"BalanceThreshold\": -1");
        Assert.Equal([ChainOffer, NoAds], ShowAll());
    }

    /// <summary>
    /// The player stands at level 2, so MaxLevel 2 still lets him in and MinLevel 3 does not. A
    /// threshold of 300 shows offers, and 299 shows none.
    /// </summary>
    [Theory]
    [InlineData("\"BalanceThreshold\": 300", true)]
    [InlineData("\"BalanceThreshold\": 299", false)]
    [InlineData("\"FreemiumUser\": false", false)]
    [InlineData("\"MinLevel\": 3", false)]
    [InlineData("\"MaxLevel\": 1", false)]
    [InlineData("\"MaxLevel\": 2", true)]
    [InlineData("\"IsFeatureEnabled\": false", false)]
    public void Only_those_who_are_meant_see_any(string rule, bool isShown)
    {
        Configure(rule);
        Assert.Equal(isShown, ShowAll().Length > 0);
    }

    /// <summary>
    /// The rule stands last and may repeat a key from before it, as FreemiumUser does; the tests
    /// count on the later value.
    /// </summary>
    void Configure(string rule)
    {
        var config = System.RemoteConfig;
        config.RemoteJsonVariable.SetValue(
            $$"""
            {
              "IsEnabled": true, "IsFeatureEnabled": true, "FreemiumUser": true, "PremiumUser": true, "MaxOffersToShow": 2,
              "OffersToPrioritize": ["Unicorn", " ChainOffer", "NoAds"], "OffersToIgnore": ["PiggyBank"], {{rule}}
            }
            """
        );
        config.Init();
    }

    GameOfferType[] ShowAll()
    {
        System.ShowFSP();
        return CloseAll();
    }

    /// <summary>
    /// Ends when 1.5 seconds have passed and no view is open. Two open at once fail the test.
    /// </summary>
    GameOfferType[] CloseAll()
    {
        // Each leaves him time to play.
        for (_player.Wait(1.5f); _player.World.Root.FindAll<UIView>().ToArray() is [_, ..] open; _player.Wait(1.5f))
            Assert.Single(open).Close();
        GameOfferType[] seen = [.. _seen];
        _seen.Clear();
        return seen;
    }

    sealed class Offer(GameOfferType type, List<GameOfferType> seen) : IFSPOffer
    {
        public GameOfferType Type => type;

        public string GetUIName() => $"{type}";

        public UIView? OpenFSP(string intent)
        {
            // Noted on opening, so an offer that is still waiting is not in the list.
            seen.Add(type);
            return new View { PurchaseIntent = intent };
        }
    }

    sealed class View : UIView;
}
