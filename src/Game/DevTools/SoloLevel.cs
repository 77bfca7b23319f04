using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>A level in play, without menus and cards around it: for tools that play, show or try one.</summary>
public sealed class SoloLevel : Node, IGameLoop
{
    readonly LevelConfig _config;

    /// <param name="launcherShots">As the event of the rainbow launcher has them armed now; none without it.</param>
    public SoloLevel(Device device, LevelConfig config, int launcherShots = 0)
    {
        _config = config;
        Statics.Begin(device);
        (RainbowLauncherProperties.IsNewRainbowLauncherActive, RainbowLauncherProperties.RainbowShots) = (launcherShots > 0, launcherShots);
        var app = new AppContent(device);
        Level = new(device, new(device, app), new(device, app), new());
        var camera = Add(new LevelScene(Level.Board)).Camera;
        Loop = new(Level, device, this, Add(new GameHud(Level)), camera);
        Loop.SetupLevelConfig();
        Add(Loop);
    }

    public LevelContent Level { get; }

    public GameLoop Loop { get; }

    LevelConfig IGameLoop.GetLevelConfig(string levelHash) => _config;

    bool IGameLoop.CanSave() => false;

    void IGameLoop.AppOpen() { }

    void IGameLoop.AppQuit() { }

    void IGameLoop.LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig) { }

    void IGameLoop.Complete(int score) { }

    void IGameLoop.Fail(FailReason failReason) { }

    bool IGameLoop.Restart() => false;

    void IGameLoop.GameplayQuit(int score) { }

    void IGameLoop.Revive(FailReason failReason) { }
}
