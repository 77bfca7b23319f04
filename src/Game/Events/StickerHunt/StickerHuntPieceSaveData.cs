namespace TessaSort.Events;

/// <summary>A sticker below the cards. Its places are a row and a column.</summary>
public sealed class StickerHuntPieceSaveData
{
    /// <summary>Its number in the catalogue.</summary>
    public int Type;

    /// <summary>Its upper left cell.</summary>
    public int[] StartCoordinate = [0, 0];

    /// <summary>Its lower right cell.</summary>
    public int[] EndCoordinate = [0, 0];

    /// <summary>No card lies on it any more.</summary>
    public bool IsCollected;

    /// <summary>It lies on its side.</summary>
    public bool IsTransposed;

    /// <summary>Part of it can be seen.</summary>
    public bool IsRevealed;

    /// <summary>The cells that it covers.</summary>
    public int Area() => (EndCoordinate[0] - StartCoordinate[0] + 1) * (EndCoordinate[1] - StartCoordinate[1] + 1);
}
