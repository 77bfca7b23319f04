using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.Screens;

/// <summary>Between the levels.</summary>
public sealed class MainMenuState(LevelContent level, Device device) : AppState, IGlobalView
{
    public const int SCENE_INDEX = 2;

    public event Action? Opened;

    LifeSystem LifeSystem => level.Economy.LifeSystem;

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
        scene.Play = () =>
        {
            if (LifeSystem.HasLife)
                listener.ChangeState(this, level.App.GameState);
            else
                LivesTapped();
        };
        level.App.GlobalViewListener = this;
        level.App.GlobalViewStateUpdate.Raise(GlobalViewActionType.MainMenu);
        Opened.Tell();
        scene.Settings = () => scene.Add(new PauseGameView(level));
        scene.Run(level.App.MainMenuEntry.Run(isLevelComplete));
    }

    public void CoinsTapped() => level.Economy.OpenStore?.Invoke(StoreOpenSource.MainMenu);

    public void LivesTapped() => UIView.Open(() => new RefillLivesView(LifeSystem));

    public override IEnumerator<Wait> Exit()
    {
        SceneLoader.UnloadScene(SCENE_INDEX);
        yield break;
    }
}
