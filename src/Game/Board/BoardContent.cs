using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort.Board;

/// <summary>What the parts of the board share, and what it keeps of its player.</summary>
public sealed class BoardContent
{
    public BoardContent(AppContent app, Device device)
    {
        App = app;
        GameplaySounds = new(device.Mixer);
        CellUXRemoteConfig = new(CellUXJson, ColorBlindEnabled, CellNumbersEnabled, CellDragData, device.World.Random);
        CellStateFactory.Add(FridgeCellState.Settings, setup => new FridgeCellState(setup));
        GridSystem = new(this);
        LevelGoalTracker = new(Score);
        SaveSystem = new(SaveJson);
        TessaSortAlgoLegacy = new(GridSystem, device.World.Random);
        SpawningAlgorithm = new(device.World.Random);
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

    public Int TotalHexCreatedInLevel { get; } = new();

    public Int TrayAvailableSlots { get; } = new();

    public GameEvent ReValidateSorting { get; } = new();

    public CellDragData CellDragData { get; } = new();

    public CellStateFactory CellStateFactory { get; } = new();

    public CellUXRemoteConfig CellUXRemoteConfig { get; }

    public GameplaySounds GameplaySounds { get; }

    public GridSystem GridSystem { get; }

    public LevelGoalTracker LevelGoalTracker { get; }

    public SaveSystem SaveSystem { get; }

    public SpawningAlgorithm SpawningAlgorithm { get; }

    public TessaSortAlgoLegacy TessaSortAlgoLegacy { get; }

    /// <summary>The tray of the level in play.</summary>
    public Tray? Tray { get; set; }
}
