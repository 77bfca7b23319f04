/*
 * Joins the tests to the rest of the game. Connect registers their settings with the remote data,
 * gives the economy its questions about the player, and sets when each test starts. Two of them
 * decide together where films are offered; the sorting test has no part in that.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;

namespace TessaSort.Offers;

/// <summary>Which of several games a player has, to find out which he likes best.</summary>
public sealed class RevenueTests(Device device, EconomyContent economy, MonetizationSdks player)
{
    const string Category = "Tests";

    public RemoteRevenueTestSystem RemoteRevenueTestSystem { get; } = new(economy.App.Level, economy.App.PremiumUser);

    public CombinedRevenueTestConfig CombinedRevenueTestConfig { get; } = new(player.CampaignName, economy.App.PremiumUser);

    // Each of them can take films away.
    FilmPlaces FilmPlaces =>
        new(
            RemoteRevenueTestSystem.SlotRVEnabled && CombinedRevenueTestConfig.SlotRVEnabled,
            RemoteRevenueTestSystem.PlayOnRVEnabled && CombinedRevenueTestConfig.PlayOnRVEnabled,
            RemoteRevenueTestSystem.BoosterRefillRVEnabled && CombinedRevenueTestConfig.BoosterRefillRVEnabled
        );

    public void Connect(RemoteContent remote, BoardContent board)
    {
        var cohorts = new MergeAlgoCohortHandler(board.IsNewSortingAlgoEnabled);
        var balanceTest = CombinedRevenueTestConfig.RevenueBalanceTestEnabled;
        remote.FirebaseRemoteData.Add(RemoteRevenueTestSystem.Config);
        remote.FirebaseRemoteData.Add(balanceTest.Key, balanceTest);
        // Functions instead of values, because a player's group can begin to count during a
        // session, and the next question must get the new answer. With the balance test on, group
        // A has no slot films: true from one test and false from the other gives false.
        economy.EconomySystem.UserEconomyType = () => RemoteRevenueTestSystem.UserEconomyType;
        economy.EconomySystem.FilmPlaces = () => FilmPlaces;
        // This start waits for the origin, since Init does nothing while the campaign name is
        // blank.
        player.OriginKnown += CombinedRevenueTestConfig.Init;
        // Sets the level to pass only while it is 0: a delta of 10 at level 5 gives 15, and later
        // starts keep it.
        economy.App.Splash.Then.Add(new("Revenue test", RemoteRevenueTestSystem.Init));
        economy.App.Splash.Then.Add(new("Sorting test", cohorts.Start));

        var options = economy.App.DebuggerOptions;
        options.CreateTextOption(
            "RevenueTest",
            () => $"{RemoteRevenueTestSystem.CurrentEconomyState}, {RemoteRevenueTestSystem.CurrentBucketIndex}",
            Category
        );
        // Has an effect only while the player waits for his group to count.
        options.CreateAction("RevenueTestWorldCompleted", RemoteRevenueTestSystem.MetaCompleted, category: Category);
        options.CreateAction("CombinedTestBucketA", CombinedRevenueTestConfig.SetBucketA, category: Category);
        options.CreateAction("CombinedTestBucketB", CombinedRevenueTestConfig.SetBucketB, category: Category);
        options.CreateAction("CombinedTestBucketC", CombinedRevenueTestConfig.SetBucketC, category: Category);
        options.CreateAction(
            "CombinedTestDraw",
            () => CombinedRevenueTestConfig.AssignRandomBucket(device.World.Random),
            category: Category
        );
        options.CreateAction("SortingTestDraw", () => cohorts.AssignRandomCohort(device.World.Random), category: Category);
    }
}
