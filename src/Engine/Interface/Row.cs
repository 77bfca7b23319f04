using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>Children side by side, from left to right.</summary>
public class Row : Arrangement
{
    protected override Vector2 Measure()
    {
        var size = new Vector2(-Spacing, 0);
        for (int i = 0; i < Children.Count; i++)
            if (IsShown(i, out var child))
                size = new(size.X + child.ActualSize.X + Spacing, MathF.Max(size.Y, child.ActualSize.Y));
        return Vector2.Max(size, Vector2.Zero);
    }

    protected override void Place(Vector2 corner)
    {
        float height = Measure().Y;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!IsShown(i, out var child))
                continue;
            var size = child.ActualSize;
            child.CenterAt(new(corner.X + size.X / 2, corner.Y - height + size.Y / 2 + (height - size.Y) * Align.Y));
            corner.X += size.X + Spacing;
        }
    }
}
