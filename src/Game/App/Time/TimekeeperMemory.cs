namespace TessaSort.App;

public sealed class TimekeeperMemory
{
    /// <summary>The clock's jumps ahead, the oldest first.</summary>
    public List<TimekeeperJump> Jumps = [];

    /// <summary>Its last jump back, until it is known which time was the right one.</summary>
    public TimekeeperJump? Behind;

    /// <summary>The last runs that the player has left. By a clock that was or will be wrong he may come back to them.</summary>
    public OrderedDictionary<string, string> Left = [];
}
