using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class SavingWatchTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Who_plays_for_nothing_hears_of_it_once_and_again_before_he_leaves()
    {
        // Nobody can write a file where a folder is.
        Directory.CreateDirectory(Path.Combine(_folder, "preferences.db.lock"));
        using var player = new Player(device => new Game(device), _folder);
        player.Tap("Okay");
        player.Wait(20);
        Assert.Empty(player.World.Root.FindAll<NotSavedView>());

        player.Device.Quit();
        player.Tap("Continue");
        player.Wait(1);
        Assert.False(player.Device.WantsToQuit);

        player.Device.Quit();
        player.Tap("Quit");
        Assert.True(player.Device.WantsToQuit);
    }

    [Fact]
    public void Who_has_had_his_progress_deleted_misses_nothing()
    {
        using var player = new Player(device => new Game(device), _folder);
        player.Wait(2);
        DBManager.Wipe();
        player.Wait(10);
        Assert.Empty(player.World.Root.FindAll<NotSavedView>());
        player.Device.Quit();
        Assert.True(player.Device.WantsToQuit);
    }
}
