namespace TessaSort.Analytics;

/// <summary>The worlds that the player builds.</summary>
public sealed class MetaValues
{
    /// <summary>How many he has finished, and how much of the next one.</summary>
    public float Progress { get; init; }

    public int AvailableCount { get; init; }

    /// <summary>What he has yet to spend there.</summary>
    public int HexesCollected { get; init; }

    /// <summary>Which of the next ones are on his device.</summary>
    public string Next5WorldsStatus { get; init; } = "";
}
