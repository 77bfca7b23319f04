using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>
/// Runs one state at a time, and changes them between two frames. Each step of a state is guarded: one that cannot come in leads to the main
/// menu.
/// </summary>
public sealed class AppStateMachine(AppState bootState, AppState mainMenuState) : IAppState
{
    // The main menu itself cannot come in, and gets another chance.
    const float SecondsBetweenTries = 1;

    bool _resumePrevState;

    /// <summary>A state could not come in, and the player is to hear of it.</summary>
    public event Action? Failed;

    public AppState? CurrentState { get; private set; }

    public AppState? NextState { get; private set; }

    public AppState? PrevState { get; private set; }

    public void ChangeState(AppState currentState, AppState nextState)
    {
        if (currentState == CurrentState)
            NextState = nextState;
    }

    public void ResumePrevState(AppState currentState) => _resumePrevState |= currentState == CurrentState;

    /// <summary>Goes to another state, whichever one is running.</summary>
    public void ForceChangeState(AppState? nextState)
    {
        if (nextState is null || nextState == CurrentState)
            return;
        Log.Info("AppState", "Forcefully changing state is not recommended");
        NextState = nextState;
    }

    /// <summary>Never ends.</summary>
    public IEnumerator<Wait> Tick()
    {
        // Made once, since it is asked for in every frame.
        var tick = () => CurrentState!.Tick();
        while (true)
        {
            if (_resumePrevState && PrevState is not null)
                yield return Wait.For(ResumePreviousState());
            if (CurrentState is null)
                NextState = bootState;
            if (NextState is not null)
                yield return Wait.For(StartNextState(NextState));
            yield return Wait.Guarded(tick);
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> StartNextState(AppState next)
    {
        DBManager.EndScratch();
        (PrevState, CurrentState, NextState, _resumePrevState) = (CurrentState, next, null, false);
        next.ComeIn();
        bool isIn = true;
        yield return Wait.Guarded(() => next.Init(this, PrevState), () => isIn = false);
        if (isIn)
            yield return Wait.Guarded(next.Execute, () => isIn = false);
        if (!isIn)
            yield return Wait.For(GoToMainMenu(next));
    }

    IEnumerator<Wait> GoToMainMenu(AppState failed)
    {
        if (PrevState is not null && PrevState != failed)
            yield return Wait.For(PrevState.Leave());
        if (failed == mainMenuState)
            yield return Wait.RealSeconds(SecondsBetweenTries);
        NextState = mainMenuState;
        Failed.Tell();
    }

    IEnumerator<Wait> ResumePreviousState()
    {
        yield return Wait.For(CurrentState!.Leave());
        (CurrentState, PrevState, NextState, _resumePrevState) = (PrevState, null, null, false);
        CurrentState!.ComeIn();
        yield return Wait.Guarded(CurrentState.Resume);
    }
}
