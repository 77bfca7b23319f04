/*
 * Holds the reward manager to its word: what was promised is paid once, across restarts, failures
 * and a second device. The constructor starts a game in its menu and spends the starting coins, so
 * tests can compare balances with bare sums. A typical test promises or gives something, lets
 * frames pass or runs a payment routine on the world's root, and then asks the balance or IsOwed.
 * The function given to the player replaces _game when it starts one, so the manager is reached
 * through the Rewards property and not through a kept reference.
 */
using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Tests.Collections;

namespace TessaSort.Tests.Economy;

public sealed class RewardTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public RewardTests()
    {
        _player = new(device => _game = Menus.Start(device, 2));
        _player.WaitForMenu();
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
        // The sum of all three is 50 + 50 + 7 = 107. The two of 50 must not be taken for one
        // promise, and the 7 must not be paid both by its screen below and by the menu.
        Rewards.AddPendingRewards(Coin(7, Feature.Leagues));
        for (int i = 0; i < framesBeforePaying; i++)
            _player.Frame();
        _player.World.Root.Run(Rewards.PayRoutine(Coin(7, Feature.Leagues)));
        _player.ReturnToMenu();
        Assert.Equal(107, Coins);
        // Both promises of 50 are met by now, so asking for one again must add nothing: 107 stays,
        // not 157.
        _player.World.Root.Run(Rewards.PayRoutine(Coin(50)));
        _player.KillAndRestart();
        _player.WaitForMenu();
        Assert.Equal(107, Coins);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Nothing_that_fails_keeps_a_reward_back()
    {
        // The filter and the chest's show both throw, so the 30 coins and the callback must come
        // without their help. Both failures are still reported, hence two errors.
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
    public void Card_packs_stay_promised_until_they_are_opened_whatever_they_are_exchanged_for()
    {
        // As earlier versions wrote it.
        _player.Device.Preferences.SetText(
            "PendingRewards",
            """{"Items":[{"Feature":"DailyReward","Items":[{"Amount":1,"Type":"IAPRewardType_TwoCardsPack"}]}]}"""
        );
        _player.ReturnToMenu();
        var pack = new RewardOptions(Feature.DailyReward, new IAPReward(1, RewardTypes.TwoCardsPack));
        // No feature need show its gift again for something that nobody can open.
        Assert.False(Rewards.IsOwed(pack));
        IReadOnlyList<IAPReward> opened = [];
        Action? kept = null;
        for (int menu = 0; menu < 3; menu++)
        {
            // Cleared in each round, or TapUntil would stop at once on the callback of the round
            // before.
            kept = null;
            Albums.Begin(_game);
            // One pack becomes two each time it is given. Were the doubled list stored as the
            // promise, the second round would open four and the third eight.
            Rewards.AddRewardFilter(new Doubling());
            Rewards.OpenCardPacks = (packs, _, isKept) =>
            {
                (opened, kept) = (packs, isKept);
                // The opening ends at once without calling isKept, so the end of the routine alone
                // must not settle the promise.
                return Enumerable.Empty<Wait>().GetEnumerator();
            };
            _player.World.Root.Run(Rewards.GivePendingRewards());
            _player.TapUntil(() => kept is not null);
            Assert.Equal((2, true), (opened.Count, Rewards.IsOwed(pack)));
            // No restart after the last round, so the callback used below belongs to the game that
            // is still running.
            if (menu < 2)
                _player.KillAndRestart();
            _player.WaitForMenu();
        }
        kept!();
        kept();
        Assert.False(Rewards.IsOwed(pack));
    }

    [Fact]
    public void One_promise_of_a_feature_is_not_another()
    {
        Rewards.AddPendingRewards(Coin(50));
        Rewards.AddPendingRewards(Coin(70));
        _player.World.Root.Run(Rewards.PayRoutine(Coin(50)));
        // Both promises share feature and type, so the amount has to tell them apart.
        Assert.Equal((false, true), (Rewards.IsOwed(Coin(50)), Rewards.IsOwed(Coin(70))));
    }

    [Fact]
    public void The_tokens_of_an_event_wait_until_it_comes_again()
    {
        var (rolls, isRunning) = (new DBInt("Rolls", DBCollection.Local), false);
        // Whenever isOpen is called it reads the local variable, so setting isRunning later opens
        // the way for the tokens.
        _game.Economy.RewardHandler.Free(RewardTypes.PlayOn).Add(RewardTypes.PlayOn, rolls.ApplyChange, isOpen: () => isRunning);
        var gift = new RewardOptions(Feature.DailyReward, new IAPReward(3, RewardTypes.PlayOn));
        Rewards.GiveReward(gift);
        Assert.Equal((0, false), (rolls.Value, Rewards.CanGive(gift.Rewards[0], gift.Feature)));
        isRunning = true;
        Assert.True(Rewards.IsOwed(gift));
        _player.World.Root.Run(Rewards.GivePendingRewards());
        Assert.Equal(3, rolls.Value);
    }

    [Fact]
    public void Of_two_that_find_room_for_one_the_other_waits()
    {
        var rolls = new DBInt("Rolls", DBCollection.Local);
        // The first gift of 3 shuts the way for the second, as rolls is then no longer 0. The
        // second must stay promised, so the count is 3 and not 6.
        _game.Economy.RewardHandler.Free(RewardTypes.PlayOn).Add(RewardTypes.PlayOn, rolls.ApplyChange, isOpen: () => rolls == 0);
        var gift = new RewardOptions(Feature.DailyReward, new IAPReward(3, RewardTypes.PlayOn));
        Rewards.AddPendingRewards(gift);
        Rewards.AddPendingRewards(gift);
        _player.World.Root.Run(Rewards.GivePendingRewards());
        Assert.Equal(3, rolls.Value);
        rolls.SetValue(0);
        Assert.True(Rewards.IsOwed(gift));
    }

    [Fact]
    public void What_fails_before_it_has_kept_a_reward_leaves_it_promised_and_later_takes_nothing_back()
    {
        var rolls = new DBInt("Rolls", DBCollection.Local);
        bool isEarly = true;
        _game
            .Economy.RewardHandler.Free(RewardTypes.PlayOn)
            .Add(
                RewardTypes.PlayOn,
                count =>
                {
                    // The early failure comes before anything is counted, the late one after. The
                    // first must leave the promise standing; the second must end it, or each later
                    // round would add 3 more.
                    if (isEarly)
                        throw new InvalidOperationException("There is no table.");
                    rolls.ApplyChange(count);
                    throw new InvalidOperationException("The dice have fallen off the table.");
                }
            );
        var gift = new RewardOptions(Feature.DailyReward, new IAPReward(3, RewardTypes.PlayOn), new(50, RewardTypes.Coins));
        Rewards.GiveReward(gift);
        Assert.Equal((0, 50, true), (rolls.Value, Coins, Rewards.IsOwed(gift)));
        isEarly = false;
        // Three rounds, but one payment: 3 rolls instead of 9, and the coins stay at 50. The
        // second error is the late failure of the first round.
        for (int menu = 0; menu < 3; menu++)
            _player.World.Root.Run(Rewards.GivePendingRewards());
        Assert.Equal((3, 50, false), (rolls.Value, Coins, Rewards.IsOwed(gift)));
        Assert.Equal(2, _player.Errors.Count);
    }

    [Fact]
    public void An_unreadable_promise_is_set_aside_and_coins_are_never_less_than_none()
    {
        // The text breaks off in the middle, so it cannot be parsed. It has to be kept under
        // another key and must not hinder the promise of 20 made after it.
        _player.Device.Preferences.SetText("PendingRewards", """{"Items":[{"Feature":"Pinata","Items":[{"Amount":5""");
        _player.ReturnToMenu();
        Rewards.AddPendingRewards(Coin(20));
        _player.ReturnToMenu();
        Assert.Contains("Pinata", _player.Device.Preferences.GetText("PendingRewards.unreadable"));
        Assert.False(_game.Economy.Coin.Spend(21, "test"));
        Assert.True(_game.Economy.Coin.Spend(20, "test"));
        Assert.Equal(0, Coins);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Of_cards_on_one_device_and_coins_for_them_on_another_the_coins_are_taken_back(bool hasCardsHere)
    {
        var (cards, coins) = (Given(1, RewardTypes.ThreeCardsPack), Given(30, RewardTypes.Coins));
        var joined = hasCardsHere ? GivenRewards.Join(new(), cards, coins) : GivenRewards.Join(new(), coins, cards);
        Assert.Equal(RewardTypes.Coins.Name, Assert.Single(joined.Twice).Type);

        // Both records carry the same name, which is what makes cards and coins two payments for
        // one chest.
        static GivenRewards Given(int amount, IAPRewardType type) =>
            new() { Items = [new() { Name = "RaceEvent/1/chest", Rewards = [new(amount, type.Name)] }] };
    }

    [Theory]
    // Another device has given the coins of a step, and lets its chest wait; or it has given that, too.
    [InlineData(5, 20)]
    [InlineData(20, 0)]
    public void What_another_device_lets_wait_is_still_owed(int given, int owed)
    {
        _player.Device.Preferences.SetText(
            "WaitingRewards",
            """{"Items": [{"Feature": "Pinata", "Items": [{"Amount": 20, "Type": "Coins"}], "Name": "1/2", "Waits": true}]}"""
        );
        // The name is the feature and the name of the waiting reward, joined by a slash. With 5
        // given, the amounts differ and the 20 are still owed; with 20 given, the waiting reward
        // has been paid and nothing is added.
        _player.Device.Preferences.SetText(
            "GivenRewards",
            $$"""{"Items": [{"Name": "Pinata/1/2", "Rewards": [{"Amount": {{given}}, "Type": "Coins"}]}], "Elsewhere": ["Pinata/1/2"]}"""
        );
        // The texts were written straight into the preferences, so the variables have to read them
        // again before the lists are joined.
        foreach (var (_, variable) in DBManager.Shared)
            variable.Load();
        Rewards.Joined();
        Rewards.PayBeforeLeaving();
        Assert.Equal(owed, Coins);
    }

    static RewardOptions Coin(int amount, Feature feature = Feature.DailyReward) => new(feature, new IAPReward(amount, RewardTypes.Coins));

    sealed class Doubling : IRewardFilter
    {
        public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature) => [.. rewards, .. rewards];
    }

    sealed class Broken : IRewardFilter
    {
        public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature) =>
            throw new InvalidOperationException("Nobody asked me.");
    }
}
