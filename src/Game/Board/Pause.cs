using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>
/// Holds something of the board still for as long as anybody wants it: a booster, a popup, a revive and a video may do so at once. Who is
/// gone wants nothing any more.
/// </summary>
public sealed class Pause
{
    readonly HashSet<object> _holders = [];

    public bool IsOn
    {
        get
        {
            if (_holders.Count > 0)
                _holders.RemoveWhere(static holder => holder is Node { IsGone: true });
            return _holders.Count > 0;
        }
    }

    public void Set(object holder, bool isOn)
    {
        if (isOn)
            _holders.Add(holder);
        else
            _holders.Remove(holder);
    }
}
