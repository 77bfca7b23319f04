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
            Then = { new("Terms of service", Remote.TOSSystem.Init) },
            First =
            {
                new("Sound", () => SoundSettings.Initialize(music, App.MusicEnabled, App.SoundEnabled)),
                new("Haptics", () => HapticsSystem.Initialize(App.HapticsEnabled)),
            },
        };
        Level.InAppReview = new(Remote.Outside.Reviews, App.Level, OpenStorePage);
        GameState.LevelStarted += _ => Remote.MMRConfig.LevelStarted(play.LevelConfig?.Name ?? "");
        GameState.LevelCompleted += Remote.MMRConfig.LevelCompleted;
        GameState.LevelFailed += _ => Remote.MMRConfig.LevelFailed();
        GameState.Abandoned += _ => Remote.MMRConfig.LevelFailed();
        Level.Stats = Stats;
        Level.DeleteAccount = () => device.World.Root.Add(new AccountDeletionView(Remote.UserProgressDeletion.DeleteAccount, device));
        GameState.LevelCompleted += App.ApplicationUserState.LevelCompleted;
        GameState.LevelFailed += App.ApplicationUserState.LevelFailed;
        GameState.LevelCompleted += Remote.UserProgress.SaveUserState;
        Remote.UserProgress.Restored += () => device.World.Root.Add(new OutOfSyncView(App.Level));
        Remote.FirebaseRemoteData.UpdateRequired.Handler += () => UpdateAppView.Show(device.World.Root, OpenStorePage);

        var scenes = device.World.Scenes;
        scenes.Add(SplashState.BootScene, () => new Scene { Children = [new SplashScreenTimeCalculation(App.LoadingTimeTracker, device)] });
        scenes.Add(GameState.SCENE_INDEX, () => new LevelScene(Board));
        scenes.Add(MainMenuState.SCENE_INDEX, () => new MainMenuScene(App.Level));
        scenes.Load(SplashState.BootScene);
        device.World.Root.Add(new Loading(new LoadingView(new(App.GameTheme), new(), App.UserId)));
        device.World.Root.Add(new ApplicationBase(device, App, new(Splash)));

        device.World.Root.Run(Connect());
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

    IEnumerator<Wait> Connect()
    {
        // The player sees the first picture before anything is asked of the outside world.
        yield return Wait.Frame;
        yield return Wait.Frame;
        _device.World.Root.Add(new ServerTimeInit(_device, Remote.ServerTimeSystem));
        yield return Wait.Frame;
        Firebase.Initialise();
        yield return Wait.Frame;
        Remote.IPAddressInfoSystem.Init();
        Loading.SdkProgress = 1;
    }
}
