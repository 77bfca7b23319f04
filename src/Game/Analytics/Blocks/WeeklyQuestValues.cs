namespace TessaSort.Analytics;

/// <summary>The missions of the week.</summary>
public sealed class WeeklyQuestValues
{
    /// <summary>The player has opened them.</summary>
    public bool HasInteracted { get; init; }

    public int Week { get; init; } = -1;

    public IReadOnlyList<int> MissionsCompleted { get; init; } = [];

    public int LifetimeMissionsCompleted { get; init; }

    public int StarsProgress { get; init; }
}
