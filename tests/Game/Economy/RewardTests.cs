using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Screens;

namespace TessaSort.Tests.Economy;

public sealed class RewardTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public RewardTests()
    {
        _player = new(device =>
        {
            bool isNew = _game is null;
            _game = new(device);
            if (isNew)
                _game.App.Level.SetValue(2);
            return _game;
        });
        WaitForMenu();
        // What every player begins with.
        _game.Economy.Coin.Spend(Coins, "test");
    }

    RewardManager Rewards => _game.Economy.RewardManager;

    int Coins => _game.Economy.Coin.Balance;

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void What_was_promised_is_paid_once_whenever_the_process_ends(int framesBeforePaying)
    {
        // Two that are alike, and one that its own screen pays.
        Rewards.AddPendingRewards(Coin(50));
        Rewards.AddPendingRewards(Coin(50));
        Rewards.AddPendingRewards(Coin(7, Feature.Leagues));
        for (int i = 0; i < framesBeforePaying; i++)
            _player.Frame();
        _player.World.Root.Run(Rewards.PayRoutine(Coin(7, Feature.Leagues)));
        _player.Frame();
        _player.KillAndRestart();
        WaitForMenu();
        Assert.Equal(107, Coins);
        _player.World.Root.Run(Rewards.PayRoutine(Coin(50)));
        _player.KillAndRestart();
        WaitForMenu();
        Assert.Equal(107, Coins);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Nothing_that_fails_keeps_a_reward_back()
    {
        Rewards.AddRewardFilter(new Broken());
        Rewards.Shows[RewardAnimationType.Chest] = (_, _) => throw new InvalidOperationException("The chest is stuck.");
        bool isOver = false;
        Rewards.GiveReward(Coin(30) with { AnimationType = RewardAnimationType.Chest, Callback = () => isOver = true });
        _player.Frame();
        Assert.Equal((30, true), (Coins, isOver));
        Assert.Equal(2, _player.Errors.Count);
    }

    [Fact]
    public void The_reports_hear_of_one_thing_by_its_name_and_of_several_together()
    {
        List<string> heard = [];
        AnalyticsEvents.LogItemCollected += (placement, name, amount) => heard.Add($"{placement}: {amount} {name}");
        AnalyticsEvents.LogMultipleItemsCollected += (placement, rewards) => heard.Add($"{placement}: {rewards.Count} things");
        Rewards.GiveReward(Coin(30) with { Placement = "wheel" });
        Rewards.GiveReward(new(Feature.None, new IAPReward(1, RewardTypes.Coins), new(1, RewardTypes.Hammer)) { Placement = "chest" });
        Rewards.GiveReward(Coin(5));
        Assert.Equal(["wheel: 30 coins", "chest: 2 things"], heard);
    }

    [Fact]
    public void Card_packs_are_owed_until_there_are_cards()
    {
        Rewards.GiveReward(new(Feature.DailyReward, new IAPReward(1, RewardTypes.TwoCardsPack)));
        _player.Restart();
        WaitForMenu();
        // No feature need show its gift again for something that nobody can open.
        Assert.False(Rewards.IsOwed(Feature.DailyReward));
        Action? kept = null;
        Rewards.OpenCardPacks = (_, _, isKept) =>
        {
            kept = isKept;
            return Enumerable.Empty<Wait>().GetEnumerator();
        };
        _player.World.Root.Run(Rewards.GivePendingRewards());
        _player.TapUntil(() => kept is not null);
        Assert.True(Rewards.IsOwed(Feature.DailyReward));
        kept!();
        Assert.False(Rewards.IsOwed(Feature.DailyReward));
    }

    [Fact]
    public void An_unreadable_promise_is_set_aside_and_coins_are_never_less_than_none()
    {
        _player.Device.Preferences.SetText("PendingRewards", """{"Items":[{"Feature":"Pinata","Items":[{"Amount":5""");
        _player.Frame();
        _player.KillAndRestart();
        WaitForMenu();
        Rewards.AddPendingRewards(Coin(20));
        _player.Frame();
        _player.KillAndRestart();
        WaitForMenu();
        Assert.Contains("Pinata", _player.Device.Preferences.GetText("PendingRewards.unreadable"));
        Assert.False(_game.Economy.Coin.Spend(21, "test"));
        Assert.True(_game.Economy.Coin.Spend(20, "test"));
        Assert.Equal(0, Coins);
    }

    static RewardOptions Coin(int amount, Feature feature = Feature.DailyReward) => new(feature, new IAPReward(amount, RewardTypes.Coins));

    void WaitForMenu()
    {
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is { IsActive: true });
        _player.Wait(1);
    }

    sealed class Broken : IRewardFilter
    {
        public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature) =>
            throw new InvalidOperationException("Nobody asked me.");
    }
}
