namespace TessaSort.Board;

/// <summary>What a catalog's table says of one level's difficulty. Multipliers are percentages.</summary>
public sealed class LevelDifficultyOverrideData
{
    public string LevelId = "";
    public bool IsRolodex;
    public bool IsDDEnabled;
    public int BaseDifficultyMultiplier;
    public int FirstAttemptMultiplier;
    public int SecondAttemptMultiplier;
    public int ThirdAttemptMultiplier;
    public int FourthAttemptMultiplier;
    public bool IsTimeBased;
    public int LevelTime;
}
