namespace TessaSort;

public class DBInt : Int, IDBVariable
{
    public DBInt(string key, DBCollection collection, int defaultValue = 0, bool resetToDefaultOnPlay = true)
        : base(defaultValue, resetToDefaultOnPlay)
    {
        (Key, DBCollection) = (key, collection);
        Load();
    }

    public string Key { get; }

    public DBCollection DBCollection { get; }

    /// <inheritdoc/>
    public Join Join { get; init; } = Join.Choice;

    /// <summary>No number leads beyond these, wherever it comes from.</summary>
    public int Least
    {
        get;
        init => Value = Math.Max(Value, field = value);
    } = int.MinValue;

    /// <inheritdoc cref="Least"/>
    public int Most
    {
        get;
        init => Value = Math.Min(Value, field = value);
    } = int.MaxValue;

    string StartKey => $"{Key}AtStart";

    public void Load() => Value = Limited(DBManager.HasKey(this, Key) ? DBManager.GetInt(this, Key) : StartValue);

    public void Save() => DBManager.SetInt(this, Key, Value);

    /// <summary>A player without a stored value starts with the new default from now on.</summary>
    public override void SetDefaultValue(int value)
    {
        base.SetDefaultValue(value);
        if (DBManager.HasKey(this, Key))
            return;
        ResetToDefaultValue();
        // The next run may know of another default, and the difference would look earned.
        if (Join == Join.Sum)
            DBManager.SetInt(null, StartKey, value);
    }

    protected override void Changed()
    {
        Value = Limited(Value);
        Save();
    }

    int Limited(int value) => Math.Clamp(value, Least, Most);

    object IDBVariable.GetValue() => GetValue();

    object IDBVariable.GetStartValue() => DBManager.HasKey(null, StartKey) ? DBManager.GetInt(null, StartKey) : StartValue;

    void IDBVariable.Update(object? value) =>
        SetValue(
            value switch
            {
                int number => number,
                long number => checked((int)number),
                _ => Value,
            }
        );
}
