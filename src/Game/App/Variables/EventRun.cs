namespace TessaSort;

/// <summary>
/// What every event keeps of its player, in a variable that is joined as a <see cref="Join.Run"/>. By it two devices know whose record counts.
/// </summary>
public abstract class EventRun
{
    /// <summary>The progress of a run that has ended. No other record of it is further.</summary>
    public const int AtEnd = int.MaxValue;

    /// <summary>Which run it is, the same on all devices, and higher for a later one: a second by the game's clock. 0 before the first.</summary>
    public int Run;

    /// <summary>How far the player is, in whatever only grows in a run.</summary>
    public int Progress;

    /// <summary>What he has taken, by the event's own names. Nothing is owed again.</summary>
    public List<string> Paid = [];

    /// <summary>
    /// Records of earlier runs that still owe something, won on one device when another had begun this one already. The event pays them at
    /// once: see <see cref="Runs.TakeEarlier"/>.
    /// </summary>
    public List<object?> Earlier = [];

    /// <summary>The player takes something that he has won.</summary>
    public virtual void Take(string name) => Paid.Add(name);
}
