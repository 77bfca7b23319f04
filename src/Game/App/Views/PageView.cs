using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>A view that fills the window with a sky of its own. It comes and goes softly, and nothing is seen beside it.</summary>
public abstract class PageView : UIView, IView
{
    protected PageView()
    {
        Page.Add(Sky);
        Page.Add(Stage);
        Add(Page);
    }

    /// <summary>All that there is to see, as large as the window.</summary>
    protected Widget Page { get; } = new() { Anchor = Anchor.Fill, Alpha = 0 };

    protected FaintHexagons Sky { get; } =
        new() { Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)), StopsTouches = true };

    /// <summary>In the middle of it, as large as the canvas.</summary>
    protected Widget Stage { get; } = new();

    bool IView.HidesAll => Page.Alpha * Alpha >= 1;

    protected override void Enabled()
    {
        base.Enabled();
        Page.FadeTo(1, 0.2f);
    }

    protected override void Leaving()
    {
        base.Leaving();
        Page.FadeTo(0, 0.2f);
    }

    protected override void Resized()
    {
        base.Resized();
        Stage.Size = World.Screen.Canvas;
    }
}
