/*
 * Shows the piggy bank at four levels of fullness in a grid of two columns, each cell with a large
 * picture and a small copy in its lower left corner. Everything is built in the constructor.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Offers;

namespace TessaSort.Shots;

/// <summary>The piggy bank as it fills, large, and as small as on a button.</summary>
sealed class PiggyPage : Node
{
    public PiggyPage()
    {
        Add(new Ground());
        var grid = new Grid { Columns = 2, Spacing = 26 };
        foreach (float share in new[] { 0, 0.3f, 0.7f, 1 })
        {
            // One portrait serves both sizes, so they show the same state. The exact comparison
            // with 1 works because the shares are literals; only the last one beams.
            var portrait = new Portrait(new Piggy { Fullness = share, IsBeaming = share == 1 }, 24);
            grid.Add(
                new Widget
                {
                    Size = new(590, 640),
                    Children =
                    [
                        new Widget { Size = new(580), Picture = portrait },
                        new Widget
                        {
                            Anchor = Anchor.BottomLeft,
                            Size = new(150),
                            Picture = portrait,
                        },
                    ],
                }
            );
        }
        Add(new Canvas { Children = [grid] });
    }
}
