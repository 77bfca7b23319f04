/*
 * Plays random days of rewards on a whole game, kills it again and again, and holds what the
 * player has against what the days were worth. The counter _days is the ledger: RewardsOf makes
 * the rewards of a day from its number alone, so the audit can work them out anew after a kill.
 * Earn draws a way to give them, while GiveRolls, Film, OpenCardPacks and the Exchange filter add
 * failures, delays and swaps. WinElsewhere writes the progress of another device into the cloud.
 */
using System.Numerics;
using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Services;
using TessaSort.Tests.Collections;

namespace TessaSort.Tests.Economy;

/// <summary>
/// Each day brings rewards, in any of the ways in which a feature may give them, and the game is killed in the middle of it, or what gives them
/// fails. In the end the player has what his days were worth, each once, and what he won on another device meanwhile.
/// </summary>
public sealed class KilledRewardsTests : IDisposable
{
    const int Kills = 40;
    const int WonElsewhere = 7;
    const string Mishap = "The dice have fallen off the table.";

    /// <summary>
    /// The order is that of the numbers in Count. The last type has no number of its own, since
    /// KindOf counts it with the one before it.
    /// </summary>
    static readonly IAPRewardType[] Types =
    [
        RewardTypes.Coins,
        RewardTypes.Hammer,
        RewardTypes.Shuffle,
        RewardTypes.WalletLives,
        RewardTypes.InfiniteLives,
        RewardTypes.NoAdsBooster,
        RewardTypes.PlayOn,
        RewardTypes.TwoCardsPack,
        RewardTypes.UniqueSixCardsPack,
    ];

    readonly Player _player;
    Random _random = new();
    Game _game = null!;
    /// <summary>
    /// Kept apart from UserState, the document that WinElsewhere overwrites in the cloud, so the
    /// count of days does not depend on progress that comes from there.
    /// </summary>
    DBInt _days = null!;
    DBInt _cards = null!;
    DBInt _rolls = null!;
    int _wonElsewhere;
    bool _hasDice = true;

    public KilledRewardsTests() =>
        _player = new(device =>
        {
            _game = Albums.Start(device, 2);
            _days = new("Days", DBCollection.Local);
            _cards = new("Cards", DBCollection.UserState) { Join = Join.Sum };
            _rolls = new("Rolls", DBCollection.UserState) { Join = Join.Sum };
            _game.Economy.RewardHandler.Free(RewardTypes.PlayOn).Add(RewardTypes.PlayOn, GiveRolls);
            Rewards.AddRewardFilter(new Exchange(() => _hasDice));
            Rewards.OpenCardPacks = OpenCardPacks;
            ((EmbeddedAdvertisements)_game.Remote.Outside.RewardedVideos).Film = Film;
            return _game;
        });

    RewardManager Rewards => _game.Economy.RewardManager;

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_earned_is_lost_or_paid_twice_however_often_the_game_is_killed(int seed)
    {
        _random = new(seed);
        _player.WaitForMenu(0);
        // Long enough that what comes is added to it.
        const int Years = 100_000_000;
        Rewards.GiveReward(
            new(Feature.None, new IAPReward(Years, RewardTypes.InfiniteLives), new IAPReward(Years, RewardTypes.NoAdsBooster))
        );
        _player.Frame();
        int[] before = Count();
        for (int kill = 1; kill <= Kills; kill++)
        {
            _hasDice = _random.Next(2) == 0;
            for (int i = _random.Next(4); i >= 0; i--)
            {
                Earn();
                Frames(_random.Next(3) == 0 ? 400 : 12);
            }
            _player.KillAndRestart();
            // The audit comes after kills 5, 10 and so on up to 40, so debts may pile up over
            // several kills.
            if (kill % 5 > 0)
                continue;
            // Without dice the filter leaves PlayOn out, and what is owed of it could keep the
            // loop below going.
            _hasDice = true;
            _player.WaitForMenu(0);
            while (Enumerable.Range(0, _days).Select(PromiseOf).Any(Rewards.IsOwed))
            {
                Frames(60);
                _player.World.Root.Run(Rewards.GivePendingRewards());
            }
            var earned = Enumerable.Range(0, _days).SelectMany(RewardsOf).ToLookup(reward => KindOf(reward.RewardType), WorthOf);
            int[] expected = [.. Types[..^1].Select((type, index) => before[index] + earned[type].Sum())];
            // Coins are at index 0, and each visit of WinElsewhere that got through added 7.
            expected[0] += _wonElsewhere;
            Assert.Equal(expected, Count());
        }
        Assert.All(_player.Errors, error => Assert.Contains(Mishap, error.Message));
    }

