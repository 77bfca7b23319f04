using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// Begins a session with the game, and one each time the player comes back to its window. When he comes back to one that was open all the
/// time, the machine may have slept, and the real clock with it: the server is asked again.
/// </summary>
public sealed class ServerTimeInit(Device device, ServerTimeSystem system) : Node
{
    protected override void Enabled()
    {
        device.FocusChanged += OnFocusChanged;
        device.Quitting += system.LookAtClocks;
        ApplicationUserState.NewDayStarted += system.FetchTime;
        ApplicationUserState.NewSessionStarted += system.FetchTime;
        system.SessionStart();
    }

    protected override void Disabled()
    {
        device.FocusChanged -= OnFocusChanged;
        device.Quitting -= system.LookAtClocks;
        ApplicationUserState.NewDayStarted -= system.FetchTime;
        ApplicationUserState.NewSessionStarted -= system.FetchTime;
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            system.PlayerBack();
        else
            system.LookAtClocks();
    }
}
