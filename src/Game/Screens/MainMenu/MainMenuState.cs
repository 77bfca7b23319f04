using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.Screens;

/// <summary>Between the levels.</summary>
public sealed class MainMenuState(LevelContent level, Device device) : AppState
{
    public const int SCENE_INDEX = 2;

    public event Action? Opened;

    public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
    {
        Loading.Init();
        yield return Wait.For(SceneLoader.Load(SCENE_INDEX));
        yield return Wait.For(base.Init(listener, prevState));
        bool isLevelComplete = level.IsLevelComplete;
        level.IsLevelComplete.SetValue(false);
        level.LevelContinueOnRelaunchConfig.CheckDeleteLevelProgress();
        var scene = (MainMenuScene)device.World.Scenes.Loaded(SCENE_INDEX)!;
        level.App.BackgroundSounds.PlayMainMenuSound();
        scene.Play = () => listener.ChangeState(this, level.App.GameState);
        Opened.Tell();
        scene.Settings = () => scene.Add(new PauseGameView(level));
        scene.Run(level.App.MainMenuEntry.Run(isLevelComplete));
    }

    public override IEnumerator<Wait> Exit()
    {
        SceneLoader.UnloadScene(SCENE_INDEX);
        yield break;
    }
}
