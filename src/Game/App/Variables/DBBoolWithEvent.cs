namespace TessaSort;

/// <summary>Tells its listeners each time it is set, be it to what it was.</summary>
public sealed class DBBoolWithEvent(string key, DBCollection collection, bool defaultValue = false, bool resetToDefaultOnPlay = true)
    : DBBool(key, collection, defaultValue, resetToDefaultOnPlay)
{
    public GameEvent ValueChanged { get; } = new();

    public void AddListener(GameEventHandler handler) => ValueChanged.Handler += handler;

    public void RemoveListener(GameEventHandler handler) => ValueChanged.Handler -= handler;

    protected override void Changed()
    {
        base.Changed();
        ValueChanged.Invoke();
    }
}
