/*
 * Draws the closed album as a card with a spine line, up to four of the album's largest stickers
 * and a star, added last. StickerHuntBook shows it once all stages are done.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>The closed album. On it stick some of the things that the player has found.</summary>
sealed class StickerHuntBookCover : Card
{
    static readonly (Vector2 Place, float Size, float Lean)[] Places =
    [
        (new(-140, 190), 200, 12),
        (new(150, 170), 190, -9),
        (new(-150, -170), 190, -8),
        (new(135, -190), 210, 10),
    ];

    public StickerHuntBookCover(StickerHuntSystem system)
    {
        Size = new(600, 660);
        Rounding = 64;
        Lip = 20;
        Tone = Palette.Current.Violet;
        Add(
            new Widget
            {
                Anchor = Anchor.Left,
                Offset = new(56, 0),
                Size = new(10, 600),
                Picture = Plain.White,
                Color = Color.Rgb(0x5A2BAE, 0.5f),
            }
        );
        // Takes the types of all pages without asking whether they were found; those without a
        // sticker drop out below.
        var found = system.UserData.Pages.SelectMany(static page => page).Select(StickerHuntSpritesCollection.GetStickerFromType);
        // Zip stops at the shorter side, so fewer stickers leave places empty. The longer side
        // gets the place's size: 100 by 50 at size 200 becomes 200 by 100.
        foreach (
            var (sticker, (place, size, lean)) in found.OfType<StickerHuntSticker>().OrderByDescending(static one => one.Area).Zip(Places)
        )
            Add(
                new Widget
                {
                    Offset = place,
                    Size = size / MathF.Max(sticker.Size.X, sticker.Size.Y) * sticker.Size,
                    Angles = new(0, 0, lean),
                    Picture = sticker.StickerSprite,
                }
            );
        Add(new Widget { Size = new(250), Picture = Stars.Smiling });
    }
}
