namespace TessaSort.Analytics;

/// <summary>The event for those who win levels in a row.</summary>
public sealed class StackStreakValues
{
    public bool IsActive { get; init; }

    public int Count { get; init; }

    public int LifetimeBestCount { get; init; }

    public string LastPlayedDate { get; init; } = "";

    public int LastPlayedLevel { get; init; }

    public int CurrentDay { get; init; }
}
