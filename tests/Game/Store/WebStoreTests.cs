/*
 * Tests purchases made in the web shop, from the opening of the page to the delivery of the goods,
 * with the whole game running against test servers. The constructor gives the device a document
 * for the web store and starts the game at level 20. Order puts a purchase on the shop's server.
 * GoShopping opens the page, leaves and comes back, upon which the game fetches the orders, gives
 * the rewards and reports them as claimed. Orders not yet claimed or not understood stay in the
 * file that Waiting reads, and several tests restart the game to see that nothing is given twice.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Store;

/// <summary>A player buys on the web, and comes back for his goods.</summary>
public sealed class WebStoreTests : IDisposable
{
    /// <summary>
    /// The address where claims are reported, with a star where the document's URL has {0} for the
    /// user.
    /// </summary>
    const string Claims = "/api/*/purchases/status";

    readonly Player _player;
    readonly List<Uri> _pages = [];
    /// <summary>
    /// Runs on each game the callback makes, also after a restart. A server's answer set here is in
    /// place before the test goes on to the menu.
    /// </summary>
    Action<Game> _trouble = _ => { };
    Game _game = null!;

    public WebStoreTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "WebStoreConfig", Document);
            device.PageOpened += _pages.Add;
            _game = Menus.Start(device, 20);
            _trouble(_game);
            return _game;
        });
        _player.WaitForMenu(3);
    }

    static string Document
    {
        get
        {
            var shop = new WebStoreEnvironmentData
            {
                IsEnabledForPremiumUsers = true,
                IsEnabledForFreemiumUsers = true,
                WebStoreUrl = "https://shop.example/login?userid={0}",
                WebStoreUnclaimedPurchasesUrl = GameServer.Address + "/api/{0}/purchases/unclaimed",
                WebStoreUpdatePurchaseStatusUrl = GameServer.Address + "/api/{0}/purchases/status",
            };
            return Json.Write(
                new WebStoreConfigData
                {
                    IsEnabled = true,
                    CurrentEnv = WebStoreEnvironment.Live,
                    LiveEnvData = shop,
                }
            );
        }
    }

    int Coins => _game.Economy.Coin.Balance;

    WebStoreSystem Shop => _game.Store.WebStoreSystem;

    string Waiting => File.ReadAllText(Path.Combine(_player.Device.DataFolder, "weborders.json"));

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_was_bought_comes_in_one_go_and_what_nobody_knows_waits()
    {
        int coins = Coins;
        float revenue = _game.App.TotalIAPRevenue;
        // The four orders that are given make 127 coins: 100 of the 100.9, since the fraction is
        // dropped, then 20, 3 and 4.
        Order("live", 499, ("Coins", 100.9f));
        Order("again", 499, ("Coins", 20), ("Hammer", 2));
        Order("free", 0, ("Coins", 3));
        Order("test", 999, "test", ("Coins", 4));
        // One unknown reward holds back the whole order, so its 1000 coins are not given either. A
        // negative amount, one too large for an int and an order with no products wait in the same
        // way.
        Order("unknown", 499, ("Coins", 1000), ("FlyingCarpet", 1));
        Order("negative", 499, ("Coins", -1000));
        Order("endless", 499, ("Coins", 1e20f));
        Order("empty", 499);
        GoShopping();
        Assert.Equal(coins + 127, Coins);
        // Two orders of 499 cents make 9.98. The test order's 999 are not counted as revenue.
        Assert.Equal(revenue + 9.98f, _game.App.TotalIAPRevenue, 0.001f);
        Assert.Equal([127, 2], _player.Find<CollectiveRewardsView>().FindAll<RewardItem>().Select(item => item.Reward.Amount));
        // The free order was given too but leaves no purchase record, as it cost nothing.
        Assert.Equal(
            ["live", "again", "test"],
            _game.Store.IAPStore.IAPRecordBook.GetIAPRecordList().Select(record => record.TransactionID)
        );
        Assert.Empty(_game.Store.IAPStore.IAPRecordBook.GetPendingRecords());
        var reports = _player.ReportsTo("publisher").FindAll(report => $"{report.GetProperty("event")}" == "inapp_purchase");
        Assert.Equal(["live", "again", "test"], reports.Select(report => $"{report.GetProperty("transactionID")}"));
        Assert.All(reports, report => Assert.Equal("webstore", $"{report.GetProperty("purchaseLocation")}"));
        Assert.All(reports, report => Assert.True(report.GetProperty("additionalData").TryGetProperty("webstore_purchase", out _)));
        // The cloud hears of the two live purchases only, and of the first of them once more as
        // the first ever. The test order reaches the publisher's reports but not these.
        Assert.Equal(["web_bundle"], ProductsIn("first_iap_purchased"));
        Assert.Equal(["web_bundle", "web_bundle"], ProductsIn("purchase"));
        Assert.Equal(["unknown", "negative", "endless", "empty"], Json.Read<List<IAPWebData>>(Waiting).Select(order => order.orderId));
        _player.Restart();
        _player.WaitForMenu(3);
        Assert.Equal(coins + 127, Coins);
    }

    [Fact]
    public void Orders_whose_claim_fails_come_again_and_are_only_claimed()
    {
        int coins = Coins;
        // Takes effect with the next game, so the first restart below already meets the failing
        // claims.
        _trouble = game => game.Remote.Outside.GameServer.Answer(Claims, _ => new ServerReply(500, ""));
        Order("paid", 499, ("Coins", 100));
        Order("free", 0, ("Coins", 10));
        for (int i = 0; i < 3; i++)
        {
            _player.Restart();
            _player.WaitForMenu(3);
            GoShopping();
            // The goods come once, in the first round. After that the orders are still waiting,
            // and each round may only try the claim again. This must hold for the free order too,
            // which has no purchase record to be recognised by.
            Assert.Equal(coins + 110, Coins);
            Assert.Contains("paid", Waiting);
        }
        _trouble = _ => { };
        _player.Restart();
        _player.WaitForMenu(3);
        // A start is enough to make up for the failed claims: nobody goes shopping here, and the
        // file is empty afterwards.
        Assert.Equal((coins + 110, "[]"), (Coins, Waiting));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("7")]
    [InlineData("""{ "orderId": 7, "products": [{ "name": "Coins", "amount": 1000 }] }""")]
    [InlineData("""{ "orderId": "odd", "products": "Coins" }""")]
    [InlineData("""{ "orderId": "odd", "products": [{ "name": "Coins", "amount": true }] }""")]
    [InlineData("""{ "orderId": "odd", "products": null, "sku": null, "originalPriceInDollar": null }""")]
    public void An_order_that_cannot_be_read_keeps_no_other_one_back(string order)
    {
        int coins = Coins;
        List<string> claims = [];
        var server = _game.Remote.Outside.GameServer;
        // The unreadable order comes first and shares its list with a good one, which itself has
        // an unknown field and no price.
        server.Answer(
            "/api/*/purchases/unclaimed",
            _ => new ServerReply(
                200,
                $$"""{ "data": [{{order}}, { "orderId": "good", "sku": "a", "products": [{ "name": "Coins", "amount": 5 }], "more": [] }] }"""
            )
        );
        server.Answer(
            Claims,
            text =>
            {
                claims.Add(text);
                return new { };
            }
        );
        GoShopping();
        Assert.Equal(coins + 5, Coins);
        // The claim may name the good order only, since one that was claimed without being given
        // would be lost to the player.
        Assert.Equal(["""{"orderIds":["good"]}"""], claims);
    }

    [Fact]
    public void Killed_in_any_frame_an_order_comes_once()
    {
        int expected = Coins;
        for (int frame = 0; frame < 10; frame++)
        {
            // New IDs in each round, so that no order counts as one already given.
            Order($"paid{frame}", 499, ("Coins", 100));
            Order($"free{frame}", 0, ("Coins", 10));
            expected += 110;
            // Two answers with the same orders.
            Shop.CheckForUnclaimedPurchases();
            Shop.CheckForUnclaimedPurchases();
            // Round 0 is killed right after the requests, round 9 nine frames later, so the break
            // falls at a different point of fetching, giving and claiming each time.
            for (int i = 0; i < frame; i++)
                _player.Frame();
            _player.KillAndRestart();
            _player.WaitForMenu(3);
            Assert.Equal((expected, "[]"), (Coins, Waiting));
        }
    }

    [Fact]
    public void The_way_back_from_the_shop_by_its_link_brings_the_goods_and_leaves_the_screen_as_it_is()
    {
        int coins = Coins;
        var settings = UIView.Open(() => new PauseGameView(_game.Screens))!;
        Order("paid", 499, ("Coins", 100));
        _player.Device.Follow(new("tessasort://deeplinkoffer?offertype=webstore"));
        _player.Wait(1);
        // The goods arrive while the pause view is open, and it has to stay open.
        Assert.Equal((coins + 100, "[]", true), (Coins, Waiting, settings.IsOpen));
    }

    [Fact]
    public void The_page_opens_for_a_known_device_and_who_comes_back_is_asked_for_once()
    {
        int questions = 0;
        // Counts how often the game asks for orders, and answers without any.
        _game.Remote.Outside.GameServer.Answer("/api/*/purchases/unclaimed", _ => new { count = ++questions });
        Shop.OpenWebStore();
        // A second call right after the first must not open a second page.
        Shop.OpenWebStore();
        _player.Wait(1);
        string device = _game.Remote.AdjustId;
        Assert.Equal($"https://shop.example/login?userid={device}", Assert.Single(_pages).AbsoluteUri);
        Assert.True(Shop.IsWebstoreOpened);
        // Focus and pause both change on the way back, and LookAway adds another return. All of it
        // may lead to a single question, and the shop then no longer counts as opened.
        _player.Device.SetFocus(false);
        _player.Device.SetPaused(true);
        _player.Device.SetFocus(true);
        _player.Device.SetPaused(false);
        _player.Wait(1);
        _player.LookAway();
        Assert.Equal((1, false), (questions, Shop.IsWebstoreOpened));

        _game.Remote.AdjustId.SetValue("");
        Shop.OpenWebStore();
        _player.Wait(3.1f);
        // The page from above is still the only one: this attempt ends in a floating message
        // instead.
        Assert.Single(_pages);
        Assert.NotNull(_player.World.Root.Find<GenericFloaterView>());
    }

    /// <summary>
    /// The player is at level 20, below a minimum of 21 and above a maximum of 19 or -1. The
    /// remaining cases change the environment, the permission for players who have not paid, or the
    /// address.
    /// </summary>
    [Theory]
    [InlineData(WebStoreEnvironment.None, 0, 0)]
    [InlineData(WebStoreEnvironment.Test, 0, 0)]
    [InlineData(WebStoreEnvironment.Live, 21, 0)]
    [InlineData(WebStoreEnvironment.Live, 0, 19)]
    [InlineData(WebStoreEnvironment.Live, 0, -1)]
    [InlineData(WebStoreEnvironment.Live, 0, 0, false)]
    [InlineData(WebStoreEnvironment.Live, 0, 0, true, "")]
    public void Who_is_not_meant_has_no_web_shop(WebStoreEnvironment env, int min, int max, bool isForAll = true, string? page = null)
    {
        // Checked before anything is changed, so that the missing page below can be put down to
        // the case alone.
        Assert.True(Shop.IsEnabled);
        var data = Shop.WebStoreConfig.Data;
        (data.CurrentEnv, data.MinLevel, data.MaxLevel) = (env, min, max);
        // The test environment gets the same data as the live one, so it is refused for being the
        // test environment and not for lack of an address.
        data.TestEnvData = data.LiveEnvData;
        data.LiveEnvData.IsEnabledForFreemiumUsers = isForAll;
        data.LiveEnvData.WebStoreUrl = page ?? data.LiveEnvData.WebStoreUrl;
        Shop.OpenWebStore();
        _player.Wait(1);
        Assert.Empty(_pages);
    }

    /// <summary>
    /// Despite its name, transaction_id holds the SKU in these reports and not the order's ID.
    /// </summary>
    IEnumerable<string> ProductsIn(string what) =>
        _player
            .ReportsTo("cloud")
            .Where(report => $"{report.GetProperty("event")}" == what)
            .Select(report => $"{report.GetProperty("transaction_id")}");

    /// <summary>
    /// Half a second lets the page open before he looks away. The two seconds afterwards are for
    /// fetching, giving and claiming.
    /// </summary>
    void GoShopping()
    {
        Shop.OpenWebStore();
        _player.Wait(0.5f);
        _player.LookAway();
        _player.Wait(2);
    }

    void Order(string id, float cents, params (string, float)[] products) => Order(id, cents, "live", products);

    /// <summary>
    /// The price is in cents, whatever the field is called: 499 counts as 4.99 in revenue. The
    /// order goes to the server only, and the game learns of it when it next asks.
    /// </summary>
    void Order(string id, float cents, string env, params (string Name, float Amount)[] products) =>
        _game.Remote.Outside.WebShopServer.Add(
            new IAPWebData
            {
                orderId = id,
                sku = "web_bundle",
                originalPriceInDollar = cents,
                purchaseEnv = env,
                products = [.. products.Select(product => new WebIAPReward { name = product.Name, amount = product.Amount })],
            }
        );
}
