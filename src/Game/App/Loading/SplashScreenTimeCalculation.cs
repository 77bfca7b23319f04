using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Lets the loading time stand still while the player looks at another window. It belongs into the boot scene.</summary>
public sealed class SplashScreenTimeCalculation(LoadingTimeTracker loadingTimeTracker, Device device) : Node
{
    protected override void Enabled()
    {
        device.FocusChanged += Follow;
        device.PauseChanged += FollowPause;
    }

    protected override void Started() => loadingTimeTracker.SetCurrentSessionSplash();

    protected override void Disabled()
    {
        device.FocusChanged -= Follow;
        device.PauseChanged -= FollowPause;
    }

    void FollowPause(bool isPaused) => Follow(!isPaused);

    void Follow(bool isSeen)
    {
        if (isSeen)
            loadingTimeTracker.StartStopWatch();
        else
            loadingTimeTracker.StopStopWatch();
    }
}
