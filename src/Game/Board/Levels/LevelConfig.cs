using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Board;

/// <summary>
/// A level: its board, its goals, and how hard its tray becomes. The fields are its stored form, in this order; the hash of that text is
/// what it is known by.
/// </summary>
public sealed class LevelConfig
{
    const int GoalPlaces = 4;
    const float LongestFlip = 3;

    public string Name = "";
    public List<LevelGoal> Goals = [];

    /// <summary>So many tiles count as made before the first one.</summary>
    public int PreCreatedHex;

    /// <summary>How long a tile flies from stack to stack.</summary>
    public float FlipTime = 0.55f;
    public DifficultyThreshold[] Thresholds = [];
    public LevelDifficulty Difficulty;

    /// <summary>The level may come again when the player has seen them all.</summary>
    public bool IsRolodex;
    public LevelData LevelData = new();

    /// <summary>With any number but 0 the player's first moves are guided. 0 is not written down, so that it changes no level's hash.</summary>
    [JsonInclude, JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public int TutorialSteps { get; set; }

    public string Hash { get; set; } = "";

    /// <summary>The editor with which it was last changed.</summary>
    public string EditorVersion { get; set; } = "";

    /// <summary>What the catalog says of it.</summary>
    public LevelDifficultyOverrideData? LevelDifficultyOverrideData { get; set; }

    public bool IsValid => LevelData.IsValid;

    public bool IsRolodexEnabled => LevelDifficultyOverrideData?.IsRolodex ?? IsRolodex;

    public bool IsDDEnabled => LevelDifficultyOverrideData is { IsDDEnabled: true };

    /// <summary>How hard it is when so many tiles have been made; the last step holds on.</summary>
    public DifficultyThreshold? ThresholdAt(int createdHex) =>
        Thresholds.Where(step => step.HexCount > createdHex).MinBy(step => step.HexCount) ?? Thresholds.MaxBy(step => step.HexCount);

    /// <summary>An empty level to begin with.</summary>
    public static LevelConfig CreateNew()
    {
        var level = new LevelConfig { Goals = [new(LevelGoalType.AnyColor, 200)] };
        level.FillGoals();
        level.SetupBasicThresholds();
        return level;
    }

    /// <summary>Reads a level that nobody knows yet: it gets its four goals and its hash.</summary>
    public static LevelConfig? FromJson(string levelData) => Read(levelData, () => levelData);

    /// <summary>Reads a level that is known by its hash, as it was stored.</summary>
    public static LevelConfig? FromJson(string hash, string levelData) => Read(hash, () => levelData, hash);

    /// <summary>Reads a level that people edit, and that is therefore known by what it says.</summary>
    public static LevelConfig? FromFile(string path) => Read(Path.GetFileName(path), () => File.ReadAllText(path));

    public static LevelConfig? FromFile(string path, string hash) => Read(hash, () => File.ReadAllText(path), hash);

    /// <summary>This version of the game knows all that the level has, and the player has something to do.</summary>
    public static bool IsLevelCompatible(LevelConfig level) =>
        level.Goals.TrueForAll(goal => Enum.IsDefined(goal.Type))
        && level.Goals.Exists(goal => goal is { Type: not LevelGoalType.None, Target: > 0 })
        && level.LevelData.Cells.TrueForAll(cell => Enum.IsDefined(cell.State));

    /// <summary>The same level, to be changed without the first one hearing of it.</summary>
    public LevelConfig Copy()
    {
        var copy = Json.Read<LevelConfig>(GetJson());
        (copy.Hash, copy.EditorVersion, copy.LevelDifficultyOverrideData) = (Hash, EditorVersion, LevelDifficultyOverrideData);
        return copy;
    }

    public string GetJson() => Json.Write(this);

    public void CalculateHash() => Hash = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(GetJson())));

    /// <summary>Mends what nobody could play with.</summary>
    public void HoldInRange()
    {
        FlipTime = Math.Clamp(FlipTime, 0, LongestFlip);
        foreach (var step in Thresholds)
            step.MaxTypes = Math.Clamp(step.MaxTypes, 1, HexTypes.ColorCount);
    }

    public void SetupBasicThresholds()
    {
        (int HexCount, int MaxTypesInStack, int MaxTypes)[] steps =
        [
            (30, 2, 3),
            (60, 3, 4),
            (90, 3, 5),
            (120, 3, 6),
            (150, 3, 7),
            (1_000_000, 3, 8),
        ];
        Thresholds =
        [
            .. steps.Select(step => new DifficultyThreshold
            {
                HexCount = step.HexCount,
                MaxTypesInStack = step.MaxTypesInStack,
                MaxTypes = step.MaxTypes,
            }),
        ];
    }

    static LevelConfig? Read(string name, Func<string> text, string? hash = null)
    {
        try
        {
            var level = Json.Read<LevelConfig>(text());
            level.Hash = hash ?? "";
            level.HoldInRange();
            if (hash is null)
            {
                level.FillGoals();
                level.CalculateHash();
            }
            return level;
        }
        catch (Exception exception)
        {
            Log.Error("Level", $"Error loading level {name} from file. {exception.Message}");
            return null;
        }
    }

    void FillGoals()
    {
        while (Goals.Count < GoalPlaces)
            Goals.Add(default);
    }
}
