namespace TessaSort.Engine.Nodes;

/// <summary>
/// A thing with a place in the one tree of the game: a tile, a button, a screen, or just a group of others.
/// </summary>
/// <remarks>
/// Its life: <see cref="Created"/> (its children exist), <see cref="Enabled"/>, then whatever its creator calls on it,
/// <see cref="Started"/> before its first frame, the hooks of <see cref="IFrame"/>, <see cref="IFixedStep"/> and
/// <see cref="IFrameEnd"/>, <see cref="Disabled"/> when it is hidden or leaves, <see cref="Destroyed"/>.
/// Touching a destroyed node does nothing.
/// </remarks>
public partial class Node
{
    readonly List<Node> _children = [];
    List<Activity>? _activities;
    bool _isVisible = true;
    bool _isCreated;
    bool _wasActive;
    bool _isStarted;
    int _layer;

    public string Name { get; set; } = "";

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children
    {
        get => _children;
        init
        {
            foreach (var child in value)
                Add(child);
        }
    }

    /// <summary>The world this node stands in; there is one from <see cref="Created"/> on.</summary>
    public World World => WorldOrNull ?? throw new InvalidOperationException($"{this} stands in no world.");

    internal World? WorldOrNull { get; private set; }

    /// <summary>It was destroyed. <see cref="NodeExtensions.IsThere"/> also takes null.</summary>
    public bool IsGone { get; private set; }

    /// <summary>It stands in a world, and neither it nor anything above it is hidden.</summary>
    public bool IsActive { get; private set; }

    /// <summary>A hidden node is not drawn, not touched and not updated, nor is anything below it.</summary>
    public bool Visible
    {
        get => _isVisible;
        set
        {
            if (_isVisible == value)
                return;
            _isVisible = value;
            UpdateActive();
            Parent?.ChildrenChanged();
        }
    }