    [Fact]
    public void Lives_that_were_given_are_still_there_when_the_cloud_brings_the_progress_of_another_device()
    {
        _player.WaitForMenu(0);
        var lives = _game.Economy.LifeSystem;
        for (int i = 0; i < 3; i++)
            lives.SpendLife();
        _game.Remote.UserProgress.SaveUserState();
        // WinElsewhere builds on what the cloud holds, so the write has to be there first.
        _player.WaitUntil(() => _game.Remote.UserProgress.LastWrite.IsCompletedSuccessfully);
        _player.Wait(1);
        // Given after the save, so the cloud does not know of these lives when its progress is
        // taken at the next start.
        Rewards.GiveReward(new(Feature.None, new IAPReward(4, RewardTypes.WalletLives)));
        _player.Frame();
        WinElsewhere();
        _player.KillAndRestart();
        _player.WaitForMenu();
        // Three of five lives are spent, and four given make 2 + 4 = 6. The level was 2, and the
        // other device added 4.
        Assert.Equal((6, 6), (_game.App.Level.Value, _game.Economy.LifeSystem.GetLivesCount()));
    }

    // Whatever is in a pack, it is counted as one.
    static IAPRewardType KindOf(IAPRewardType type) => type.IsCardPack ? RewardTypes.TwoCardsPack : type;

    /// <summary>
    /// Exchange makes two packs of one, so a unique pack with an amount of 3 counts as 6 cards.
    /// </summary>
    static int WorthOf(IAPReward reward) => reward.RewardType == RewardTypes.UniqueSixCardsPack ? 2 * reward.Amount : reward.Amount;

    static RewardOptions PromiseOf(int day) => new((Feature)(1 + day % 3), RewardsOf(day));

    /// <summary>
    /// The day is the seed, so the same number brings the same four rewards after a kill: three
    /// drawn, with amounts of 1 to 3, and the first once more.
    /// </summary>
    static IReadOnlyList<IAPReward> RewardsOf(int day)
    {
        var random = new Random(day);
        List<IAPReward> rewards =
        [
            .. Enumerable.Range(0, 3).Select(_ => new IAPReward(random.Next(1, 4), Types[random.Next(Types.Length)])),
        ];
        // Nothing forbids to give the same thing twice.
        return [.. rewards, rewards[0]];
    }

    /// <summary>
    /// The two expiry times serve as sums: while an effect is running, a reward moves its end by
    /// its own amount.
    /// </summary>
    int[] Count() =>
        [
            _game.Economy.Coin.Balance,
            _game.Level.BoosterSystem.HammerBooster.Count,
            _game.Level.BoosterSystem.RefreshBooster.Count,
            _game.Economy.LifeSystem.WalletLivesCount,
            _player.Device.Preferences.GetInt("InfiniteLivesExpireTime"),
            _player.Device.Preferences.GetInt("NoAdsBoosterExpireTime"),
            _rolls,
            _cards,
        ];

