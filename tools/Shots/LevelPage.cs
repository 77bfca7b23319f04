/*
 * Plays one given level on its own: it builds the board, scene, HUD and loop, and is itself the
 * IGameLoop that the loop reports to. The loop is answered with the one config whatever hash it
 * asks for, and is refused saving and restarting; reports of winning, failing or quitting have no
 * effect.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>A level in play, without the display over it.</summary>
sealed class LevelPage : Node, IGameLoop
{
    readonly LevelConfig _config;

    /// <summary>Draws it in the words of <see cref="DrawnLevel"/>.</summary>
    public LevelPage(Device device, params string[] rows)
        : this(device, DrawnLevel.Of(rows)) { }

    public LevelPage(Device device, LevelConfig config)
    {
        // Stored first, because the loop gets this page below and may ask it for the config during
        // setup.
        _config = config;
        Statics.Begin(device);
        var app = new AppContent(device);
        Level = new LevelContent(device, new(device, app));
        var camera = Add(new LevelScene(Level.Board)).Camera;
        var loop = new GameLoop(Level, device, this, Add(new GameHud(Level)), camera);
        loop.SetupLevelConfig();
        Add(loop);
    }

    public LevelContent Level { get; }

    public LevelConfig GetLevelConfig(string levelHash) => _config;

    public bool CanSave() => false;

    public void AppOpen() { }

    public void AppQuit() { }

    public void LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig) { }

    public void Complete(int score) { }

    public void Fail(FailReason failReason) { }

    public bool Restart() => false;

    public void GameplayQuit(int score) { }

    public void Revive(FailReason failReason) { }
}
