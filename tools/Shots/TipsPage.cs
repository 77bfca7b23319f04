/*
 * Lays the loading screen's tips out in two columns, one view for each tip.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Screens;

namespace TessaSort.Shots;

/// <summary>Every tip of the loading screen, two abreast.</summary>
sealed class TipsPage : Node
{
    public TipsPage()
    {
        var canvas = new Canvas();
        Add(new Ground());
        Add(canvas);
        var tips = new ToolTipsData();
        for (int i = 0; i < tips.ToolTipsList.Count; i++)
        {
            // The view gets a list with a single tip, so it has no other to show. Index 3 goes
            // right and one row down, to 310 and -210.
            var view = new ToolTipsView(new() { ToolTipsList = [tips.ToolTipsList[i]] })
            {
                Anchor = Anchor.Top,
                Offset = new(i % 2 == 0 ? -310 : 310, -30 - i / 2 * 180),
                Scale = new(0.58f),
            };
            canvas.Add(view);
        }
    }
}
