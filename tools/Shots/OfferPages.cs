/*
 * Registers named pages that put offers on a device in one of three ways. Offer opens a popup in
 * the store, Page feeds a web-style offer page with JSON messages, and Offers builds the menu with
 * chosen offers running. Lives, Tree and Community start from Offers and then open one of its
 * offers through timers on the world's root. Those timers depend on each other's order, since
 * later ones look for views that earlier ones opened.
 */
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Offers;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>Offers, as popups, as pages and as buttons of the menu.</summary>
static class OfferPages
{
    /// <summary>
    /// Only stores the actions; nothing is built until one is called with a device. The indexer
    /// replaces an earlier page of the same name without an error.
    /// </summary>
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["offer-one-plus-one"] = device => Offer(device, (store, offer) => new OnePlusOneView(store, offer, ""), IAPItems.OnePlusOne);
        pages["offer-one-plus-two"] = device =>
            Offer(device, (store, offer) => new OnePlusOneView(store, offer, "", cards: 3), IAPItems.OnePlusTwo);
        // The with expression changes a copy, so the starter pack in IAPItems keeps its own extra
        // value.
        pages["offer-starter"] = device =>
            Offer(device, (store, offer) => new BundleView(store, offer, ""), IAPItems.StarterPacks[1] with { ExtraValuePct = 150 });
        pages["offer-choice"] = device => Offer(device, (store, offer) => new ChooseOneOfferView(store, offer, ""), [.. IAPItems.Choices]);
        // The steps are listed in order, and an empty price stands for a free one, which Page
        // turns into the localized word.
        pages["offer-page-steps"] = device =>
            Page(
                device,
                "PurchaseTree",
                current: 2,
                ("", [new(200, "Coins")]),
                ("$1.99", [new(1500, "Coins"), new(1, "Hammer")]),
                ("", [new(1, "Hammer"), new(1, "Shuffle")]),
                ("", [new(300, "Coins")]),
                ("$4.99", [new(4000, "Coins"), new(3600, "InfiniteLives"), new(2, "Replace")]),
                ("", [new(1, "Replace")])
            );
        pages["offer-page-bundle"] = device =>
            Page(
                device,
                "CommunityOffer",
                current: 0,
                ("1500", [new(2, "Hammer"), new(2, "Replace"), new(2, "Shuffle"), new(7200, "InfiniteLives")])
            );
        pages["offer-page-one-plus-one"] = device =>
            Page(device, "OnePlusOne", current: 0, ("$4.99", [new(3000, "Coins"), new(3, "Hammer"), new(3000, "Coins"), new(3, "Hammer")]));
        pages["offer-lives"] = device => Lives(device);
        // The player has seen the film, and bought the dearest.
        pages["offer-lives-rest"] = device => Lives(device, "rv", "infinitelives2");
        // As they ship, and bought for a while.
        pages["offer-tree"] = device => Tree(device);
        // Four steps are taken before the offer opens. Tree tries each as a free step first, so a
        // name counts only where that fails and a purchase is recorded instead.
        pages["offer-tree-later"] = device => Tree(device, "free1", "free2", "chainoffer1", "free3");
        pages["offer-community"] = device => Community(device);
        // It costs more than the player has, and he wants it.
        pages["offer-community-store"] = device =>
        {
            // Community opens the offer after 0.5 seconds, so the click at 1.5 finds the page
            // already there. If the page were missing by then, the lookup would fail.
            Community(device, cost: 1500);
            var root = device.World.Root;
            // Round buttons are passed over, so that the click lands on the first button of
            // another kind.
            root.After(1.5f, () => root.Find<BundlePage>()!.FindAll<Button>().First(button => button is not RoundButton).Clicked!());
        };
        // Community only schedules the opening for half a second later, so the document is already
        // empty when the offer is shown.
        pages["offer-community-missing"] = device => Community(device).WebOffersConfig.RemoteJsonVariable.SetValue("");
        // The most that there are in the menu at once.
        pages["offer-buttons"] = device =>
            Offers(
                device,
                isFull: false,
                GameOfferType.Ladder,
                GameOfferType.OnePlusOne,
                GameOfferType.ChooseOne,
                GameOfferType.InfiniteLivesOffer,
                GameOfferType.NoAds,
                GameOfferType.PiggyBank
            );
        // As many as the documents allow, below three others.
        pages["offer-buttons-full"] = device =>
            Offers(device, isFull: true, GameOfferType.Ladder, GameOfferType.ChooseOne, GameOfferType.OnePlusOne);
        // The player opens it when the menu is there, and has it at second 9.
        pages["offer-bought"] = device =>
        {
            // The steps below form a chain in time: the daily rewards are closed at 6.5, the offer
            // is opened at 7, its first button is clicked at 8 and the payment is confirmed at 9.
            // Pages takes the picture at second 10, so a later step would not be in it.
            var game = Later(device);
            var root = device.World.Root;
            // The daily rewards may not be open, and then nothing happens here.
            root.After(6.5f, () => root.Find<DailyRewardsView>()?.Close());
            root.After(7, () => game.Offers.Buttons.First(button => button.Type == GameOfferType.Ladder).Press());
            // Without an open BundleView the whole chain after the question mark is skipped, and
            // no payment sheet is asked for.
            root.After(8, () => root.Find<BundleView>()?.FindAll<Button>().First().Clicked!());
            root.After(9, () => root.Find<PaymentSheet>()?.FindAll<Button>().First().Clicked!());
        };
        // An offer without a look of its own.
        pages["offer-plain"] = device =>
            Offer(
                device,
                (store, offer) => new BundleView(store, offer, ""),
                new TessaIAPItem("new", 4.99f) { Title = "Something new", Rewards = Gifts[4..5] }
            );
    }

    /// <summary>
    /// Marks the given items as bought and then opens the offer of infinite lives from its menu
    /// button. With no names it shows the offer untouched.
    /// </summary>
    static void Lives(Device device, params string[] taken)
    {
        var offers = Offers(device, isFull: false, GameOfferType.InfiniteLivesOffer);
        device.World.Root.After(
            0,
            () =>
            {
                foreach (string sku in taken)
                    offers.InfiniteLivesOffersConfig.Purchased(sku);
                // The purchases come first, so the view opens with them already recorded. Index 0
                // relies on the single type given to Offers having its button in first place.
                offers.Buttons[0].OpenFSP("");
            }
        );
    }

    static void Tree(Device device, params string[] taken)
    {
        var offers = Offers(device, isFull: false, GameOfferType.ChainOfferWeeklyPersistent);
        device.World.Root.After(
            0,
            () =>
            {
                // TakeFreeStep is tried once for each name and moves the chain on when it returns
                // true. Only when it returns false is the name used, as the product that was
                // bought, so the order of the names has to follow the order of the steps.
                foreach (string sku in taken)
                    if (!offers.ChainedOffersConfig.TakeFreeStep(offers.GameOffersConfig.GetAvailableOffers()[0]))
                        offers.ChainedOffersConfig.Purchased(sku);
                offers.Buttons[0].Press();
            }
        );
    }

    /// <summary>
    /// Starts the menu without any forced offer and opens the community offer half a second later.
    /// The content is returned at once, so a caller can still change it before the offer opens.
    /// </summary>
    static OffersContent Community(Device device, int cost = 135)
    {
        var offers = Offers(device, isFull: false);
        // Replaces every 135 in the document, not only the first, so the text must not hold that
        // number with another meaning. With the default cost the document stays as it is.
        offers.CommunityOffersSystem.RemoteConfig.RemoteJsonVariable.SetValue(
            Document("CommunityOffersRemoteConfig").Replace("135", $"{cost}")
        );
        device.World.Root.After(0.5f, () => offers.CommunityOffersSystem.ShowOfferView("friends", () => { }));
        return offers;
    }

    static OffersContent Offers(Device device, bool isFull, params GameOfferType[] types) =>
        Offers(device, isFull, isPiggyFull: false, types);

    /// <summary>
    /// Builds the menu with just the given types running, in the order given. The result is set
    /// inside the fill callback, so Menu has to run that callback before it returns.
    /// </summary>
    public static OffersContent Offers(Device device, bool isFull, bool isPiggyFull, params GameOfferType[] types)
    {
        // Each document is stored under its file name without the extension, before Menu and the
        // offer content are set up on the same device.
        foreach (string file in Directory.GetFiles(Assets.PathOf("remote"), "*Offers*.json"))
            device.Preferences.SetText(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        OffersContent? offers = null;
        Menu(
            device,
            spentLives: 5,
            fill: economy =>
            {
                if (isFull)
                    MenuPages.Fill(economy.App.MainMenu);
                var remote = new RemoteContent(device, economy.App);
                offers = new(device, remote, economy, new(device, remote, economy)) { OfferOpened = static _ => { } };
                StorePages.TakeAll(economy);
                offers.Connect(remote, new(device, economy.App), new(device, remote));
                // From here on the offers are put into a known state: no events are counted beside
                // them, the list is emptied, and only then are the wanted types forced and
                // started.
                offers.Ads.IsForced.SetValue(true);
                var config = offers.GameOffersConfig;
                config.CountEventsBeside = static () => 0;
                config.Data.Offers.Clear();
                // Takes the first known offer of each type; a type without any known offer makes
                // First throw.
                foreach (var type in types)
                    config.DebugForceRunOffer(type, config.GetKnownOffers().First(offer => offer.Type == type).Id);
                // None opens by itself.
                config.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = 0);
                config.StartOffers();
                // The amount is added whether or not the piggy bank is among the types, 600 coins
                // for a full one and 255 otherwise.
                offers.PiggyBankOffersSystem.AddCoins(isPiggyFull ? 600 : 255);
            }
        );
        return offers!;
    }

    /// <summary>
    /// Shows one page from its JSON file and hands it a payload built from the steps, the way a web
    /// view would receive it.
    /// </summary>
    static void Page(Device device, string file, int current, params (string Price, IAPOfferRewardsPayload[] Rewards)[] steps)
    {
        var (economy, _) = StorePages.Shop(device);
        var page = new OfferPage(OfferPageData.Read(File.ReadAllText(Assets.PathOf($"offers/{file}.json")))!)
        {
            Host = UIView.Open(() => new PageHost()),
        };
        // The community page gets 0 as its end, and in return a last argument of 40 below. Other
        // pages end 7200 seconds, or two hours, from now and get 0 there.
        int end = file == "CommunityOffer" ? 0 : ServerTime.NowEpoch + 7200;
        var offer = new IAPOfferPayload(
            "",
            current,
            end,
            [
                .. steps.Select(step => new IAPOfferItemPayload(
                    step.Price.Length > 0 ? step.Price : LocalizeString.Get(LocalizationKeywords.GenericFree),
                    step.Rewards
                )),
            ],
            end == 0 ? 40 : 0
        );
        // The data goes in before the message that opens the page, so the page has its steps by
        // the time it is told to open.
        page.Receive(Json.Write(new WebViewMessage<IAPOfferPayload>("UserData", offer)));
        page.Receive(Json.Write(new WebViewMessage<string>("WebViewOfferOpen", "")));
    }

    /// <summary>
    /// Stands in for the view around a page: closing the page closes this host too, while a
    /// purchase does nothing, so a click on a price leaves the page as it is.
    /// </summary>
    sealed class PageHost : UIView, IWebOffersView
    {
        public PageHost() => Darkness = 0;

        public void ViewClosed() => Close();

        public void PurchaseItem() { }
    }

    // Shows an offer that runs for two more hours.
    public static void Offer(Device device, Func<IAPStore, IAPOffer, UIView> open, params TessaIAPItem[] items)
    {
        // One store entry is made for each item, in the order given, with the SKU taken from the
        // item itself.
        var offer = new IAPOffer
        {
            Items = [.. items.Select(item => new IAPOfferData { Sku = item.SKU, IAPItem = item })],
            ExpiryTime = ServerTime.NowEpoch + 7200,
        };
        StorePages.InStore(device, store => open(store, offer));
    }
}
