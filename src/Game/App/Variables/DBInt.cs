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

    public void Load() => Value = DBManager.HasKey(this, Key) ? DBManager.GetInt(this, Key) : StartValue;

    public void Save() => DBManager.SetInt(this, Key, Value);

    /// <summary>A player without a stored value starts with the new default from now on.</summary>
    public override void SetDefaultValue(int value)
    {
        base.SetDefaultValue(value);
        if (!DBManager.HasKey(this, Key))
            ResetToDefaultValue();
    }

    protected override void Changed() => Save();

    DBCollection IDBVariable.GetCollection() => DBCollection;

    object IDBVariable.GetValue() => GetValue();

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
