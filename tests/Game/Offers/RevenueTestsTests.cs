/*
 * Checks two experiments that decide whether a player is offered films as a means of payment. Each
 * test prepares level, purchase state or group, reports a finished level or world to the system,
 * and reads the resulting switches. The order matters: the configuration has to stand before the
 * report that evaluates it.
 */
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Offers;

namespace TessaSort.Tests.Offers;

/// <summary>Players who find out for us what they rather pay with.</summary>
public sealed class RevenueTestsTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    /// <summary>
    /// Starts a bare game without a menu and keeps no data, so no group is carried over from
    /// another case.
    /// </summary>
    public RevenueTestsTests() => _player = new(device => _game = new(device), keepsData: false);

    RevenueTests Tests => _game.Offers.RevenueTests;

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The count starts at level 3 with a LevelDelta of 10: at 13 the player still belongs to all,
    /// and at 14 he is past it and becomes a free user. A payer changes group at once.
    /// </summary>
    [Theory]
    [InlineData(true, 5, EconomyType.PremiumUsers)]
    [InlineData(false, 5, EconomyType.All)]
    [InlineData(false, 13, EconomyType.All)]
    [InlineData(false, 14, EconomyType.FreeUsers)]
    public void A_group_comes_with_a_purchase_or_in_time_and_counts_from_the_next_world_on(bool isPayer, int level, EconomyType expected)
    {
        var test = Tests.RemoteRevenueTestSystem;
        test.Config.RemoteJsonVariable.SetValue(
            """
            {"IsFeatureEnabled": true, "LevelDelta": 10,
             "DataAfterMetaCompletion": {"SlotRVEnabled": false}, "DataIfUserIsConverted": {"SlotRVEnabled": false}}
            """
        );
        test.Config.Init();
        _game.App.Level.SetValue(3);
        // Init follows the setting of level 3, the level from which the delta is counted.
        test.Init();
        _game.App.PremiumUser.SetValue(isPayer);
        _game.App.Level.SetValue(level);
        test.LevelComplete();
        // The group has changed already, but films stay on until the world is completed.
        Assert.Equal((expected, true), (_game.Economy.EconomySystem.UserEconomyType(), test.SlotRVEnabled));
        test.MetaCompleted();
        // Both groups have SlotRVEnabled false in the document; whoever is in neither keeps his
        // films.
        Assert.Equal(expected == EconomyType.All, test.SlotRVEnabled);
    }

    /// <summary>
    /// The digits of expected stand for slot, play on and booster refill, in this order. In group A
    /// a progress of 3.98 or 4.01 leaves them off and 3.99 turns them on; a purchase does so in A,
    /// but not in B, which has the slot from the start.
    /// </summary>
    [Theory]
    [InlineData("A", false, 3.98f, "000")]
    [InlineData("A", false, 3.99f, "111")]
    [InlineData("A", false, 4.01f, "000")]
    [InlineData("A", true, 2, "111")]
    [InlineData("B", false, 2, "100")]
    [InlineData("B", false, 4, "111")]
    [InlineData("B", true, 2, "100")]
    [InlineData("C", false, 4, "111")]
    public void Films_come_back_with_the_first_purchase_or_the_fourth_world(string bucket, bool isPayer, float worlds, string expected)
    {
        var test = Tests.CombinedRevenueTestConfig;
        test.RevenueBalanceTestEnabled.SetValue(true);
        // Takes the place of the real progress, so no worlds have to be played.
        test.MetaProgress = () => worlds;
        _game.App.PremiumUser.SetValue(isPayer);
        _game.App.DebuggerOptions.Run($"CombinedTestBucket{bucket}");
        // The switches are read after this report, so purchase, progress and group are set before
        // it.
        test.MetaCompleted();
        bool[] films = [test.SlotRVEnabled, test.PlayOnRVEnabled, test.BoosterRefillRVEnabled];
        Assert.Equal(expected, string.Concat(films.Select(isOn => isOn ? '1' : '0')));
        // Where there are none, coins have to do.
        _game.Level.BoosterSystem.HammerBooster.NewGameStarted();
        Assert.Equal(films[0], _game.Level.ExtraSlotConfig.IsRVAvailable);
        // A remaining count other than 0 means that the booster can be refilled by film.
        Assert.Equal(films[2], _game.Level.BoosterSystem.HammerBooster.RemainingRVCount != 0);
    }
}
