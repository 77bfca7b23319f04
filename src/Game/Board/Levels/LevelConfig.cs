namespace TessaSort.Board;

public sealed class LevelConfig
{
    public string Name = "";
    public List<LevelGoal> Goals = [];
    public int PreCreatedHex;
    public float FlipTime = 0.55f;
    public DifficultyThreshold[] Thresholds = [];
    public LevelData LevelData = new();

    public LevelDifficultyOverrideData? LevelDifficultyOverrideData { get; set; }
    public bool IsRolodexEnabled => LevelDifficultyOverrideData is {IsRolodex: true}; public bool IsDDEnabled => LevelDifficultyOverrideData is {IsDDEnabled: true};
    public string Hash { get; set; } = "";
}
public sealed class LevelDifficultyOverrideData { public string LevelId = ""; public bool IsRolodex, IsDDEnabled; public int BaseDifficultyMultiplier, FirstAttemptMultiplier, SecondAttemptMultiplier, ThirdAttemptMultiplier, FourthAttemptMultiplier; }
