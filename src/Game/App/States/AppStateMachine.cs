using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>Runs one state at a time, and changes them between two frames.</summary>
public sealed class AppStateMachine(AppState bootState) : IAppState
{
    bool _resumePrevState;

    public AppState? CurrentState { get; private set; }

    public AppState? NextState { get; private set; }

    public AppState? PrevState { get; private set; }

    public void ChangeState(AppState currentState, AppState nextState)
    {
        if (currentState == CurrentState)
            NextState = nextState;
    }

    public void ResumePrevState(AppState currentState) => _resumePrevState |= currentState == CurrentState;

    /// <summary>Changes whoever is running.</summary>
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
        while (true)
        {
            if (_resumePrevState && PrevState is not null)
                yield return Wait.For(ResumePreviousState());
            if (CurrentState is null)
                NextState = bootState;
            if (NextState is not null)
                yield return Wait.For(StartNextState(NextState));
            yield return Wait.For(CurrentState!.Tick());
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> StartNextState(AppState next)
    {
        (PrevState, CurrentState, NextState, _resumePrevState) = (CurrentState, next, null, false);
        yield return Wait.For(next.Init(this, PrevState));
        yield return Wait.For(next.Execute());
    }

    IEnumerator<Wait> ResumePreviousState()
    {
        yield return Wait.For(CurrentState!.Exit());
        (CurrentState, PrevState, NextState, _resumePrevState) = (PrevState, null, null, false);
        yield return Wait.For(CurrentState!.Resume());
    }
}
