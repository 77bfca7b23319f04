/*
 * Plays one level with a simulated finger and checks what surrounds it: the cards after a win or a
 * loss, the menu, the store, offers, films, coins and lives. A test usually sets balances and
 * flags, enters the level, forces its end with Lose or Win, and then presses a button with Press
 * or pays with Buy. Those helpers contain the waits that let a card come up before it is touched.
 * Game and Loop are read through the finger on each use, which matters where a test kills and
 * restarts the game.
 */
using System.Numerics;
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Meta;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Store;

namespace TessaSort.Tests.Level;

/// <summary>The cards round a level, and what they cost and bring.</summary>
public sealed class AroundLevelTests : IDisposable
{
    /// <summary>
    /// The tests play level 25; a win takes the player to 26.
    /// </summary>
    readonly Finger _finger = new(25, 0.1f, 0);

    Game Game => _finger.Game;

    /// <summary>
    /// In the menu there is no GameLoop, so this is for use after a level has been entered.
    /// </summary>
    GameLoop Loop => Game.Level.GameState.GameLoop!;

    int Coins => Game.Economy.Coin.Balance;

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void Every_revive_of_a_level_costs_more_and_clears_as_many_stacks_as_it_promises()
    {
        Game.Economy.RewardHandler.GiveRewards([new(1000, RewardTypes.Coins)]);
        // The flag is cleared before the level begins, so that the first loss already asks the
        // full 200 coins.
        Game.Level.IsFirstRevive.SetValue(false);
        _finger.EnterLevel();
        foreach (var (price, stacks) in new[] { (200, 4), (250, 5) })
        {
            // The board is filled before each loss, so there are stacks to clear and the empty
            // cells counted below come from the revive.
            Fill();
            int coins = Coins;
            Lose();
            // A new document does not change what the player sees.
            if (stacks == 5)
            {
                // The second card is already open when this arrives, and it must go on offering 5
                // stacks, not 1.
                Game.Level.ReviveConfig.RemoteJsonVariable.SetValue("""{ "IsEnabled": true, "CellsToRemoveOnCoins": 1 }""");
                Game.Level.ReviveConfig.FetchComplete();
            }
            Press<LevelReviveView>($"x{stacks}");
            _finger.Player.Wait(0.5f);
            // One propeller flies for each stack that was promised, so their number is 4 and then
            // 5.
            Assert.Equal((coins - price, stacks), (Coins, Loop.FindAll<PropellerAnimation>().Count()));
            _finger.Player.Wait(4);
            Assert.True(Game.Board.GridSystem.EmptyCellCount >= stacks);
            // A loss takes a life at once, so five lives here mean that the revive has given it
            // back.
            Assert.Equal(5, Game.Economy.LifeSystem.GetLivesCount());
        }
    }

    [Fact]
    public void Another_try_is_the_player_s_as_soon_as_he_has_seen_the_film()
    {
        Game.Level.IsFirstRevive.SetValue(false);
        _finger.EnterLevel();
        Fill();
        Lose();
        Press<LevelReviveView>("x2");
        // The life comes back while the film is still running, which shows that the reward does
        // not wait for the film to be closed.
        _finger.Player.WaitUntil(() => Game.Economy.LifeSystem.IsFull);
        // The film still runs.
        Assert.NotNull(_finger.Player.World.Root.Find<HouseAdView>());
        _finger.Player.KillAndRestart();
        _finger.EnterLevel();
        _finger.Player.Wait(4);
        Assert.True(Game.Economy.LifeSystem.IsFull);
        // Fill had put a block on each available cell, so two empty ones after the restart come
        // from the revive that was earned before it.
        Assert.True(Game.Board.GridSystem.EmptyCellCount >= 2);
    }

