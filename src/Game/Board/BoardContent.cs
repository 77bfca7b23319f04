using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>What the parts of the board share, and what it keeps of its player.</summary>
public sealed class BoardContent
{
    public BoardContent(AppContent app, Device device)
    {
        App = app;
        GameplaySounds = new(device.Mixer);
        CellUXRemoteConfig = new(CellUXJson, ColorBlindEnabled, CellNumbersEnabled, CellDragData, device.World.Random);
        CellStateFactory.Add(new(CellState.Grass) { Icon = GrassMeshes.Icon, TrailColor = GrassMeshes.Trail });
        GridSystem = new(this);
        LevelGoalTracker = new(Score);
        SaveSystem = new(SaveJson);
        TessaSortAlgoLegacy = new(GridSystem, device.World.Random);
        DDIncreaseTestConfig = new(DDIncreaseTestJson, app.Level);
        DDSystem = new(DDIncreaseTestConfig, IsInRolodex, RolodexLevelAttempts, ShowAdRevenueLogs);
        HardLevelTagConfig = new(HardLevelTagJson, app.Level);
        SmartTrayConfig = new(SmartTrayJson, app.Level);
        SpawningAlgorithm = new(GridSystem, TotalHexCreatedInLevel, DDSystem, SmartTrayConfig, device.World.Random, device.World.Clock);
    }

    public AppContent App { get; }

    public DBInt Score { get; } = new("LevelScore", DBCollection.Local);

    public DBString SaveJson { get; } = new("BoardSave", DBCollection.Local);

    public DBBool HintsEnabled { get; } = new("HintsEnabled", DBCollection.RemoteConfig, true);

    public DBBool MergeParticlesEnabled { get; } = new("MergeParticlesEnabled", DBCollection.Others, true);

    public DBBool IsNewClaustrophobiaDefEnabled { get; } = new("IsNewClaustrophobiaDefEnabled", DBCollection.RemoteConfig);

    public DBBool IsNewSortingAlgoEnabled { get; } = new("IsNewSortingAlgoEnabled", DBCollection.RemoteConfig);

    public DBString CellUXJson { get; } = new("CellUXConfig", DBCollection.RemoteConfig);

    /// <summary>Tiles carry a symbol for their colour.</summary>
    public DBBool ColorBlindEnabled { get; } = new("ColorBlindEnabled", DBCollection.Others);

    public DBBool CellNumbersEnabled { get; } = new("CellNumbersEnabled", DBCollection.Others, true);

    public DBString DDIncreaseTestJson { get; } = new("DDIncreaseTestConfig", DBCollection.RemoteConfig);

    public DBString HardLevelTagJson { get; } = new("HardLevelTagConfig", DBCollection.RemoteConfig);

    public DBString SmartTrayJson { get; } = new("SmartTrayConfig", DBCollection.RemoteConfig);

    /// <summary>The player has finished the catalog and plays its levels again.</summary>
    public DBBool IsInRolodex { get; } = new("IsInRolodex", DBCollection.UserState);

    /// <summary>How often the player has begun his level.</summary>
    public DBInt RolodexLevelAttempts { get; } = new("RolodexLevelAttempts", DBCollection.UserState);

    public Bool ShowAdRevenueLogs { get; } = new();

    public Int TotalHexCreatedInLevel { get; } = new();

    public Int TrayAvailableSlots { get; } = new();

    public GameEvent ReValidateSorting { get; } = new();

    public CellDragData CellDragData { get; } = new();

    public CellStateFactory CellStateFactory { get; } = new();

    public CellUXRemoteConfig CellUXRemoteConfig { get; }

    public DDIncreaseTestConfig DDIncreaseTestConfig { get; }

    public DDSystem DDSystem { get; }

    public GameplaySounds GameplaySounds { get; }

    public GridSystem GridSystem { get; }

    public HardLevelTagConfig HardLevelTagConfig { get; }

    public LevelGoalTracker LevelGoalTracker { get; }

    public SaveSystem SaveSystem { get; }

    public SmartTrayConfig SmartTrayConfig { get; }

    public SpawningAlgorithm SpawningAlgorithm { get; }

    public TessaSortAlgoLegacy TessaSortAlgoLegacy { get; }

    public TessaSortAlgoRecursive TessaSortAlgoRecursive { get; } = new();

    /// <summary>What a goal is shown by.</summary>
    public Picture IconOf(LevelGoalType goal) =>
        goal is >= LevelGoalType.Red and <= LevelGoalType.Black
            ? new Portrait(Pieces.Tile, BlockColorConfig.GetStyleForIndex(goal - LevelGoalType.Red).Color)
            : CellStateFactory.GetCellStateProperty(LevelGoalTypes.GetCellStateForGoal(goal))?.Icon ?? new Art("star");

    /// <summary>The tray of the level in play.</summary>
    public Tray? Tray { get; set; }
}
