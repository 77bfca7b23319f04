namespace TessaSort.Board;

public sealed class LevelConfig
{
    public string Name = "";
    public List<LevelGoal> Goals = [];
    public int PreCreatedHex;
    public float FlipTime = 0.55f;
    public DifficultyThreshold[] Thresholds = [];
    public LevelData LevelData = new();

    public string Hash { get; set; } = "";
}
