/*
 * Ties a Float to its key in DBManager, loading it on construction and saving it from Changed.
 */
namespace TessaSort;

public sealed class DBFloat : Float, IDBVariable
{
    public DBFloat(string key, DBCollection collection, float defaultValue = 0, bool resetToDefaultOnPlay = true)
        : base(defaultValue, resetToDefaultOnPlay)
    {
        (Key, DBCollection) = (key, collection);
        // Load needs Key and DBCollection, so they are assigned first.
        Load();
    }

    public string Key { get; }

    public DBCollection DBCollection { get; }

    /// <inheritdoc/>
    public Join Join { get; init; } = Join.Choice;

    public void Load() => Value = DBManager.HasKey(this, Key) ? DBManager.GetFloat(this, Key) : StartValue;

    public void Save() => DBManager.SetFloat(this, Key, Value);

    protected override void Changed() => Save();

    object IDBVariable.GetValue() => GetValue();

    object IDBVariable.GetStartValue() => StartValue;

    void IDBVariable.Update(object? value)
    {
        // Null or a string is dropped without a call to SetValue, whereas DBBool sets its present
        // value again; a double is rounded to the nearest float.
        if (value is int or float or double)
            SetValue(Convert.ToSingle(value));
    }
}
