/*
 * Plays with forced advertisements until the banner shows, checks that its revenue reaches both
 * the game's total and the tracker, and then opens the level editor to see the banner go.
 */
using TessaSort.DevTools;
using TessaSort.Engine.Play;
using TessaSort.Tests.DevTools;

namespace TessaSort.Tests.Ads;

public static class BannerAdTests
{
    /// <summary>
    /// Runs only where IsDebugBuild is true and is reported as skipped elsewhere; the editor is
    /// reached through the debugger options.
    /// </summary>
    [Fact(Skip = DebugLinesTests.ForDevelopers, SkipType = typeof(DebugLinesTests), SkipUnless = nameof(DebugLinesTests.IsDebugBuild))]
    public static void It_earns_something_and_stays_in_its_level_when_a_developer_goes_to_the_editor()
    {
        Game game = null!;
        using var player = new Player(device =>
        {
            Documents.Silence(device);
            return game = new(device);
        });
        player.WaitUntil(() => game.Level.GameState.GameLoop is not null);
        game.Offers.Ads.IsForced.SetValue(true);
        player.WaitUntil(() => game.Offers.Ads.BannerAd.IsVisible);
        Assert.True(game.App.TotalAdRevenue > 0);
        Assert.Equal(game.App.TotalAdRevenue.Value, game.Analytics.Tracker.GetBannerRevenue());
        game.App.DebuggerOptions.Run("Level editor");
        player.WaitUntil(() => player.World.Root.Find<EditorMode>() is { IsActive: true });
        // Gives the banner time to come back, should the editor let it.
        player.Wait(1);
        Assert.False(game.Offers.Ads.BannerAd.IsVisible);
    }
}
