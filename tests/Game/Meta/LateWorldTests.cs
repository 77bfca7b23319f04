using TessaSort.Engine.Play;
using TessaSort.Meta;

namespace TessaSort.Tests.Meta;

public sealed class LateWorldTests
{
    [Fact]
    public void The_game_starts_without_a_world_that_is_slow_and_shows_it_when_it_comes()
    {
        Game game = null!;
        using var player = new Player(device =>
        {
            Documents.Silence(device);
            device.Preferences.SetInt("Level", 42);
            device.Preferences.SetFloat("MetaCompletionProgress", 3.2f);
            device.Preferences.SetInt("PaidMetaChests", 3);
            File.WriteAllText(
                Path.Combine(device.DataFolder, "settings.json"),
                """{ "Failures": { "Content": "Slow", "SlowSeconds": 9 } }"""
            );
            return game = new(device);
        });
        player.WaitUntil(() => game.App.MainMenu.View is not null, 9);
        player.Wait(1);
        Assert.Equal("Pleasant Lighthouse", player.Find<MetaUniverse>().GetWorldName());
        // He looks at the first one meanwhile, and is not taken away from it.
        player.Find<MetaUniverse>().Explore();
        player.Wait(1);
        player.Find<MetaScrollViewItem>().Clicked!();
        player.Wait(12);
        Assert.Equal("Pleasant Lighthouse", player.Find<MetaUniverse>().GetWorldName());
        player.Find<MetaScrollView>().Close();
        player.WaitUntil(() => player.Find<MetaUniverse>().GetWorldName() == "Zenlike Japan", 12);
        Assert.Empty(player.Errors);
    }
}
