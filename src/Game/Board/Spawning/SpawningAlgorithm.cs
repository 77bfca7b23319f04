using TessaSort.Engine.Nodes;

namespace TessaSort.Board;

/// <summary>
/// Chooses the stacks that the tray offers: random ones within the level's difficulty, and kinder ones at the start, after a revive or
/// when the player shuffles again and again.
/// </summary>
public sealed class SpawningAlgorithm(
    GridSystem grid,
    Int totalHexCreatedInLevel,
    DDSystem ddSystem,
    SmartTrayConfig smartTrayConfig,
    Random random,
    Clock clock
)
{
    const int MinRandHexPerStack = 2;
    const int MaxRandHexPerStack = 6;
    const int MinEasyHexPerStack = 3;
    const int MaxEasyHexPerStack = 4;

    /// <summary>With so few empty cells, stacks of easy and medium steps have fewer colours.</summary>
    const int FewCells = 3;
    const int MostReRolls = 5;

    static readonly DifficultyThreshold AfterLast = new()
    {
        MaxTypes = 3,
        MaxTypesInStack = 3,
        Difficulty = LevelDifficulty.Medium,
    };

    readonly PowerupPieces _powerupPieces = new(grid, random);
    LevelConfig? _levelConfig;
    int _emptyCells;
    int _lastMaxTypesInStack;
    double _lastRefreshTime;
    bool _easyModeOn;
    bool _easyTemporaryMode;
    int _easyTempCounter;

    /// <summary>The last set was chosen to fit the board.</summary>
    public static bool SmartRefreshUsed { get; private set; }

    /// <summary>The last set has stacks that want a booster.</summary>
    public static bool DidGetPowerupPieces { get; private set; }

    /// <summary>How many colours the last stacks were chosen from.</summary>
    public Int MaxTypesInTray { get; } = new(3);

    /// <summary>In the last kind set, the places of two stacks with the same colour on top.</summary>
    public List<int> TutorialIndices { get; } = [];

    /// <summary>The next set is an easy one.</summary>
    public bool SpawnEasyOverride { get; set; }

    /// <summary>Stacks have two colours at most.</summary>
    public bool SpawnMediumOverride { get; set; }

    public LevelDifficulty LastDifficulty { get; private set; }

    /// <summary>The last difficulty after all that changed it.</summary>
    public LevelDifficulty CurrentDifficulty { get; private set; }

    public void Init(LevelConfig levelConfig)
    {
        _levelConfig = levelConfig;
        SetupEasyTray(false, false, 0);
        ddSystem.Init(levelConfig);
    }

    /// <param name="easyMode">Stacks have one colour fewer.</param>
    /// <param name="easyModeTemp">So many sets have stacks of one colour, and one of them fits the board.</param>
    public void SetupEasyTray(bool easyMode, bool easyModeTemp, int easyModeTempTrayCount) =>
        (_easyModeOn, _easyTemporaryMode, _easyTempCounter) = (easyMode, easyModeTemp, easyModeTempTrayCount);

    /// <summary>A stack for each place of the tray, the lowest tile first.</summary>
    /// <param name="startSpawn">The first set of a level.</param>
    /// <param name="emptyCellNeighTypes">The colours that a stack could meet.</param>
    public List<HexType[]> GetNext(bool startSpawn, int count, int emptyCells, List<HexType> emptyCellNeighTypes)
    {
        _emptyCells = emptyCells;
        var pieces = GetPieces(startSpawn, count);
        SmartRefreshUsed = false;
        if (MustFit())
            for (int i = 0; i < MostReRolls && !Fits(pieces, emptyCellNeighTypes); i++)
            {
                SmartRefreshUsed = true;
                pieces = GetPieces(true, count);
            }
        DidGetPowerupPieces =
            emptyCells == 1
            && !SmartRefreshUsed
            && smartTrayConfig.IsPowerUpEngagementAlgoEnabled
            && _powerupPieces.Replace(pieces, MaxTypesInTray, _lastMaxTypesInStack);
        if (DidGetPowerupPieces)
            Log.Info("TRAY", "Powerup pieces generated");
        SpawnEasyOverride = false;
        return pieces;
    }

    /// <summary>The level itself says what its first stacks are.</summary>
    public void UseGiven(List<HexType[]> pieces)
    {
        TutorialIndices.Clear();
        var pair = Enumerable.Range(0, pieces.Count).GroupBy(place => pieces[place][^1]).FirstOrDefault(places => places.Count() > 1);
        TutorialIndices.AddRange(pair?.Take(2) ?? []);
    }

    bool MustFit()
    {
        if (_easyTemporaryMode)
            _easyTemporaryMode = --_easyTempCounter > 0;
        if (!SpawnEasyOverride || !smartTrayConfig.IsSmartTrayEnabled)
            return _easyTemporaryMode;
        bool isSoon = clock.Now - _lastRefreshTime < smartTrayConfig.SmartTrayTimeWindow;
        _lastRefreshTime = clock.Now;
        return isSoon ? random.Next(100) < smartTrayConfig.SmartTrayProbability : _easyTemporaryMode;
    }

    static bool Fits(List<HexType[]> pieces, List<HexType> types) => types.Count == 0 || pieces.Exists(piece => types.Contains(piece[^1]));

    List<HexType[]> GetPieces(bool startSpawn, int count)
    {
        TutorialIndices.Clear();
        var pieces = new HexType[count][];
        int easy = startSpawn ? random.Next(count) : -1;
        for (int i = 0; i < count; i++)
            if (i != easy)
                Give(i, GetPieceRandom());
        if (startSpawn)
        {
            int source = (easy + random.Next(1, count)) % count;
            Give(easy, GetPieceOfType(pieces[source][^1]));
            TutorialIndices.AddRange([easy, source]);
        }
        return [.. pieces];

        // Each stack may end a step for the next one.
        void Give(int place, HexType[] piece)
        {
            pieces[place] = piece;
            totalHexCreatedInLevel.ApplyChange(piece.Length);
        }
    }

    HexType[] GetPieceOfType(HexType type) => [.. Enumerable.Repeat(type, random.Next(MinEasyHexPerStack, MaxEasyHexPerStack + 1))];

    HexType[] GetPieceRandom()
    {
        var step = CurrentThreshold();
        LastDifficulty = step.Difficulty;
        CurrentDifficulty = ddSystem.GetLevelDifficulty(LastDifficulty) ?? LastDifficulty;
        MaxTypesInTray.SetValue(Math.Clamp(step.MaxTypes, 1, HexTypes.ColorCount));
        _lastMaxTypesInStack = Math.Clamp(MostTypes(step.MaxTypesInStack), 1, MaxTypesInTray);

        var types = Enumerable.Range(0, MaxTypesInTray).Select(HexTypes.TypeFromInt).ToArray();
        random.Shuffle(types);
        int count = random.Next(1, _lastMaxTypesInStack + 1);
        int least = Math.Max(count, MinRandHexPerStack);
        int tiles = random.Next(least, Math.Max(least, MaxRandHexPerStack) + 1);
        return [.. Enumerable.Range(0, tiles).Select(_ => random.Next(count)).Order().Select(place => types[place])];
    }

    DifficultyThreshold CurrentThreshold() =>
        _levelConfig
            ?.Thresholds.OrderBy(step => step.HexCount)
            .FirstOrDefault(step => totalHexCreatedInLevel < ThresholdHexCount(step.HexCount))
        ?? AfterLast;

    int ThresholdHexCount(int hexCount) => ddSystem.IsValid ? (int)(hexCount * ddSystem.GetHexCountPercentage()) : hexCount;

    int MostTypes(int maxTypesInStack)
    {
        if (_easyTemporaryMode || SpawnEasyOverride)
            return 1;
        int most = CurrentDifficulty switch
        {
            LevelDifficulty.Easy when _emptyCells <= FewCells => 1,
            LevelDifficulty.Medium when _emptyCells <= FewCells => 2,
            _ => maxTypesInStack,
        };
        if (_easyModeOn && most > 1)
            most--;
        return SpawnMediumOverride ? Math.Min(most, 2) : most;
    }
}
