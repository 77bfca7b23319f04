namespace TessaSort.Analytics;

/// <summary>What runs beside the levels.</summary>
public sealed class LiveOpsValues
{
    /// <summary>The events in the main menu.</summary>
    public string[] ActiveIcons { get; init; } = [];
}
