using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;

namespace TessaSort.Collections;

/// <summary>A thing that answers a tap without looking like a button.</summary>
sealed class Tappable(Action tapped) : Widget, ITouchable
{
    void ITouchable.Tapped(Touch touch) => tapped();
}
