namespace TessaSort.Engine.Nodes;

/// <summary>
/// A part of the game that is loaded and unloaded as a whole. One that takes long to build does it in <see cref="Build"/>,
/// a step a frame, and tells how far it is.
/// </summary>
public class Scene : Node
{
    /// <summary>Builds the scene under itself while it is still hidden; yields the progress from 0 to 1.</summary>
    protected internal virtual IEnumerable<float> Build() => [];
}

/// <summary>The scenes of a game, known by number, loaded beside each other.</summary>
public sealed class Scenes(World world)
{
    readonly Dictionary<int, Func<Scene>> _makers = [];
    readonly List<(int Number, Scene Scene)> _loaded = [];

    /// <summary>Where things without a parent are made.</summary>
    public Scene? Active
    {
        get => field.IsThere() ? field : null;
        private set;
    }

    public void Add(int number, Func<Scene> make) => _makers[number] = make;

    /// <summary>The newest scene with this number.</summary>
    public Scene? Loaded(int number) => _loaded.FindLast(loaded => loaded.Number == number && !loaded.Scene.IsGone).Scene;

    /// <summary>
    /// Loads a scene beside those that are there, be it a second one of a kind, as when a level begins anew; it appears when it is whole.
    /// </summary>
    public SceneLoad Load(int number)
    {
        if (!_makers.TryGetValue(number, out var make))
            throw new KeyNotFoundException($"There is no scene {number}.");
        var scene = make();
        scene.Visible = false;
        _loaded.Add((number, scene));
        world.Root.Add(scene);
        return world.Root.Run(new SceneLoad(scene));
    }

    public void Activate(int number) => Active = Loaded(number);

    /// <summary>Lets the oldest scene with this number go.</summary>
    public void Unload(int number)
    {
        _loaded.RemoveAll(static loaded => loaded.Scene.IsGone);
        int oldest = _loaded.FindIndex(loaded => loaded.Number == number);
        if (oldest < 0)
            return;
        var (_, scene) = _loaded[oldest];
        _loaded.RemoveAt(oldest);
        scene.Destroy();
    }
}

/// <summary>A scene on its way; wait for it or ask how far it is. One that cannot be built is gone when the wait is over.</summary>
public sealed class SceneLoad(Scene scene) : Activity
{
    readonly IEnumerator<float> _steps = scene.Build().GetEnumerator();

    public float Progress { get; private set; }

    protected internal override Turn Turn => Turn.Routines;

    protected internal override void Step(Clock clock)
    {
        if (scene.IsGone)
        {
            Stop();
            return;
        }
        if (_steps.MoveNext())
        {
            Progress = _steps.Current;
            return;
        }
        Progress = 1;
        scene.Visible = true;
        Stop();
    }

    protected override void Ended()
    {
        _steps.Dispose();
        if (!scene.Visible)
            scene.Destroy();
    }
}
