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
        Board = new(App, device);
        Board.AddTo(Remote.FirebaseRemoteData);
        Level = new(App, Board, device.World.Clock);
        Remote.FirebaseRemoteData.Add(Level.LevelContinueOnRelaunchConfig);
        var music = device.World.Root.Add(new BackgroundSounds(device.Mixer));
        device.World.Root.Add(new ButtonSounds());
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
        };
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
        new FirebaseInit(_device.World.Root, App, Remote).Initialise();
        yield return Wait.Frame;
        Remote.IPAddressInfoSystem.Init();
        Loading.SdkProgress = 1;
    }
}
