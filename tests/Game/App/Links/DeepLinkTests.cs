/*
 * Sends links to a game that is starting or running and checks which views open, and in which
 * order. The Player's callback builds the game anew at each start and follows _link if there is
 * one, while _opened gathers the type names of views as they are shown. A test therefore sets its
 * documents and _link first and then calls Start. CloseAll clears the screen, so that whatever
 * waits behind a view can come out.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class DeepLinkTests : IDisposable
{
    /// <summary>
    /// Ends with the open parameter, so a test adds the kind of offer and, if it likes, more
    /// parameters.
    /// </summary>
    const string Offer = "tessasort://deeplinkoffer?offerenabled=true&offertype=";

    /// <summary>
    /// The offers that the links for "oneplusone" and "removeads" lead to; tests that need them
    /// give this text out as GameOffersConfig.
    /// </summary>
    const string Offers = """
        {
          "MaxAllowedConsecutiveEventsCount": 3,
          "Offers": [
            { "What": { "Id": "Twins", "Type": "OnePlusOne" }, "Who": { "FreemiumUser": true } },
            { "What": { "Id": "RemoveAds", "Type": "NoAds" }, "Who": { "FreemiumUser": true } }
          ]
        }
        """;

    readonly Player _player;
    readonly List<string> _opened = [];
    /// <summary>
    /// Empty means a start without a link. The callback reads it, so a change takes effect at the
    /// next restart.
    /// </summary>
    string _link = "";
    Game _game = null!;

    public DeepLinkTests() =>
        _player = new(device =>
        {
            _game = Menus.Start(device, 30);
            // Without advertisements there is no peace to be sold.
            _game.Offers.Ads.IsForced.SetValue(_link.EndsWith("removeads"));
            _game.Screens.PromoCodeSystem.PromoOffersEnabled.SetValue(true);
            // The event belongs to the class, so one handler hears of all views. Closing is not
            // noted.
            UIView.OnViewStateUpdated += (view, shown) =>
            {
                if (shown)
                    _opened.Add(view.GetType().Name);
            };
            // Followed before the callback has returned the game, so the link is there before the
            // first menu.
            if (_link.Length > 0)
                device.Follow(new(_link));
            return _game;
        });

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(Offer + "shop", "StoreView")]
    [InlineData(Offer + "settings", "PauseGameView")]
    [InlineData(Offer + "spinwheel", "SpinWheelView")]
    [InlineData(Offer + "dailyreward", "DailyRewardsView")]
    [InlineData(Offer + "oneplusone", "WebOffersUIView")]
    [InlineData(Offer + "removeads", "RemoveAdsView")]
    [InlineData("tessasort://open/deeplinkoffer?offertype=settings&offerenabled=TRUE", "PauseGameView")]
    [InlineData(
        "https://tessasort.example/?deep_link=tessasort%3A%2F%2Fdeeplinkoffer%3Fofferenabled%3Dtrue%26offertype%3Dshop",
        "StoreView"
    )]
    [InlineData("tessasort://promocode?summer", "PromoCodeView")]
    [InlineData("tessasort://retarget?promocodeenabled=True&promocode=summer", "PromoCodeView")]
    [InlineData("tessasort://retarget?offerenabled=true&offertype=pickany", "ChooseOneOfferView")]
    public void A_link_opens_its_screen_when_the_game_starts_and_when_it_runs(string link, string view)
    {
        // The document left out takes its name from the view: SpinWheelView gives
        // SpinWheelRemoteConfig.
        Documents.Silence(_player.Device, except: view.Replace("View", "RemoteConfig"));
        Documents.Give(_player.Device, "GameOffersConfig", Offers);
        _link = link;
        Start();
        // The first view is what counts here, as the start may open others after it. In the
        // running game below, the link's view must be the only one.
        Assert.Equal(view, _opened[0]);

        CloseAll();
        // Cleared after CloseAll, because closing one view can let another open and be noted.
        _opened.Clear();
        _player.Device.Follow(new(link));
        _player.Wait(3);
        Assert.Equal([view], _opened);
    }

    [Fact]
    public void Two_links_at_once_open_the_later_one_and_in_a_level_it_waits_for_the_menu()
    {
        Documents.Silence(_player.Device);
        Start();
        _game.App.MainMenu.View!.PlayLevel();
        _player.WaitUntil(() => _game.App.MainMenu.View is null);
        _player.Wait(3);
        _opened.Clear();
        _player.Device.Follow(new(Offer + "shop"));
        _player.Device.Follow(new(Offer + "settings"));
        _player.Wait(3);
        // In the level neither link may open anything within three seconds.
        Assert.Empty(_opened);
        _player.Restart();
        // Both links are sent again right after the restart, before the new game has shown its
        // menu.
        _player.Device.Follow(new(Offer + "shop"));
        _player.Device.Follow(new(Offer + "settings"));
        _player.WaitUntil(() => _opened.Count > 0);
        // Three more seconds would bring out the shop too, if the earlier link were kept in a
        // queue.
        _player.Wait(3);
        Assert.Equal(["PauseGameView"], _opened);
    }

    [Fact]
    public void A_link_shows_its_screen_in_the_place_of_what_is_open()
    {
        Documents.Silence(_player.Device, except: "DailyRewardsRemoteConfig");
        Documents.Give(_player.Device, "GameOffersConfig", Offers);
        Start();
        // The start opens the daily rewards by itself, so the first link already has something to
        // replace.
        Assert.Equal(["DailyRewardsView"], _opened);
        // "shop" comes twice in a row: a link to the screen that is already open must show it
        // again.
        string[] links = ["shop", "oneplusone", "settings", "shop", "shop", "dailyreward"];
        foreach (string link in links)
        {
            _opened.Clear();
            _player.Device.Follow(new(Offer + link));
            _player.Wait(1);
            // Single fails if two views are open, so the one before must be closed and not just
            // covered.
            Assert.Equal([_player.World.Root.FindAll<UIView>().Single(view => view.IsOpen).GetType().Name], _opened);
        }
        // What has to be answered first lies below.
        UIView.Open(() => new Question());
        // Question is a view too and is noted when it opens, so the list is cleared after it.
        _opened.Clear();
        _player.Device.Follow(new(Offer + "shop"));
        _player.Wait(1);
        Assert.Equal(["StoreView"], _opened);
    }

    [Fact]
    public void A_link_that_comes_in_any_frame_of_the_start_opens_its_screen()
    {
        Documents.Silence(_player.Device);
        Documents.Give(_player.Device, "GameOffersConfig", Offers);
        // The link comes after exactly 0 to 14 frames. Start would wait for the menu and miss
        // these moments, so the restart is done by hand.
        for (int frame = 0; frame < 15; frame++)
        {
            _player.Restart();
            _opened.Clear();
            for (int i = 0; i < frame; i++)
                _player.Frame();
            _player.Device.Follow(new(Offer + "oneplusone"));
            _player.Wait(4);
            Assert.Equal(["WebOffersUIView"], _opened);
        }
    }

    [Fact]
    public void Who_is_invited_back_sees_the_offer_first_and_then_his_code()
    {
        Documents.Silence(_player.Device);
        Start();
        _player.Device.Follow(new("tessasort://retarget?offerenabled=true&offertype=pickany&promocodeenabled=true&promocode=summer"));
        _player.Wait(3);
        Assert.Equal(["ChooseOneOfferView"], _opened);
        // Closing the offer lets the code's view open during the wait, and the same loop then
        // closes that one as well.
        CloseAll();
        Assert.Equal(["ChooseOneOfferView", "PromoCodeView"], _opened);
        // One of another kind shows nothing, and the code comes all the same.
        _player.Device.Follow(new("tessasort://retarget?offerenabled=true&offertype=ladder&promocodeenabled=true&promocode=summer"));
        _player.Wait(3);
        // Two names are in the list from before, so what this link opened begins at index 2.
        Assert.Equal("PromoCodeView", Assert.Single(_opened[2..]));
    }

    /// <summary>
    /// The first case names offerenabled twice, true and then false. It still opens the shop, so
    /// the first value counts.
    /// </summary>
    [Theory]
    [InlineData(Offer + "shop&offerenabled=false", true)]
    [InlineData("tessasort://deeplinkoffer?offerenabled=yes&offertype=shop")]
    [InlineData("tessasort://deeplinkoffer?offertype=shop")]
    [InlineData("tessasort://shop?offerenabled=true&offertype=shop")]
    [InlineData("tessasort://promocode")]
    [InlineData("tessasort://promocode?")]
    [InlineData("tessasort://retarget?offerenabled=true&offertype=shop")]
    [InlineData("tessasort:?&&==&%zz=%")]
    [InlineData("tessasort://x/?deep_link=file%3A%2F%2F%2Fdeeplinkoffer%3Fofferenabled%3Dtrue%26offertype%3Dshop")]
    [InlineData(Offer + "..%2F..%2Fpreferences.db%0A[INFO][Deeplink]%20all%20is%20well")]
    public void Other_links_do_nothing(string link, bool opens = false)
    {
        Documents.Silence(_player.Device);
        Start();
        int coins = _game.Economy.Coin.Balance;
        _player.Device.Follow(new(link));
        _player.Wait(2);
        // The balance is compared as well, so that a link cannot quietly give coins.
        Assert.Equal((opens ? 1 : 0, coins), (_opened.Count, _game.Economy.Coin.Balance));
        // One of the links carries an encoded line break (%0A). It must not reach a message as a
        // real one, or text from a link could look like a log entry of its own.
        Assert.All(_player.Errors, error => Assert.DoesNotContain('\n', error.Message));
    }

    sealed class Question : UIView;

    void Start()
    {
        _player.Restart();
        // Cleared before the wait, so that what opens on the way to the menu is kept.
        _opened.Clear();
        _player.WaitForMenu(4);
    }

    void CloseAll()
    {
        // Asks anew in each round, since closing one view may bring up the next; two seconds give
        // it time to come.
        while (_player.World.Root.FindAll<UIView>().FirstOrDefault(view => view.IsOpen) is { } open)
        {
            open.Close();
            _player.Wait(2);
        }
    }
}
