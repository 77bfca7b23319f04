using System.Numerics;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>Children below each other, from top to bottom. In one that is stretched by its anchor, long texts wrap.</summary>
public class Column : Arrangement
{
    const float CollapseTime = 0.3f;

    /// <summary>Takes a child away. Those below it close up, instead of being there at once.</summary>
    public void Collapse(Widget child)
    {
        int place = 0;
        while (place < Children.Count && Children[place] != child)
            place++;
        var size = child.ActualSize;
        child.Destroy();
        if (!IsActive)
            return;
        var gap = Add(new Widget { Size = size });
        MoveChild(gap, place);
        // Its own distance to the next one goes, too.
        gap.Count(size.Y, -Spacing, CollapseTime, height => gap.Size = new(size.X, height)).Eased(Ease.InOutSine).OnKill(gap.Destroy);
    }

    protected internal override float TextWidth => IsWide ? ActualSize.X : (Parent as Widget)?.TextWidth ?? base.TextWidth;

    protected override Vector2 Measure()
    {
        var size = new Vector2(0, -Spacing);
        for (int i = 0; i < Children.Count; i++)
            if (IsShown(i, out var child))
                size = new(MathF.Max(size.X, child.ActualSize.X), size.Y + child.ActualSize.Y + Spacing);
        return Vector2.Max(size, Vector2.Zero);
    }

    protected override void Place(Vector2 corner)
    {
        float width = Measure().X;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!IsShown(i, out var child))
                continue;
            var size = child.ActualSize;
            child.CenterAt(new(corner.X + size.X / 2 + (width - size.X) * Align.X, corner.Y - size.Y / 2));
            corner.Y -= size.Y + Spacing;
        }
    }
}
