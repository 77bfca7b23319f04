using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Board;

/// <summary>What the parts of the board share, and what it keeps of its player.</summary>
public sealed class BoardContent
{
    // The colour of the tile that stands for tiles of any colour.
    const int AnyColorIndex = 3;

    readonly Device _device;

    public BoardContent(Device device, AppContent app)
    {
        (_device, App) = (device, app);
        GameplaySounds = new(device.World.Random);
        CellUXRemoteConfig = new(CellUXJson, ColorBlindEnabled, CellNumbersEnabled, CellDragData, device.World.Random);
        CellStateFactory.Add(new(CellState.Grass) { Icon = new(() => GrassMeshes.Icon) });
        GridSystem = new(this);
        LevelGoalTracker = new(Score);
        LevelGoalTracker.GoalCompleted += TellSpecialCells;
        SaveSystem = new(SaveJson, device.World.Clock);
        TessaSortAlgoLegacy = new(GridSystem, device.World.Random);
        DDIncreaseTestConfig = new(DDIncreaseTestJson, app.Level)
        {
            LevelResults = () =>
                app.ApplicationUserState.AppEvents.Events.Select(result => (result.Level, result.Type == AppEventType.LevelFailed)),
        };
        DDSystem = new(DDIncreaseTestConfig, IsInRolodex, RolodexLevelAttempts, ShowAdRevenueLogs);
        HardLevelTagConfig = new(HardLevelTagJson, app.Level);
        SmartTrayConfig = new(SmartTrayJson, app.Level);
        SpawningAlgorithm = new(GridSystem, TotalHexCreatedInLevel, DDSystem, SmartTrayConfig, device.World.Random, device.World.Clock);
        AlgoSettingsConfig = new(AlgoSettingsJson, IsNewClaustrophobiaDefEnabled);
        CatalogConfig = new(CatalogJson, EnableTestCatalog, DevCatalog);
        CatalogDownloadManifest = new(CatalogDownloadManifestJson);
        CatalogAILevelsConfig = new(CatalogAILevelsJson);
        CatalogAILevels = new(CatalogAILevelsConfig, AIMaxLevelPlayed);
        CatalogSystem = new(this, device.World.Random, device.DataFolder);
        CatalogConfig.CatalogSystem = CatalogSystem;
        CatalogDebuggerOption = new(CatalogDownloadManifest, DevCatalog);
        new BoardOptions(this, device.World.Root).AddTo(app.DebuggerOptions);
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
    public DBBoolWithEvent ColorBlindEnabled { get; } = new("ColorBlindEnabled", DBCollection.Others);

    public DBBoolWithEvent CellNumbersEnabled { get; } = new("CellNumbersEnabled", DBCollection.Others, true);

    public DBString DDIncreaseTestJson { get; } = new("DDIncreaseTestConfig", DBCollection.RemoteConfig);

    public DBString HardLevelTagJson { get; } = new("HardLevelTagConfig", DBCollection.RemoteConfig);

    public DBString SmartTrayJson { get; } = new("SmartTrayConfig", DBCollection.RemoteConfig);

    /// <summary>The player has finished the catalog and plays its levels again.</summary>
    public DBBool IsInRolodex { get; } = new("IsInRolodex", DBCollection.UserState);

    /// <summary>How often the player has begun his level.</summary>
    public DBInt RolodexLevelAttempts { get; } = new("RolodexLevelAttempts", DBCollection.UserState);

    public DBString LastLevelLoadedHash { get; } = new("LastLevelLoadedHash", DBCollection.UserState);

    /// <summary>The place in the catalog of the furthest level that the player has had; 0 as long as he has had none.</summary>
    public DBInt HighestLevelPlayed { get; } = new("HighestLevelPlayed", DBCollection.UserState) { Join = Join.Record, Least = 0 };

    /// <summary>The place of the player's level in the catalog, -1 for one from elsewhere.</summary>
    public DBInt LevelSequenceInCatalog { get; } = new("LevelSequenceInCatalog", DBCollection.Local);

    /// <summary>How many of the levels after the catalog's end the player has had.</summary>
    public DBInt AIMaxLevelPlayed { get; } = new("AIMaxLevelPlayed", DBCollection.UserState) { Join = Join.Record, Least = 0 };

    public DBString CatalogJson { get; } = new("CatalogConfig", DBCollection.RemoteConfig);

    public DBString CatalogDownloadManifestJson { get; } = new("CatalogDownloadManifest", DBCollection.RemoteConfig);

    public DBString CatalogAILevelsJson { get; } = new("CatalogAILevelsConfig", DBCollection.RemoteConfig);

    public DBString AlgoSettingsJson { get; } = new("AlgoSettingsConfig", DBCollection.RemoteConfig);

    /// <summary>The developer's catalog is the current one.</summary>
    public DBBool EnableTestCatalog { get; } = new("EnableTestCatalog", DBCollection.Local);

    public String DevCatalog { get; } = new();

    /// <summary>Levels are played by night.</summary>
    public Bool KeepDarkMode { get; } = new();

    public Bool ShowAdRevenueLogs { get; } = new();

    public Int TotalHexCreatedInLevel { get; } = new();

    public Int TrayAvailableSlots { get; } = new();

    /// <summary>How often rainbow launchers have fired since the level began.</summary>
    public Int RainbowLauncherUsedInLevel { get; } = new();

    public DBInt LifetimeRainbowLauncherUsed { get; } =
        new("LifetimeRainbowLauncherUsed", DBCollection.Analytics) { Join = Join.Count, Least = 0 };

    /// <summary>Something heavy hits the board.</summary>
    public GameEvent CameraShakeEvent { get; } = new();

    public GameEvent ReValidateSorting { get; } = new();

    /// <summary>The player has paid for something on the board. Both are kept in the same frame, or neither.</summary>
    public GameEvent KeepBoard { get; } = new();

    public AlgoSettingsConfig AlgoSettingsConfig { get; }

    public CatalogAILevels CatalogAILevels { get; }

    public CatalogAILevelsConfig CatalogAILevelsConfig { get; }

    public CatalogConfig CatalogConfig { get; }

    public CatalogDebuggerOption CatalogDebuggerOption { get; }

    public CatalogDownloadManifest CatalogDownloadManifest { get; }

    public CatalogSystem CatalogSystem { get; }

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

    public LevelTestingConfig? LevelTestingConfig { get; private set; }

    public LevelLibrary? LevelLibrary { get; private set; }

    /// <summary>The tray of the level in play.</summary>
    public Tray? Tray { get; set; }

    /// <summary>Lets the board and its levels be tuned from afar, and tests give players other ones.</summary>
    public void Connect(RemoteContent content, AnalyticsContent analytics)
    {
        new BoardReports(SaveSystem).Connect(analytics.Tracker);
        var remote = content.FirebaseRemoteData;
        remote.Add(AlgoSettingsConfig);
        remote.Add(CellUXRemoteConfig);
        remote.Add(DDIncreaseTestConfig);
        remote.Add(HardLevelTagConfig);
        remote.Add(SmartTrayConfig);
        remote.Add(CatalogAILevelsConfig);
        // A newly named catalog is fetched at once, from where the newest manifest says.
        remote.Add(CatalogDownloadManifest);
        remote.Add(CatalogConfig);

        CatalogSystem.Server = content.Outside.Server;
        new BoardValuesReader(this).AddTo(analytics.Tracker.Blocks);

        var cloud = content.Outside.Cloud;
        var entries = new TestEntries(_device.World.Root, cloud, content.Outside.Server, content.ServerEndpoints, App.UserId);
        var catalogs = new CatalogTestConfig(this, entries);
        LevelLibrary = new(cloud, _device.DataFolder);
        var levels = new LevelTestingConfig(this, entries, LevelLibrary, content.CountryTierInfoSystem, catalogs);
        (CatalogConfig.CatalogTestConfig, LevelTestingConfig) = (catalogs, levels);
        remote.Add<Dictionary<string, object?>>(catalogs.RemoteJsonVariable);
        remote.Add<Dictionary<string, object?>>(levels.RemoteJsonVariable);
        remote.JsonConfigsList.Add(levels);
    }

    /// <summary>What a goal is shown by.</summary>
    public Picture IconOf(LevelGoalType goal) =>
        goal is >= LevelGoalType.Red and <= LevelGoalType.Black ? Tile(goal - LevelGoalType.Red)
        : goal == LevelGoalType.AnyColor ? Tile(AnyColorIndex)
        : IconOf(LevelGoalTypes.GetCellStatesOf(goal)) ?? WithoutIcon(goal);

    static Portrait Tile(int color) => new(Pieces.Tile, BlockColorConfig.GetStyleForIndex(color).Color);

    // A frame later, so that whoever earned the last item has done what he does then.
    void TellSpecialCells(LevelGoalType goal)
    {
        foreach (var cell in GridSystem.Cells.Values)
            cell.After(0, () => cell.Ask(Tell));

        void Tell(ACellState thing)
        {
            if (thing.Goal == goal)
                thing.GoalCompleted();
        }
    }

    Picture? IconOf(IEnumerable<CellState> states) =>
        states.Select(state => CellStateFactory.GetCellStateProperty(state).Icon).FirstOrDefault(icon => icon is not null)?.Value;

    static Art WithoutIcon(LevelGoalType goal)
    {
        Log.Error("Board", $"No special cell has an icon for the goal {goal}.");
        return new("star");
    }
}
