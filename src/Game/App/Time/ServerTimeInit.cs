using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Begins a session with the game, and one each time the player comes back to its window.</summary>
public sealed class ServerTimeInit(Device device, ServerTimeSystem system) : Node
{
    protected override void Enabled()
    {
        device.FocusChanged += OnFocusChanged;
        system.SessionStart();
    }

    protected override void Disabled() => device.FocusChanged -= OnFocusChanged;

    void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            system.SessionStart();
    }
}
