/*
 * Follows the offer to remove advertisements to the places where a player meets it: the menu
 * button, the store, the break for an advertisement and the restoring of purchases. Say writes the
 * document with the offers A and B, whose Ids match those in Entries, and a restart makes a
 * changed document count. Buy goes from the open view to the payment sheet, and Pay confirms that
 * sheet. The properties look up game and views at each use, since a restart replaces them.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Offers;

/// <summary>A player whom advertisements have disturbed often enough.</summary>
public sealed class RemoveAdsPlacesTests : IDisposable
{
    const string Entries = """
        {"MaxAllowedConsecutiveEventsCount": 3, "Offers": [
          {"What": {"Id": "A", "Type": "NoAds"}, "Who": {"PremiumUser": true, "FreemiumUser": true}},
          {"What": {"Id": "B", "Type": "NoAdsBundle"}, "Who": {"PremiumUser": true, "FreemiumUser": true}}]}
        """;

    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Applied by the callback, so a change needs a restart.
    /// </summary>
    bool _hasAds = true;

    public RemoveAdsPlacesTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "GameOffersConfig", Entries);
            // On the first start only. Later starts keep what a test has given the device, whereas
            // Entries is written each time.
            if (_game is null)
                Say(device);
            _game = Menus.Start(device, 20);
            _game.Offers.Ads.IsForced.SetValue(_hasAds);
            return _game;
        });
        _player.WaitForMenu();
    }

    NoAdsBoosterSystem NoAds => _game.Offers.NoAdsBoosterSystem;

    /// <summary>
    /// Leaves out views that cannot be touched, so one that is just closing need not count as open.
    /// </summary>
    RemoveAdsView? View => _player.World.Root.FindAll<RemoveAdsView>().FirstOrDefault(view => view.IsTouchable);

    /// <summary>
    /// Throws if there are two buttons. Offer B is kept off the menu by ShowOnMainMenu in Say.
    /// </summary>
    IAPOfferButton? MenuButton => _game.Offers.Buttons.SingleOrDefault();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Bought_in_the_menu_it_takes_its_button_along_for_good()
    {
        _player.Tap(MenuButton!);
        Buy();
        // The purchase closes the view and removes the button without a restart.
        Assert.Equal((true, null, null), (NoAds.RemoveAds.Value, View, MenuButton));
        _player.Restart();
        _player.WaitForMenu();
        Assert.Null(MenuButton);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_button_hides_while_there_is_peace_anyway()
    {
        // 100 seconds of peace. They outlast the first restart, as time has hardly moved, and are
        // over after the advance below.
        Give(100, RewardTypes.NoAdsBooster);
        _player.Wait(1);
        Assert.Null(MenuButton);
        _player.Restart();
        _player.WaitForMenu();
        Assert.Null(MenuButton);
        _player.Time.Advance(TimeSpan.FromSeconds(100));
        _player.Restart();
        _player.WaitForMenu();
        Assert.NotNull(MenuButton);
        // With no advertisements to remove, there is no offer either, even though nothing was
        // bought.
        _hasAds = false;
        _player.Restart();
        _player.WaitForMenu();
        Assert.Null(MenuButton);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_store_shows_it_before_it_sells_if_the_document_says_so(bool hasScreen)
    {
        Say(_player.Device, "\"FSPInShopEnabled\": " + (hasScreen ? "true" : "false"));
        _player.Restart();
        _player.WaitForMenu();
        var (store, buyer) = (_game.Store.StoreSystem, new Store.Buyer());
        var item = store.GetValidIAPItem(new() { Sku = IAPItems.NoAds.SKU }, StoreOpenSource.MainMenu)!;
        // True in both cases: a purchase counts as begun even if the offer's own screen comes
        // first.
        Assert.True(store.PurchaseItem(item, buyer, "shop"));
        _player.Wait(0.5f);
        Assert.Equal(hasScreen, View is not null);
        if (hasScreen)
            Buy();
        else
            Pay();
        // The buyer is told "success" once, whichever way the purchase went; a second call would
        // make the text longer.
        Assert.Equal((true, "success"), (NoAds.RemoveAds.Value, string.Join(' ', buyer.Told)));
        // What is owned for good is no longer a valid item, so it cannot be bought twice.
        Assert.Null(store.GetValidIAPItem(new() { Sku = IAPItems.NoAds.SKU }, StoreOpenSource.MainMenu));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bought_in_the_break_it_spares_the_player_what_would_have_followed(bool buys)
    {
        Say(_player.Device, "\"AdBreakFSPEnabled\": true");
        _player.Restart();
        _player.WaitForMenu();
        int coins = _game.Economy.Coin.Balance;
        // Coming back after 100 seconds in the background brings on a break for an advertisement.
        _player.Device.SetPaused(true);
        _player.Time.Advance(TimeSpan.FromSeconds(100));
        _player.Device.SetPaused(false);
        _player.Wait(10);
        // The offer comes before the advertisement and holds it up until the player has decided.
        Assert.Equal((true, false), (View is not null, FullScreenAd.IsAnyShowing));
        if (buys)
            Buy();
        else
            View!.Close();
        _player.Wait(1);
        Assert.Equal(!buys, FullScreenAd.IsAnyShowing);
        _player.Wait(20);
        // Sitting through the advertisement earns 2 coins. The buyer sees none and gets none.
        Assert.Equal(coins + (buys ? 0 : 2), _game.Economy.Coin.Balance);
    }

    [Theory]
    [InlineData("coinpack1", false)]
    [InlineData("noads30days", true)]
    public void Only_peace_is_sold_as_such_and_by_its_name_though_the_document_has_none(string sku, bool isSold)
    {
        // Replaces the document of the first start. It names no title, and B has no entry here.
        Documents.Give(
            _player.Device,
            "RemoveAdsOffersConfig",
            $$"""{"IsEnabled": true, "PopupFSPEnabled": true, "Offers": [{"Id": "A", "Items": [{"Sku": "{{sku}}", "Duration": -1}]}]}"""
        );
        _player.Restart();
        _player.WaitForMenu();
        // A coin pack under this offer's Id yields no button, because its sku does not remove
        // advertisements.
        Assert.Equal(isSold, MenuButton is not null);
        if (!isSold)
            return;
        _player.Tap(MenuButton!);
        // Without a title in the document, the name belonging to the sku is shown.
        Assert.Equal("A month without ads", View!.Title);
    }

    [Theory]
    [InlineData(Failure.None)]
    [InlineData(Failure.Offline)]
    public void Restored_on_another_device_the_peace_is_back(Failure internet)
    {
        _player.Tap(MenuButton!);
        Buy();
        // Takes the peace away locally, as on a device that has not heard of the purchase.
        NoAds.RemoveAds.SetValue(false);
        _game.Remote.Outside.Settings.Failures.Server = internet;
        // The result is dropped on purpose: the restoring proceeds while the player waits, and its
        // outcome is read from the views.
        _ = _game.Store.RestorePurchases();
        _player.Wait(1);
        bool isBack = internet == Failure.None;
        // Online the peace returns with a view of success. Offline it stays away and the missing
        // connection is shown instead.
        Assert.Equal((isBack, isBack, !isBack), (NoAds.RemoveAds.Value, Sees<RestorePurchaseSuccessView>(), Sees<NoInternetView>()));
    }

    bool Sees<T>()
        where T : UIView => _player.World.Root.FindAll<T>().Any();

    /// <summary>
    /// Needs an open view. The button is recognised by its price, whose text begins with a dollar
    /// sign.
    /// </summary>
    void Buy()
    {
        _player.Wait(1);
        _player.Tap(View!.FindAll<Button>().First(button => button.Text.StartsWith('$')));
        Pay();
    }

    void Pay()
    {
        _player.WaitUntil(() => _player.World.Root.Find<PaymentSheet>() is not null);
        // Gives the sheet half a second to settle before the tap.
        _player.Wait(0.5f);
        _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(2);
    }

    void Give(int amount, IAPRewardType type) => _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, type)));

    /// <summary>
    /// Whatever is passed as more takes the place of the default, so the limit of 0 on opening by
    /// itself then no longer stands in the document.
    /// </summary>
    static void Say(Engine.Device device, string more = "\"MaxAutoFSPShowCount\": 0") =>
        Documents.Give(
            device,
            "RemoveAdsOffersConfig",
            $$"""
            {"IsEnabled": true, {{more}}, "Offers": [
              {"Id": "A", "Items": [{"Sku": "noads", "Title": "Remove Ads", "Duration": -1}]},
              {"Id": "B", "Items": [{"Sku": "noadsbundle", "Title": "Remove Ads Bundle", "Duration": -1, "ShowOnMainMenu": false}]}]}
            """
        );
}
