/*
 * Builds a canvas with a grid of every sticker, or of every silhouette, each above the name of its
 * type, on a tinted ground that is listed first so that the grid lies over it.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Events;

namespace TessaSort.Shots;

/// <summary>The catalogue of stickers, each in the room of its cells.</summary>
static class StickerCataloguePage
{
    public static Canvas All(bool areMissing)
    {
        var grid = new Grid { Columns = 7, Spacing = 14 };
        foreach (var sticker in StickerHuntSpritesCollection.Stickers)
        {
            // Pictures keep their own proportions at 0.45 of their size, so one of about 350 by
            // 524 just fills a cell of 158 by 236, and a larger one reaches beyond it.
            var cell = grid.Add(new Widget { Size = new(158, 236) });
            cell.Add(new Widget { Size = 0.45f * sticker.Size, Picture = areMissing ? sticker.Silhouette : sticker.StickerSprite });
            cell.Add(
                new Label
                {
                    Text = $"{sticker.Type}",
                    Anchor = Anchor.Bottom,
                    Style = new(26, Color.Rgb(0x8A5A2E)),
                }
            );
        }
        return new()
        {
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Fill,
                    Picture = Plain.White,
                    Color = Color.Rgb(0xFFE9C2),
                },
                grid,
            ],
        };
    }
}
