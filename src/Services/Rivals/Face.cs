namespace TessaSort.Services;

/// <summary>A face that people may show, by its place in the game's catalogue.</summary>
/// <param name="Level">Where it opens.</param>
public readonly record struct Face(int Place, int Level, bool IsMan);
