using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>A card that lies on its face.</summary>
public sealed class CardBack : Card
{
    public CardBack(float width = PictureCard.Width)
    {
        float scale = width / PictureCard.Width;
        Size = new(width, PictureCard.Height * scale);
        Rounding = 52 * scale;
        Lip = 15 * scale;
        Tone = Palette.Current.Violet;
        Add(
            new Widget
            {
                Size = new(250 * scale),
                Picture = new Hexagon(Color.White) { Lip = 0 },
                Color = Color.White.Fade(0.2f),
            }
        );
        Add(
            new Widget
            {
                Size = new(156 * scale),
                Picture = new Art("star"),
                Color = Color.White.Fade(0.85f),
            }
        );
    }
}
