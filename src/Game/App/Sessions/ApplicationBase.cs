using System.Numerics;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>The root of the running game: it lets the states run and tells everybody when the player looks away, comes back or leaves.</summary>
public sealed class ApplicationBase(Device device, AppContent app, AppStateMachine appStateMachine) : Node, IFrame
{
    // The most that a crash takes from the player's time.
    const float SecondsBetweenSaves = 30;

    // Nobody thinks longer about a move without touching anything.
    const float LongestThought = 300;

    Vector2 _finger;
    double _movedAt;

    public static event Action<bool>? ApplicationFocusEvent;

    public static event Action? ApplicationQuitEvent;

    bool IsIdle => World.Clock.Real - _movedAt > LongestThought;

    protected override void Created()
    {
        app.TotalAppTime.SetStartTime();
        app.ApplicationUserState.SessionStarted();
        device.FocusChanged += FocusChanged;
        device.PauseChanged += PauseChanged;
        device.Quitting += Quit;
        app.SwitchEditorSceneEvent.Handler += OpenEditor;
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
        app.SwitchEditorSceneEvent.Handler -= OpenEditor;
    }

    void OpenEditor() => appStateMachine.ForceChangeState(app.EditorState);

    // A game that is left open over night has its focus all the time. Whoever touches it in the morning has come back.
    void IFrame.Frame()
    {
        if (device.Pointer.Point == _finger && !device.Pointer.IsDown || !device.HasFocus)
            return;
        _finger = device.Pointer.Point;
        if (IsIdle)
            app.TotalAppTime.SetStartTime();
        _movedAt = World.Clock.Real;
        app.ApplicationUserState.PlayerSeen();
    }

    IEnumerator<Wait> SaveTimeNowAndThen()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            if (IsIdle)
                app.TotalAppTime.SaveTime();
            else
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
        {
            _movedAt = World.Clock.Real;
            app.TotalAppTime.SetStartTime();
        }
        else
            app.TotalAppTime.SaveTime();
    }
}
