using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;

namespace TessaSort.App;

/// <summary>Where a widget is seen within another, such as a row within its list.</summary>
public static class WidgetExtensions
{
    /// <summary>Its middle can be seen.</summary>
    public static bool IsChildVisible(this Widget viewport, Widget child) => viewport.Box.Contains(viewport.BoxOf(child).Center);

    /// <summary>0 while all of it lies inside, or at most a threshold outside; 1 when it reaches out above, -1 below.</summary>
    public static int GetVerticalStateOfElement(this Widget container, Widget element, float threshold)
    {
        var (box, inside) = (container.Box, container.BoxOf(element));
        if (inside.Top > box.Top + threshold)
            return 1;
        return inside.Bottom < box.Bottom - threshold ? -1 : 0;
    }

    static Box BoxOf(this Widget container, Widget other)
    {
        var low = container.FromWorld(other.ToWorld(new(other.Box.Left, other.Box.Bottom, 0)));
        var high = container.FromWorld(other.ToWorld(new(other.Box.Right, other.Box.Top, 0)));
        return new(low.X, low.Y, high.X, high.Y);
    }
}
