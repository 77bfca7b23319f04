namespace TessaSort.Events;

/// <summary>The cards of a stage.</summary>
public sealed class StickerHuntGridSaveData
{
    /// <summary>What a card covers that has been turned.</summary>
    public const int Turned = -1;

    /// <summary>Row by row: the type of the sticker below a card, 0 for none, or <see cref="Turned"/>.</summary>
    public List<int> Grid = [];

    /// <summary>In columns.</summary>
    public int Width;

    /// <summary>In rows.</summary>
    public int Height;

    /// <summary>Cells in which a sticker of such a size has room, by their number.</summary>
    /// <param name="width">In columns.</param>
    /// <param name="height">In rows.</param>
    public List<int> GetPossiblePlacements(int width, int height) =>
        [.. Enumerable.Range(0, Grid.Count).Where(cell => CanPlacePiece(cell, width, height))];

    public void PlacePiece(int type, int cell, int width, int height)
    {
        foreach (int covered in Cells(cell, width, height))
            Grid[covered] = type;
    }

    bool CanPlacePiece(int cell, int width, int height) =>
        cell % Width + width <= Width && cell / Width + height <= Height && Cells(cell, width, height).All(covered => Grid[covered] == 0);

    IEnumerable<int> Cells(int first, int width, int height) =>
        Enumerable.Range(0, width * height).Select(i => first + i % width + i / width * Width);
}
