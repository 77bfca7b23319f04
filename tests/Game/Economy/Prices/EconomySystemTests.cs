/*
 * Checks which preset of prices a player gets, and what the prices are when the document has gaps
 * or slips. The constructor's callback builds EconomySystem with the same Presets; Set then puts
 * level, premium state and stored tag in place, and Init or LevelCompleted makes the choice. What
 * was chosen is kept as a tag, so a test can prepare it and a restart can find it again. The last
 * test goes through a whole game instead.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Economy;

public sealed class EconomySystemTests : IDisposable
{
    /// <summary>
    /// With an unknown tag at level 13 both "free" and "free too" fit, and the one listed first
    /// wins. The way out of "lost" leads to a preset that is not in the list, so its player keeps
    /// what he has.
    /// </summary>
    const string Presets = """
        {"Economies": [
            {"EconomyTag": "first", "EconomyType": "All", "HasEndLevel": true, "EndLevel": 9, "FreeUsersExitEconomy": "free", "PremiumUsersExitEconomy": "rich"},
            {"EconomyTag": "free", "HasStartLevel": true, "StartLevel": 10, "HasInstantConversion": true, "PremiumUsersExitEconomy": "rich"},
            {"EconomyTag": "free too", "HasStartLevel": true, "StartLevel": 10},
            {"EconomyTag": "far", "HasStartLevel": true, "StartLevel": 30},
            {"EconomyTag": "rich", "EconomyType": "PremiumUsers", "HasStartLevel": true, "StartLevel": 10, "Revives": [{"CoinPrice": 1}, {"CoinPrice": 2}]},
            {"EconomyTag": "lost", "EconomyType": "All", "HasEndLevel": true, "EndLevel": 12, "FreeUsersExitEconomy": "nowhere"},
            {"EconomyTag": "old", "IsMigrationEconomy": true, "EconomyType": "All", "HasStartLevel": true, "StartLevel": 8, "Revives": []}
        ]}
        """;

    readonly Player _player;
    AppContent _app = null!;
    EconomySystem _economy = null!;

    public EconomySystemTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _app = new(device);
            _economy = new(_app);
            _economy.EconomyConfig.RemoteJsonVariable.SetValue(Presets);
            return null;
        });

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// An end level still belongs to its preset: "first" holds at 9 and is left at 10, for "free"
    /// or "rich" depending on the player.
    /// </summary>
    [Theory]
    [InlineData(3, false, "", "first")]
    [InlineData(9, false, "first", "first")]
    [InlineData(10, false, "first", "free")]
    [InlineData(10, true, "first", "rich")]
    [InlineData(12, false, "", "free")]
    [InlineData(12, true, "", "rich")]
    [InlineData(30, false, "free", "far")]
    [InlineData(30, true, "free too", "far")]
    [InlineData(12, false, "lost", "lost")]
    [InlineData(13, false, "lost", "lost")]
    [InlineData(13, false, "unknown", "free")]
    [InlineData(50, false, "old", "old")]
    public void A_player_has_the_prices_that_suit_him(int level, bool isPremium, string before, string expected)
    {
        Set(level, isPremium, before);
        _economy.Init();
        Assert.Equal(expected, _economy.CurrentEconomy.EconomyTag);
        // The callback makes a new system, and this test does not call Init on it, so the tag must
        // come from the device.
        _player.Restart();
        Assert.Equal(expected, _economy.CurrentEconomy.EconomyTag);
    }

    [Fact]
    public void Who_buys_something_has_the_same_prices_for_ten_levels()
    {
        Set(20, isPremium: false, "free");
        _app.PremiumUser.SetValue(true);
        for (int level = 20; level < 30; level++)
        {
            _app.Level.SetValue(level);
            _economy.LevelCompleted();
            // Cut to four letters, "free too" passes as well; what must not come yet is "rich".
            Assert.Equal("free", _economy.CurrentEconomy.EconomyTag[..4]);
        }
        // Level 30 is where "far" begins too, but the way out for premium users goes first.
        _app.Level.SetValue(30);
        _economy.LevelCompleted();
        Assert.Equal("rich", _economy.CurrentEconomy.EconomyTag);
    }

    /// <summary>
    /// To get "old" a player needs the tag Economy1x, a level of at least 8 and a type other than
    /// PremiumUsers; the last three rows each break one of these.
    /// </summary>
    [Theory]
    [InlineData(8, "Economy1x", EconomyType.All, "old")]
    [InlineData(8, "Economy1x", EconomyType.FreeUsers, "old")]
    [InlineData(8, "Economy1x", EconomyType.PremiumUsers, "first")]
    [InlineData(8, "NoTag", EconomyType.All, "first")]
    [InlineData(5, "Economy1x", EconomyType.All, "first")]
    public void Who_knew_other_prices_keeps_to_presets_of_his_own(int level, string tag, EconomyType type, string expected)
    {
        Set(level, isPremium: false, "");
        _economy.GameplayEconomyConfig.RemoteJsonVariable.SetValue($$"""{"UserTag": "{{tag}}"}""");
        _economy.UserEconomyType = () => type;
        _economy.Init();
        // He is asked once.
        _economy.UserEconomyType = () => EconomyType.All;
        // In the PremiumUsers row a second question would now yield "old", so "first" shows that
        // the first answer was kept.
        _economy.Init();
        Assert.Equal(expected, _economy.CurrentEconomy.EconomyTag);
    }

    [Fact]
    public void A_price_follows_the_one_before_and_is_always_there()
    {
        Set(12, isPremium: true, "rich");
        Assert.Equal(1, _economy.PlayOnPrice);
        // The list has two prices, so a count of 5 stays with the last.
        _economy.RVRevivesShownCount.SetValue(5);
        Assert.Equal(2, _economy.PlayOnPrice);
        _economy.NewGameStarted();
        Assert.Equal(1, _economy.PlayOnPrice);
        // An empty list in the document.
        Set(12, isPremium: true, "old");
        Assert.Equal(200, _economy.PlayOnPrice);
        // The vacuum has a price of its own.
        Assert.NotEqual(_economy.HammerPrice, _economy.Vacuum.CoinPrice);
        Assert.Equal(_economy.Hammer.MaxRVPerLevel, _economy.Vacuum.MaxRVPerLevel);
    }

    [Fact]
    public void No_slip_in_a_document_makes_a_price_a_gift()
    {
        // Broken in several ways at once: null entries, null sections, amounts below zero and a
        // price beyond the range of int. The null revive is passed over, and the large one comes
        // out as 1,000,000.
        _economy.EconomyConfig.RemoteJsonVariable.SetValue(
            """
            {"Economies": [null, {"EconomyTag": "odd", "EconomyType": "All", "Hammer": {"CoinPrice": -50}, "Revives": [null, {"CoinPrice": 99999999999}],
            "SlotUnlocks": null, "Lives": null, "LevelComplete": {"CoinsReward": -5}}]}
            """
        );
        _economy.Init();
        Assert.Equal(
            ("odd", 0, 1_000_000, 50, 15, 5),
            (
                _economy.CurrentEconomy.EconomyTag,
                _economy.HammerPrice,
                _economy.PlayOnPrice,
                _economy.SlotUnlockEconomyInfo.CoinPrice,
                _economy.LivePrice,
                _economy.LevelCompleteEconomyInfo.TotalCoins
            )
        );
    }

    [Fact]
    public void An_unreadable_document_leaves_the_default_prices()
    {
        // The text breaks off before the first tag, so no preset can be read from it.
        _economy.EconomyConfig.RemoteJsonVariable.SetValue("""{"Economies": [{"EconomyTag": """);
        _economy.Init();
        Assert.Equal(
            (200, 50, 15, 5),
            (
                _economy.PlayOnPrice,
                _economy.SlotUnlockEconomyInfo.CoinPrice,
                _economy.LivePrice,
                _economy.LevelCompleteEconomyInfo.CoinsReward
            )
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_games_own_presets_lead_a_player_through_all_levels(bool isPremium)
    {
        _economy.EconomyConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/EconomyConfig.json")));
        Set(1, isPremium, "");
        _economy.Init();
        List<string> names = [];
        for (int level = 1; level < 100; level++)
        {
            _app.Level.SetValue(level);
            _economy.LevelCompleted();
            names.Add(_economy.CurrentEconomy.EconomyTag);
        }
        // Distinct keeps the order of first appearance, so "Beginner" has to come first, one other
        // follows, and a third would fail the test.
        Assert.Equal(["Beginner", isPremium ? "Supporter" : "Everyday"], names.Distinct());
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_level_that_is_won_brings_the_next_prices()
    {
        using var finger = new Finger(20, 0, 0);
        finger.EnterLevel();
        var economy = finger.Game.Economy.EconomySystem;
        Assert.Equal("Beginner", economy.CurrentEconomy.EconomyTag);
        // The test does not call LevelCompleted itself; the game has to do it when the level is
        // won.
        finger.Game.App.DebuggerOptions.Run("LevelComplete");
        Assert.Equal("Everyday", economy.CurrentEconomy.EconomyTag);
    }

    /// <summary>
    /// Writes the tag directly, past the choice that Init makes, so a test can ask for prices at
    /// once.
    /// </summary>
    void Set(int level, bool isPremium, string tag)
    {
        _app.Level.SetValue(level);
        _app.PremiumUser.SetValue(isPremium);
        _economy.EconomyConfig.EconomyNameCurrent.SetValue(tag);
    }
}
