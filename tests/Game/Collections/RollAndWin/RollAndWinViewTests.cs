/*
 * Plays the dice through their screen: taps, films, the store, the tutorial and kills in the
 * middle of a roll. The constructor starts the game, waits for the menu and closes whatever opened
 * by itself. Most tests then call Open, which brings the round to a known state just after the
 * free first roll, and check the saved data along with the buttons.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Collections;

/// <summary>A player who throws his dice.</summary>
public sealed class RollAndWinViewTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Read only when the game starts, so a test that sets it must call Restart for it to count.
    /// </summary>
    Failure _films;

    public RollAndWinViewTests()
    {
        _player = new(device =>
        {
            _game = Dice.Start(device);
            _game.Remote.Outside.Settings.Failures.Advertisements = _films;
            return _game;
        });
        _player.WaitForMenu(0);
        Close();
    }

    RollAndWinSystem System => _game.Collections.RollAndWin.RollAndWinSystem;

    int Coins => _game.Economy.Coin.Balance;

    RollAndWinView View => _player.Find<RollAndWinView>();

    // That of the next roll.
    Button Roll => View.FindAll<Button>().Single(static button => button is { IsActive: true, Size.X: 700 });

    public void Dispose()
    {
        _player.Dispose();
        // Errors are allowed only if films were set to stay silent, and then only those marked as
        // coming from ads.
        Assert.All(_player.Errors, error => Assert.Equal((Failure.Silent, true), (_films, $"{error}".Contains("[ADS]"))));
    }

    /// <summary>
    /// Closing the invitation leads to the rules, and closing those to the dice with the tutorial
    /// on top. The tap on the table must reach the shade and clear the way for the roll button.
    /// </summary>
    [Fact]
    public void The_menu_invites_and_leads_through_rules_and_tutorial_to_the_first_card()
    {
        System.DebugResetUserData();
        // Not each level brings an invitation.
        _game.App.Level.ApplyChange(20);
        _player.Frame();
        Restart();
        _player.WaitUntil(() => _player.World.Root.Find<RollAndWinInviteView>() is not null);
        _player.Find<RollAndWinInviteView>().Close();
        _player.Wait(0.5f);
        _player.Find<RollAndWinInfoView>().Close();
        _player.Wait(0.5f);
        // Its shade covers a wide window, too.
        _player.World.Screen.Resize(new(1280, 720));
        Assert.True(View.Find<RollAndWinTutorial>()!.ActualSize.X >= _player.World.Screen.Window.X);
        // Only the shade answers now.
        _player.Tap(View.Find<RollAndWinMultiplierTable>()!);
        _player.Wait(0.5f);
        _player.Tap(Roll);
        WaitForDice();
        Assert.Null(View.Find<RollAndWinTutorial>());
        Assert.Equal((1, 1, true), (System.UserData.RollsCount, System.UserData.CardsCollected, System.HasSeenFtue));
    }

    /// <summary>
    /// The roll must be saved with the tap and not when the dice come to rest, so even a kill after
    /// 0 seconds leaves 100 - 30 + 15 = 85 coins. Two rolls are the one made in Open and this one.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(2.4f)]
    [InlineData(9)]
    public void A_roll_pays_once_whenever_the_game_is_killed(float killedAfter)
    {
        Open(coins: 100);
        // Forces two of a kind, so that the prize is the same 15 coins in each case.
        System.Next = static draw => draw.GetDiceRollResults(RollAndWinDiceRollResultType.TwoSame);
        _player.Tap(Roll);
        // The second half of a double tap throws nothing.
        _player.Tap(View.FindAll<Button>().First(static button => button is { IsActive: true, Size.X: 700 }));
        _player.Wait(killedAfter);
        _player.KillAndRestart();
        _player.WaitForMenu(0);
        Close();
        Assert.Equal((100 - 30 + 15, 2), (Coins, System.UserData.RollsCount));
    }

    /// <summary>
    /// With 10 coins and no film watched, the button offers a film. Only a film that is really
    /// shown adds a roll, but in each case the button must be usable again after a minute.
    /// </summary>
    [Theory]
    [InlineData(Failure.None, false, 1)]
    [InlineData(Failure.Empty, false, 0)]
    [InlineData(Failure.NoReward, false, 0)]
    [InlineData(Failure.Silent, false, 0)]
    [InlineData(Failure.None, true, 0)]
    public void A_film_that_does_not_come_gives_the_buttons_back(Failure films, bool isOffline, int rolls)
    {
        _films = films;
        Restart();
        Close();
        Open(coins: 10);
        if (isOffline)
            _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        Assert.IsType<RollAndWinRvButton>(Roll);
        _player.Tap(Roll);
        _player.Wait(60);
        Assert.Equal((1 + rolls, true, true), (System.UserData.RollsCount, Roll.IsEnabled, Roll.Parent is Widget { IsTouchable: true }));
    }

    /// <summary>
    /// With both films used up and 10 coins, a tap opens the store and rolls nothing. Dice received
    /// while the store is open must turn the button into one without a price as soon as it closes.
    /// </summary>
    [Fact]
    public void Who_has_too_few_coins_sees_the_store_and_the_dice_he_got_there()
    {
        Open(coins: 10);
        System.UserDataJson.Change<RollAndWinUserData>(static user => user.RVsWatched = 2);
        // The record was changed behind the view's back, so the view is built again.
        Reopen();
        _player.Tap(Roll);
        _player.Wait(1);
        Assert.Equal(1, System.UserData.RollsCount);
        System.DiceRollsCount.SetValue(2);
        _player.Find<StoreView>().Close();
        _player.Wait(1);
        Assert.Null(Roll.Price);
        _player.Tap(Roll);
        WaitForDice();
        Assert.Equal((1, 2), (System.DiceRollsCount.Value, System.UserData.RollsCount));
    }

    /// <summary>
    /// The album is completed while the dice are already open, so the tap itself must notice it: no
    /// coins are taken, and a text stands where a countdown to new dice would be.
    /// </summary>
    [Fact]
    public void Who_has_filled_his_album_waits_for_no_other_dice()
    {
        Open(coins: 100);
        var album = _game.Collections.CollectionsSystem;
        var user = album.UserData;
        album.CurrentCollection!.Cards.ToList().ForEach(card => user.Add(card));
        user.State = CollectionEventMacroState.Complete;
        album.SaveUserData(user);
        _player.Tap(Roll);
        string text = LocalizeString.Get(LocalizationKeywords.RollAndWinAlbumFullTxt);
        Assert.Single(View.FindAll<Label>(), label => label.IsActive && label.Text == text);
        Assert.DoesNotContain(View.FindAll<Countdown>(), static clock => clock.IsActive);
        Assert.Equal(100, Coins);
    }

    [Fact]
    public void Its_button_in_the_menu_opens_the_dice()
    {
        Restart();
        Close();
        var button = _player.World.Root.FindAll<IAPOfferButton>().Single(static button => button.Type == GameOfferType.RollAndWin);
        button.Press();
        _player.Wait(0.5f);
        Assert.NotNull(View);
    }

    // After the first roll, which is another matter.
    void Open(int coins)
    {
        // The free roll wins a card, which is taken back so that it doesn't count towards the end
        // of the round. The tutorial is marked as seen, and the purse is emptied first so that it
        // holds exactly the coins asked for.
        System.Initialize();
        System.RollDices(RollType.Coin);
        System.UserDataJson.Change<RollAndWinUserData>(static user => user.CardsCollected = 0);
        System.MarkFtueShown();
        _game.Economy.Coin.Spend(Coins, "test");
        _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(coins, RewardTypes.Coins)));
        Reopen();
    }

    void Reopen()
    {
        _player.World.Root.Find<RollAndWinView>()?.Close();
        _player.Wait(0.5f);
        UIView.Open(() => new RollAndWinView(_game.Collections.RollAndWin));
        _player.Wait(0.5f);
    }

    /// <summary>
    /// The round buttons can't be touched while the dice roll, so their return marks the end of the
    /// throw.
    /// </summary>
    void WaitForDice() => _player.WaitUntil(() => View.FindAll<RoundButton>().All(static button => button.IsTouchable), atMost: 20);

    void Restart()
    {
        _player.KillAndRestart();
        _player.WaitForMenu(0);
    }

    void Close()
    {
        // Closing one view can bring up the next, as the invitation does with the rules, so this
        // is repeated for eight seconds.
        for (int i = 0; i < 8; i++)
        {
            _player.Wait(1);
            Close<UIView>();
        }
    }

    /// <summary>
    /// The list is copied first, because closing views may change the tree that is being searched.
    /// </summary>
    void Close<T>()
        where T : UIView => _player.World.Root.FindAll<T>().ToList().ForEach(static view => view.Close());
}
