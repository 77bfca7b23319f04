/*
 * Runs the app while the player is in the main menu. Init loads the scene, hands the view its Play
 * and Settings actions and only then lets the menu arrive, and Exit unloads the scene.
 */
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

    public Action? OpenSettings { get; set; }

    /// <summary>
    /// Looked up anew at each use, and null while the scene is not loaded.
    /// </summary>
    MainMenuView? View => device.World.Scenes.Loaded(SCENE_INDEX) as MainMenuView;

    public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
    {
        Loading.Init();
        yield return Wait.For(SceneLoader.Load(SCENE_INDEX));
        yield return Wait.For(base.Init(listener, prevState));
        // Read before the next line resets it, so that a win counts for one visit only.
        bool isLevelComplete = level.IsLevelComplete;
        level.IsLevelComplete.SetValue(false);
        level.LevelContinueOnRelaunchConfig.CheckDeleteLevelProgress();
        level.App.BackgroundSounds.PlayMainMenuSound();
        level.App.GlobalViewListener = this;
        level.App.GlobalViewStateUpdate.Raise(GlobalViewActionType.MainMenu);
        Opened.Tell();
        View!.Play = () => listener.ChangeState(this, level.App.GameState);
        // Copied here, so OpenSettings must be set before Init gets this far.
        View.Settings = OpenSettings;
        View.ShowMenuAndHeader(isLevelComplete);
    }

    public void CoinsTapped()
    {
        // Without a shop tab in the bar, the store opens through the economy instead.
        if (level.App.MainMenu.Tabs.Any(tab => tab.Type == MainMenuTabType.Shop))
            View?.OnTabButtonPressed(MainMenuTabType.Shop);
        else
            level.Economy.OpenStore?.Invoke(StoreOpenSource.MainMenu);
    }

    public void LivesTapped() => UIView.Open(() => new RefillLivesView(level.Economy));

    public override IEnumerator<Wait> Exit()
    {
        SceneLoader.UnloadScene(SCENE_INDEX);
        yield break;
    }
}
