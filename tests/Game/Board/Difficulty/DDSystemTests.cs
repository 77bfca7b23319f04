/*
 * Checks how `DDSystem` arrives at its multiplier and at a level's difficulty. It draws on a JSON
 * test read by `DDIncreaseTestConfig`, on a row of the level catalog, and on values set from
 * outside. The constructor builds the system around shared variables, and the tests change these
 * afterwards. `UseTest` writes the rules into the JSON text and then lets the config read them.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class DDSystemTests
{
    /// <summary>
    /// A piece of JSON without outer braces, since `UseTest` puts it inside a larger object.
    /// </summary>
    const string Streak = """ "TestType":1,"StreakLevels":2,"DDValue":20,"HasThresholdDifficulty":true,"Difficulty":2 """;
    const string Attempts = """
        "TestType":5,"Attempts":[{"AttemptNumber":3,"DDValue":30,"DifficultyChange":5},{"AttemptNumber":2,"DDValue":10,"DifficultyChange":4}]
        """;

    /// <summary>
    /// The config and the system hold these very objects, so `SetValue` in a test reaches them
    /// without building them anew.
    /// </summary>
    readonly Int _playerLevel = new(7);
    readonly Int _attempts = new(2);
    readonly Bool _isInRolodex = new();
    readonly DBString _test;
    readonly DDIncreaseTestConfig _testConfig;
    readonly DDSystem _difficulty;

    public DDSystemTests()
    {
        // Comes first, because the `DBString` below needs an open store.
        DBManager.Open(new());
        _test = new("test", DBCollection.RemoteConfig);
        // Results and coins are functions, which lets a test replace them after the system was
        // built.
        _testConfig = new(_test, _playerLevel) { LevelResults = () => [], Coins = () => 500 };
        _difficulty = new(_testConfig, _isInRolodex, _attempts, new());
        _difficulty.Init(new());
    }

    [Fact]
    public void The_least_multiplier_wins_and_none_leaves_the_level_alone()
    {
        Assert.Equal((false, 1), (_difficulty.IsValid, _difficulty.GetHexCountPercentage()));
        UseTest(""" "TestType":2,"DDValue":20 """);
        Assert.Equal((true, 1.2f), (_difficulty.IsValid, _difficulty.GetHexCountPercentage()));
        _difficulty.DDRainbowLauncherOverride.UpdateDD(true, 0.8f);
        _difficulty.CloudQuest = _ => 0.9f;
        // A `DDValue` of 20 means 1.2, the launcher says 0.8 and the quest 0.9; the least wins and
        // is reported as 80.
        Assert.Equal((0.8f, 80), (_difficulty.GetHexCountPercentage(), _difficulty.AnalyticsDDValue));
        // With the launcher switched off its 0.8 no longer counts, and 0.9 is the least that is
        // left.
        _difficulty.DDRainbowLauncherOverride.UpdateDD(false, 0.8f);
        Assert.Equal(0.9f, _difficulty.GetHexCountPercentage());
    }

    [Theory]
    [InlineData(0, 1.05f)]
    [InlineData(1, 1.3f)]
    [InlineData(2, 1.2f)]
    [InlineData(7, 1.05f)]
    public void A_level_that_is_played_again_follows_its_row_of_the_catalog(int attempt, float multiplier)
    {
        // The base scales the attempt's value: 50% of 60 is 30, so the first attempt gives 1.3,
        // and 50% of 40 gives 1.2. Attempts 0 and 7 both come to 1.05, which is 50% of the fourth
        // value, 10.
        var row = new LevelDifficultyOverrideData
        {
            IsDDEnabled = true,
            BaseDifficultyMultiplier = 50,
            FirstAttemptMultiplier = 60,
            SecondAttemptMultiplier = 40,
            ThirdAttemptMultiplier = 20,
            FourthAttemptMultiplier = 10,
        };
        _difficulty.Init(new() { LevelDifficultyOverrideData = row });
        _attempts.SetValue(attempt);
        // The row has no effect until the level counts as played again.
        Assert.False(_difficulty.IsValid);
        _isInRolodex.SetValue(true);
        Assert.Equal(multiplier, _difficulty.GetHexCountPercentage(), 0.0001f);
    }

    /// <summary>The last results at the player's level, W or L, and what the test then makes of a medium step.</summary>
    [Theory]
    [InlineData(Streak, "W", 1, null)]
    [InlineData(Streak, "LWW", 1.2f, LevelDifficulty.Hard)]
    [InlineData(Streak, "WLW", 1, null)]
    [InlineData(Attempts, "", 1, null)]
    [InlineData(Attempts, "L", 1.1f, LevelDifficulty.Easy)]
    [InlineData(Attempts, "LWLL", 1.3f, LevelDifficulty.Hard)]
    public void A_test_follows_the_players_results(string test, string results, float multiplier, LevelDifficulty? difficulty)
    {
        UseTest(test);
        // The flag is true for a loss, and the latest result stands last. Two wins at the end make
        // the streak, so `LWW` gives 1.2 and `WLW` gives nothing. One loss leads to the second
        // attempt, whose 10 gives 1.1.
        _testConfig.LevelResults = () => results.Select(result => (_playerLevel.Value, result == 'L'));
        Assert.Equal(multiplier, _difficulty.GetHexCountPercentage());
        Assert.Equal(difficulty, _difficulty.GetLevelDifficulty(LevelDifficulty.Medium));
    }

    [Fact]
    public void A_level_lost_in_play_is_one_of_the_results()
    {
        using var level = new PlayedLevel(["0 . 1"]);
        var config = level.Board.DDIncreaseTestConfig;
        level.Board.DDIncreaseTestJson.SetValue($$"""{"IsEnabled":true,"IsFeatureEnabled":true,{{Attempts}}}""");
        config.FetchComplete();
        // No level has been lost yet, so no attempt row applies; the failure below makes it the
        // second attempt.
        Assert.Equal(1, config.GetHexCountPercentage());
        level.Board.App.ApplicationUserState.LevelFailed("out_of_space");
        Assert.Equal(1.1f, config.GetHexCountPercentage());
    }

    [Fact]
    public void At_exactly_its_threshold_a_rule_changes_the_pace_but_not_the_difficulty()
    {
        UseTest(""" "TestType":2,"CoinsThreshold":500,"DDValue":20,"HasThresholdDifficulty":true,"Difficulty":2 """);
        // With 500 coins against a threshold of 500 the multiplier already applies, but null says
        // that the difficulty stays. One coin more changes both.
        Assert.Equal((1.2f, null), (_difficulty.GetHexCountPercentage(), _difficulty.GetLevelDifficulty(LevelDifficulty.Easy)));
        _testConfig.Coins = () => 501;
        Assert.Equal(LevelDifficulty.Hard, _difficulty.GetLevelDifficulty(LevelDifficulty.Easy));
    }

    [Fact]
    public void The_second_rule_is_tried_when_the_first_gives_nothing()
    {
        UseTest(""" "TestType":3,"TestType2":4,"SecondsSinceLastIAP":60,"DDValue":-30 """);
        Assert.Equal(1, _difficulty.GetHexCountPercentage());
        // 59 seconds lie within the 60 of the rule, and -30 then gives 1 - 0.3 = 0.7.
        _testConfig.SecondsSinceLastIAP = () => 59;
        Assert.Equal(
            (0.7f, LevelDifficulty.Easy),
            (_difficulty.GetHexCountPercentage(), _difficulty.GetLevelDifficulty(LevelDifficulty.Hard))
        );
    }

    void UseTest(string rules)
    {
        // With two dollar signs single braces are plain JSON and double ones insert the rules. The
        // window from 7 to 7 fits the player's level of 7.
        _test.SetValue($$"""{"IsEnabled":true,"IsFeatureEnabled":true,"MinLevel":7,"MaxLevel":7,{{rules}}}""");
        _testConfig.FetchComplete();
    }
}
