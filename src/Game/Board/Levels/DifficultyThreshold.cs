namespace TessaSort.Board;

/// <summary>How hard the tray is until so many tiles have been made in the level.</summary>
public sealed class DifficultyThreshold
{
    public int HexCount;
    public int MaxTypesInStack;

    /// <summary>How many colours there are, the first of the list.</summary>
    public int MaxTypes;
    public int HalfHexProbability;
    public LevelDifficulty Difficulty;
}
