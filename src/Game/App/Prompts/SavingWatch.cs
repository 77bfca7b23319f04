using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>
/// Tells the player that nothing he does is kept, as with a full disk or in a folder that he may not write: once it is sure, and when he leaves.
/// </summary>
sealed class SavingWatch(Device device) : Node
{
    // Until then it has been tried again.
    const float SecondsOfDoubt = 6;

    NotSavedView? _farewell;

    // After the player has had his progress deleted, nothing is meant to be kept.
    bool IsLosing => !device.Preferences.IsKept && !DBManager.IsWiped;

    protected override void Created() => device.MayQuit = AskToQuit;

    protected override void Started() => this.Run(Watch());

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Until(() => IsLosing);
            yield return Wait.RealSeconds(SecondsOfDoubt);
            if (!IsLosing)
                continue;
            UIView.Open(static () => new NotSavedView());
            yield return Wait.Until(() => !IsLosing);
        }
    }

    // Who wants it a second time has read it.
    bool AskToQuit()
    {
        if (!IsLosing || _farewell is { IsOpen: true })
            return true;
        _farewell = UIView.Open(() => new NotSavedView(device.Quit));
        return _farewell is null;
    }
}
