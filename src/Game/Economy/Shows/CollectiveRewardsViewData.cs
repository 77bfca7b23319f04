using TessaSort.Engine.Pictures;

namespace TessaSort.Economy;

/// <summary>What a feature says of the rewards it gives. What it leaves out is said for it.</summary>
public sealed record CollectiveRewardsViewData
{
    public LocalizedText? Title { get; init; }

    public LocalizedText? Description { get; init; }

    /// <summary>Stands in the place of the title.</summary>
    public Picture? HeaderImg { get; init; }
}
