using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Level;
using TessaSort.Store;

namespace TessaSort.Screens;

/// <summary>The main menu, the settings, and what covers everything else.</summary>
public sealed class ScreensContent(Device device, RemoteContent remote, StoreContent store, LevelContent level)
{
    public Device Device => device;

    public RemoteContent Remote => remote;

    public StoreContent Store => store;

    public LevelContent Level => level;

    public MainMenuState MainMenuState { get; } = new(level, device);

    public PromoCodeSystem PromoCodeSystem { get; } = new(level.Economy);

    public void Connect()
    {
        var (root, app) = (device.World.Root, level.App);
        app.MainMenuState = MainMenuState;
        device.World.Scenes.Add(
            MainMenuState.SCENE_INDEX,
            () => new MainMenuView(level.Economy, device, level.Board.HardLevelTagConfig.IsHardLevel)
        );
        root.Add(new GlobalView(level.Economy));
        root.Add(new Loading(new LoadingView(new(app.GameTheme), new(), app.UserId)));
        MainMenuState.OpenSettings = () => UIView.Open(() => new PauseGameView(this));
        MainMenuState.Opened += remote.FirebaseRemoteData.FetchDataAsync;
        MainMenuState.Opened += remote.IPAddressInfoSystem.MainMenuOpened;
        MainMenuState.Opened += remote.ServerTimeSystem.MainMenuOpened;
        PromoCodeSystem.Connect(remote);
        remote.UserProgress.Restored += () => root.Add(new OutOfSyncView(app.Level));
        remote.FirebaseRemoteData.UpdateRequired.Handler += () => UpdateAppView.Show(root, remote.OpenStorePage);
    }
}
