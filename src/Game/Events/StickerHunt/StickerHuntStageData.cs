namespace TessaSort.Events;

/// <summary>A grid of cards and what lies below them.</summary>
public sealed class StickerHuntStageData
{
    /// <summary>In columns.</summary>
    public int Width;

    /// <summary>In rows.</summary>
    public int Height;

    public List<StickerHuntStageStickerData> AllowedStickers = [];
}
