using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>An invisible spot that opens the developers' panel when it is held, and from then on at once.</summary>
public sealed class DebuggerButton(DebuggerValidUsers validUsers) : Widget, ITouchable
{
    const float HoldSeconds = 0.5f;

    Routine? _counter;
    bool _isValid;

    void ITouchable.Pressed(Touch touch)
    {
        if (_isValid)
            OpenDebugPanel();
        else
            _counter = this.After(HoldSeconds, HoldCompleted);
    }

    void ITouchable.Released(Touch touch) => _counter?.Stop();

    void ITouchable.Cancelled() => _counter?.Stop();

    void HoldCompleted()
    {
        _isValid = true;
        OpenDebugPanel();
    }

    void OpenDebugPanel()
    {
        if (!validUsers.IsValid)
            return;
        validUsers.IsTester.SetValue(true);
        validUsers.ShowPanel?.Invoke();
    }
}
