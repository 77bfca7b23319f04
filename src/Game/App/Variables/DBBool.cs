/*
 * Ties a Bool to its key in DBManager, loading it on construction, saving it from Changed, and
 * trading it as a number through IDBVariable.
 */
namespace TessaSort;

/// <summary>Stored and exported as 1 or 0.</summary>
public class DBBool : Bool, IDBVariable
{
    public DBBool(string key, DBCollection collection, bool defaultValue = false, bool resetToDefaultOnPlay = true)
        : base(defaultValue, resetToDefaultOnPlay)
    {
        (Key, DBCollection) = (key, collection);
        // Comes after Key and DBCollection are set, since Load hands both this object and Key to
        // DBManager.
        Load();
    }

    public string Key { get; }

    public DBCollection DBCollection { get; }

    /// <inheritdoc/>
    public Join Join { get; init; } = Join.Choice;

    public void Load() => Value = DBManager.HasKey(this, Key) ? DBManager.GetBool(this, Key) : StartValue;

    public void Save() => DBManager.SetBool(this, Key, Value);

    protected override void Changed() => Save();

    object IDBVariable.GetValue() => GetValue() ? 1 : 0;

    object IDBVariable.GetStartValue() => StartValue ? 1 : 0;

    /// <summary>
    /// Of the numbers only 1 means true, so 2 gives false; null or another type, such as a string,
    /// sets the present value again.
    /// </summary>
    void IDBVariable.Update(object? value) =>
        SetValue(
            value switch
            {
                bool flag => flag,
                int number => number == 1,
                long number => number == 1,
                _ => Value,
            }
        );
}
