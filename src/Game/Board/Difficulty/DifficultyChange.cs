namespace TessaSort.Board;

/// <summary>What becomes of a step's difficulty. Remote documents hold the numbers.</summary>
public enum DifficultyChange
{
    None = 0,
    AllEasy = 1,
    AllMedium = 2,
    AllHard = 3,
    MinusOne = 4,
    PlusOne = 5,
}
