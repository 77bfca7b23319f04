namespace TessaSort.App;

/// <summary>What a state may ask for while it runs.</summary>
public interface IAppState
{
    /// <summary>Another state follows; only the running one can say so.</summary>
    void ChangeState(AppState currentState, AppState nextState);

    /// <summary>Back to the state before, as it was left.</summary>
    void ResumePrevState(AppState currentState);
}