    void Earn()
    {
        // Taken before _days goes up: with _days at 4 this is day 4, and the change to 5 brings it
        // into the audit's range of 0 to 4.
        var options = PromiseOf(_days) with { AnimationType = (RewardAnimationType)_random.Next(5) };
        switch (_random.Next(6))
        {
            case 0:
                _days.ApplyChange(1);
                Rewards.GiveReward(options);
                break;
            case 1:
                _days.ApplyChange(1);
                Rewards.AddPendingRewards(options);
                break;
            case 2:
                _days.ApplyChange(1);
                Rewards.AddPendingRewards(options);
                Frames(30);
                // The player is quick with his button.
                _player.World.Root.Run(Rewards.PayRoutine(options));
                // Starts while the first routine may still be running, and the promise must be
                // paid once all the same.
                _player.World.Root.Run(Rewards.PayRoutine(options));
                break;
            // The day is not counted here, since a kill may cut the film short; Film counts it at
            // the moment the reward is earned. With no ad ready this draw does nothing.
            case 3 when RewardedAd.Instance is { IsAdReady: true } ad:
                _ = ad.Show(options);
                break;
            case 4:
                _player.World.Root.Run(Rewards.GivePendingRewards());
                break;
            case 5:
                _game.Remote.UserProgress.SaveUserState();
                WinElsewhere();
                break;
        }
    }

    /// <summary>
    /// May fail before the change or after it, with a chance of one in four each time. After it is
    /// the harder case: the rolls are counted, yet the caller hears of a failure, and the audit
    /// allows no second payment.
    /// </summary>
    void GiveRolls(int count)
    {
        Fail();
        _rolls.ApplyChange(count);
        Fail();

        void Fail()
        {
            if (_random.Next(4) == 0)
                throw new InvalidOperationException(Mishap);
        }
    }

    void Frames(int most)
    {
        for (int frames = _random.Next(most); frames > 0; frames--)
            if (_random.Next(30) == 0)
                _player.Tap(default(Vector2));
            else
                _player.Frame();
    }

    // The next start of this one then takes everything from the cloud.
    void WinElsewhere()
    {
        var (cloud, player) = (_game.Remote.Outside.Cloud, _game.App.UserId.Value);
        var state = Task.Run(() => cloud.Get("UserState", player)).Result.Fields;
        // Without both numbers in the cloud nothing is won, and the expected coins stay as they
        // are.
        if (state.GetValueOrDefault("Coin") is not long coins || state.GetValueOrDefault("Level") is not long level)
            return;
        var saves = state.GetValueOrDefault("Saves") as Dictionary<string, object?>;
        var won = new Dictionary<string, object?>
        {
            ["Coin"] = coins + WonElsewhere,
            ["Level"] = level + 4,
            ["Saves"] = new Dictionary<string, object?> { ["another"] = (saves?.GetValueOrDefault("another") as long? ?? 0) + 1 },
        };
        Task.Run(() => cloud.Commit([new("UserState", player, won)])).Wait();
        _wonElsewhere += WonElsewhere;
    }

    Task Film(AdFormat format, Action earned)
    {
        var over = new TaskCompletionSource();
        _player.World.Root.Run(Show(_days));
        return over.Task;

        IEnumerator<Wait> Show(int day)
        {
            yield return Wait.Seconds(_random.NextSingle());
            // Another step may have used up the day while the film ran. Had it begun with _days at
            // 7 and found 8, paying would give day 7 twice.
            if (_days == day)
            {
                _days.ApplyChange(1);
                earned();
            }
            yield return Wait.Seconds(_random.NextSingle());
            over.SetResult();
        }
    }

    IEnumerator<Wait> OpenCardPacks(IReadOnlyList<IAPReward> packs, RewardOptions options, Action kept)
    {
        yield return Wait.Seconds(_random.NextSingle());
        // The cards and the word that they are kept fall into one step, so a kill during either
        // wait finds both or neither.
        _cards.ApplyChange(packs.Sum(pack => pack.Amount));
        kept();
        yield return Wait.Seconds(_random.NextSingle());
    }

    /// <summary>Two other packs come in the place of a special one, and another try only now and then.</summary>
    sealed class Exchange(Func<bool> hasDice) : IRewardFilter
    {
        public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature) =>
            [
                .. rewards
                    .Where(reward => reward.RewardType != RewardTypes.PlayOn || hasDice())
                    .SelectMany(reward =>
                        reward.RewardType == RewardTypes.UniqueSixCardsPack
                            ? Enumerable.Repeat(reward with { RewardType = RewardTypes.TwoCardsPack }, 2)
                            : [reward]
                    ),
            ];
    }
}
