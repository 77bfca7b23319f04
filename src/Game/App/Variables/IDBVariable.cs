namespace TessaSort;

/// <summary>A persisted variable as the registry of <see cref="DBManager"/> sees it.</summary>
public interface IDBVariable
{
    string Key { get; }

    DBCollection DBCollection { get; }

    DBCollection GetCollection() => DBCollection;

    /// <summary>Becomes what the store has, without a word to anybody.</summary>
    void Load();

    /// <summary>What becomes of it when a player has changed it on two devices.</summary>
    Join Join { get; }

    /// <summary>The value of somebody who has not begun.</summary>
    object GetStartValue();

    /// <summary>The value as it is exported: a whole number, a float or a text.</summary>
    object GetValue();

    /// <summary>Takes an imported value if it is of a kind that fits.</summary>
    /// <exception cref="OverflowException">A whole number is larger than the variable can hold.</exception>
    void Update(object? value);
}
