using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Events;

/// <summary>The catalogue of stickers. A run needs some 3 of 6 cells, 6 of 4, 6 of 3, 7 of 2 and 2 of 1.</summary>
public static class StickerHuntSpritesCollection
{
    static readonly (int Width, int Height)[] Sizes = [(3, 2), (2, 2), (2, 2), (3, 1), (3, 1), (2, 1), (2, 1), (2, 2), (3, 2), (1, 1)];

    public static IReadOnlyList<StickerHuntSticker> Stickers { get; } =
    [
        .. Enumerable
            .Range(0, 40)
            .Select(static i => new StickerHuntSticker(i + 1, Sizes[i % 10].Width, Sizes[i % 10].Height, static () => Plain.White)),
    ];

    public static StickerHuntSticker? GetStickerFromType(int type) => Stickers.ElementAtOrDefault(type - 1);
}
