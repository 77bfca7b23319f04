/*
 * Checks what happens when the player's own island, Zenlike Japan at index 3, arrives later than
 * the menu. One test slows remote content by a settings file, the other breaks the link and later
 * restores it. Both put something else before the player meanwhile, wait longer than the arrival
 * should need, and expect Japan only once that view is closed.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Meta;
using TessaSort.Services;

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
            device.Preferences.SetFloat("MetaCompletionProgress", 3.2f);
            device.Preferences.SetInt("PaidMetaChests", 3);
            // The file has to be there before Menus.Start, so that the slow content already holds
            // for the first loading.
            File.WriteAllText(
                Path.Combine(device.DataFolder, "settings.json"),
                """{ "Failures": { "Content": "Slow", "SlowSeconds": 9 } }"""
            );
            return game = Menus.Start(device, 42);
        });
        player.WaitUntil(() => game.App.MainMenu.View is not null, 9);
        player.Wait(1);
        Assert.Equal("Pleasant Lighthouse", player.Find<MetaUniverse>().GetWorldName());
        // He looks at the first one meanwhile, and is not taken away from it.
        player.Find<MetaUniverse>().Explore();
        player.Wait(1);
        player.Find<MetaScrollViewItem>().Clicked!();
        // Twelve seconds are more than the 9 of SlowSeconds, so Japan has had time to come, and
        // the island that he visits must still stand.
        player.Wait(12);
        Assert.Equal("Pleasant Lighthouse", player.Find<MetaUniverse>().GetWorldName());
        player.Find<MetaScrollView>().Close();
        player.WaitUntil(() => player.Find<MetaUniverse>().GetWorldName() == "Zenlike Japan", 12);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void It_does_not_come_between_the_player_and_an_island_to_which_he_is_invited()
    {
        Game game = null!;
        using var player = new Player(device =>
        {
            Documents.Silence(device);
            device.Preferences.SetFloat("MetaCompletionProgress", 3.2f);
            device.Preferences.SetInt("PaidMetaChests", 3);
            device.Preferences.SetText("SpecialMetaConfig", File.ReadAllText(Assets.PathOf("remote/SpecialMetaConfig.json")));
            game = Menus.Start(device, 150);
            game.Remote.Outside.Settings.Failures.Content = Failure.BrokenLink;
            return game;
        });
        player.Time.Calendar = new(new DateTime(2027, 1, 16), default);
        player.Restart();
        player.WaitForMenu(0);
        // Taken after Restart, since the callback puts a newly started game into the variable.
        var special = game.Meta.SpecialMetaSystem;
        special.LevelComplete();
        player.Wait(2);
        special.MainMenuIconPressed();
        player.Wait(1);
        game.Remote.Outside.Settings.Failures.Content = Failure.None;
        player.Wait(25);
        Assert.Equal([true], Seen());
        player.Find<SpecialMetaInviteView>().Close();
        player.WaitUntil(() => player.Find<MetaUniverse>().GetWorldName() == "Zenlike Japan", 12);
        Assert.Equal([false], Seen());
        Assert.Empty(player.Errors);

        // The query runs anew at each call; [true] means that one island is active and that it is
        // the special one.
        IEnumerable<bool> Seen() =>
            player.World.Root.FindAll<MetaWorld>().Where(static world => world.IsActive).Select(static world => world.IsSpecialWorld);
    }
}
