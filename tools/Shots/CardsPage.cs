using TessaSort.Collections;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Shots;

/// <summary>All cards of an album, a set in each row.</summary>
sealed class CardsPage : Node
{
    public CardsPage(IEnumerable<SetData> sets)
    {
        var grid = new Grid
        {
            Columns = 9,
            Spacing = 50,
            Scale = new(0.34f),
        };
        foreach (var card in sets.SelectMany(static set => set.Cards))
            grid.Add(new PictureCard(card));
        Add(
            new Canvas
            {
                FillsWindow = true,
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Fill,
                        Picture = Plain.White,
                        Color = Color.Rgb(0xC9BEF6),
                    },
                    grid,
                ],
            }
        );
    }
}
