/*
 * Runs the whole game, pauses it for ten minutes and checks that the average frame rate stays
 * within one of its value before the pause.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class FPSTrackerTests
{
    [Fact]
    public void Time_out_of_sight_does_not_count_as_slow()
    {
        using var player = new Player(device => new Game(device));
        player.Wait(15);
        int usual = FPSTracker.AverageFPS;
        player.Device.SetPaused(true);
        player.Time.Advance(TimeSpan.FromMinutes(10));
        player.Device.SetPaused(false);
        player.Wait(5);
        Assert.InRange(FPSTracker.AverageFPS, usual - 1, usual + 1);
    }
}
