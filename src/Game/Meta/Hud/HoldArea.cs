/*
 * Turns touches into a flag for MetaUpgradeView: a press sets it, and a release, a cancel or being
 * disabled clears it.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;

namespace TessaSort.Meta;

/// <summary>Knows whether a finger rests on it.</summary>
sealed class HoldArea : Widget, ITouchable
{
    public HoldArea() => StopsTouches = true;

    public bool IsHeld { get; private set; }

    protected override void Disabled() => IsHeld = false;

    void ITouchable.Pressed(Touch touch) => IsHeld = true;

    void ITouchable.Released(Touch touch) => IsHeld = false;

    void ITouchable.Cancelled() => IsHeld = false;
}
