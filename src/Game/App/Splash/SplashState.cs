using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>A part of the game that starts with it.</summary>
public readonly record struct StartStep(string Name, Action Start)
{
    /// <summary>What cannot start is reported, and the game goes on without it.</summary>
    public void TryStart()
    {
        try
        {
            Start();
        }
        catch (Exception exception)
        {
            Log.Error("Splash", $"{Name} does not start: {exception}");
        }
    }
}

/// <summary>
/// The start: the game's parts begin in their order, the player's progress has a moment to arrive, and then he goes where he left off. A part
/// that cannot start is left out, and the game goes on without it.
/// </summary>
public sealed class SplashState(AppContent app, Clock clock) : AppState
{
    public const int BootScene = 0;

    // A new player has nothing on this device that could be shown instead.
    const float PatienceAtFirst = 4;
    const float Patience = 3;

    /// <summary>Before the player's progress is there.</summary>
    public List<StartStep> First { get; } = [];

    /// <summary>When it is there, or will not come.</summary>
    public List<StartStep> Then { get; } = [];

    /// <summary>What he goes to may have to be fetched. How long he waits for it is up to whoever fetches it.</summary>
    public Func<IEnumerator<Wait>>? Fetch { get; set; }

    /// <summary>Somebody sends the player straight into his level.</summary>
    public Func<bool> IsInGameEnable { get; set; } = static () => Unset.Answer(false);

    /// <summary>Nothing keeps the player from a level.</summary>
    public Func<bool> CanPlay { get; set; } = static () => Unset.Answer(true);

    public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
    {
        app.LoadingTimeTracker.SplashStateStart();
        yield return Wait.For(base.Init(listener, prevState));
        yield return Wait.Frame;
        First.ForEach(step => step.TryStart());
        double latest = clock.Real + (app.Level == 1 ? PatienceAtFirst : Patience);
        while (!app.IsFetchCompleted && clock.Real <= latest)
            yield return Wait.Frame;
        Then.ForEach(step => step.TryStart());
        if (Fetch is not null)
            yield return Wait.Guarded(Fetch);
        app.Platform.SetValue("android");
        bool isInGame = (app.Level == 1 || IsInGameEnable()) && CanPlay();
        listener.ChangeState(this, isInGame ? app.GameState : app.MainMenuState);
    }

    public override IEnumerator<Wait> Exit()
    {
        SceneLoader.UnloadScene(BootScene);
        app.LoadingTimeTracker.SplashStateExit();
        yield break;
    }
}
