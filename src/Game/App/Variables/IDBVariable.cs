namespace TessaSort;

/// <summary>A persisted variable as the registry of <see cref="DBManager"/> sees it.</summary>
public interface IDBVariable
{
    DBCollection GetCollection();

    /// <summary>The value as it is exported: a whole number, a float or a text.</summary>
    object GetValue();

    /// <summary>Takes an imported value if it is of a kind that fits.</summary>
    /// <exception cref="OverflowException">A whole number is larger than the variable can hold.</exception>
    void Update(object? value);
}
