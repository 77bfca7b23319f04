using TessaSort.Engine.Pictures;

namespace TessaSort.Analytics;

/// <summary>Something that players are proud of, as their cards show it.</summary>
/// <param name="Own">How much of it the player himself has.</param>
/// <param name="Others">Where it stands in what is known of another one.</param>
public sealed record PlayerFigure(Picture Icon, LocalizationKeywords Text, Func<int> Own, Func<PlayerCounts, int> Others)
{
    public bool IsPercent { get; init; }
}
