/*
 * Times two starts with LoadingTimeTracker and SplashScreenTimeCalculation. The callback makes a
 * new tracker at each start under the same storage name, so the first start's time has to come
 * from storage after the restart.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class LoadingTimeTests : IDisposable
{
    LoadingTimeTracker _tracker = null!;
    readonly Player _player;

    public LoadingTimeTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _tracker = new(new("LoadingTimeTracker", DBCollection.Local), device.World.Clock);
            return null;
        });

    [Fact]
    public void The_first_start_is_remembered_and_time_spent_elsewhere_does_not_count()
    {
        // Before a first start has been measured, the tracker says -1.
        Assert.Equal(-1, _tracker.FirstSessionLoadingTime);
        Start(3);
        Assert.Equal((3, 3, 2), (_tracker.FirstSessionLoadingTime, _tracker.CurrentSessionLoadingTime, _tracker.CurrentSessionSplash));

        _player.Restart();
        Start(5);
        Assert.Equal((3, 5), (_tracker.FirstSessionLoadingTime, _tracker.CurrentSessionLoadingTime));

        void Start(float seconds)
        {
            // For Start(3), two seconds pass before the splash and give CurrentSessionSplash. Then
            // come 3 seconds, 20 out of sight and another half: the 20 must not count, and the
            // half must not make it 4.
            _player.Wait(2);
            _player.World.Root.Add(new SplashScreenTimeCalculation(_tracker, _player.Device));
            _tracker.SplashStateStart();
            _player.Wait(seconds);
            _player.LookAway(20);
            _player.Wait(0.5f);
            _tracker.SplashStateExit();
        }
    }

    public void Dispose()
    {
        _player.Dispose();
        Statics.Forget();
        Assert.Empty(_player.Errors);
    }
}
