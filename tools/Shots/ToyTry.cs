/*
 * Shows a choice of the offers' toy pictures side by side, large enough to judge each drawing.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Offers;

namespace TessaSort.Shots;

sealed class ToyTry : Node
{
    public ToyTry()
    {
        Add(new Ground());
        // Six pictures make three rows, 3 * 560 + 2 * 26 = 1732 units high.
        var grid = new Grid { Columns = 2, Spacing = 26 };
        foreach (
            var p in new[]
            {
                OfferToys.Cherries,
                OfferToys.IceCream,
                OfferToys.FlyingHeart,
                OfferToys.Choice,
                OfferToys.Boxes[0],
                OfferToys.Boxes[2],
            }
        )
            grid.Add(new Widget { Size = new(560), Picture = p });
        Add(new Canvas { Children = [grid] });
    }
}
