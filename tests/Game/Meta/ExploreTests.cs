/*
 * Plays the menu on a simulated device and checks how the list of islands opens, leads to an
 * island and closes again. The constructor starts a game with saved progress and a broken link for
 * remote content, waits for the menu and opens the list, so a test begins with the list on screen.
 * The tests then tap, let simulated time pass and look at what stands there, and change Failures
 * to decide how missing content behaves. Dispose fails the test if the player has gathered errors.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Meta;
using TessaSort.Screens;
using TessaSort.Services;

namespace TessaSort.Tests.Meta;

/// <summary>A player who builds his third world looks at the others. The second one has never come to this device.</summary>
public sealed class ExploreTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public ExploreTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            // The whole part is the index of the island being built and the fraction is how far it
            // has come, so 2.4 makes Cards[2] the current one and leaves Cards[3] locked.
            device.Preferences.SetFloat("MetaCompletionProgress", 2.4f);
            device.Preferences.SetInt("PaidMetaChests", 2);
            _game = Menus.Start(device, 42);
            // Failures is reached through _game, so it can be set only after the assignment above.
            Failures.Content = Failure.BrokenLink;
            return _game;
        });
        _player.WaitForMenu();
        OpenList();
    }

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    MetaScrollView List => _player.Find<MetaScrollView>();

    MetaScrollViewItem[] Cards => [.. List.FindAll<MetaScrollViewItem>()];

    /// <summary>
    /// Searched anew at each call, since the number of arrows depends on the island shown: two
    /// between reachable neighbours, one at the last reachable island.
    /// </summary>
    RoundButton[] Arrows => [.. List.FindAll<RoundButton>().Where(static button => button is { Icon: null, IsActive: true })];

    bool SeesList => Cards[0].IsActive;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void He_sees_how_each_world_stands_and_visits_those_that_he_has_reached()
    {
        Assert.Equal([false, false, false, true], Cards.Take(4).Select(card => card.IsLocked));
        Assert.Equal([false, false, true, false], Cards.Take(4).Select(card => card.IsCurrent));

        _player.Tap(Cards[3]);
        _player.Wait(2);
        Assert.True(SeesList);

        _player.Tap(Cards[0]);
        // He cannot wait.
        _player.Tap(Cards[0]);
        _player.Wait(2);
        Assert.False(SeesList);
        Assert.Equal("Pleasant Lighthouse", _player.Find<MetaUniverse>().GetWorldName());

        GoBack();
        Assert.True(SeesList);
        GoBack();
        Assert.Empty(_player.World.Root.FindAll<MetaScrollView>());
        Assert.False(_game.App.MainMenu.View!.IsLeaving);
        Assert.NotNull(AudioFactory.GetAudioDriverFromID("Sea"));
    }

    [Fact]
    public void Whenever_he_goes_back_the_island_that_he_builds_stands_behind_the_menu()
    {
        Failures.Content = Failure.None;
        // Back comes between 0 and nearly 2 seconds after the tap, in steps of 0.1, so it meets
        // the visit at different stages. The remainder by 0.3 varies the next pause too: after 0.5
        // seconds it is 0.2.
        for (float after = 0; after < 2; after += 0.1f)
        {
            _player.Tap(Cards[0]);
            _player.Wait(after);
            GoBack(after % 0.3f);
            while (_game.App.MainMenu.View!.IsLeaving)
                GoBack(0.3f);
            _player.Wait(2);
            // Assert.Single also catches a visited island that was left in the tree.
            var world = Assert.Single(_player.World.Root.FindAll<MetaWorld>());
            Assert.Equal((true, "Fun Theme Park"), (world.IsActive, _player.Find<MetaUniverse>().GetWorldName()));
            OpenList();
        }
    }

    [Fact]
    public void A_world_that_does_not_come_says_why_and_can_be_asked_for_again()
    {
        _player.Tap(Cards[1]);
        _player.Wait(4);
        _player.Find<NoInternetConnectionAddressables>().Close();
        _player.Wait(1);
        Assert.True(SeesList);

        // He does not want to wait for it.
        Failures.Content = Failure.Slow;
        _player.Tap(Cards[1]);
        _player.Wait(2);
        _player.Tap(List.FindAll<RoundButton>().Last());
        _player.Wait(8);
        Assert.True(SeesList);

        // Failure.Slow is still set here, yet the island must now stand within three seconds.
        _player.Tap(Cards[1]);
        _player.Wait(3);
        Assert.False(SeesList);
        Assert.Equal("Cosy Camping", _player.Find<MetaUniverse>().GetWorldName());

        // From there he goes on as far as he has come.
        Failures.Content = Failure.None;
        _player.Tap(Arrows[1]);
        _player.Wait(3);
        Assert.Equal("Fun Theme Park", _player.Find<MetaUniverse>().GetWorldName());
        // Cards[3] is locked, so no arrow leads onwards from here, and the one that is left must
        // lead back.
        _player.Tap(Assert.Single(Arrows));
        _player.Wait(3);
        Assert.Equal("Cosy Camping", _player.Find<MetaUniverse>().GetWorldName());
    }

    [Fact]
    public void Where_he_waits_for_his_own_island_he_reads_why_it_does_not_come()
    {
        GoBack();
        var note = _player.Find<MetaLateNote>();
        Assert.Equal(
            ["Fun Theme Park", "Out of reach"],
            note.FindAll<Label>().Select(static label => label.Text).Where(static text => text.Length > 0)
        );
        Failures.Content = Failure.None;
        _player.Tap(note.Find<Button>()!);
        _player.Wait(3);
        Assert.Equal("Fun Theme Park", _player.Find<MetaUniverse>().GetWorldName());
        Assert.Empty(_player.World.Root.FindAll<MetaLateNote>());
    }

    void OpenList()
    {
        _player.Tap(_player.Find<MainMenuView>().FindAll<RoundButton>().Single(static button => button.Icon == new Art("island")));
        _player.Wait(1);
    }

    void GoBack(float wait = 2)
    {
        _player.Device.SetBack(true);
        _player.Device.SetBack(false);
        _player.Wait(wait);
    }
}
