namespace TessaSort.Engine.Nodes;

/// <summary>
/// One running tree of nodes and what moves it: clocks, chance, scenes and templates. <see cref="Frame"/> takes it one frame on.
/// </summary>
public sealed class World : IDisposable
{
    readonly LiveList<IFrame> _frames = new();
    readonly LiveList<IFixedStep> _fixedSteps = new();
    readonly LiveList<IFrameEnd> _frameEnds = new();
    readonly LiveList<Activity> _routines = new();
    readonly LiveList<Activity> _tweens = new();
    readonly List<IWorldPart> _parts = [];
    readonly List<Node> _starting = [];
    readonly List<(Node Node, double Time)> _dying = [];
    readonly List<Activity> _unshown = [];
    readonly HashSet<(string, string)> _reported = [];
    readonly MainThread _mainThread = new();
    readonly MainThread _senders = new();
    readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    float _unstepped;

    public World(TimeProvider? time = null, int? seed = null)
    {
        Clock = new(time ?? TimeProvider.System);
        Random = seed is { } given ? new(given) : new();
        Screen = new(this);
        Scenes = new(this);
        Templates = new(this);
        SynchronizationContext.SetSynchronizationContext(_mainThread);
        Root.EnterAsRoot(this);
    }

    public Clock Clock { get; }

    /// <summary>The one source of chance; a seed makes a game repeat itself.</summary>
    public Random Random { get; }

    public Screen Screen { get; }

    /// <summary>What stands right below the root survives every scene change.</summary>
    public Node Root { get; } = new() { Name = "Root" };

    public Scenes Scenes { get; }

    public Templates Templates { get; }

    /// <summary>Per-frame code, routines, tweens and what follows them, in this order.</summary>
    public void Frame()
    {
        Clock.NextFrame();
        _mainThread.RunWaiting();
        _senders.RunWaiting();
        StartNewcomers();
        for (_unstepped += Clock.Delta; _unstepped >= Clock.FixedDelta; _unstepped -= Clock.FixedDelta)
            foreach (var node in _fixedSteps)
                if (((Node)node).IsStarted)
                    Guard(node, static node => node.FixedStep());
        foreach (var node in _frames)
            if (((Node)node).IsStarted)
                Guard(node, static node => node.Frame());
        foreach (var activity in _unshown.ToArray())
            activity.Stop();
        Step(_routines);
        Step(_tweens);
        // What this frame made is also shown in it, and must not be seen before it is ready.
        StartNewcomers();
        foreach (var node in _frameEnds)
            if (((Node)node).IsStarted)
                Guard(node, static node => node.FrameEnd());
        Reap();
    }

    /// <summary>Begins what goes out to others, and has to get there also when this world stands still: see <see cref="SendOn"/>.</summary>
    public T Send<T>(Func<T> begin) => _senders.Begin(begin);

    /// <summary>Nothing goes on but what is being sent, and the routine that waits for it.</summary>
    public void SendOn(Activity sender)
    {
        _senders.RunWaiting();
        Clock.NextStep();
        Guard(sender, static (sender, clock) => sender.Step(clock));
    }

    /// <summary>The one part of its kind in this world.</summary>
    public T Of<T>()
        where T : class, IWorldPart, new()
    {
        foreach (var part in _parts)
            if (part is T found)
                return found;
        var made = new T();
        _parts.Add(made);
        foreach (var node in Root.FindAll<Node>())
            if (node.IsActive)
                made.Joined(node);
        return made;
    }

    /// <summary>
    /// Runs a piece of somebody's code so that its failure stays his own: it is logged once, and the frame goes on.
    /// </summary>
    /// <returns>It has not failed.</returns>
    public bool Guard<T>(T subject, Action<T> action)
        where T : class
    {
        try
        {
            action(subject);
            return true;
        }
        catch (Exception exception)
        {
            Report(subject.GetType().Name, exception);
            return false;
        }
    }

    /// <summary>
    /// Raises an event: all that listen hear it, whichever of them fails. The one that does is named in the log.
    /// </summary>
    public void Tell<T>(T? listeners, Action<T> call)
        where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                Report(CodeName.Of(listener), exception);
            }
        }
    }

    public void Dispose()
    {
        Root.Destroy();
        SynchronizationContext.SetSynchronizationContext(_outerContext);
    }

    internal void Joined(Node node)
    {
        if (!node.IsStarted)
            _starting.Add(node);
        if (node is IFrame frame)
            _frames.Add(frame);
        if (node is IFixedStep step)
            _fixedSteps.Add(step);
        if (node is IFrameEnd end)
            _frameEnds.Add(end);
        foreach (var part in _parts)
            part.Joined(node);
    }

    internal void Left(Node node)
    {
        if (node is IFrame frame)
            _frames.Remove(frame);
        if (node is IFixedStep step)
            _fixedSteps.Remove(step);
        if (node is IFrameEnd end)
            _frameEnds.Remove(end);
        foreach (var part in _parts)
            part.Left(node);
    }

    internal void Begin(Activity activity)
    {
        activity.HasBegun = true;
        _unshown.Remove(activity);
        ListOf(activity).Add(activity);
        Guard(activity, static (activity, _) => activity.Begin());
    }

    /// <summary>Ends what was started on a node that cannot be seen, if it still cannot when the next step comes.</summary>
    internal void EndUnlessShown(Activity activity) => _unshown.Add(activity);

    internal void End(Activity activity)
    {
        if (!_unshown.Remove(activity))
            ListOf(activity).Remove(activity);
    }

    internal void Guard(Activity activity, Action<Activity, Clock> action)
    {
        try
        {
            action(activity, Clock);
        }
        catch (Exception exception)
        {
            Report(((object?)activity.Owner ?? activity).GetType().Name, exception);
            activity.Stop();
        }
    }

    internal void DestroyLater(Node node, float seconds) => _dying.Add((node, Clock.Now + seconds));

    LiveList<Activity> ListOf(Activity activity) => activity.Turn == Turn.Tweens ? _tweens : _routines;

    // Starting a node may create others, which start in the same frame.
    void StartNewcomers()
    {
        for (int i = 0; i < _starting.Count; i++)
            _starting[i].Start();
        _starting.Clear();
    }

    void Step(LiveList<Activity> activities)
    {
        foreach (var activity in activities)
            Guard(activity, static (activity, clock) => activity.Step(clock));
    }

    void Reap()
    {
        for (int i = _dying.Count - 1; i >= 0; i--)
        {
            if (_dying[i].Time > Clock.Now)
                continue;
            var node = _dying[i].Node;
            _dying.RemoveAt(i);
            node.Destroy();
        }
    }

    /// <summary>Says once what went wrong where, however often it does.</summary>
    internal void Report(string name, Exception exception)
    {
        if (_reported.Add((name, exception.GetType().Name + exception.Message)))
            Log.Error(name, exception);
    }
}
