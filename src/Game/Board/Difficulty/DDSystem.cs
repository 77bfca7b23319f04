namespace TessaSort.Board;

/// <summary>
/// Dynamic difficulty: the steps of the level in play last longer or shorter. Several things may ask for that; the least multiplier wins.
/// </summary>
/// <param name="isInRolodex">The player has finished the catalog and plays its levels again.</param>
/// <param name="rolodexLevelAttempts">How often the player has begun the level.</param>
/// <param name="showAdRevenueLogs">Treats every level as one that is played again, for those who test.</param>
public sealed class DDSystem(DDIncreaseTestConfig testConfig, Bool isInRolodex, Int rolodexLevelAttempts, Bool showAdRevenueLogs)
{
    LevelConfig? _levelConfig;
    float _ddPercentage = 1;

    public DDRainbowLauncherOverride DDRainbowLauncherOverride { get; } = new();

    /// <summary>What a running event makes of a level: its multiplier, or nothing while it leaves the level alone.</summary>
    public Func<LevelConfig, float?>? CloudQuest { get; set; }

    /// <summary>Something asks for another difficulty.</summary>
    public bool IsValid => Multipliers().Any(multiplier => multiplier is not null);

    public bool IsRolodexEnabled => isInRolodex || showAdRevenueLogs;

    /// <summary>The last multiplier, in percent.</summary>
    public int AnalyticsDDValue => (int)(_ddPercentage * 100);

    public string LayoutName => _levelConfig?.Name ?? " ";

    public void Init(LevelConfig levelConfig) => _levelConfig = levelConfig;

    /// <summary>The multiplier for the tiles that a difficulty step lasts.</summary>
    public float GetHexCountPercentage() => _ddPercentage = Multipliers().Where(multiplier => multiplier is not null and not 1).Min() ?? 1;

    /// <summary>The difficulty that a step has instead of its own, if it has another.</summary>
    public LevelDifficulty? GetLevelDifficulty(LevelDifficulty levelDifficulty) =>
        testConfig.IsValid ? testConfig.GetDifficulty(levelDifficulty) : null;

    IEnumerable<float?> Multipliers() =>
        _levelConfig is null
            ? []
            :
            [
                DDRainbowLauncherOverride.IsValid ? DDRainbowLauncherOverride.GetDDPercentage() : null,
                testConfig.IsValid ? testConfig.GetHexCountPercentage() : null,
                CloudQuest?.Invoke(_levelConfig),
                IsRolodexEnabled && _levelConfig.LevelDifficultyOverrideData is { IsDDEnabled: true } row ? Replay(row) : null,
            ];

    float Replay(LevelDifficultyOverrideData row)
    {
        int attempt = rolodexLevelAttempts.Value switch
        {
            1 => row.FirstAttemptMultiplier,
            2 => row.SecondAttemptMultiplier,
            3 => row.ThirdAttemptMultiplier,
            _ => row.FourthAttemptMultiplier,
        };
        return 1 + attempt / 100f * row.BaseDifficultyMultiplier / 100;
    }
}
