namespace TessaSort.Services;

/// <summary>What players can show themselves with, by the places in the game's catalogue. The first of each kind is open to everybody.</summary>
public sealed record Wardrobe(IReadOnlyList<Wardrobe.Face> Faces, IReadOnlyList<Wardrobe.Frame> Frames)
{
    /// <param name="Level">Where it opens.</param>
    public readonly record struct Face(int Place, int Level, bool IsMan);

    /// <inheritdoc cref="Face"/>
    public readonly record struct Frame(int Place, int Level);
}
