/*
 * Runs a whole game through a Player to check offers that have a page of their own, from the
 * fetched JSON document to the messages between page and game and the payment that follows. The
 * constructor starts the game and waits for the menu, Bring puts a one-plus-one offer into it, and
 * most tests then tap, wait and look at the view tree. Serve and Fetch play the server's part, and
 * the recording classes at the end catch what a page receives. Dispose compares logged errors with
 * _expectedErrors, so a test that provokes errors must add their tags.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Tests.Offers;

/// <summary>Offers with a page of their own, and what becomes of them without one.</summary>
public sealed class OfferPagesTests : IDisposable
{
    /// <summary>
    /// A document that is accepted as a page. Its first 20 characters end with the comma after
    /// "Bundle", so Good[..20] is a piece that cannot be read as JSON.
    /// </summary>
    const string Good = """{"Layout": "Bundle", "Title": "Mine"}""";

    readonly Player _player;
    /// <summary>
    /// Tags in the order in which they first appear. The list stays empty unless a test provokes
    /// errors, and then a missing tag fails the test just as an unexpected one does.
    /// </summary>
    readonly List<string> _expectedErrors = [];
    Game _game = null!;

    public OfferPagesTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Menus.Start(device, 20);
        });
        _player.WaitForMenu();
    }

    WebOffersConfig Pages => _game.Offers.WebOffersConfig;

    public void Dispose()
    {
        // The player goes first, so that errors logged while the game shuts down are compared too.
        // Distinct lets the same tag come any number of times.
        _player.Dispose();
        Assert.Equal(_expectedErrors, _player.Errors.Select(error => error.Tag).Distinct());
    }

    [Fact]
    public void A_page_hears_how_its_offer_stands_before_it_opens_and_gets_an_answer_to_each_message()
    {
        Bring();
        // Takes away the view that is registered for this kind of offer, so that the recording one
        // can be set up in its place.
        Pages.RemoveWebView(OnePlusOne);
        var view = new RecordingWebView(_game);
        int calls = 0;
        Assert.False(Pages.IsWebViewReady(OnePlusOne, () => calls++));
        // The second callback adds 10 to tell the two apart: a count of 1 after SetUp means that
        // the first ran once and this one did not run, where both together would give 11.
        Assert.False(Pages.IsWebViewReady(OnePlusOne, () => calls += 10));
        view.SetUp();
        Assert.Equal(1, calls);
        Assert.True(Pages.IsWebViewReady(OnePlusOne, () => calls++));
        string data = Assert.Single(view.Messages);
        int end = _game.Offers.GameOffersConfig.GetOfferForMainMenu(OnePlusOne)!.ExpiryTime;
        // With two dollar signs a single brace is plain text and a double one holds a value. The
        // comparison stops at the dollar sign of the price, so the price itself may change.
        Assert.StartsWith(
            $$"""{"header":"OnePlusOneUserData","payload":{"Tag":"OnePlusOne","CurrentIndex":0,"ExpiryTime":{{end}},"OfferItems":[{"Price":"$""",
            data
        );
        // The blank keeps the quote of "Rewards" apart from the three that open the literal, and
        // Trim takes it away again.
        Assert.Contains(""" "Rewards":[{"Amount":3000,"Type":"Coins"}""".Trim(), data);
        Assert.EndsWith("""]}],"DiscountPct":0}}""", data);

        // Forgets what SetUp has sent, so that the list below holds just what Show sends: the same
        // user data once more, and only then the message that opens the page.
        view.Messages.Clear();
        var host = UIView.Open(() => new Host())!;
        view.Show(host);
        int coins = _game.Economy.Coin.Balance;
        // Three dollar signs are needed because two closing braces follow the last value directly:
        // of the five at the end, three close the value and two belong to the JSON.
        string open = $$$"""
            {"header":"WebViewOfferOpen","payload":{"ServerTime":{{{ServerTime.NowEpoch}}},"Language":"English","CoinCount":{{{coins}}}}}
            """;
        Assert.Equal([data, open], view.Messages);

        // Post sends the text first and reads the host's count afterwards, as a tuple is evaluated
        // from left to right. Here the purchase counts and the closing after the ampersand does
        // not.
        Assert.Equal(("", 1), Post("any:BuyButtonPressed&and:CloseButtonPressed"));
        Assert.Equal(("", 2), Post("any:CloseButtonPressedBuyButtonPressed:more"));
        Assert.Equal(("", 3), Post("any%3ABuyButtonPressed"));
        // The first part decides: a purchase behind an unknown message is refused, and the count
        // stays at 3. So are a message without its prefix and an empty one.
        Assert.Equal(("{error: true}", 3), Post("any:Other&any:BuyButtonPressed"));
        Assert.Equal(("{error: true}", 3), Post("BuyButtonPressed"));
        Assert.Equal(("{error: true}", 3), Post(""));
        view.OnPurchaseCompleted(new("PurchaseTree", "Failed"));
        Assert.Equal("""{"header":"PurchaseTree","payload":"Failed"}""", view.Messages[^1]);

        // From then on it has no host.
        Assert.Equal(("", 3), Post("any:CloseButtonPressed"));
        Assert.Equal(1, host.Closings);
        Assert.Equal("""{"header":"WebViewOfferHide","payload":"hideAnimation"}""", view.Messages[^1]);
        // Messages to a page without a host still get the empty answer, but neither count moves: 3
        // purchases and 1 closing.
        Assert.Equal(("", 3), Post("any:BuyButtonPressed"));
        Assert.Equal(("", 3), Post("any:CloseButtonPressed"));
        Assert.Equal(1, host.Closings);

        (string Reply, int Purchases) Post(string text) => (view.Page!.Posted!(text), host.Purchases);
    }

    [Fact]
    public void Two_quick_taps_on_a_page_pay_once_and_it_closes_with_its_offer()
    {
        Bring();
        int coins = _game.Economy.Coin.Balance;
        // Leaving it costs nothing, and it opens again.
        _player.Tap(Button());
        _player.Wait(1);
        _player.Tap(_player.Find<BundlePage>().Find<RoundButton>()!);
        _player.Wait(1);
        Assert.Null(_player.World.Root.Find<WebOffersUIView>());
        _player.Tap(Button());
        _player.Wait(1);
        var buy = _player.Find<BundlePage>().FindAll<Button>().First(button => button is not RoundButton);
        // Both taps come before any time passes. Assert.Single on the payment sheets then shows
        // that the second has not opened another.
        _player.Tap(buy);
        _player.Tap(buy);
        _player.Wait(1);
        _player.Tap(Assert.Single(_player.World.Root.FindAll<PaymentSheet>()).FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(6);

        // A second payment would have added its coins to these 6000.
        Assert.Equal(coins + 6000, _game.Economy.Coin.Balance);
        Assert.Empty(_player.World.Root.FindAll<Popup>());
        Assert.Empty(_game.Offers.Buttons);
    }

    [Fact]
    public void A_page_shows_what_is_sold_now()
    {
        Bring();
        var offers = _game.Offers.OnePlusOneOffersConfig;
        // Changes the offer in memory after its button has appeared. Page and purchase must both
        // take the new amounts, and 77 and 78 are easy to tell from the usual ones.
        offers.Data.Offers[0].Items[0].Rewards = [new(77, "Coins"), new(78, "Coins")];
        Button().OpenFSP("");
        _player.Wait(1);
        var page = _player.Find<BundlePage>();
        Assert.Contains("77", page.FindAll<Label>().Select(label => label.Text));
        _player.Tap(page.FindAll<Button>().First(button => button is not RoundButton));
        Assert.Equal([77, 78], _game.Store.IAPStore.PurchasingItem!.Rewards.Select(reward => reward.Amount));
    }

    [Fact]
    public void A_page_makes_room_for_an_advertisement()
    {
        Bring();
        _player.Tap(Button());
        _player.Wait(1);
        // The page is still open 0.6 seconds after the advertisement starts and has gone after a
        // full second.
        _game.Offers.Ads.AppOpenAd.Start(isAnyway: true);
        _player.Wait(0.6f);
        Assert.True(_player.Find<WebOffersUIView>().IsOpen);
        _player.Wait(0.4f);
        Assert.Null(_player.World.Root.Find<WebOffersUIView>());
    }

    /// <summary>
    /// Plays the game's part itself: each message from the page is answered at once with the new
    /// state, so the second tap meets a page that has already heard of the next step.
    /// </summary>
    [Fact]
    public void A_second_tap_on_a_step_does_not_take_the_next_one()
    {
        var host = UIView.Open(() => new Host())!;
        var page = new OfferPage(OfferPageData.Read("""{"Layout": "Steps"}""")!) { Host = host };
        int taken = 0;
        page.Posted = message =>
        {
            if (message.EndsWith(OfferPage.Buy))
                taken++;
            // The new index arrives before the tap has been dealt with, which is the moment when a
            // second tap could take one step too many.
            Tell();
            return "";
        };
        Tell();
        page.Receive("""{"header": "WebViewOfferOpen"}""");
        _player.Wait(1);
        // The same button serves for all three steps, so it is looked up once.
        var take = _player.Find<StepsPage>().FindAll<Button>().First(button => button is not RoundButton);
        for (int step = 1; step <= 3; step++)
        {
            _player.Tap(take);
            _player.Tap(take);
            Assert.Equal(step, taken);
            _player.Wait(1);
        }
        // There is no fourth one.
        _player.Tap(take);
        // Three items have the indexes 0 to 2. With 3 taken the index points behind the last one,
        // and a tap sends no purchase.
        Assert.Equal(3, taken);

        void Tell() =>
            page.Receive(
                Json.Write(
                    new WebViewMessage<IAPOfferPayload>(
                        "ChainOfferUserData",
                        new("", taken, 0, [.. Enumerable.Repeat(new IAPOfferItemPayload("Free", [new(1, "Hammer"), new(1, "?")]), 3)], 0)
                    )
                )
            );
    }

    /// <summary>
    /// Each case fails in its own way: no text, no JSON, a cut end, a missing, wrong or unknown
    /// layout, no cards, half a character, a title that is too long, a line break, or a list in
    /// place of an object. With null the server is given no page to answer with.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<html><body>Buy!</body></html>")]
    [InlineData("""{"Layout": "Bundle", "Title": "Mi""")]
    [InlineData("""{"Title": "Mine"}""")]
    [InlineData("""{"Layout": 7}""")]
    [InlineData("""{"Layout": "Later"}""")]
    [InlineData("""{"Layout": "Bundle", "Cards": 0}""")]
    [InlineData("""{"Layout": "Bundle", "Title": "\ud800", "Text": null}""")]
    [InlineData("""{"Layout": "Bundle", "Title": "What no ribbon has any room for"}""")]
    [InlineData("""{"Layout": "Bundle", "Text": "a\nb"}""")]
    [InlineData("[]")]
    [InlineData(null)]
    public void Without_a_page_that_can_be_shown_the_offer_has_its_usual_popup(string? page)
    {
        string path = Path.Combine(_player.Device.DataFolder, "Offers", "Mine.json");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // What an earlier version has left half is no page either.
        File.WriteAllText(path, Good[..20]);
        if (page is not null)
            Serve(page);
        Fetch("http://tessasort.invalid/offers/Mine.json");
        Bring();
        _player.Tap(Button());
        Assert.NotNull(_player.World.Root.Find<OnePlusOneView>());
        // A fetch that brings no usable page leaves the file as it was.
        Assert.Equal(Good[..20], File.ReadAllText(path));
        // Takes over the tags logged so far. One that first appears during the second fetch still
        // fails the test in Dispose.
        _expectedErrors.AddRange(_player.Errors.Select(error => error.Tag).Distinct());
        Assert.Contains("WebOffersConfig", _expectedErrors);

        // The next fetch brings it.
        _player.World.Root.Find<OnePlusOneView>()!.Close();
        _player.Wait(1);
        Serve(Good);
        // The address is still in the configuration, so completing another fetch is enough to load
        // the page again.
        Pages.FetchComplete();
        _player.Wait(1);
        _player.Tap(Button());
        _player.Wait(1);
        Assert.Equal("Mine", _player.Find<BundlePage>().Title);
        // One file is left in the folder, so nothing temporary stays behind.
        Assert.Equal([path], Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    /// <summary>
    /// The names try parent folders, backslashes, an encoded slash, nothing before the extension,
    /// another extension, a colon and a trailing line break. The rest have another scheme, none at
    /// all, or no text. None of them may yield a path or a page.
    /// </summary>
    [Theory]
    [InlineData("http://pages.invalid/..")]
    [InlineData("http://pages.invalid/..\\..\\settings.json")]
    [InlineData("http://pages.invalid/..%2Fsettings.json")]
    [InlineData("http://pages.invalid/.json")]
    [InlineData("http://pages.invalid/page.html")]
    [InlineData("http://pages.invalid/C:page.json")]
    [InlineData("http://pages.invalid/page.json\n")]
    [InlineData("file:///settings.json")]
    [InlineData("ftp://pages.invalid/page.json")]
    [InlineData("page.json")]
    [InlineData("")]
    public void An_address_leads_nowhere_else_on_the_device(string url)
    {
        Assert.Null(Pages.GetFilePath(url));
        Assert.Null(Pages.ReadPage(url));
    }

    void Serve(string page) => _game.Remote.Outside.GameServer.Answer("/offers/Mine.json", _ => new ServerReply(200, page));

    /// <summary>
    /// Names the page for the offer "Twins", the same one that Bring runs. The value is set before
    /// FetchComplete, which goes by it, and a test calls Serve before this if there is to be an
    /// answer.
    /// </summary>
    void Fetch(string url)
    {
        var data = new WebOffersData
        {
            IsEnabled = true,
            FeatureEnabled = true,
            Offers =
            [
                new()
                {
                    IsEnabled = true,
                    OfferType = OnePlusOne,
                    Id = "Twins",
                    Url = url,
                },
            ],
        };
        Pages.RemoteJsonVariable.SetValue(Json.Write(data));
        Pages.FetchComplete();
        _player.Wait(1);
    }

    /// <summary>Shows the menu with a one-plus-one offer, which does not open by itself.</summary>
    void Bring()
    {
        var config = _game.Offers.GameOffersConfig;
        config.DebugForceRunOffer(OnePlusOne, "Twins");
        // A count of 0 keeps offers from opening by themselves, so a popup or page in a test comes
        // from the test's own doing.
        config.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = 0);
        _player.Find<MainMenuView>().ShowMainMenu();
        _player.Wait(1);
    }

    /// <summary>
    /// Single also fails when two buttons stand for the same kind of offer.
    /// </summary>
    IAPOfferButton Button() => _game.Offers.Buttons.Single(button => button.Type == OnePlusOne);

    sealed class Host : UIView, IWebOffersView
    {
        public int Purchases { get; private set; }

        public int Closings { get; private set; }

        public void PurchaseItem() => Purchases++;

        public void ViewClosed() => Closings++;
    }

    sealed class RecordingWebView(Game game)
        : WebOfferWebView(OnePlusOne, game.Offers.WebOffersConfig, game.Offers.GameOffersConfig, game.Store.IAPStore, game.Economy)
    {
        public List<string> Messages { get; } = [];

        public OfferPage? Page { get; private set; }

        /// <summary>
        /// Keeps the page so that a test can post through it, and hands it the list in which it
        /// records.
        /// </summary>
        protected override OfferPage MakePage(OfferPageData data) => Page = new RecordingPage(data, Messages);
    }

    sealed class RecordingPage(OfferPageData data, List<string> messages) : OfferPage(data)
    {
        public override void Receive(string json)
        {
            // Records the message and passes it on, so the page behaves as usual.
            messages.Add(json);
            base.Receive(json);
        }
    }
}
