using TessaSort.App;
using TessaSort.Engine.Routines;

namespace TessaSort.DevTools;

/// <summary>The developer is in the level editor.</summary>
public sealed class EditorState(AppContent app) : AppState
{
    public const int SCENE_INDEX = 3;

    public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
    {
        Loading.Init();
        yield return Wait.For(SceneLoader.Load(SCENE_INDEX));
        yield return Wait.For(base.Init(listener, prevState));
        // What was opened over the screen before is of no use here.
        foreach (var view in app.World.Root.FindAll<UIView>().ToArray())
            view.Destroy();
    }

    public override IEnumerator<Wait> Exit()
    {
        SceneLoader.UnloadScene(SCENE_INDEX);
        yield break;
    }

    public void GoToMainMenu() => Listener?.ChangeState(this, app.MainMenuState);
}
