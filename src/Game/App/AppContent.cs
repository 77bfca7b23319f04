using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// What the app's features share and what it keeps of its player. The player's state leaves the device in the order in which its
/// variables are declared here: new ones go to the end.
/// </summary>
public sealed class AppContent
{
    readonly Device _device;

    public AppContent(Device device)
    {
        _device = device;
        LocalizationSystem = new(SelectedLanguage, device.Language);
        LocalizationSystem.Init();
        ApplicationUserState = new(this, device.World.Clock);
        LoadingTimeTracker = new(LoadingTimeTrackerJson, device.World.Clock);
        DebuggerValidUsers = new(UserId);
        DebuggerOptions = new(DebuggerValidUsers.HasCheated);
        BackgroundSounds = new(device.Mixer);
        Splash = new(this, device.World.Clock);
    }

    /// <summary>For whoever is no node, and so has none of his own.</summary>
    public World World => _device.World;

    public DBString UserId { get; } = new("UserId", DBCollection.Local);

    public DBInt Level { get; } =
        new("Level", DBCollection.UserState, 1)
        {
            Join = Join.Record,
            Least = 1,
            Most = 1_000_000,
        };

    public DBString Platform { get; } = new("Platform", DBCollection.UserState);

    public DBBool MusicEnabled { get; } = new("MusicEnabled", DBCollection.Others, true);

    public DBBool SoundEnabled { get; } = new("SoundEnabled", DBCollection.Others, true);

    public DBBool HapticsEnabled { get; } = new("HapticsEnabled", DBCollection.Others, true);

    /// <summary>The place of the player's language in the list; -1 follows the device.</summary>
    public DBInt SelectedLanguage { get; } = new("SelectedLanguage", DBCollection.Others, -1);

    public DBString ApplicationUserStateDataJson { get; } =
        new("ApplicationUserStateData", DBCollection.UserState) { Join = Join.Of<ApplicationUserStateData>(ApplicationUserStateData.Join) };

    public DBString ApplicationUserEventsJson { get; } =
        new("ApplicationUserEvents", DBCollection.UserState) { Join = Join.Of<AppEventList>(AppEventList.Join) };

    public DBFloat TotalAdRevenue { get; } = new("TotalAdRevenue", DBCollection.Analytics) { Join = Join.Count };

    public DBFloat TotalIAPRevenue { get; } = new("TotalIAPRevenue", DBCollection.Analytics) { Join = Join.Count };

    public DBString LoadingTimeTrackerJson { get; } = new("LoadingTimeTracker", DBCollection.Local);

    /// <summary>The player wants to hear the world that he builds.</summary>
    public DBBoolWithEvent MetaSoundsEnabled { get; } = new("MetaSoundsEnabled", DBCollection.Others, true);

    public GameThemeRemoteConfig GameTheme { get; } = new(new("GameThemeRemoteConfig", DBCollection.RemoteConfig));

    public TotalAppTimeInt TotalAppTime { get; } = new("TotalAppTime", DBCollection.Analytics) { Join = Join.Count };

    /// <summary>The player has bought something.</summary>
    public DBBool PremiumUser { get; } = new("PremiumUser", DBCollection.UserState) { Join = Join.Record };

    public DBString LocalGiftsState { get; } = new("LocalGiftsState", DBCollection.Local);

    /// <summary>What the player did with his gifts and the cloud has not heard of.</summary>
    public DBString UnsentGiftClaims { get; } = new("UnsentGiftClaims", DBCollection.Device);

    /// <summary>The services of the outside world can be used.</summary>
    public Bool IsFirebaseInitialised { get; } = new();

    /// <summary>What the cloud knows of the player has been read, or cannot be.</summary>
    public Bool IsFetchCompleted { get; } = new();

    public LocalizationSystem LocalizationSystem { get; }

    public ApplicationUserState ApplicationUserState { get; }

    public LoadingTimeTracker LoadingTimeTracker { get; }

    public DebuggerValidUsers DebuggerValidUsers { get; }

    public DebuggerOptions DebuggerOptions { get; }

    public BackgroundSounds BackgroundSounds { get; }

    /// <summary>Whatever starts with the game hands in its step here.</summary>
    public SplashState Splash { get; }

    /// <summary>Whatever has something to show in the main menu hands it in here.</summary>
    public MainMenuFeatures MainMenu { get; } = new();

    /// <summary>Tells the header which screen the player is on, or what to do.</summary>
    public GameEventWithParam<GlobalViewActionType> GlobalViewStateUpdate { get; } = new();

    /// <summary>Whose screen it is, and who answers taps on the header.</summary>
    public IGlobalView? GlobalViewListener { get; set; }

    /// <summary>A level in play.</summary>
    public AppState GameState { get; set; } = null!;

    public AppState MainMenuState { get; set; } = null!;

    /// <summary>Where developers make levels; players have none.</summary>
    public AppState? EditorState { get; set; }

    /// <summary>A developer wants to go there, wherever he is.</summary>
    public GameEvent SwitchEditorSceneEvent { get; } = new();

    /// <summary>Lets the game begin. Everything else is connected by then.</summary>
    public void Connect()
    {
        var root = _device.World.Root;
        root.Add(BackgroundSounds);
        root.Add(new ButtonSounds());
        root.Add(new FPSTracker());
        root.Add(new SavingWatch(_device));
        Splash.First.Add(new("Sound", () => SoundSettings.Initialize(BackgroundSounds, MusicEnabled, SoundEnabled)));
        Splash.First.Add(new("Haptics", () => HapticsSystem.Initialize(HapticsEnabled)));
        var scenes = _device.World.Scenes;
        scenes.Add(SplashState.BootScene, () => new Scene { Children = [new SplashScreenTimeCalculation(LoadingTimeTracker, _device)] });
        scenes.Load(SplashState.BootScene);
        var states = new AppStateMachine(Splash, MainMenuState);
        states.Failed += () => root.Add(new SorryView());
        // It opens the menu anew even from the menu itself, to see what has changed.
        DebuggerOptions.CreateAction("Main menu", () => states.ChangeState(states.CurrentState!, MainMenuState), leadsAway: true);
        root.Add(new ApplicationBase(_device, this, states));
    }
}