    /// <summary>The render layer, 0 to 31: cameras and rays choose by it. Setting it sets the whole subtree.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            _layer = value;
            foreach (var child in _children)
                child.Layer = value;
        }
    }

    /// <summary>Puts a node under this one. What already has a place in the world may keep it.</summary>
    public T Add<T>(T child, bool keepWorldPlace = false)
        where T : Node
    {
        if (IsGone || child.IsGone || child.Parent == this)
        {
            // What is made for a destroyed node is gone too, so that nobody waits for what it would have done.
            if (IsGone && child.Parent is null)
            {
                child.WorldOrNull ??= WorldOrNull;
                child.Destroy();
            }
            return child;
        }
        for (var above = this; above is not null; above = above.Parent)
            if (above == child)
                throw new InvalidOperationException($"{child} cannot stand below itself.");

        var place = child.Transform;
        var before = child.Parent;
        before?._children.Remove(child);
        child.Parent = this;
        _children.Add(child);
        if (_layer != 0 && child._layer == 0)
            child.Layer = _layer;
        if (keepWorldPlace)
            child.Transform = place;
        else
            child.Moved();
        if (WorldOrNull is { } world)
            child.Enter(world);
        child.UpdateActive();
        child.ParentChanged();
        before?.ChildrenChanged();
        ChildrenChanged();
        return child;
    }

    /// <summary>Moves a child within the order of its siblings, which is also the order in which widgets are drawn.</summary>
    public void MoveChild(Node child, int index)
    {
        if (!_children.Remove(child))
            return;
        _children.Insert(Math.Clamp(index, 0, _children.Count), child);
        ChildrenChanged();
    }

    public void Destroy()
    {
        if (IsGone)
            return;
        IsGone = true;
        var parent = Parent;
        parent?._children.Remove(this);
        Deactivate();
        Bury();
        parent?.ChildrenChanged();
    }

    /// <summary>Destroys the node after some engine time, also when it is hidden by then.</summary>
    public void DestroyAfter(float seconds)
    {
        if (!IsGone)
            World.DestroyLater(this, seconds);
    }

    /// <summary>The nearest node of a type, this one included, from here down.</summary>
    public T? Find<T>(string? name = null)
        where T : class
    {
        if (this is T found && (name is null || Name == name))
            return found;
        foreach (var child in _children)
            if (child.Find<T>(name) is { } below)
                return below;
        return null;
    }

    /// <summary>Every node of a type, this one included, from here down, in drawing order.</summary>
    public IEnumerable<T> FindAll<T>()
        where T : class
    {
        if (this is T found)
            yield return found;
        foreach (var child in _children.ToArray())
        foreach (var below in child.FindAll<T>())
            yield return below;
    }

    /// <summary>The nearest node of a type from here up, this one included.</summary>
    public T? FindAbove<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node is T found)
                return found;
        return null;
    }

    /// <summary>
    /// Starts something that belongs to this node. On a hidden or destroyed node it is over before its first step, unless the node is
    /// shown by then.
    /// </summary>
    public T Run<T>(T activity)
        where T : Activity
    {
        activity.Owner = this;
        (_activities ??= []).Add(activity);
        if (IsActive)
            World.Begin(activity);
        else if (_wasActive || IsGone)
            WorldOrNull?.EndUnlessShown(activity);
        return activity;
    }

    /// <summary>Ends everything that goes on at this node: routines, tweens, delayed calls.</summary>
    public void StopAll()
    {
        if (_activities is null)
            return;
        foreach (var activity in _activities.ToArray())
            activity.Stop();
    }

    protected virtual void Created() { }

    protected virtual void Enabled() { }

    protected virtual void Started() { }

    protected virtual void Disabled() { }

    protected virtual void Destroyed() { }

    /// <summary>One of its first steps has failed and is in the log. It stands there as far as it came.</summary>
    protected virtual void Broken() { }

    /// <summary>It stands under another node than before.</summary>
    protected virtual void ParentChanged() { }

    /// <summary>A child came, left, moved among its siblings, was shown or hidden, or has another size.</summary>
    protected virtual void ChildrenChanged() { }

    public override string ToString() => Name.Length > 0 ? $"{GetType().Name} \"{Name}\"" : GetType().Name;

    internal void Forget(Activity activity)
    {
        _activities?.Remove(activity);
        WorldOrNull?.End(activity);
    }

    internal void EnterAsRoot(World world)
    {
        Enter(world);
        UpdateActive();
    }

    internal void Start()
    {
        if (_isStarted || !IsActive)
            return;
        _isStarted = true;
        if (!World.Guard(this, static node => node.Started()))
            Broken();
    }

    internal bool IsStarted => _isStarted;

    void Enter(World world)
    {
        if (_isCreated)
            return;
        WorldOrNull = world;
        foreach (var child in _children.ToArray())
            if (child.Parent == this)
                child.Enter(world);
        _isCreated = true;
        if (!world.Guard(this, static node => node.Created()))
            Broken();
    }

    void UpdateActive()
    {
        bool active = _isVisible && !IsGone && _isCreated && (Parent?.IsActive ?? this == WorldOrNull?.Root);
        if (active && !IsActive)
            Activate();
        else if (!active && IsActive)
            Deactivate();
    }

    // Whoever hears of a change may change the tree again, so each step below looks at how things stand by then.

    void Activate()
    {
        IsActive = _wasActive = true;
        World.Joined(this);
        if (!World.Guard(this, static node => node.Enabled()))
            Broken();
        foreach (var child in _children.ToArray())
            child.UpdateActive();
        if (_activities is null)
            return;
        foreach (var activity in _activities.ToArray())
            if (!activity.HasBegun && !activity.IsOver)
                World.Begin(activity);
    }

    void Deactivate()
    {
        if (!IsActive)
            return;
        IsActive = false;
        World.Left(this);
        World.Guard(this, static node => node.Disabled());
        foreach (var child in _children.ToArray())
            child.UpdateActive();
        if (!IsActive)
            StopAll();
    }

    void Bury()
    {
        IsGone = true;
        // One that goes while those above it are being hidden has not heard of that yet.
        Deactivate();
        while (_children.Count > 0)
        {
            var child = _children[^1];
            _children.RemoveAt(_children.Count - 1);
            child.WorldOrNull ??= WorldOrNull;
            child.Bury();
        }
        StopAll();
        if (_isCreated)
            World.Guard(this, static node => node.Destroyed());
        Parent = null;
    }
}

public static class NodeExtensions
{
    /// <summary>False for null and for a destroyed node: the way to ask whether something kept is still there.</summary>
    public static bool IsThere([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Node? node) => node is { IsGone: false };
}
