using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>What the player is in: the start, the main menu, a level. Each step may take many frames.</summary>
public abstract class AppState
{
    // It is over before it begins, and so can be given out again and again.
    static readonly IEnumerator<Wait> Nothing = Enumerable.Empty<Wait>().GetEnumerator();

    bool _isIn;

    protected IAppState? Listener { get; private set; }

    protected AppState? PrevState { get; private set; }

    /// <summary>Comes in and lets the state before leave. What overrides this calls it once its own scene stands.</summary>
    public virtual IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
    {
        (Listener, PrevState) = (listener, prevState);
        if (prevState is not null)
            yield return Wait.For(prevState.Leave());
        _isIn = true;
    }

    public virtual IEnumerator<Wait> Execute() => Nothing;

    /// <summary>Once a frame.</summary>
    public virtual IEnumerator<Wait> Tick() => Nothing;

    public virtual IEnumerator<Wait> Exit() => Nothing;

    public virtual IEnumerator<Wait> Resume() => Nothing;

    public virtual IEnumerator<Wait> Pause() => Nothing;

    public virtual IEnumerator<Wait> Cleanup() => Nothing;

    /// <summary>It may fail half-way, and must be left all the same.</summary>
    internal void ComeIn() => _isIn = true;

    /// <summary>Exits once, and keeps nobody from coming in after it.</summary>
    internal IEnumerator<Wait> Leave()
    {
        if (!_isIn)
            yield break;
        _isIn = false;
        yield return Wait.Guarded(Exit);
    }
}
