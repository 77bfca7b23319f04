using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort;

/// <summary>The whole game on a device: it creates everything long-lived, in one fixed order, and lets the states run.</summary>
public sealed class Game : IDisposable
{
    readonly Device _device;

    public Game(Device device)
    {
        _device = device;
        Statics.Begin(device);
        App = new(device);
        App.LocalizationSystem.Init();
        Remote = new(device, App);
        Firebase = new(device.World.Root, App, Remote);
        Board = new(App, device);
        Board.AddTo(Remote.FirebaseRemoteData);
        Level = new(App, Board, device.World.Clock);
        Remote.FirebaseRemoteData.Add(Level.LevelContinueOnRelaunchConfig);
        var music = device.World.Root.Add(new BackgroundSounds(device.Mixer));
        device.World.Root.Add(new ButtonSounds());
        device.World.Root.Add(new FPSTracker());
        var mainMenu = new MainMenuState(Level, device) { BackgroundSounds = music };
        var play = new GameState(Level, device) { BackgroundSounds = music, MainMenuState = mainMenu };
        mainMenu.GameState = play;
        Splash = new(App, device.World.Clock)
        {
            MainMenuState = mainMenu,
            GameState = play,
            First =
            {
                new("Sound", () => SoundSettings.Initialize(music, App.MusicEnabled, App.SoundEnabled)),
                new("Haptics", () => HapticsSystem.Initialize(App.HapticsEnabled)),
            },
            Then = { new("Terms of service", Remote.TOSSystem.Init) },
        };
        ConnectParts(mainMenu, play);
        AddScenes();
        device.World.Root.Add(new Loading(new LoadingView(new(App.GameTheme), new(), App.UserId)));
        device.World.Root.Add(new ApplicationBase(device, App, new(Splash)));
        device.World.Root.Run(StartServices());
    }

    public AppContent App { get; }

    public RemoteContent Remote { get; }

    public FirebaseInit Firebase { get; }

    public BoardContent Board { get; }

    public LevelContent Level { get; }

    public SplashState Splash { get; }

    public void Dispose()
    {
        foreach (var node in _device.World.Root.Children.ToArray())
            node.Destroy();
        Remote.Outside.Dispose();
        Statics.Forget();
    }

    void ConnectParts(MainMenuState mainMenu, GameState play)
    {
        var root = _device.World.Root;
        Level.InAppReview = new(Remote.Outside.Reviews, App.Level, OpenStorePage);
        Level.Stats = Stats;
        Level.DeleteAccount = () => root.Add(new AccountDeletionView(Remote.UserProgressDeletion.DeleteAccount, _device));
        mainMenu.Opened += Remote.FirebaseRemoteData.FetchDataAsync;
        mainMenu.Opened += Remote.IPAddressInfoSystem.MainMenuOpened;
        Remote.UserProgress.Restored += App.LocalizationSystem.ChoiceRestored;
        Remote.UserProgress.Restored += () => root.Add(new OutOfSyncView(App.Level));
        Remote.FirebaseRemoteData.UpdateRequired.Handler += () => UpdateAppView.Show(root, OpenStorePage);

        GameState.LevelStarted += _ => Remote.MMRConfig.LevelStarted(play.LevelConfig?.Name ?? "");
        GameState.Abandoned += _ => Remote.MMRConfig.LevelFailed();
        GameState.LevelFailed += _ => Remote.MMRConfig.LevelFailed();
        GameState.LevelFailed += App.ApplicationUserState.LevelFailed;
        GameState.LevelCompleted += Remote.MMRConfig.LevelCompleted;
        GameState.LevelCompleted += App.ApplicationUserState.LevelCompleted;
        // Last, so that it keeps what the others have made of the win.
        ConnectTests();
        GameState.LevelCompleted += Remote.UserProgress.SaveUserState;
    }

    void ConnectTests()
    {
        var cloud = Remote.Outside.Cloud;
        var entries = new TestEntries(_device.World.Root, cloud, Remote.Outside.Server, Remote.ServerEndpoints, App.UserId);
        var catalogs = new CatalogTestConfig(Board, entries);
        var levels = new LevelTestingConfig(Board, entries, new(cloud, _device.DataFolder), Remote.CountryTierInfoSystem, catalogs);
        (Board.CatalogConfig.CatalogTestConfig, Board.LevelTestingConfig) = (catalogs, levels);
        Remote.FirebaseRemoteData.Add<Dictionary<string, object?>>(catalogs.RemoteJsonVariable);
        Remote.FirebaseRemoteData.Add<Dictionary<string, object?>>(levels.RemoteJsonVariable);
        Remote.FirebaseRemoteData.JsonConfigsList.Add(levels);
        GameState.LevelStarted += _ => levels.LevelStarted();
        GameState.LevelCompleted += levels.LevelComplete;
        GameState.LevelRestarted += levels.LevelRestarted;
        GameState.LevelRevived += levels.LevelRevived;
    }

    void AddScenes()
    {
        var scenes = _device.World.Scenes;
        scenes.Add(
            SplashState.BootScene,
            () => new Scene { Children = [new SplashScreenTimeCalculation(App.LoadingTimeTracker, _device)] }
        );
        scenes.Add(GameState.SCENE_INDEX, () => new LevelScene(Board));
        scenes.Add(MainMenuState.SCENE_INDEX, () => new MainMenuScene(App.Level));
        scenes.Load(SplashState.BootScene);
    }

    string Stats()
    {
        if (!Remote.FirebaseRemoteData.CanShowEventLogs)
            return "";
        var (spawning, difficulty, rating) = (Board.SpawningAlgorithm, Board.DDSystem, Remote.MMRConfig);
        return $"Catalog : {Board.CatalogConfig.CurrentCatalog} || Layout : {difficulty.LayoutName}<br>"
            + $"MMR: {rating.CurrentMMR}, Level Fail Rate: {rating.LevelFailRate()}<br>"
            + $"Difficulty: {spawning.LastDifficulty} || Difficulty after change: {spawning.CurrentDifficulty}<br>"
            + $"FPS: {FPSTracker.Value}, Avg FPS: {FPSTracker.AverageFPS}, DD : {difficulty.IsValid} : {difficulty.AnalyticsDDValue}";
    }

    void OpenStorePage()
    {
        if (Uri.TryCreate(Remote.Outside.Settings.StorePage, UriKind.Absolute, out var page))
            _device.Open(page);
    }

    IEnumerator<Wait> StartServices()
    {
        // The player sees the first picture before anything is asked of the outside world.
        yield return Wait.Frame;
        StartStep[] services =
        [
            new("Server time", () => _device.World.Root.Add(new ServerTimeInit(_device, Remote.ServerTimeSystem))),
            new("Firebase", Firebase.Initialise),
            new("Geolocation", Remote.IPAddressInfoSystem.Init),
        ];
        foreach (var service in services)
        {
            yield return Wait.Frame;
            service.TryStart();
        }
        Loading.SdkProgress = 1;
    }
}
