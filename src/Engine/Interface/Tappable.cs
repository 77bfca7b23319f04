using TessaSort.Engine.Drawing;

namespace TessaSort.Engine.Interface;

/// <summary>A thing that answers a tap without looking like a button.</summary>
public sealed class Tappable(Action tapped) : Widget, ITouchable
{
    void ITouchable.Tapped(Touch touch) => tapped();
}
