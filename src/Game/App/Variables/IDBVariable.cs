namespace TessaSort;

/// <summary>A persisted variable as the registry of <see cref="DBManager"/> sees it.</summary>
public interface IDBVariable
{
    DBCollection GetCollection();

    /// <summary>Becomes what the store has, without a word to anybody.</summary>
    void Load();

    /// <summary>
    /// What the player buys, wins or spends, as coins and cards. When the cloud brings his progress back, all else becomes what the cloud
    /// has, but what changed here since it last heard of this is put on top.
    /// </summary>
    bool IsEarned { get; }

    /// <summary>
    /// The record of a run through an event, as an <see cref="EventRun"/>. When two devices have played, one of their runs counts, and not
    /// the sum of both.
    /// </summary>
    bool IsRun => false;

    /// <summary>
    /// Makes one text of what both devices had, what is here, and what is there: for earned records in which not all that counts adds up.
    /// </summary>
    Func<string, string, string, string>? Merge => null;

    /// <summary>The value of somebody who has not begun.</summary>
    object GetStartValue();

    /// <summary>The value as it is exported: a whole number, a float or a text.</summary>
    object GetValue();

    /// <summary>Takes an imported value if it is of a kind that fits.</summary>
    /// <exception cref="OverflowException">A whole number is larger than the variable can hold.</exception>
    void Update(object? value);
}
