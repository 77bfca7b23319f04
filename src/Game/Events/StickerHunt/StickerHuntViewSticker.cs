using TessaSort.Engine.Interface;

namespace TessaSort.Events;

/// <summary>A sticker below the cards.</summary>
sealed class StickerHuntViewSticker : Widget
{
    // It keeps as far from the edge of its cells as cards do.
    const float Margin = 12;

    /// <param name="cell">The size of a cell.</param>
    public StickerHuntViewSticker(StickerHuntPieceSaveData piece, StickerHuntSticker sticker, float cell)
    {
        Type = piece.Type;
        Size = new(sticker.Width * cell - Margin, sticker.Height * cell - Margin);
        Picture = sticker.StickerSprite;
        Angles = new(0, 0, piece.IsTransposed ? -90 : 0);
    }

    public int Type { get; }
}
