namespace TessaSort;

/// <summary>The run of an event that writes down what the player has won, until he takes it.</summary>
public abstract class OwingRun<TReward> : EventRun
{
    /// <summary>What he has won and not taken, by the event's own names.</summary>
    public Dictionary<string, TReward> Owed = [];

    public override void Take(string name)
    {
        Owed.Remove(name);
        base.Take(name);
    }
}
