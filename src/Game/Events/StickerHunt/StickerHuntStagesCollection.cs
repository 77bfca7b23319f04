/*
 * Decides which stages a run is dealt and which stickers may appear in it. GetUsableStickers
 * settles the stickers first, and GetCurrentStages then tests the document's stages against just
 * those, so both answers fit together. A run keeps the stages it began with, but asks for the
 * stickers again at each new stage.
 */
namespace TessaSort.Events;

/// <summary>The stages of a run: those of the document, or its own where those cannot be played to their end.</summary>
public static class StickerHuntStagesCollection
{
    const int MostStages = 10;
    const int MostCells = 9;

    /// <summary>With two flips for a won level, a careful player needs three wins for the first, and 44 for all.</summary>
    public static IReadOnlyList<StickerHuntStageData> Stages { get; } =
    [
        Square(4, (3, 1), (2, 3)),
        Square(4, (4, 1), (3, 1), (1, 2)),
        Square(5, (4, 1), (3, 2), (2, 2), (1, 1)),
        Square(5, (4, 2), (3, 1), (2, 2)),
        Square(6, (6, 2), (4, 2), (2, 2), (1, 1)),
    ];

    public static List<StickerHuntStageData> GetCurrentStages(StickerHuntRemoteData rules) =>
        [.. CanBePlayed(rules.StagesData, GetUsableStickers(rules)) ? rules.StagesData : Stages];

    /// <summary>What can be found in a run.</summary>
    public static List<StickerHuntSticker> GetUsableStickers(StickerHuntRemoteData rules)
    {
        // A count of 0 leaves no stickers, so neither set of stages passes and the whole catalogue
        // is used. The built-in stages need the first 35: only there comes the fourth sticker of
        // one cell.
        List<StickerHuntSticker> some = [.. StickerHuntSpritesCollection.Stickers.Take(rules.UsableStickersCount)];
        return CanBePlayed(rules.StagesData, some) || CanBePlayed(Stages, some) ? some : [.. StickerHuntSpritesCollection.Stickers];
    }

    /// <summary>
    /// The first number of a pair is the cells a sticker covers, not its side: Square(4, (3, 1),
    /// (2, 3)) covers 3 + 2 * 3 = 9 of 16 cells.
    /// </summary>
    static StickerHuntStageData Square(int size, params (int Size, int Count)[] stickers) =>
        new()
        {
            Width = size,
            Height = size,
            AllowedStickers = [.. stickers.Select(static some => new StickerHuntStageStickerData(some.Size, some.Count))],
        };

    // No sticker comes twice in a run.
    static bool CanBePlayed(IReadOnlyList<StickerHuntStageData> stages, List<StickerHuntSticker> stickers) =>
        stages.Count is > 0 and <= MostStages
        && stages.All(stage => IsSound(stage, stickers))
        && stages
            .SelectMany(static stage => stage.AllowedStickers)
            .GroupBy(static some => some.Size)
            .All(some => some.Sum(static one => one.MaxCountAllowed) <= stickers.Count(sticker => sticker.Area == some.Key));

    /// <summary>
    /// A stage must cover at least one cell, as one without stickers is never complete. Stickers
    /// are drawn at random, so each usable one of a wanted size has to fit, not just some.
    /// </summary>
    static bool IsSound(StickerHuntStageData stage, List<StickerHuntSticker> stickers) =>
        stage is { Width: > 0 and <= MostCells, Height: > 0 and <= MostCells }
        && stage.AllowedStickers.TrueForAll(static some => some is { Size: > 0, MaxCountAllowed: >= 0 and < 100 })
        && stage.AllowedStickers.Sum(static some => some.Size * some.MaxCountAllowed) is > 0 and var covered
        && covered <= stage.Width * stage.Height
        && stickers.TrueForAll(sticker =>
            !stage.AllowedStickers.Exists(some => some.Size == sticker.Area && some.MaxCountAllowed > 0) || HasRoom(stage, sticker)
        );

    /// <summary>
    /// Dealing tries a sticker both ways, so one is enough: 1 by 3 fits a grid 4 wide and 2 high
    /// only when turned.
    /// </summary>
    static bool HasRoom(StickerHuntStageData stage, StickerHuntSticker sticker) =>
        sticker.Width <= stage.Width && sticker.Height <= stage.Height || sticker.Height <= stage.Width && sticker.Width <= stage.Height;
}
