/*
 * Plays a game with forced advertisements from the menu, by taps and passing time, and checks when
 * films, breaks and banners come and what they cost or pay. Helpers at the end take the player
 * through the common steps: EnterLevel and WinLevel through a level, AskForRestart through the
 * settings, and GoAway out of the game and back. The properties look everything up anew at each
 * use, so they do not hold on to a game or view that a restart has replaced. Levels, coins and
 * lives are compared with their values before the test's steps.
 */
using System.Numerics;
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Ads;

/// <summary>A player of a game with all advertisements, at a level that has them.</summary>
public sealed class ForcedAdsTests : IDisposable
{
    const int Level = 20;

    readonly Player _player;
    Game _game = null!;

    public ForcedAdsTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            _game = Menus.Start(device, Level);
            // Set inside the factory, so that a game built after a kill has forced advertisements
            // as well.
            _game.Offers.Ads.IsForced.SetValue(true);
            return _game;
        });
        _player.WaitForMenu();
    }

    AdsContent Ads => _game.Offers.Ads;

    int Coins => _game.Economy.Coin.Balance;

    /// <summary>
    /// A film that can no longer be touched, such as one on its way out, counts as gone.
    /// </summary>
    HouseAdView? Film => _player.World.Root.FindAll<HouseAdView>().FirstOrDefault(film => film.IsTouchable);

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void After_a_win_one_is_shown_and_the_next_level_is_left_alone()
    {
        WinLevel();
        _player.Wait(0.5f);
        Assert.NotNull(Film);
        Assert.True(_player.Device.Mixer.IsPaused);
        _player.WaitForMenu();
        WinLevel();
        // The short limit leaves no room for a film, which shows that the second win brings none.
        _player.WaitForMenu(atMost: 5);
        Assert.Equal(Level + 2, _game.App.Level.Value);
        // Single demands exactly one matching line, so a second film after the next level would
        // fail here too.
        Assert.Single(_player.ReadReports(), line => line.Contains("AdRevenue") && line.Contains("\"placement\":\"level_complete\""));
        Assert.Empty(_player.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_restart_takes_its_life_when_the_advertisement_is_over(bool isKilled)
    {
        EnterLevel();
        AskForRestart(_player.Find<RoundButton>().Middle);
        // The film is on and the life not yet taken, so a kill at this moment must leave the lives
        // full, while a film seen to its end costs one.
        Assert.Equal((true, true), (Film is not null, _game.Economy.LifeSystem.IsFull));
        if (isKilled)
            _player.KillAndRestart();
        _player.Wait(10);
        Assert.Equal((isKilled, null), (_game.Economy.LifeSystem.IsFull, Film));
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Nobody_restarts_once_more_while_it_is_on_its_way()
    {
        int lives = _game.Economy.LifeSystem.GetLivesCount();
        // The network does not answer, so the advertisement counts as showing while no film covers
        // the menu button, and a second tap could get through.
        Failures.Advertisements = Failure.Silent;
        EnterLevel();
        var menu = _player.Find<RoundButton>().Middle;
        AskForRestart(menu);
        _player.Tap(menu);
        Assert.Equal(
            (true, null),
            (FullScreenAd.IsAnyShowing, _player.World.Root.FindAll<InGameSettings>().FirstOrDefault(view => view.IsTouchable))
        );
        _player.Wait(5);
        // One life less, not two: the tap in between has not started another restart.
        Assert.Equal(lives - 1, _game.Economy.LifeSystem.GetLivesCount());
        _player.Tap(menu);
        Assert.NotNull(_player.Find<InGameSettings>());
    }

    [Theory]
    [InlineData(Failure.Offline)]
    [InlineData(Failure.WrongTypes)]
    [InlineData(Failure.Slow)]
    [InlineData(Failure.Silent)]
    public void No_failing_service_holds_up_a_level_or_the_start(Failure failure)
    {
        Failures.Advertisements = failure;
        // Waits for the slow one to be ready, so that this case also goes through a film that does
        // show.
        if (failure == Failure.Slow)
            _player.WaitUntil(() => Ads.InterstitialAd.IsAdReady);
        for (int i = 1; i <= 2; i++)
        {
            WinLevel();
            _player.Wait(0.5f);
            // Closes a film if there is one; with the other failures there may be none, and the
            // way to the menu has to work either way.
            Film?.Close();
            _player.WaitForMenu(atMost: 6);
            Assert.Equal(Level + i, _game.App.Level.Value);
            // Moves past the minute that must lie between two advertisements, so the second level
            // is again allowed to ask for one.
            _player.Time.Advance(TimeSpan.FromSeconds(61));
        }
    }

    [Fact]
    public void Who_was_away_for_half_a_minute_gets_what_the_break_has_promised()
    {
        int coins = Coins;
        // Looking away for a minute is not leaving the game and brings no break.
        _player.LookAway(60);
        Assert.False(IsBreakOn);
        // 29 and 31 seconds lie just on either side of the half minute.
        GoAway(29);
        Assert.False(IsBreakOn);
        GoAway(31);
        Assert.True(IsBreakOn);
        _player.Wait(2);
        Assert.NotNull(Film);
        // A film may lead the player out of the game, which is no reason for another one when he is back.
        GoAway(100);
        _player.WaitUntil(() => Film is null);
        _player.WaitUntil(() => Coins > coins, atMost: 5);
        _player.Wait(5);
        // Two coins for one break, although the player was away again during its film.
        Assert.Equal((coins + 2, false), (Coins, IsBreakOn));
        // Long enough by itself, but too soon after the last break.
        GoAway(31);
        Assert.False(IsBreakOn);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_promised_coins_are_paid_once_whenever_the_game_is_killed()
    {
        int coins = Coins;
        // Kills the game at eleven moments, from 0.2 to 13.2 s after the return, so that it dies
        // in different stages of the break.
        for (float second = 0.2f; second < 14; second += 1.3f)
        {
            GoAway(31);
            Assert.True(IsBreakOn);
            _player.Wait(second);
            _player.KillAndRestart();
            _player.WaitForMenu();
            // The expected total grows by 2 with each round, so coins that are lost or paid twice
            // show up in the round where it happens.
            Assert.Equal(coins += 2, Coins);
        }
    }

    [Fact]
    public void Who_waits_for_a_film_when_he_leaves_sees_it_and_no_other_one_over_it()
    {
        int coins = Coins;
        Failures.Advertisements = Failure.Slow;
        _ = Ads.RewardedAd.Show(new(Feature.None));
        _player.Wait(0.5f);
        // The film that was already loaded comes despite the slowness. Showing it uses it up, so
        // the button below has to wait for the next one.
        Film!.Close();
        var button = new RVButton { Reward = new(Feature.DynamicRv, new IAPReward(20, RewardTypes.Coins)) };
        UIView.Open(() => new Host { Content = [button] });
        _player.Wait(0.5f);
        _player.Tap(button);
        GoAway(61);
        _player.WaitUntil(() =>
        {
            // Checked each time the condition is asked, not just at the end, so two films on top
            // of each other are caught even if they overlap briefly.
            Assert.InRange(_player.World.Root.FindAll<HouseAdView>().Count(film => film.IsTouchable), 0, 1);
            return !button.ButtonPressed && Film is null;
        });
        _player.Wait(5);
        // 20 for the button's film and 2 for the break.
        Assert.Equal((coins + 22, false), (Coins, Film is not null));
    }

    [Fact]
    public void Nobody_is_disturbed_while_he_pays()
    {
        _game.Store.StoreSystem.ShowStore(StoreOpenSource.Default);
        _player.Wait(1);
        _player.Tap(_player.Find<ItemView>().FindAll<Button>().First());
        _player.WaitUntil(() => _game.Store.IAPStore.IAPInProgress);
        // The same absence that brings a break elsewhere must not bring one during a purchase.
        GoAway(31);
        Assert.False(IsBreakOn);
    }

    [Fact]
    public void The_banner_leaves_with_the_purchase_and_for_every_view()
    {
        Assert.Null(Banner);
        EnterLevel();
        var banner = Banner!.Find<Card>()!;
        foreach (var booster in _player.World.Root.FindAll<BoosterButton>())
            Assert.True(booster.Middle.Y - booster.ActualSize.Y / 2 > banner.Middle.Y + banner.ActualSize.Y / 2);
        _player.Tap(_player.Find<RoundButton>());
        _player.Frame();
        Assert.Null(Banner);
        _player.Find<InGameSettings>().Close();
        _player.Wait(0.5f);
        Assert.NotNull(Banner);
        _game.Offers.NoAdsBoosterSystem.RemoveAds.SetValue(true);
        _player.Frame();
        Assert.Null(Banner);
    }

    void AskForRestart(Vector2 menu)
    {
        _player.Tap(menu);
        _player.Wait(1);
        // The restart button is found by its place, third from the end, so a change to the order
        // of buttons in these settings breaks this step.
        _player.Tap(_player.Find<InGameSettings>().FindAll<Button>().ToArray()[^3]);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<GameResetView>().FindAll<Button>().First(button => button is not RoundButton));
        _player.Wait(0.5f);
    }

    HouseBanner? Banner => _player.World.Root.Find<HouseBanner>();

    bool IsBreakOn => _player.World.Root.Find<AdBreakView>() is not null;

    void GoAway(float seconds)
    {
        _player.Device.SetPaused(true);
        // The clock moves on while the device is paused, so the whole absence falls between
        // leaving and returning; the frame at the end lets the game react.
        _player.Time.Advance(TimeSpan.FromSeconds(seconds));
        _player.Device.SetPaused(false);
        _player.Frame();
    }

    void EnterLevel()
    {
        // What opens by itself is not what he has come for.
        _player.World.Root.Find<SpinWheelView>()?.Close();
        _player.Tap(_player.Find<MainMenuPlayButton>());
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is { IsBuilt: true });
        // Leaves the built level time to settle before anything in it is tapped.
        _player.Wait(2);
    }

    void WinLevel()
    {
        EnterLevel();
        // Wins by a debugger option instead of playing, then closes the view, which is the moment
        // when an advertisement may come.
        _game.App.DebuggerOptions.Run("LevelComplete");
        _player.Wait(1);
        _player.Find<LevelCompleteView>().Close();
    }

    sealed class Host : UIView;
}
