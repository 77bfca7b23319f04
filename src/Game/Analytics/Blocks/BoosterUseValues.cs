namespace TessaSort.Analytics;

/// <summary>How often the player has ever used each booster.</summary>
public sealed class BoosterUseValues
{
    public int Hammer { get; init; }

    public int Replace { get; init; }

    public int Refresh { get; init; }

    public int Vacuum { get; init; }

    /// <summary>While it was free.</summary>
    public int TimedHammer { get; init; }

    public int TimedReplace { get; init; }

    public int TimedRefresh { get; init; }

    public int Total => Hammer + Replace + Refresh + Vacuum;
}
