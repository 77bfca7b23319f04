/*
 * Checks which season document makes the loading screen snow. The document is stored under
 * "Season" before the LoadingView is built from it, all inside the callback that starts the
 * device, and the world is inspected right afterwards. Snow needs theme 4 together with both the
 * feature flag and the permission to update the loading screen; an empty document means none.
 */
using TessaSort.Engine.Play;
using TessaSort.Screens;

namespace TessaSort.Tests.Screens;

public sealed class LoadingThemeTests
{
    [Theory]
    [InlineData("", false)]
    [InlineData("""{"IsEnabled":true,"IsFeatureEnabled":true,"ActiveTheme":4,"CanUpdateLoadingScreen":true}""", true)]
    [InlineData("""{"IsEnabled":true,"IsFeatureEnabled":true,"ActiveTheme":4,"CanUpdateLoadingScreen":false}""", false)]
    [InlineData("""{"IsEnabled":true,"IsFeatureEnabled":false,"ActiveTheme":4,"CanUpdateLoadingScreen":true}""", false)]
    [InlineData("""{"IsEnabled":true,"IsFeatureEnabled":true,"ActiveTheme":0,"CanUpdateLoadingScreen":true}""", false)]
    [InlineData("""{"IsEnabled":true,"IsFeatureEnabled":true,"ActiveTheme":3,"CanUpdateLoadingScreen":true}""", false)]
    public void It_snows_only_when_the_season_says_so(string document, bool snows)
    {
        using var player = new Player(device =>
        {
            DBManager.Open(device.Preferences);
            var season = new DBString("Season", DBCollection.RemoteConfig);
            season.SetValue(document);
            device.World.Root.Add(new LoadingView(new(new(season)), new(), new("UserId", DBCollection.Local)));
            return null;
        });
        // The sky as always is the only thing that drifts when it does not snow.
        Assert.Equal(snows, player.World.Root.Find<ChristmasBackground>() is { IsActive: true });
        // Snow adds a second active scroller to the one that is there in either case.
        Assert.Equal(snows ? 2 : 1, player.World.Root.FindAll<BackgroundScroller>().Count(pattern => pattern.IsActive));
        Assert.Empty(player.Errors);
    }
}