    [Fact]
    public void Escape_opens_and_closes_the_menu_of_a_level()
    {
        _finger.EnterLevel();
        foreach (bool isOpen in new[] { true, false, true })
        {
            // The key is held for half a second and then let go, and this must count as one press:
            // the menu changes once in each pass.
            _finger.Player.Device.SetBack(true);
            _finger.Player.Wait(0.5f);
            _finger.Player.Device.SetBack(false);
            Assert.Equal(isOpen, _finger.Player.World.Root.Find<InGameSettings>() is not null);
        }
    }

    [Fact]
    public void The_names_in_the_menu_are_part_of_its_buttons()
    {
        _finger.EnterLevel();
        _finger.Player.Tap(_finger.Player.Find<GameHud>().FindAll<RoundButton>().First());
        // Where a button is still to come, a tap is not one beside it.
        _finger.Player.Wait(0.5f);
        // The same point closes the menu in a later test, after a full second. Here the buttons
        // are still arriving after half a second, so the tap must leave the menu open.
        _finger.Player.Tap(new Vector2(300, -700));
        _finger.Player.Wait(1);
        bool isOn = SoundSettings.IsMusicEnabled;
        // The tap lands on the word itself and not on the button's icon, and must still switch the
        // music.
        _finger.Player.Tap(
            _finger.Player.PointOf(_finger.Player.Find<InGameSettings>().FindAll<Label>().First(static label => label.Text == "Music"))
        );
        _finger.Player.Wait(1);
        Assert.Equal(!isOn, SoundSettings.IsMusicEnabled);
        Assert.NotNull(_finger.Player.World.Root.Find<InGameSettings>());
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    [InlineData(400, 1100)]
    public void A_second_tap_on_the_gear_closes_its_menu(int width, int height)
    {
        // The window gets its shape before the level is entered, so the level is laid out for it
        // from the start.
        _finger.Player.World.Screen.Resize(new(width, height));
        _finger.EnterLevel();
        // The point is taken once, while the menu is closed. The second tap therefore goes to the
        // same place on the screen, whatever the open menu has put there.
        var gear = _finger.Player.PointOf(_finger.Player.Find<GameHud>().FindAll<RoundButton>().First());
        foreach (bool isOpen in new[] { true, false })
        {
            _finger.Player.Tap(gear);
            _finger.Player.Wait(1);
            Assert.Equal(isOpen, _finger.Player.World.Root.Find<InGameSettings>() is not null);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_beside_the_menu_closes_it_and_so_does_Enter(bool isEnter)
    {
        _finger.EnterLevel();
        _finger.Player.Tap(_finger.Player.Find<GameHud>().FindAll<RoundButton>().First());
        // A full second lets the buttons arrive; a tap beside them would not close the menu
        // earlier.
        _finger.Player.Wait(1);
        if (isEnter)
            _finger.Player.Device.Keyboard.Press(EditKey.Enter);
        else
            _finger.Player.Tap(new Vector2(300, -700));
        _finger.Player.Wait(1);
        Assert.Null(_finger.Player.World.Root.Find<InGameSettings>());
    }

    [Fact]
    public void Who_has_lost_sees_the_full_board_and_nothing_else_before_the_card()
    {
        _finger.EnterLevel();
        Loop.Fail(FailReason.out_of_space);
        // The life is gone as soon as the level fails, 5 to 4, and not when the card comes up.
        Assert.Equal(4, Game.Economy.LifeSystem.GetLivesCount());
        _finger.Player.Wait(0.5f);
        // Half a second after the loss there is no popup yet, and the back key must not bring up
        // the menu in this pause.
        _finger.Player.Device.SetBack(true);
        Assert.Empty(_finger.Player.World.Root.FindAll<Popup>());
        _finger.Player.Wait(0.5f);
        Assert.IsType<LevelReviveView>(Assert.Single(_finger.Player.World.Root.FindAll<Popup>()));
    }

    [Fact]
    public void The_card_waits_for_who_looks_into_the_store_before_it()
    {
        _finger.EnterLevel();
        Loop.Fail(FailReason.out_of_space);
        // The store is opened in the pause between the loss and its card.
        Game.Level.GameState.CoinsTapped();
        // Two seconds are longer than the card usually takes, so the store being the single popup
        // shows that the card is held back.
        _finger.Player.Wait(2);
        Assert.IsType<StoreView>(Assert.Single(_finger.Player.World.Root.FindAll<Popup>())).Close();
        _finger.Player.Wait(1);
        Assert.IsType<LevelReviveView>(Assert.Single(_finger.Player.World.Root.FindAll<Popup>()));
    }

    [Fact]
    public void Who_has_too_few_coins_finds_the_store_and_comes_back()
    {
        // With no coins at all, pressing the paid revive leads to the store instead.
        Game.Economy.Coin.Spend(Coins, "test");
        Game.Level.IsFirstRevive.SetValue(false);
        _finger.EnterLevel();
        Lose();
        Press<LevelReviveView>("x4");
        _finger.Player.Wait(0.6f);
        _finger.Player.Find<StoreView>().Close();
        _finger.Player.Wait(0.6f);
        // The card must take taps again after the store has closed, and the loss must still stand,
        // or the player would have no way on.
        Assert.True(_finger.Player.Find<LevelReviveView>().IsTouchable);
        Assert.True(Loop.IsFail);
    }

    [Fact]
    public void Another_try_that_was_bought_is_used_at_once_or_kept_for_the_next_loss()
    {
        Game.Level.IsFirstRevive.SetValue(false);
        Game.App.PremiumUser.SetValue(true);
        _finger.EnterLevel();
        Fill();
        Lose();
        // The item is read from the first card of the offers inside the popup.
        var bundle = _finger.Player.Find<LevelReviveView>().Find<OfferCardsSpawner>()!.Find<ItemView>()!.Item;
        int coins = Coins;
        Buy(bundle, _finger.Player.Find<OfferCardsSpawner>());
        _finger.Player.WaitUntil(() => !Loop.IsFail);
        // The bundle brought 1000 coins and one more try. The try was used at once for the open
        // loss, so none is left in store.
        Assert.Equal((coins + 1000, 0), (Coins, Game.Level.PlayOns.Value));

        // Its payment came when nobody waited for it any more.
        Game.Economy.RewardHandler.GiveRewards([new(1, RewardTypes.PlayOn)]);
        _finger.Player.Wait(5);
        Fill();
        Lose();
        // This second revive would cost coins, but the try that was kept pays for it: the coins
        // stay the same and PlayOns goes back to 0.
        Press<LevelReviveView>("x5");
        _finger.Player.WaitUntil(() => !Loop.IsFail);
        Assert.Equal((coins + 1000, 0), (Coins, Game.Level.PlayOns.Value));
    }

    /// <summary>From a card in the popup, or from the store that opens for who has too few coins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_buys_lives_to_play_sees_them_come_before_his_level_begins(bool isInStore)
    {
        var (player, root) = (_finger.Player, _finger.Player.World.Root);
        player.WaitUntil(() => _finger.IsInMenu);
        player.Wait(2);
        // The level can be refused for want of a life only when the last one is spent.
        while (Game.Economy.LifeSystem.HasLife)
            Game.Economy.LifeSystem.SpendLife();
        Game.App.MainMenu.View!.PlayLevel();
        player.Wait(1);
        // This is found while the popup is the only seller on the screen. The same item is bought
        // in both cases, and what differs is the seller that Buy is given.
        var cards = player.Find<OfferCardsSpawner>();
        if (isInStore)
        {
            // Without coins, the tap on the price opens the store over the popup.
            Game.Economy.Coin.Spend(Coins, "test");
            player.Tap(player.Find<RefillLivesView>().FindAll<Button>().First(static button => button.Price is not null));
            player.Wait(1);
        }
        Buy(cards.Find<ItemView>()!.Item, isInStore ? player.Find<StoreView>() : cards);
        player.WaitUntil(() => root.Find<EconomyAnimationView>() is not null);
        while (root.Find<EconomyAnimationView>() is { IsOpen: true })
        {
            // The popup has to stay open as long as the gifts fly, so the level cannot begin
            // behind them.
            Assert.True(player.Find<RefillLivesView>().IsOpen);
            player.Wait(0.1f);
        }
        player.WaitUntil(() => root.Find<GameHud>() is not null);
        Assert.Null(root.Find<UIView>());
    }

    [Fact]
    public void Who_buys_hammers_sees_them_come_before_he_has_one_in_his_hand()
    {
        var (player, root) = (_finger.Player, _finger.Player.World.Root);
        _finger.EnterLevel();
        player.Wait(3);
        // The body is empty because Used() itself spends a hammer and returns false once there is
        // none.
        while (Game.Level.BoosterSystem.HammerBooster.Used()) { }
        player.Tap(root.FindAll<BoosterButton>().First());
        player.Wait(1);
        var cards = player.Find<OfferCardsSpawner>();
        Buy(cards.Find<ItemView>()!.Item, cards);
        player.WaitUntil(() => root.Find<EconomyAnimationView>() is not null);
        // The two checks fix the order: no overlay while the gifts fly, and no gifts left once the
        // overlay is there.
        Assert.Null(root.Find<BoosterOverlay>());
        player.WaitUntil(() => root.Find<BoosterOverlay>() is not null);
        Assert.Null(root.Find<EconomyAnimationView>());
    }

    /// <summary>When the gifts have flown, the popup lies open for a moment before whoever has just paid.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_taps_on_after_he_has_paid_does_not_pay_again(bool isRevive)
    {
        var (player, root) = (_finger.Player, _finger.Player.World.Root);
        // The player must be able to pay a second time; with too few coins the tap below would
        // prove nothing.
        Game.Economy.RewardHandler.GiveRewards([new(5000, RewardTypes.Coins)]);
        Game.Level.IsFirstRevive.SetValue(false);
        Game.App.PremiumUser.SetValue(true);
        _finger.EnterLevel();
        player.Wait(3);
        if (isRevive)
            Lose();
        else
        {
            while (Game.Level.BoosterSystem.HammerBooster.Used()) { }
            player.Tap(root.FindAll<BoosterButton>().First());
            player.Wait(1);
        }
        var cards = player.Find<OfferCardsSpawner>();
        // The button is looked up before the purchase, so that it can be tapped in the short
        // moment that follows.
        var price = cards.Parent!.FindAll<Button>().First(static button => button.Price is not null);
        Buy(cards.Find<ItemView>()!.Item, cards);
        int coins = Coins;
        // This waits for the moment when the animation has closed but is still in the tree, which
        // is when the popup lies open with its price.
        player.WaitUntil(() => root.Find<EconomyAnimationView>() is { IsOpen: false });
        player.Tap(price);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void The_store_does_not_stay_open_under_the_card_of_a_level()
    {
        _finger.EnterLevel();
        Game.Level.GameState.CoinsTapped();
        Win();
        // UIView covers popups of different kinds, so a store left open beneath the card would
        // make two and fail.
        Assert.IsType<LevelCompleteView>(Assert.Single(_finger.Player.World.Root.FindAll<UIView>()));
    }

    [Fact]
    public void A_won_level_brings_its_coins_once_and_a_film_brings_them_again()
    {
        _finger.EnterLevel();
        int coins = Coins;
        Win();
        // The 10 coins and the next level are booked before a button is pressed. The film then
        // adds another 10, which makes 20 in the menu.
        Assert.Equal((coins + 10, 26), (Coins, Game.App.Level.Value));
        Press<LevelCompleteView>("X2");
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        Assert.Equal(coins + 20, Coins);
    }

    [Fact]
    public void Of_much_that_is_won_or_lost_the_cards_show_the_greatest_and_count_the_rest()
    {
        _finger.EnterLevel();
        for (int i = 1; i <= 5; i++)
        {
            // The lambdas run later and would share i, which is 6 after the loop; a copy for each
            // pass keeps 1 to 5.
            int number = i;
            // Number 4 starts at 5 of 9 and so becomes full, 5 + 4 = 9. The others start at 0 and
            // do not.
            Game.Level.Gains.Add(_ => new(Stars.Smiling, number) { Room = 9, Before = number == 4 ? 5 : 0 });
            Game.Level.EventsWithFailPenalty.Add(new(() => Stars.Grim, () => $"x{number}"));
        }
        foreach (bool costsLife in new[] { false, true })
        {
            // A row holds four things and a count of the rest. The life takes one of those places,
            // which pushes x2 into the count and turns "+1" into "+2".
            string[] row = costsLife ? ["1", "x5", "x4", "x3", "+2"] : ["x5", "x4", "x3", "x2", "+1"];
            var panel = new GameEventsFailPanel(Game.Level.EventsWithFailPenalty, costsLife);
            Assert.Equal(["You would lose", .. row], panel.FindAll<Label>().Select(label => label.Text));
        }
        Win();
        var card = _finger.Player.Find<LevelCompleteView>();
        // The coins, what is full now, and what the island is built with.
        var shown = card.FindAll<GainCard>().Select(shown => shown.Gain).ToArray();
        // The full gain of 4 comes straight after the coins, ahead of the larger 5, because being
        // full counts before the amount.
        Assert.Equal([10, 4], shown[..2].Select(gain => gain.Amount));
        Assert.Same(MetaContent.HexIcon, Assert.Single(shown[2..]).Icon);
        // Of the five gains added above, the card shows one, so four are left to count.
        Assert.Equal("+4", card.Find<OtherThings>()!.Find<Label>()!.Text);
    }

    [Fact]
    public void What_a_film_brings_on_top_is_the_player_s_as_soon_as_he_has_seen_it()
    {
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        var offers = Game.Offers;
        offers.GameOffersConfig.DebugForceRunOffer(GameOfferType.PiggyBank, "PiggyBank_TLE");
        offers.GameOffersConfig.StartOffers();
        // 575 in the bank and 15 from the win make 590; the film adds 10 more and makes 600.
        offers.PiggyBankOffersSystem.AddCoins(575);
        _finger.EnterLevel();
        int coins = Coins;
        Win();
        Assert.Equal((coins + 10, 590), (Coins, offers.PiggyBankOffersSystem.PiggyBankCoin.Value));
        Assert.Equal(["+10", "+10"], _finger.Player.Find<LevelCompleteView>().FindAll<PromiseTag>().Select(tag => tag.Text));
        Press<LevelCompleteView>("X2");
        _finger.Player.WaitUntil(() => offers.PiggyBankOffersSystem.PiggyBankCoin == 600);
        // The film still runs.
        Assert.NotNull(_finger.Player.World.Root.Find<HouseAdView>());
        _finger.Player.KillAndRestart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.Player.Wait(1);
        // The local offers belongs to the game from before the restart, so the bank is read
        // through Game again.
        Assert.Equal((coins + 20, 600), (Coins, Game.Offers.PiggyBankOffersSystem.PiggyBankCoin.Value));
    }

    /// <summary>
    /// The second value is what the player has gained when he is back in the menu after tapping the
    /// first button of the card. A win brings 10 coins where the document makes them free, and none
    /// in the other two cases.
    /// </summary>
    [Theory]
    [InlineData("{}", 0)]
    [InlineData("""{ "IsFreeCoinsEnabled": true }""", 10)]
    [InlineData("""{ "IsCoinsOnRvEnabled": true }""", 0)]
    public void Whatever_a_document_says_there_is_a_way_on(string document, int earned)
    {
        _finger.EnterLevel();
        Game.Level.LevelCompleteRemoteConfig.RemoteJsonVariable.SetValue(document);
        // Init reads the document that was just set, so both steps come before the win that shows
        // the card.
        Game.Level.LevelCompleteRemoteConfig.Init();
        int coins = Coins;
        Win();
        _finger.Player.Tap(_finger.Player.Find<LevelCompleteView>().FindAll<Button>().First());
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        Assert.Equal(coins + earned, Coins);
    }

    [Fact]
    public void A_film_also_doubles_coins_that_the_player_has_yet_to_take()
    {
        _finger.EnterLevel();
        Game.Level.LevelCompleteRemoteConfig.RemoteJsonVariable.SetValue(
            """{ "IsFreeCoinsEnabled": true, "IsCoinsOnRvEnabled": true, "IsX2TextEnabled": true }"""
        );
        Game.Level.LevelCompleteRemoteConfig.Init();
        int coins = Coins;
        Win();
        Press<LevelCompleteView>("X2");
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        // The player has not taken his 10 coins when he presses X2, and he gets both them and the
        // 10 of the film.
        Assert.Equal(coins + 20, Coins);
    }

    [Fact]
    public void Without_a_life_coins_fill_the_hearts_and_the_level_begins()
    {
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        for (int i = 0; i < 5; i++)
            Game.Economy.LifeSystem.SpendLife();
        // The balance is read before the refill, whose price of 75 is the one thing that may
        // change it.
        int coins = Coins;
        _finger.Player.Wait(1.5f);
        Game.App.MainMenu.View!.PlayLevel();
        Press<RefillLivesView>("75", isPrice: true);
        // Nothing below the card answers while the hearts fly.
        _finger.Player.Tap(_finger.Player.Find<MainMenuView>().Find<RoundButton>()!);
        Assert.Null(_finger.Player.World.Root.Find<PauseGameView>());
        _finger.Player.WaitUntil(() => Game.Level.GameState.GameLoop is not null, atMost: 5);
        // Five lives are left with the level running, so entering it has not cost one.
        Assert.Equal((coins - 75, 5), (Coins, Game.Economy.LifeSystem.GetLivesCount()));
    }

    void Lose()
    {
        // The wait lets the level settle before it is failed. The second wait covers the pause
        // before the card, which is longer than half a second.
        _finger.Player.Wait(3);
        Loop.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
    }

    void Buy(TessaIAPItem item, IItemPurchase seller)
    {
        // The purchase goes straight to the store with the seller it should come from, instead of
        // through a tap on the card.
        Game.Store.IAPStore.PurcahseItem(item, seller);
        // The sheet must be touchable before it is tapped. Round buttons are left out below, so
        // that the first active button that remains confirms the payment.
        _finger.Player.WaitUntil(() => _finger.Player.World.Root.Find<PaymentSheet>() is { IsTouchable: true });
        _finger.Player.Wait(0.6f);
        _finger.Player.Tap(
            _finger.Player.Find<PaymentSheet>().FindAll<Button>().First(button => button is { IsActive: true } and not RoundButton)
        );
    }

    void Win()
    {
        // The wait after Complete gives the card time to come up, so callers can look for
        // LevelCompleteView at once.
        _finger.Player.Wait(3);
        Loop.Complete();
        _finger.Player.Wait(3);
    }

    void Fill()
    {
        int color = 0;
        foreach (var cell in Game.Board.GridSystem.Cells.Values)
            if (cell.IsAvailable)
                cell.GenerateNewBlocks(1, HexTypes.TypeFromInt(color++ % 6), isShown: true);
    }

    // The button on which something is written, or beside which it stands.
    void Press<T>(string text, bool isPrice = false)
        where T : UIView
    {
        // The wait lets the card finish opening before it is tapped. With isPrice the text is
        // compared with the button's price, and a button without one does not match; otherwise it
        // must stand on a Pill inside the button. First throws if nothing fits, so a missing
        // button fails the test here.
        _finger.Player.Wait(0.6f);
        var buttons = _finger.Player.Find<T>().FindAll<Button>();
        _finger.Player.Tap(
            buttons.First(button => isPrice ? $"{button.Price}" == text : button.FindAll<Pill>().Any(pill => pill.Text == text))
        );
    }
}
