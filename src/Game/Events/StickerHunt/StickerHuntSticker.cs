using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>Something to find and to keep in the album.</summary>
/// <param name="Type">Its number in the catalogue, from 1 on. It is kept, and so its place stays.</param>
/// <param name="Width">In cells.</param>
/// <param name="Height">In cells.</param>
public sealed record StickerHuntSticker(int Type, int Width, int Height, Func<Picture> Draw)
{
    /// <summary>As wide and as high as its cells.</summary>
    public Picture StickerSprite => field ??= Draw();

    public int Area => Width * Height;
}
