using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Level;

namespace TessaSort.Screens;

/// <summary>The main menu, and what covers everything else.</summary>
public sealed class ScreensContent(Device device, LevelContent level)
{
    public MainMenuState MainMenuState { get; } = new(level, device);

    public void Connect(RemoteContent remote)
    {
        var (root, app) = (device.World.Root, level.App);
        app.MainMenuState = MainMenuState;
        device.World.Scenes.Add(
            MainMenuState.SCENE_INDEX,
            () => new MainMenuView(level.Economy, device, level.Board.HardLevelTagConfig.IsHardLevel)
        );
        root.Add(new GlobalView(level.Economy));
        root.Add(new Loading(new LoadingView(new(app.GameTheme), new(), app.UserId)));
        MainMenuState.Opened += remote.FirebaseRemoteData.FetchDataAsync;
        MainMenuState.Opened += remote.IPAddressInfoSystem.MainMenuOpened;
        MainMenuState.Opened += remote.ServerTimeSystem.MainMenuOpened;
        remote.UserProgress.Restored += () => root.Add(new OutOfSyncView(app.Level));
        remote.FirebaseRemoteData.UpdateRequired.Handler += () => UpdateAppView.Show(root, remote.OpenStorePage);
    }
}
