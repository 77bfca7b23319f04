using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>
/// Children side by side, from left to right. One that is stretched by its anchor, such as a name of any length between a face and a score,
/// has the room that the others leave.
/// </summary>
public class Row : Arrangement
{
    protected override Vector2 Measure()
    {
        var size = new Vector2(-Spacing, 0);
        for (int i = 0; i < Children.Count; i++)
            if (IsShown(i, out var child))
                size = new(size.X + (child.IsWide ? 0 : child.ActualSize.X) + Spacing, MathF.Max(size.Y, child.ActualSize.Y));
        return Vector2.Max(size, Vector2.Zero);
    }

    protected override void Place(Vector2 corner)
    {
        var need = Measure();
        var box = Box;
        if (Children.Any(static child => child is Widget { Visible: true, IsWide: true }))
            corner.X = box.Left;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!IsShown(i, out var child))
                continue;
            if (child.IsWide)
            {
                // What came before it stands at the left edge, and what follows at the right one.
                float left = corner.X - box.Left;
                child.Insets = child.Insets with { Left = left, Right = need.X - left };
            }
            var size = child.ActualSize;
            child.CenterAt(new(corner.X + size.X / 2, corner.Y - need.Y + size.Y / 2 + (need.Y - size.Y) * Align.Y));
            corner.X += size.X + Spacing;
        }
    }
}
