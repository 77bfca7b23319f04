/*
 * Plays the piggy bank through its screens: taps the menu button, waits for the animations and
 * pays on the payment sheet. Bring forces one of the game's own offers to run, OpenIt goes through
 * the main menu to the view, and PriceOf and Pay find the buttons for buying and for confirming.
 * Coins are added straight to the offers system, so no levels are played. The waits are part of
 * the checks, since the bar, the price and the tags change over seconds.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Store;

namespace TessaSort.Tests.Offers;

/// <summary>A player looks at his piggy bank, and breaks it.</summary>
public sealed class PiggyBankViewTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public PiggyBankViewTests()
    {
        // The documents are silenced before the game starts on the device, and the game is kept
        // for the tests. WaitForMenu then makes sure that the main menu is there, which OpenIt
        // looks for.
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = Menus.Start(device, 20);
        });
        _player.WaitForMenu();
    }

    // What the reports say of the only one.
    string Purchase => Assert.Single(_player.ReadReports(), line => line.Contains("\"inapp_purchase\""));

    PiggyBankOffersSystem Piggy => _game.Offers.PiggyBankOffersSystem;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void It_counts_from_the_last_look_and_can_be_broken_only_when_there_is_enough()
    {
        Bring("PiggyBank");
        // AddCoins without a number adds 15, as the 45 after three calls shows. That is too little
        // to break the piggy, so the price stays disabled even after the bar has finished.
        for (int win = 0; win < 3; win++)
            Piggy.AddCoins();
        var view = OpenIt();
        var bar = view.Find<ProgressBar>()!;
        Assert.Equal(0, bar.Value);
        _player.Wait(2.2f);
        Assert.Equal((45, false), (bar.Value, PriceOf(view).IsEnabled));
        view.Close();
        _player.Wait(1);

        // 45 and 600 are more than fits, so the piggy holds 600. The bar still starts at the 45
        // last seen, and the price is enabled when the counting has ended, not as soon as the
        // piggy is full.
        Piggy.AddCoins(600);
        view = OpenIt();
        bar = view.Find<ProgressBar>()!;
        Assert.Equal((45, false), (bar.Value, PriceOf(view).IsEnabled));
        _player.Wait(1.2f);
        Assert.InRange(bar.Value, 46, 599);
        _player.Wait(1);
        Assert.Equal((600, true), (bar.Value, PriceOf(view).IsEnabled));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_breaks_once_and_is_empty_then_also_when_the_player_does_not_wait_for_the_end(bool isCutShort)
    {
        Bring("PiggyBank");
        Piggy.AddCoins(600);
        int coins = _game.Economy.Coin.Balance;
        int closed = 0;
        // Counts how often a piggy bank view reports that it is hidden; the check for 1 below
        // catches a view that closes twice.
        UIView.OnViewStateUpdated += (view, shown) => closed += view is PiggyBankView && !shown ? 1 : 0;
        var view = OpenIt();
        _player.Wait(2.2f);
        var price = PriceOf(view);
        _player.Tap(price);
        // The second tap on the same button must not lead to a second purchase; Purchase fails
        // when the reports hold more than one.
        _player.Tap(price);
        _player.Wait(1);
        Pay();
        _player.WaitUntil(() => _player.World.Root.Find<PiggyBankBreak>() is not null);
        // Destroying the breaking scene stands for a player who does not watch it to the end.
        // Coins, the empty piggy and the closed view must come out the same as when it plays
        // through.
        if (isCutShort)
            _player.Find<PiggyBankBreak>().Destroy();
        _player.Wait(8);

        Assert.Equal((coins + 600, 0, 1), (_game.Economy.Coin.Balance, Piggy.PiggyBankCoin.Value, closed));
        // No view may be left that still takes touches, or the menu beneath could not be used.
        Assert.DoesNotContain(_player.World.Root.FindAll<UIView>(), view => view.IsTouchable);
        Assert.Equal("0/600", MenuButton().Words);
        Assert.Single(_player.ReadReports(), line => line.Contains("piggy_break"));
        // What he paid for was full.
        Assert.Contains("\"fill_pct\":100", Purchase);
        Assert.Contains("\"purchaseLocation\":\"piggy_bank\"", Purchase);
        Assert.False(PriceOf(OpenIt()).IsEnabled);
    }

    [Fact]
    public void On_a_weekend_a_full_one_makes_room_for_one_with_a_crown()
    {
        Bring("PiggyBank_UnlockedTiers");
        // Goes on to Saturday by whole days: from a Wednesday 6 - 3 = 3, from a Saturday 0, and
        // from a Sunday 6. This comes before the purchase, because the day on which the full piggy
        // is broken decides on the super one.
        _player.Time.Advance(TimeSpan.FromDays(DayOfWeek.Saturday - ServerTime.Now.DayOfWeek));
        Piggy.AddCoins(2400);
        var view = OpenIt();
        _player.Wait(3);
        _player.Tap(PriceOf(view));
        _player.Wait(1);
        Pay();
        _player.WaitUntil(() => _player.World.Root.Find<PiggyBankBreak>()?.FindAll<Piggy>().Any(piggy => piggy.IsSuper) == true);
    }

    [Fact]
    public void What_a_new_tier_is_worth_jumps_onto_the_button()
    {
        Bring("PiggyBank_UnlockedTiers");
        Piggy.AddCoins(1200);
        var view = OpenIt();
        var tag = PriceOf(view).Find<ValueTag>()!;
        // The tag on the price is hidden at first and shows +110% after four seconds. Among the
        // tiers the tags shrunk to a scale of 0 are left out, and the one for +140% remains.
        Assert.False(tag.Visible);
        _player.Wait(4);
        Assert.Equal((true, "+110%"), (tag.Visible, tag.Text));
        Assert.Equal(["+140%"], view.Find<PiggyTiers>()!.FindAll<ValueTag>().Where(tag => tag.Scale.X > 0).Select(tag => tag.Text));
    }

    [Fact]
    public void One_that_comes_for_a_while_introduces_itself_once()
    {
        Bring("PiggyBank_TLE");
        for (int look = 0; look < 2; look++)
        {
            var view = OpenIt();
            _player.Wait(1);
            var info = _player.World.Root.Find<PiggyBankInfoView>();
            // The introduction lies over the view on the first look and must be missing on the
            // second. It is closed before the view below it.
            Assert.Equal(look == 0, info is not null);
            info?.Close();
            view.Close();
            _player.Wait(1);
        }
    }

    [Fact]
    public void Who_closes_his_last_chance_is_asked_once()
    {
        Bring("PiggyBank_Sale");
        Piggy.AddCoins(1200);
        // Lets the system notice the full piggy before the clock moves. The 1.1 days then lead to
        // the last chance, which the name of the view confirms.
        Piggy.Update();
        _player.Time.Advance(TimeSpan.FromDays(1.1));
        _player.Wait(1);
        var view = OpenIt();
        Assert.Equal("piggy_bank_last_chance", view.GetUIName());
        // Going back first brings up the question and leaves the view open. Going back from the
        // question closes the view too, without asking again.
        view.BackPressed!();
        _player.Wait(1);
        Assert.True(view.IsOpen);
        _player.Find<PiggyBankQuestion>().BackPressed!();
        Assert.False(view.IsOpen);

        OpenIt().BackPressed!();
        _player.Wait(1);
        _player.Tap(_player.Find<PiggyBankQuestion>().FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(1);
        Pay();
        _player.Wait(1);
        // A purchase from the question is reported under a place of its own, not as "piggy_bank"
        // like one made in the view.
        Assert.Contains("\"purchaseLocation\":\"piggy_bank_quit_view\"", Purchase);
    }

    [Fact]
    public void However_it_has_opened_the_player_has_looked_at_it()
    {
        Bring("PiggyBank");
        Piggy.AddCoins(600);
        _player.Find<MainMenuView>().ShowMainMenu();
        _player.Wait(1);
        Assert.True(MenuButton().IsUnread);
        // Opens the view without a tap on the button and closes it at once, before the bar can
        // count. The coins must still be marked as seen, and the button as read.
        MenuButton().OpenFSP("")!.Close();
        _player.Wait(1);
        Assert.Equal((false, 600), (MenuButton().IsUnread, Piggy.CurrentOffer!.SeenCoins));
    }

    /// <summary>
    /// With three tiers each takes a third, however many coins it spans. 175 lies halfway between
    /// 100 and 250, so it gives 1/3 + 1/2 * 1/3 = 0.5; 900 is beyond the last tier and stays at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(50, 1 / 6f)]
    [InlineData(100, 1 / 3f)]
    [InlineData(175, 0.5f)]
    [InlineData(250, 2 / 3f)]
    [InlineData(900, 1)]
    public void Each_tier_has_the_same_part_of_the_bar(int coins, float share) =>
        Assert.Equal(share, PiggyTiers.CalculateFillPercentage(coins, [100, 250, 500]), 0.001f);

    /// <summary>
    /// Takes the first button that is not a RoundButton, so another plain button placed before the
    /// price in the view would be taken for it. Pay relies on the same order in the payment sheet.
    /// </summary>
    static Button PriceOf(PiggyBankView view) => view.FindAll<Button>().First(button => button is not RoundButton);

    IAPOfferButton MenuButton() => _game.Offers.Buttons.First(button => button.Type == GameOfferType.PiggyBank);

    /// <summary>
    /// Shows the main menu again first, so that its button follows the current offer, and gives it
    /// a second before the tap.
    /// </summary>
    PiggyBankView OpenIt()
    {
        _player.Find<MainMenuView>().ShowMainMenu();
        _player.Wait(1);
        _player.Tap(MenuButton());
        return _player.Find<PiggyBankView>();
    }

    /// <summary>
    /// The payment sheet must already be open, so tests wait a second after tapping a price.
    /// </summary>
    void Pay() => _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(button => button is not RoundButton));

    void Bring(string id)
    {
        var config = _game.Offers.GameOffersConfig;
        config.DebugForceRunOffer(GameOfferType.PiggyBank, id);
        // It does not open by itself.
        config.Data.Offers.ForEach(offer => offer.Where.LifeTimeShowCount = 0);
        config.StartOffers();
    }
}
