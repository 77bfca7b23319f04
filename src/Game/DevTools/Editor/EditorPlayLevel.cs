using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.DevTools;

/// <summary>
/// Tries the edited level in the editor's scene, as players would play it, and comes back to the board when it is won, lost or left. What
/// it changes of the developer's own game is only tried out, too.
/// </summary>
public sealed class EditorPlayLevel(LevelEditor editor, EditorScene scene) : Node, IGameLoop, IGameHud
{
    readonly LevelConfigTester _tester = new(editor.Level.Board.LevelGoalTracker);
    LevelConfig _level = new();
    GameHud? _hud;
    bool _isOn;

    /// <summary>A play-test has begun, or is over: <see cref="GameLoop"/>.</summary>
    public event Action? Changed;

    /// <summary>The play-test that runs, if there is one.</summary>
    public GameLoop? GameLoop { get; private set; }

    LevelContent Level => editor.Level;

    /// <summary>Begins anew, whatever was being tried before.</summary>
    public void PlayLevel(LevelConfig level)
    {
        DestroyGame();
        DBManager.BeginScratch(DestroyGame);
        _isOn = true;
        try
        {
            Begin(level.Copy());
        }
        catch
        {
            // Without this, the game would go on without keeping anything.
            DestroyGame();
            throw;
        }
        Changed?.Invoke();
    }

    /// <summary>Ends the play-test.</summary>
    public void DestroyGame()
    {
        if (!_isOn)
            return;
        _isOn = false;
        _tester.Quit();
        // Nobody is to pay later for what was offered to him here.
        foreach (var view in World.Root.FindAll<UIView>().ToArray())
            view.Destroy();
        GameLoop?.Destroy();
        _hud?.Destroy();
        (GameLoop, _hud) = (null, null);
        SpeedTimer(faster: false);
        DBManager.EndScratch();
        if (!scene.IsGone)
            scene.Mode.Visible = true;
        Changed?.Invoke();
    }

    public void SpeedTimer(bool faster) => World.Clock.Scale = faster ? 3 : 1;

    protected override void Destroyed() => DestroyGame();

    void Begin(LevelConfig level)
    {
        _level = level;
        scene.Mode.Visible = false;
        (scene.Camera.Position, scene.Camera.Angles) = (LevelScene.CameraPosition, LevelScene.CameraAngles);
        _hud = new(Level) { SettingsPressed = () => World.Root.Add(new InGameSettings(Level, this, hasCost: false)) };
        GameLoop = new(Level, editor.Device, this, _hud, scene.Camera);
        GameLoop.SetupLevelConfig();
        Add(_hud);
        Add(GameLoop);
        _tester.Init(level);
    }

    // Ends the play-test a frame later: whoever reports the end still changes something after that, which must not count for the
    // developer's own game.
    void EndSoon()
    {
        var ended = GameLoop;
        this.After(
            0,
            () =>
            {
                if (GameLoop == ended)
                    DestroyGame();
            }
        );
    }

    void OnViewClose(ViewCloseReason reason)
    {
        if (reason is not (ViewCloseReason.Close or ViewCloseReason.Abandon))
            EndSoon();
    }

    LevelConfig IGameLoop.GetLevelConfig(string levelHash) => _level;

    bool IGameLoop.CanSave() => false;

    void IGameLoop.AppOpen() { }

    void IGameLoop.AppQuit() { }

    void IGameLoop.LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig) { }

    void IGameLoop.Complete(int score) => EndSoon();

    void IGameLoop.Fail(FailReason failReason) => EndSoon();

    bool IGameLoop.Restart() => false;

    void IGameLoop.GameplayQuit(int score) { }

    void IGameLoop.Revive(FailReason failReason) { }

    void IGameHud.LevelResetViewClose(ViewCloseReason reason) => OnViewClose(reason);

    void IGameHud.LevelPauseViewClose(ViewCloseReason reason) => OnViewClose(reason);

    void IGameHud.ReviveViewClose(FailReason failReason) { }

    bool IGameHud.CanQuit() => true;
}
