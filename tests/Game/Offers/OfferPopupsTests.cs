/*
 * Plays through the popups of offers in a running game: opening them from their buttons, paying,
 * closing, and waiting for one to open by itself. The constructor starts the game with an empty
 * page configuration, Bring runs the wanted offers and shows the menu, and Pay goes through the
 * payment sheet. Tests move time with the player and then ask Open which views can be touched.
 * Bring forbids offers to open by themselves, so tests about that set LifeTimeShowCount to -1
 * afterwards. Any logged error fails a test in Dispose.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Tests.Offers;

/// <summary>A player meets offers in the main menu, and buys some.</summary>
public sealed class OfferPopupsTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public OfferPopupsTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            // Without it, each has its own popup.
            Documents.Give(device, "WebOffersConfig", "{}");
            return _game = Menus.Start(device, 20);
        });
        _player.WaitForMenu();
    }

    IAPIntent Intent => _game.Store.StoreSystem.IAPIntent;

    /// <summary>
    /// Looks through the tree anew whenever it is enumerated. A view that is still there but cannot
    /// be touched, such as one under another, does not count.
    /// </summary>
    IEnumerable<UIView> Open => _player.World.Root.FindAll<UIView>().Where(view => view.IsTouchable);

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Two_quick_taps_buy_once_and_then_one_waiting_popup_comes_and_the_button_goes_on()
    {
        Bring(Ladder);
        int coins = _game.Economy.Coin.Balance;
        List<UIView> closed = [];
        UIView.OnViewStateUpdated += (view, shown) =>
        {
            if (!shown)
                closed.Add(view);
        };

        _player.Tap(Button(Ladder));
        var view = _player.Find<BundleView>();
        // Two popups wait while the offer is open. After the purchase the first one must show
        // alone, and the second must go on waiting.
        _game.App.MainMenu.Queue.Add(() => new ComingSoonView(LocalizationKeywords.GenericPlay));
        _game.App.MainMenu.Queue.Add(() => new NoInternetView());
        // Opening from the button sets where the player's intent comes from and marks the button
        // as read. Once the offer has closed, the intent is "exploring" again.
        Assert.Equal(("main_menu_hud", "starter_pack_mm_icon", false), (Intent.Value, Intent.Placement, Button(Ladder).IsUnread));
        _player.Wait(1);
        var price = view.FindAll<Button>().First();
        _player.Tap(price);
        _player.Tap(price);
        Pay();

        Assert.Equal(coins + 2000, _game.Economy.Coin.Balance);
        // Counts how often this view has closed and ignores others, so a second closing would fail
        // here.
        Assert.Single(closed, view);
        Assert.IsType<ComingSoonView>(Assert.Single(Open));
        Assert.Equal("exploring", Intent.Value);
        // The purchase has moved the ladder from its first step to its second, which has index 1,
        // and the same button shows it.
        Assert.Equal((1, "tier4"), (Button(Ladder).CurrentOffer.CurrentIndex, _game.Offers.StarterPackTier.Last.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_button_leaves_when_its_offer_is_bought_or_over_and_those_below_close_up(bool isBought)
    {
        Bring(OnePlusOne, Ladder);
        // Remembers the height of the upper button, to which the one below must move once this
        // offer is gone.
        float top = Button(OnePlusOne).Middle.Y;
        _player.Tap(Button(OnePlusOne));
        var view = _player.Find<OnePlusOneView>();
        // Nobody closes it with a tap that was meant for something else.
        _player.Wait(1.4f);
        Assert.False(view.HasClose);
        _player.Wait(0.2f);
        Assert.True(view.HasClose);
        if (isBought)
        {
            _player.Tap(view.FindAll<Button>().First());
            Pay();
        }
        else
        {
            // Two days are enough to end this offer while its popup is open. The popup stays, but
            // its price can no longer be pressed, and the button leaves the menu after the
            // closing.
            _player.Time.Advance(TimeSpan.FromDays(2));
            _player.Wait(1);
            Assert.False(view.FindAll<Button>().First().IsEnabled);
            view.Close();
            _player.Wait(1);
        }
        Assert.Equal([Ladder], _game.Offers.Buttons.Select(button => button.Type));
        Assert.Equal(top, Button(Ladder).Middle.Y, 0.1f);
        Assert.Empty(Open);
    }

    /// <summary>
    /// The payment takes longer than the store is ready to wait. The player is told that it failed
    /// and can see the offer again, and when the goods come after all, the offer must close.
    /// </summary>
    [Fact]
    public void What_arrives_late_is_not_sold_once_more()
    {
        Bring(OnePlusOne);
        _player.Tap(Button(OnePlusOne));
        var view = _player.Find<OnePlusOneView>();
        _player.Wait(1);
        var failures = _game.Remote.Outside.Settings.Failures;
        (failures.Payments, failures.SlowSeconds) = (Failure.Slow, 14);
        _player.Tap(view.FindAll<Button>().First());
        Pay();
        _player.WaitUntil(() => _player.World.Root.Find<PurchaseFailView>() is not null);
        _player.Find<PurchaseFailView>().Close();
        Assert.True(view.IsTouchable);
        // Pay has waited 6 seconds after its tap, so with these 8 at least the 14 seconds of the
        // slow payment have passed.
        _player.Wait(8);
        Assert.False(view.IsTouchable);
    }

    [Fact]
    public void The_step_for_a_film_rests_by_itself_until_its_time_has_come()
    {
        // The offer stands in the menu only while there is no life, so the lives are spent before
        // its button is looked for.
        while (_game.Economy.LifeSystem.HasLife)
            _game.Economy.LifeSystem.SpendLife();
        Bring(InfiniteLivesOffer);
        _player.Tap(Button(InfiniteLivesOffer));
        var view = _player.Find<InfiniteLivesOfferView>();
        _player.Wait(1);
        var film = view.Find<RVButton>()!;
        _player.Tap(film);
        // The button of the film disappears when the film has been watched and its rest begins.
        _player.WaitUntil(() => !film.Visible);
        _player.Wait(1);

        // One step rests, and two that can be bought are left. RoundButton is left out because it
        // closes the view and sells nothing.
        Assert.Equal((1, 2), (Rests(), view.FindAll<Button>().Count(button => button is { Visible: true } and not RoundButton)));
        Assert.InRange(_game.Economy.LifeSystem.GetRemainingTime(), 800, 900);
        _player.Tap(view.FindAll<Button>().First(button => button is { Visible: true } and not RoundButton));
        Pay();
        // A purchase here rests its own step and leaves the view open, unlike in the offers that
        // are used up by one.
        Assert.Equal((2, true), (Rests(), view.IsTouchable));
        // After 1.1 hours the rest of the bought step is over and the film's is not. Another 7
        // hours bring the film back as well.
        _player.Time.Advance(TimeSpan.FromHours(1.1));
        _player.Wait(1);
        Assert.Equal((1, false), (Rests(), film.Visible));
        _player.Time.Advance(TimeSpan.FromHours(7));
        _player.Wait(1);
        Assert.Equal((0, true), (Rests(), film.Visible));

        int Rests() => view.FindAll<Countdown>().Count(rest => rest.Visible);
    }

    /// <summary>
    /// The offers may open by themselves, but a popup is already there. The ladder waits until it
    /// closes, and the second offer does not follow after that.
    /// </summary>
    [Fact]
    public void One_of_them_opens_by_itself_after_a_win_once_and_only_over_a_quiet_menu()
    {
        Bring(Ladder, OnePlusOne);
        _game.Offers.GameOffersConfig.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = -1);
        var other = UIView.Open(() => new ComingSoonView(LocalizationKeywords.GenericPlay))!;
        _player.Find<MainMenuView>().ShowMenuAndHeader(isLevelComplete: true);
        _player.Wait(3);
        Assert.Same(other, Assert.Single(Open));
        other.Close();
        _player.Wait(1.5f);
        Assert.IsType<BundleView>(Assert.Single(Open)).Close();
        _player.Wait(3);
        Assert.Empty(Open);
    }

    [Fact]
    public void None_opens_by_itself_after_something_else_has()
    {
        Bring(Ladder);
        _game.Offers.GameOffersConfig.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = -1);
        var menu = _game.App.MainMenu;
        bool isQuiet = false;
        // Puts a step into the menu's sequence that shows a popup until isQuiet is set. The lambda
        // reads the variable when it runs, so the second round can go without the popup.
        menu.Add(MainMenuPlace.PendingRewards, _ => menu.Show(() => isQuiet ? null : new ComingSoonView(LocalizationKeywords.GenericPlay)));
        _player.Find<MainMenuView>().ShowMenuAndHeader(isLevelComplete: true);
        _player.Wait(3);
        Assert.IsType<ComingSoonView>(Assert.Single(Open)).Close();
        _player.Wait(3);
        Assert.Empty(Open);
        // The second round shows that the popup had held the offer back in the first, and not some
        // limit of the offer's own.
        isQuiet = true;
        _player.Find<MainMenuView>().ShowMenuAndHeader(isLevelComplete: true);
        _player.Wait(3);
        Assert.IsType<BundleView>(Assert.Single(Open));
    }

    [Fact]
    public void None_lies_over_a_level_that_the_player_has_just_begun()
    {
        var play = _player.Find<MainMenuPlayButton>();
        // It opens under his finger, and is what he sees then.
        _player.Device.Pointer.Press(play.Middle);
        _game.App.MainMenu.Queue.Add(() => new ComingSoonView(LocalizationKeywords.GenericPlay));
        _player.Device.Pointer.Release(play.Middle);
        // The finger went down on the play button and came up over the popup, so it must not start
        // the level.
        Assert.False(_player.Find<MainMenuView>().IsLeaving);
        _player.Find<ComingSoonView>().Close();
        _player.Wait(1);

        // It waits until he has a life again, and he goes on with that.
        while (_game.Economy.LifeSystem.HasLife)
            _game.Economy.LifeSystem.SpendLife();
        // Without a life this opens the popup for refilling lives. The popup queued next has to
        // wait behind it, and must not come up when the player goes on into the level.
        _player.Tap(play);
        _game.App.MainMenu.Queue.Add(() => new ComingSoonView(LocalizationKeywords.GenericPlay));
        _game.Economy.RewardHandler.GiveRewards([new(1, RewardTypes.Lives)]);
        _player.Wait(1);
        string goOn = LocalizeString.Get(LocalizationKeywords.GenericContinue);
        _player.Tap(_player.Find<RefillLivesView>().FindAll<Button>().Single(button => button.Text == goOn));
        _player.WaitUntil(() => _player.World.Root.Find<GameHud>() is not null);
        Assert.Empty(Open);
    }

    [Fact]
    public void What_the_player_has_opened_himself_does_not_open_again_by_itself()
    {
        Bring(ChooseOne);
        var button = Button(ChooseOne);
        _player.Tap(button);
        // Queues the button's own opening while the player's is still showing. When its turn comes
        // after the closing, it must bring nothing.
        _game.App.MainMenu.Queue.Add(button.OpenByItself);
        _player.Wait(1);
        _player.Find<ChooseOneOfferView>().Close();
        _player.Wait(1.5f);
        Assert.Empty(Open);
    }

    /// <summary>
    /// The cases stand on both sides of the limits: 19.99 is still tier1 and 19.98 is tier2, 4.99
    /// is still tier3 and 4.98 is tier4.
    /// </summary>
    [Theory]
    [InlineData(19.99f, "tier1")]
    [InlineData(19.98f, "tier2")]
    [InlineData(9.99f, "tier2")]
    [InlineData(4.99f, "tier3")]
    [InlineData(4.98f, "tier4")]
    public void A_starter_pack_counts_by_its_price(float price, string tier)
    {
        // A pack of coins leaves the tier empty however much it costs.
        new TessaIAPItem("other", 99) { OfferType = IAPOfferType.CoinPack }.Purchased();
        Assert.Equal("", _game.Offers.StarterPackTier.Last.Value);
        new TessaIAPItem("pack", price) { OfferType = IAPOfferType.StarterPack }.Purchased();
        Assert.Equal(tier, _game.Offers.StarterPackTier.Last.Value);
    }

    /// <summary>Shows the menu with these offers, none of which opens by itself.</summary>
    void Bring(params GameOfferType[] types)
    {
        var config = _game.Offers.GameOffersConfig;
        // Takes the first known offer of each kind, by whatever name the documents give it.
        foreach (var type in types)
            config.DebugForceRunOffer(type, config.GetKnownOffers().First(offer => offer.Type == type).Id);
        config.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = 0);
        _player.Find<MainMenuView>().ShowMainMenu();
        _player.Wait(1);
    }

    IAPOfferButton Button(GameOfferType type) => _game.Offers.Buttons.Single(button => button.Type == type);

    /// <summary>
    /// Needs exactly one payment sheet, so it also proves that two taps have opened no second one.
    /// The seconds before and after let the sheet appear and the payment go through.
    /// </summary>
    void Pay()
    {
        _player.Wait(1);
        _player.Tap(Assert.Single(_player.World.Root.FindAll<PaymentSheet>()).FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(6);
    }
}
