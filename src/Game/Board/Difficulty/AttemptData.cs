namespace TessaSort.Board;

/// <summary>What a difficulty test does from some attempt at a level on.</summary>
public sealed class AttemptData
{
    public int AttemptNumber;

    /// <summary>By how many percent the steps last longer.</summary>
    public float DDValue;
    public DifficultyChange DifficultyChange;
}
