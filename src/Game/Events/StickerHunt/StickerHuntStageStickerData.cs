namespace TessaSort.Events;

/// <summary>Some stickers of a stage.</summary>
/// <param name="Size">The cells that such a sticker covers.</param>
/// <param name="MaxCountAllowed">How many of them a stage has.</param>
public readonly record struct StickerHuntStageStickerData(int Size, int MaxCountAllowed);
