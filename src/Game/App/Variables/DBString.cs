/*
 * A text kept under its key in DBManager's store: read from there when created, written back
 * whenever Changed runs.
 */
namespace TessaSort;

public sealed class DBString : String, IDBVariable
{
    public DBString(string key, DBCollection collection, string defaultValue = "", bool resetToDefaultOnPlay = true)
        : base(defaultValue, resetToDefaultOnPlay)
    {
        (Key, DBCollection) = (key, collection);
        // Needs Key, so it comes after it; asking the store also enters this variable in
        // DBManager's registry.
        Load();
    }

    public string Key { get; }

    public DBCollection DBCollection { get; }

    /// <inheritdoc/>
    public Join Join { get; init; } = Join.Choice;

    public void Load() => Value = DBManager.HasKey(this, Key) ? DBManager.GetString(this, Key) : StartValue;

    public void Save() => DBManager.SetString(this, Key, Value);

    protected override void Changed() => Save();

    object IDBVariable.GetValue() => GetValue();

    object IDBVariable.GetStartValue() => StartValue;

    /// <summary>
    /// Anything but a text, null included, leaves the value as it is.
    /// </summary>
    void IDBVariable.Update(object? value)
    {
        if (value is string text)
            SetValue(text);
    }
}
