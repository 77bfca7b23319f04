using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>The root of the running game: it lets the states run and tells everybody when the player looks away, comes back or leaves.</summary>
public sealed class ApplicationBase(Device device, AppContent app, AppStateMachine appStateMachine) : Node
{
    // The most that a crash takes from the player's time.
    const float SecondsBetweenSaves = 30;

    public static event Action<bool>? ApplicationFocusEvent;

    public static event Action? ApplicationQuitEvent;

    protected override void Created()
    {
        app.TotalAppTime.SetStartTime();
        app.ApplicationUserState.SessionStarted();
        device.FocusChanged += FocusChanged;
        device.PauseChanged += PauseChanged;
        device.Quitting += Quit;
    }

    protected override void Started()
    {
        this.Run(appStateMachine.Tick());
        this.Run(SaveTimeNowAndThen());
    }

    protected override void Destroyed()
    {
        device.FocusChanged -= FocusChanged;
        device.PauseChanged -= PauseChanged;
        device.Quitting -= Quit;
    }

    IEnumerator<Wait> SaveTimeNowAndThen()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            app.TotalAppTime.SaveTimeSoFar();
        }
    }

    void FocusChanged(bool hasFocus)
    {
        Keep(hasFocus);
        ApplicationFocusEvent.Tell(hasFocus);
    }

    void PauseChanged(bool isPaused) => FocusChanged(!isPaused);

    // A window may be closed without having lost its focus before.
    void Quit()
    {
        Keep(hasFocus: false);
        ApplicationQuitEvent.Tell();
    }

    void Keep(bool hasFocus)
    {
        app.ApplicationUserState.SessionPaused(hasFocus);
        if (hasFocus)
            app.TotalAppTime.SetStartTime();
        else
            app.TotalAppTime.SaveTime();
    }
}
