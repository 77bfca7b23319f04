/*
 * Tests the rules of the dice round by calling RollAndWinSystem directly: what a roll costs, what
 * it can win and when a round ends or is replaced. The constructor starts a game with an album and
 * deals a round through Initialize; the tests then roll, or change the saved round to reach a
 * certain state. Statistical checks skip the system and use RollAndWinDraw on the round's data.
 * Dispose also fails a test whose player has logged an error.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using static TessaSort.Collections.RollAndWinDiceRollResultType;

namespace TessaSort.Tests.Collections;

/// <summary>The rules of the dice, without their screen.</summary>
public sealed class RollAndWinTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Progress reported for missions of type RollnWin only; updates of other types add 0.
    /// </summary>
    int _missions;

    public RollAndWinTests()
    {
        _player = new(device =>
        {
            _game = Dice.Start(device);
            WeeklyQuestEvents.MissionUpdated += (type, _, count) => _missions += type == WeeklyQuestMissionType.RollnWin ? count : 0;
            return _game;
        });
        System.Initialize();
    }

    /// <summary>
    /// Within this class the name System means this property and not the .NET namespace.
    /// </summary>
    RollAndWinSystem System => _game.Collections.RollAndWin.RollAndWinSystem;

    int Coins => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// Follows a whole round. The first roll costs nothing and must give three of a kind with a
    /// card; from then on each roll costs 30 coins, until the next card completes the round.
    /// </summary>
    [Fact]
    public void The_first_roll_is_free_and_wins_a_card_and_the_last_card_ends_the_round()
    {
        int before = Coins;
        var first = System.RollDices(RollType.Coin)!;
        Assert.Equal((ThreeOfAKind, true, 0, before), (first.ResultType, first.Reward.IsCard, first.Reward.RewardItem.Amount, Coins));
        Assert.Equal((1, 0, 0, 1), Counts(System.UserData));

        int rolls = 1;
        while (!System.IsCompleted)
        {
            // Pays for exactly one roll. The balance drops by the full 30 even if the roll wins
            // coins, so the prize isn't added within RollDices.
            _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(30, RewardTypes.Coins)));
            int coins = Coins;
            Assert.NotNull(System.RollDices(RollType.Coin));
            Assert.Equal(coins - 30, Coins);
            rolls++;
        }
        // One of five is sure to be a card.
        Assert.InRange(rolls, 2, 6);
        Assert.Equal(
            ("Vacuum", 1, 1),
            (System.UserData.LastDiceRollResults.Reward.RewardItem.Type, System.LifetimeRollAndWinCompleted, _missions)
        );
        Assert.Null(System.RollDices(RollType.Rv));
    }

    /// <summary>
    /// Checks the order in which rolls are paid for. The 29 coins are one short of the price, so at
    /// the end, with no dice or films left, both ways to roll must return null and change nothing.
    /// </summary>
    [Fact]
    public void Given_dice_go_first_then_films_and_then_coins()
    {
        System.RollDices(RollType.Coin);
        System.DiceRollsCount.SetValue(1);
        _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(29, RewardTypes.Coins)));
        Assert.Equal(RollType.Wallet, System.GetRollType());
        System.RollDices(RollType.Wallet);
        Assert.Equal((0, 29), (System.DiceRollsCount.Value, Coins));
        // The roll just made may have won a card and so ended the round. Clearing both numbers
        // keeps it open, whatever came up.
        System.UserDataJson.Change<RollAndWinUserData>(static user => (user.CardsCollected, user.AttemptsSinceLastCards) = (0, 0));
        Assert.Equal(RollType.Rv, System.GetRollType());
        System.UserDataJson.Change<RollAndWinUserData>(static user => user.RVsWatched = 2);
        Assert.Equal(RollType.Coin, System.GetRollType());
        int rolls = System.UserData.RollsCount;
        Assert.Null(System.RollDices(RollType.Coin));
        Assert.Null(System.RollDices(RollType.Wallet));
        Assert.Equal((rolls, 29), (System.UserData.RollsCount, Coins));
    }

    /// <summary>
    /// A round keeps the rules it was dealt with: the price in the config goes to 999 at once, but
    /// the running round stays at 30. After 86,390 seconds Initialize leaves it alone; 20 seconds
    /// later the day is over and a new round takes the new price.
    /// </summary>
    [Fact]
    public void A_day_later_there_are_new_dice_and_a_round_keeps_its_rules()
    {
        System.RollDices(RollType.Coin);
        System.RemoteConfig.Data.FreemiumConfig.CoinsRequiredForRoll = 999;
        var before = System.UserData;
        Assert.Equal(30, before.Rules.CoinsRequiredForRoll);
        _player.Time.Calendar += TimeSpan.FromSeconds(86_390);
        System.Initialize();
        Assert.Equal(before.StartTime, System.UserData.StartTime);
        _player.Time.Calendar += TimeSpan.FromSeconds(20);
        System.Initialize();
        Assert.Equal(
            (0, 999, 6),
            (System.UserData.RollsCount, System.UserData.Rules.CoinsRequiredForRoll, System.UserData.RewardsOnDice.Count)
        );
    }

    /// <summary>
    /// Compares how often each result comes up with the probabilities in the round's own tables.
    /// </summary>
    [Fact]
    public void Ten_thousand_rolls_keep_to_the_tables()
    {
        var user = System.UserData;
        (user.Rules.MinNumRollsTillNextCard, user.Rules.MaxNumRollsTillNextCard) = (0, int.MaxValue);
        var chances = user.Rules.Probabilities;
        // High enough for the last row of DiceProbabilities to apply, which is the one compared
        // below.
        user.AttemptsSinceLastThreeOfAKind = 12;
        var random = new Random(1);
        var results = Enumerable
            .Range(0, 10_000)
            .Select(_ => new RollAndWinDraw(user, isFirst: false, random).GetDiceRollResults())
            .ToList();
        var last = chances.DiceProbabilities[^1];
        Near(last.ZeroSameProbability, results.Count(static result => result.ResultType == ZeroSame), results.Count);
        Near(last.TwoSameProbability, results.Count(static result => result.ResultType == TwoSame), results.Count);

        var threes = results.FindAll(static result => result.ResultType == ThreeOfAKind);
        // What decides that there are three does not decide what is on them.
        Near(chances.CardProbabilities[0].Probability, threes.Count(static result => result.Reward.IsCard), threes.Count, 0.04f);
        var others = threes.FindAll(static result => !result.Reward.IsCard);
        var weights = user
            .RewardsOnDice.Where(static face => !face.IsCard)
            .ToDictionary(
                static face => face.RewardItem.Type,
                face => chances.RewardProbabilities.Find(entry => entry.Type == face.RewardItem.Type)!.Probabilities[0].Probability
            );
        // The weights needn't add up to 1, so each is divided by their sum: 0.2 and 0.3 would be
        // expected as 0.4 and 0.6.
        foreach (var (type, weight) in weights)
            Near(weight / weights.Values.Sum(), others.Count(result => result.Reward.RewardItem.Type == type), others.Count, 0.04f);

        foreach (var result in results)
            Assert.Equal(3 - (int)result.ResultType, result.Results.Distinct().Count());
    }

    /// <summary>
    /// One card face leaves five faces to fill from a pool of one to three entries. Moonstone must
    /// not get onto a die, since only the card face may have a type that RewardTypes can't find.
    /// </summary>
    [Theory]
    [InlineData("""[{"Type": "Coins", "Amount": 5}]""")]
    [InlineData("""[{"Type": "Coins", "Amount": 5}, {"Type": "Coins", "Amount": 9}, {"Type": "Moonstone", "Amount": 2}]""")]
    public void Too_few_prizes_still_fill_all_faces(string pool)
    {
        System.RemoteConfig.Data.FreemiumConfig.Rewards.RewardsToChooseFrom = Json.Read<List<RewardData>>(pool);
        // An empty record makes Initialize deal a new round from the changed pool; the running one
        // would keep its old faces.
        System.SaveUserData(new());
        System.Initialize();
        Assert.Equal(6, System.UserData.RewardsOnDice.Count);
        // On a face without a toy he would see a card, and win nothing.
        Assert.Single(System.UserData.RewardsOnDice, static face => RewardTypes.Find(face.RewardItem.Type) is null);
        var draw = new RollAndWinDraw(System.UserData, isFirst: false, new(3));
        for (int i = 0; i < 200; i++)
            Assert.Equal(3, draw.GetDiceRollResults(ZeroSame).Results.Distinct().Count());
    }

    static (int, int, int, int) Counts(RollAndWinUserData user) =>
        (user.CardsCollected, user.AttemptsSinceLastCards, user.AttemptsSinceLastThreeOfAKind, user.RollsCount);

    /// <summary>
    /// With 10,000 draws the standard deviation of a share is at most 0.005, so the default
    /// tolerance is three of them. Smaller samples pass a wider one.
    /// </summary>
    static void Near(float expected, int count, int all, float tolerance = 0.015f) => Assert.Equal(expected, (float)count / all, tolerance);
}
