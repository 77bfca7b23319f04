/*
 * Follows a rewarded film from the press of a button to the coins and disturbs it on the way: by
 * ending the game, leaving early, a slow or failing network, a late reward or a paused window.
 * Open puts up a Host popup with a fresh button, and Watch does the same and sees the film
 * through. Failures chooses what goes wrong outside. The constructor has to reach the menu and
 * empty the purse first, because the tests compare the balance with absolute sums.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.Ads;

/// <summary>A popup in the main menu gives twenty coins for a film.</summary>
public sealed class RewardedVideoTests : IDisposable
{
    const int Reward = 20;

    readonly Player _player;
    Game _game = null!;
    RVButton _button = null!;
    /// <summary>
    /// Runs of the reward's callback. Open does not reset it, so it counts across the popups of a
    /// test.
    /// </summary>
    int _told;

    public RewardedVideoTests()
    {
        _player = new(device => _game = Menus.Start(device, 2));
        _player.WaitForMenu();
        // What every player begins with.
        _game.Economy.Coin.Spend(Coins, "test");
    }

    int Coins => _game.Economy.Coin.Balance;

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    /// <summary>
    /// A view that is still in the tree but can no longer be touched counts as over.
    /// </summary>
    bool IsFilmOn => _player.World.Root.FindAll<HouseAdView>().Any(film => film.IsTouchable);

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_film_is_paid_once_whenever_the_game_ends(bool isKilled)
    {
        int expected = 0;
        // From its first frame until long after the coins have flown. The player earns them after five seconds and a bit.
        for (float second = 0; second < 10; second += 0.7f)
        {
            // Fifteen rounds, from 0 to 9.8 seconds. At 4.9 nothing is earned yet, at 5.6 it is,
            // so the last seven rounds pay and the balance ends at 140.
            Open();
            _player.Tap(_button);
            _player.Wait(second);
            // Between earning and paying, the manager owes the reward and the balance has not
            // moved; afterwards the balance exceeds what the earlier rounds left. Either one means
            // earned.
            bool isEarned =
                _game.Economy.RewardManager.IsOwed(new(Feature.DynamicRv, new IAPReward(Reward, RewardTypes.Coins))) || Coins > expected;
            Assert.Equal(second > 5.3f, isEarned);
            expected += isEarned ? Reward : 0;
            if (isKilled)
                _player.KillAndRestart();
            else
                _player.Restart();
            _player.WaitForMenu();
            // A debt left by the ended game has to be settled by the time the menu is back,
            // neither dropped nor paid twice.
            Assert.Equal(expected, Coins);
        }
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Who_leaves_early_gets_nothing_and_may_try_again()
    {
        for (int i = 0; i < 3; i++)
        {
            Open();
            _player.Tap(_button);
            // The second press must not queue another film. Ten seconds later it would still be on
            // the screen or would have paid its coins.
            _player.Tap(_button);
            _player.Wait(2);
            // Two seconds are too short to earn anything, and the last round button is the one
            // that ends the film.
            _player.Tap(_player.Find<HouseAdView>().FindAll<RoundButton>().Last());
            _player.Wait(8);
            Assert.Equal((0, 0, false, true), (Coins, _told, IsFilmOn, _button.IsEnabled));
        }
        _player.Tap(_button);
        _player.WaitUntil(() => _told > 0);
        Assert.Equal((Reward, 1), (Coins, _told));
        _player.Wait(1);
        Assert.True(_button.IsEnabled);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Pressed_too_early_it_waits_for_one_film()
    {
        Failures.Advertisements = Failure.Slow;
        Watch();
        // Watch has used up the film that was ready and the next one loads slowly, so this press
        // has to wait: the button stays pressed and disabled with no film on.
        _player.Tap(_button);
        Assert.Equal((false, true, false), (IsFilmOn, _button.ButtonPressed, _button.IsEnabled));
        _player.WaitUntil(() => IsFilmOn, atMost: 7);
        _player.Tap(_player.Find<HouseAdView>().FindAll<RoundButton>().Last());
        // The next one is ready by then, and nobody has asked for it.
        _player.Wait(10);
        // The twenty coins come from Watch; the film that was left early added none.
        Assert.Equal((false, true, Reward), (IsFilmOn, _button.IsEnabled, Coins));

        // Who has closed the popup does not want it any more.
        Watch();
        _player.Tap(_button);
        Assert.True(_button.ButtonPressed);
        _player.Find<Host>().Close();
        _player.Wait(10);
        Assert.False(IsFilmOn);
    }

    [Theory]
    [InlineData(Failure.Offline)]
    [InlineData(Failure.Slow)]
    [InlineData(Failure.Silent)]
    [InlineData(Failure.WrongTypes)]
    public void Without_a_film_the_button_says_so_and_works_again(Failure failure)
    {
        // Nobody waits so long.
        Failures.SlowSeconds = 1000;
        // The menu has been up for a while, so a film may be loaded already. With Offline and Slow
        // that one still pays, while Silent and WrongTypes spoil even the first.
        Failures.Advertisements = failure;
        // One film had been fetched before.
        Watch(isExpected: failure is Failure.Offline or Failure.Slow);
        bool isReported = false;
        // Which of the two events comes depends on the failure, so either will do, and a later
        // report cannot clear the flag.
        FullScreenAd.Reported += report => isReported |= report.What is AdEvent.NotReady or AdEvent.DisplayFailed;
        Watch(isExpected: false);
        Assert.True(isReported);
        Assert.NotNull(_player.World.Root.Find<GenericFloaterView>());
        _player.Wait(5);
        Assert.Null(_player.World.Root.Find<GenericFloaterView>());
        // The same game has to recover without a restart.
        Failures.Advertisements = Failure.None;
        Watch();
    }

    [Fact]
    public void A_reward_that_comes_after_the_film_is_paid_and_one_that_never_comes_is_explained()
    {
        Failures.Advertisements = Failure.LateReward;
        // Watch compares the coins as soon as the button is released, so a late reward must hold
        // the button until it has come.
        Watch();
        Assert.Null(_player.World.Root.Find<GenericFloaterView>());
        Failures.Advertisements = Failure.NoReward;
        Watch(isExpected: false);
        var words = _player.Find<GenericFloaterView>().Find<Label>()!;
        Assert.Equal($"{(LocalizedText)LocalizationKeywords.VideoNoReward}", words.Text);
        Assert.Equal(1, _told);
    }

    [Fact]
    public void Offline_there_is_a_notice_also_when_the_connection_breaks_while_he_waits()
    {
        Open();
        Failures.Server = Failure.Offline;
        _player.Tap(_button);
        _player.Wait(0.5f);
        _player.Find<NoInternetView>().Close();
        _player.Wait(0.5f);
        Assert.Equal((false, true), (IsFilmOn, _button.IsEnabled));

        (Failures.Server, Failures.Advertisements) = (Failure.None, Failure.Slow);
        // Uses the film that was ready. The next one is slow, so the press below is still waiting
        // when the connection breaks.
        Watch();
        _player.Tap(_button);
        _player.Wait(1);
        Failures.Server = Failure.Offline;
        _player.Wait(7);
        Assert.NotNull(_player.Find<NoInternetView>());
        Assert.True(_button.IsEnabled);
    }

    [Fact]
    public void A_reward_of_which_the_network_tells_late_is_not_lost()
    {
        // This film ends at once and hands its reward callback to the test, which can then call it
        // long after the button is free again.
        Action? earned = null;
        ((EmbeddedAdvertisements)_game.Remote.Outside.RewardedVideos).Film = (_, told) =>
        {
            earned = told;
            return Task.CompletedTask;
        };
        Open();
        _player.Tap(_button);
        _player.Wait(1);
        Assert.Equal((0, true), (Coins, _button.IsEnabled));
        earned!();
        // Telling it a second time must not pay a second time.
        earned();
        _player.Frame();
        Assert.Equal(Reward, Coins);
        // The payment has to be saved, and the restart must not find a debt that it pays again.
        _player.KillAndRestart();
        _player.WaitForMenu();
        Assert.Equal(Reward, Coins);
    }

    [Fact]
    public void The_game_holds_still_until_the_film_is_over_whatever_the_window_does()
    {
        bool isHeld = false;
        TessaSortMerge.PauseSortingEvent += (_, status) => isHeld = status;
        Open();
        _player.Tap(_button);
        _player.Wait(1);
        var mixer = _player.Device.Mixer;
        // Coming back from a pause normally lets the sound go on; here the film still holds it.
        _player.Device.SetPaused(true);
        _player.Device.SetPaused(false);
        Assert.Equal((true, true), (mixer.IsPaused, isHeld));
        _player.WaitUntil(() => !IsFilmOn);
        Assert.Equal((false, false), (mixer.IsPaused, isHeld));
    }

    [Fact]
    public void A_film_that_comes_when_the_game_has_gone_on_holds_it_again_and_is_worth_the_same()
    {
        var mixer = _player.Device.Mixer;
        List<bool> told = [];
        // The network shows its film after five seconds, but Show gives up within four. The game
        // then runs on until the film appears after all and has to be held a second time.
        var ad = new RewardedAd(
            _player.Device,
            new LateNetwork(_game.Remote.Outside.RewardedVideos, _player.Time),
            _game.Economy.RewardManager
        );
        var showing = ad.Show(new(Feature.None) { Callback = () => told.Add(mixer.IsPaused) });
        _player.WaitUntil(() => showing.IsCompleted, atMost: 4);
        Assert.Equal((false, false), (IsFilmOn, mixer.IsPaused));
        _player.WaitUntil(() => IsFilmOn);
        _player.Wait(4);
        Assert.Equal((true, true), (FullScreenAd.IsAnyShowing, mixer.IsPaused));
        _player.WaitUntil(() => !IsFilmOn);
        _player.Wait(1);
        Assert.False(mixer.IsPaused);
        // One callback, and it ran after the sound had been released.
        Assert.Equal([false], told);
    }

    /// <summary>
    /// Leaves an earlier popup standing, but _button then belongs to the newest one. The half
    /// second lets the popup arrive before anybody taps.
    /// </summary>
    void Open()
    {
        UIView.Open(() =>
            new Host
            {
                HasClose = true,
                Content =
                [
                    _button = new()
                    {
                        KeyWord = LocalizationKeywords.GenericFree,
                        Reward = new(Feature.DynamicRv, new IAPReward(Reward, RewardTypes.Coins)) { Callback = () => _told++ },
                    },
                ],
            }
        );
        _player.Wait(0.5f);
    }

    // Sees a film to its end in a popup of its own, which stays open.
    void Watch(bool isExpected = true)
    {
        _player.World.Root.Find<Host>()?.Destroy();
        Open();
        int before = Coins;
        _player.Tap(_button);
        // The button is released whether the film paid or not, so the wait also ends where no
        // coins are expected.
        _player.WaitUntil(() => !_button.ButtonPressed);
        Assert.Equal(isExpected, Coins > before);
    }

    /// <summary>
    /// A type of its own, so that a search for Host finds nothing but the popups of these tests.
    /// </summary>
    sealed class Host : UIView;

    sealed class LateNetwork(IAdvertisements network, TimeProvider time) : IAdvertisements
    {
        public bool IsReady => network.IsReady;

        public bool IsOnScreen => network.IsOnScreen;

        public Task<bool> Load() => network.Load();

        public async Task Show(string placement, Action<AdEvent, AdInfo> happened)
        {
            // Waits on the player's clock, so simulated seconds count here and not real ones.
            await Task.Delay(TimeSpan.FromSeconds(5), time);
            await network.Show(placement, happened);
        }
    }
}
