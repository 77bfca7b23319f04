/*
 * Carries a sticker's type, picture and size. Size stays as it is when the sticker is rotated, so
 * StickerHuntViewGrid.Covers swaps its sides.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Events;

/// <summary>A sticker below the cards.</summary>
sealed class StickerHuntViewSticker : Widget
{
    public StickerHuntViewSticker(StickerHuntPieceSaveData piece, StickerHuntSticker sticker)
    {
        Type = piece.Type;
        Size = sticker.Size;
        Picture = sticker.StickerSprite;
        Angles = new(0, 0, piece.IsTransposed ? -90 : 0);
    }

    public int Type { get; }
}
