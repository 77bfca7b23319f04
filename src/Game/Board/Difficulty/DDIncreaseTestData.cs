using TessaSort.App;

namespace TessaSort.Board;

/// <summary>A test of other difficulties.</summary>
public sealed class DDIncreaseTestData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public DDIncreaseTestType TestType;

    /// <summary>Tried when the first gives nothing.</summary>
    public DDIncreaseTestType TestType2;

    /// <summary>By how many percent the steps last longer.</summary>
    public float DDValue;
    public int StreakLevels;
    public int CoinsThreshold;
    public int SecondsSinceLastIAP;
    public bool HasThresholdDifficulty;
    public LevelDifficulty Difficulty;
    public AttemptData[] Attempts = [];
}
