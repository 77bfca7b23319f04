/*
 * Draws the back of a card in the size of a PictureCard, so that face and back take up the same
 * room.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>A card that lies on its face.</summary>
public sealed class CardBack : Card
{
    public CardBack()
    {
        Size = new(PictureCard.Width, PictureCard.Height);
        Rounding = 52;
        Lip = 15;
        Tone = Palette.Current.Violet;
        Add(
            new Widget
            {
                Size = new(250),
                Picture = new Hexagon(Color.White) { Lip = 0 },
                Color = Color.White.Fade(0.2f),
            }
        );
        // Smaller than the hexagon, 156 against 250, and added after it, so that the hexagon
        // frames the star.
        Add(
            new Widget
            {
                Size = new(156),
                Picture = new Art("star"),
                Color = Color.White.Fade(0.85f),
            }
        );
    }
}
