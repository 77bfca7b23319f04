/*
 * Turns the prize wheel through a simulated player and reads from the balance which prize it
 * brought. By default the slices hold 100 to 800 coins, so a gain tells which slice paid it. Each
 * start takes up _document anew and sets _game. Open makes a free spin ready and opens the wheel,
 * Press works a button by its text, and BuySpin uses up the free spin first and returns with a
 * payment on its way.
 */
using System.Numerics;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Daily;

/// <summary>On the wheel of these tests lie only coins, and each slice has another amount.</summary>
public sealed class SpinWheelTests : IDisposable
{
    /// <summary>
    /// The level from which there is a wheel, written into the document as MinLevel.
    /// </summary>
    const int Unlock = 10;

    readonly Player _player;
    Game _game = null!;
    string _document = Document(Coins(8), Coins(8));

    public SpinWheelTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "SpinWheelRemoteConfig", _document);
            return _game = Menus.Start(device, Unlock + 4);
        });

    SpinWheelData Data => _game.SpinWheel.SpinWheelData;

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Free_spins_take_5_10_15_and_then_always_20_levels()
    {
        _player.WaitForMenu();
        var level = _game.App.Level;
        level.SetValue(Unlock - 1);
        Assert.False(Data.IsSpinWheelUnlocked());
        // As it comes back from the cloud.
        Data.NextSpinUnlock.SetValue(0);
        level.SetValue(Unlock);
        Assert.True(Data.IsSpinWheelUnlocked());
        Assert.Equal((1, 5), (Data.SpinWheelLevelCompleted(), Data.GetNextUnlockValue()));
        List<int> spins = [];
        for (; level < 100; level.ApplyChange(1))
            while (Data.UseFreeSpin() is not null)
                spins.Add(level);
        // Level 10 is the first of five that count, so the first spin comes at 14. Then 10, 15 and
        // 20 levels are added, which makes 24, 39 and 59, and 20 each time from there.
        Assert.Equal([14, 24, 39, 59, 79, 99], spins);
        // However far away the next one has come to be, nobody waits longer.
        Data.NextSpinUnlock.SetValue(10_000);
        // The loop ended at level 100 with its last spin taken at 99. The target of 10,000 gives
        // nothing here, but at 120 there must be a spin.
        Assert.Null(Data.UseFreeSpin());
        level.ApplyChange(20);
        Assert.NotNull(Data.UseFreeSpin());
    }

    [Fact]
    public void Only_levels_that_count_for_the_next_spin_are_news()
    {
        _player.WaitForMenu();
        var level = _game.App.Level;
        // He came here from where there is no wheel yet.
        level.SetValue(Unlock - 4);
        Data.ProgressSeen();
        level.SetValue(Unlock);
        // Four levels were gained since ProgressSeen, but just the one that unlocks the wheel
        // counts.
        Assert.Equal(1, Data.FloaterLevelStack);
        level.SetValue(Unlock + 8);
        Assert.NotNull(Data.UseFreeSpin());
        Assert.Equal(0, Data.FloaterLevelStack);
    }

    [Fact]
    public void The_level_that_brings_the_free_spin_opens_the_wheel_and_any_other_only_counts()
    {
        foreach (int won in new[] { Unlock + 2, Unlock + 3 })
        {
            // Winning level 12 leads to 13, the fourth level that counts, and winning 13 leads to
            // 14, the fifth, which brings the spin. The win is noted before the restart so that
            // the next menu follows it.
            _game.App.Level.SetValue(won + 1);
            _game.Level.IsLevelComplete.SetValue(true);
            _player.Restart();
            _player.WaitForMenu();
            _player.Wait(2);
            Assert.Equal(won == Unlock + 3, _player.World.Root.Find<SpinWheelView>() is not null);
        }
    }

    [Fact]
    public void The_wheel_stops_at_what_was_drawn_and_ticks_once_for_each_slice()
    {
        _player.WaitForMenu();
        for (int spin = 0; spin < 12; spin++)
        {
            Open();
            int before = Balance;
            Press("Spin");
            int ticks = 0;
            _player.Device.Vibrated += Count;
            var wheel = _player.Find<SpinWheel>();
            _player.WaitUntil(() => !wheel.IsSpinning);
            _player.Device.Vibrated -= Count;
            // The piece whose own Z axis points highest in the world is the one at the top.
            var top = wheel.FindAll<SpinWheelSlicePiece>().MaxBy(piece => piece.ToWorld(Vector3.UnitZ).Z)!;
            // With eight slices, 32 to 40 ticks are four to five turns.
            Assert.InRange(ticks, 32, 40);
            // The lamps go on blinking, and then he has it.
            _player.Wait(2);
            Assert.Equal(top.Reward.Amount, Balance - before);
            _player.TapUntil(() => _player.World.Root.Find<CollectiveRewardsView>() is null);
            _player.Wait(3);
            Press("No thanks");
            _player.Wait(0.5f);

            void Count(float strength) => ticks++;
        }
    }

    [Fact]
    public void Killed_at_any_time_a_spin_brings_its_prize_once()
    {
        _player.WaitForMenu();
        // The kills range from the moment of the press to eight seconds after it. Even at 0 the
        // spin must already be on record, so that a prize not yet paid comes with the next start.
        foreach (float seconds in new[] { 0, 0.02f, 2, 5.2f, 6.5f, 8 })
        {
            Open();
            int before = Balance;
            int used = Data.SpinWheelUsed;
            Press("Spin");
            _player.Wait(seconds);
            for (int i = 0; i < 2; i++)
            {
                _player.KillAndRestart();
                _player.WaitForMenu();
                _player.TapUntil(() => !_player.World.Root.FindAll<RewardStage>().Any());
                Assert.Equal(used + 1, Data.SpinWheelUsed);
                // The second restart may add nothing: the gain is still the amount of one slice,
                // and the spin has counted once.
                Assert.Contains(Balance - before, Enumerable.Range(1, 8).Select(i => 100 * i));
                before = i == 0 ? before : Balance;
            }
        }
    }

    [Theory]
    [InlineData(Failure.None, 0)]
    [InlineData(Failure.None, 3)]
    [InlineData(Failure.None, 7)]
    [InlineData(Failure.NextStart, 1)]
    public void A_spin_that_was_paid_for_brings_its_prize_once_though_the_game_is_killed(Failure failure, float seconds)
    {
        int before = BuySpin(failure);
        _player.Wait(seconds);
        for (int i = 0; i < 2; i++)
        {
            _player.KillAndRestart();
            _player.WaitForMenu();
            _player.TapUntil(() => !_player.World.Root.FindAll<RewardStage>().Any());
            Assert.Contains(Balance - before, Enumerable.Range(1, 8).Select(i => 100 * i));
        }
    }

    [Fact]
    public void A_payment_that_comes_after_everybody_has_given_up_still_brings_its_prize_at_once()
    {
        int before = BuySpin(Failure.Slow);
        // The payment takes 12 of these seconds. The 2 that are left are too few for the wheel to
        // turn, yet the coins and their view must be there.
        _player.Wait(14);
        Assert.Contains(Balance - before, Enumerable.Range(1, 8).Select(i => 100 * i));
        Assert.NotNull(_player.World.Root.Find<CollectiveRewardsView>());
    }

    [Fact]
    public void Other_goods_that_come_late_do_not_tell_what_the_wheel_will_show()
    {
        int before = BuySpin(Failure.None);
        _player.Wait(2);
        ((IPaymentListener)_game.Store.IAPStore).Delivered(new("coinpack1", "late"));
        _player.Wait(1);
        Assert.True(_player.Find<SpinWheel>().IsSpinning);
        // Just the 1000 coins of the late pack may show. The prize of the paid spin must not be
        // seen in the balance while the wheel still turns.
        Assert.Equal(before + 1000, Balance);
    }

    [Fact]
    public void Escape_closes_the_wheel_where_a_button_does()
    {
        // At level 10 no free spin is ready, so Escape may close the wheel.
        _game.App.Level.SetValue(Unlock);
        _player.WaitForMenu();
        _player.Tap(_player.Find<SpinWheelButton>());
        Escape();
        Assert.Null(_player.World.Root.Find<SpinWheelView>());
        Open();
        // With a free spin waiting the wheel must stay open, or the next Press would not find it.
        Escape();
        Press("Spin");
        Escape();
        _player.Wait(8);
        _player.TapUntil(() => _player.World.Root.Find<CollectiveRewardsView>() is null);
        _player.Wait(3);
        Escape();
        Assert.Null(_player.World.Root.Find<SpinWheelView>());

        void Escape()
        {
            _player.Device.SetBack(true);
            _player.Device.SetBack(false);
            _player.Wait(0.5f);
        }
    }

    [Fact]
    public void Each_slice_comes_as_often_as_it_should_and_the_first_has_what_is_missing()
    {
        _document = Document(
            [
                """{"Reward": {"Type": "Coin", "Amount": 1}, "Probability": 0.1}""",
                """{"Reward": {"Type": "PlayOn", "Amount": 1}, "Probability": 0.05}""",
                // Nobody could take them now.
                """{"Reward": {"Type": "SixCardsPack", "Amount": 4}, "Probability": 0.05}""",
                """{"Reward": {"Type": 0, "Amount": 2}, "Probability": 0.5}""",
                """{"Reward": {"Type": "Coin", "Amount": 3}, "Probability": 0.2}""",
            ],
            []
        );
        _player.Restart();
        _player.WaitForMenu();
        // Counted by amount, and PlayOn has 1 like the first slice. Without the six cards the
        // chances add up to 0.85. The missing 0.15 goes to the first slice, so amount 1 should
        // come 0.1 + 0.15 + 0.05 = 0.3 of the time, about 3000 in 10,000. Amount 4 must not come
        // at all.
        var drawn = Enumerable.Range(0, 10_000).CountBy(_ => Data.GetRandomReward(SpinWheelRewardType.FreeRewards)!.Amount).ToDictionary();
        Assert.Equal(3, drawn.Count);
        // 200 either way is at least four standard deviations, which are 50 at a chance of one
        // half, so bad luck will hardly fail the test.
        Assert.InRange(drawn[1], 2800, 3200);
        Assert.InRange(drawn[2], 4800, 5200);
        Assert.InRange(drawn[3], 1800, 2200);
    }

    [Fact]
    public void A_wheel_that_is_emptied_while_it_is_open_keeps_the_spin_and_nobody_in()
    {
        _player.WaitForMenu();
        Open();
        Data.RemoteConfig.RemoteJsonVariable.SetValue(Document([], []));
        Data.RemoteConfig.Init();
        // The wheel has nothing left to draw from. It must close, and the spin must stay unused.
        Press("Spin");
        _player.Wait(0.5f);
        Assert.Null(_player.World.Root.Find<SpinWheelView>());
        Assert.Equal(0, Data.SpinWheelUsed);
    }

    /// <summary>
    /// Eight slices at 0.125 add up to 1, so nothing is missing for the first to fill. The checks
    /// for 100 to 800 coins rest on these amounts.
    /// </summary>
    static string[] Coins(int slices) =>
        [.. Enumerable.Range(1, slices).Select(i => $$"""{"Reward": {"Type": "Coin", "Amount": {{100 * i}}}, "Probability": 0.125}""")];

    static string Document(string[] free, string[] paid) =>
        $$"""
            {
              "IsEnabled": true, "FeatureEnabled": true, "MinLevel": {{Unlock}},
              "RewardsList": [{{string.Join(',', free)}}], "IAPRewardsList": [{{string.Join(',', paid)}}]
            }
            """;

    void Open()
    {
        Data.FillSpinWheel();
        _player.Tap(_player.Find<SpinWheelButton>());
        _player.Wait(1);
    }

    // The free spin comes first.
    int BuySpin(Failure failure)
    {
        _player.WaitForMenu();
        Open();
        Press("Spin");
        // Long enough for the free spin to end, so that its prize is in the balance before the
        // count begins.
        _player.Wait(8);
        _player.TapUntil(() => _player.World.Root.Find<CollectiveRewardsView>() is null);
        _player.Wait(3);
        int before = Balance;
        var failures = _game.Remote.Outside.Settings.Failures;
        (failures.Payments, failures.SlowSeconds) = (failure, 12);
        var view = _player.Find<SpinWheelView>();
        _player.Tap(view.FindAll<Button>().Single(button => button.FindAll<Label>().Any(label => label.Text == "$1.99")));
        _player.Wait(1);
        _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(button => button is { IsActive: true } and not RoundButton));
        return before;
    }

    /// <summary>
    /// The wheel must be open and show exactly one button with this text.
    /// </summary>
    void Press(string text) => _player.Tap(_player.Find<SpinWheelView>().FindAll<Button>().Single(button => button.Text == text));
}
