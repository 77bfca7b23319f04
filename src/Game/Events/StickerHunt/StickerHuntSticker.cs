using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>Something to find and to keep in the album.</summary>
/// <param name="Type">Its number in the catalogue, from 1 on. It is kept, and so its place stays.</param>
/// <param name="Width">In cells.</param>
/// <param name="Height">In cells.</param>
/// <param name="Look">It takes a moment to make.</param>
public sealed record StickerHuntSticker(int Type, int Width, int Height, Func<Portrait> Look)
{
    /// <summary>The size of a cell, and what a sticker leaves free between its neighbours and itself.</summary>
    public const float Cell = 182;
    public const float Margin = 12;

    static readonly Color Hollow = Color.Rgb(0xDDB47C);
    static readonly Color Edge = Color.Rgb(0xB98B50);

    /// <summary>As wide and as high as its cells.</summary>
    public Cutout StickerSprite => field ??= new(Look(), Size);

    /// <summary>What a sticker that is missing leaves in the album.</summary>
    public Cutout Silhouette => field ??= StickerSprite with { Rim = Edge, Fill = Hollow };

    public Vector2 Size => new Vector2(Width, Height) * Cell - new Vector2(Margin);

    public int Area => Width * Height;
}
