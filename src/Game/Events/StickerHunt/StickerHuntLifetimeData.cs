namespace TessaSort.Events;

/// <summary>What stays of the event when a run is over.</summary>
public sealed class StickerHuntLifetimeData
{
    /// <summary>Nobody has shown the player yet how it is played.</summary>
    public bool IsFirstRun = true;

    /// <summary>The most stages that he has finished in a run.</summary>
    public int LifetimeHighestStageCount;

    public int LifetimeStickersFound;

    /// <summary>By their numbers in the catalogue.</summary>
    public List<int> LifetimeUniqueStickersFound = [];

    /// <summary>Below 0 nobody has told the player of hints yet.</summary>
    public int TotalHintsUsedCount = -1;

    /// <summary>Films for flips. The first flips are a present.</summary>
    public int TotalFlipRvWatchedCount;

    public static StickerHuntLifetimeData Join(StickerHuntLifetimeData before, StickerHuntLifetimeData here, StickerHuntLifetimeData there)
    {
        there.IsFirstRun &= here.IsFirstRun;
        there.LifetimeHighestStageCount = Math.Max(here.LifetimeHighestStageCount, there.LifetimeHighestStageCount);
        there.LifetimeStickersFound = Count(static data => data.LifetimeStickersFound);
        there.LifetimeUniqueStickersFound = [.. there.LifetimeUniqueStickersFound.Union(here.LifetimeUniqueStickersFound)];
        there.TotalHintsUsedCount = Math.Max(there.TotalHintsUsedCount, here.TotalHintsUsedCount);
        there.TotalFlipRvWatchedCount = Count(static data => data.TotalFlipRvWatchedCount);
        return there;

        int Count(Func<StickerHuntLifetimeData, int> count) =>
            Convert.ToInt32(TessaSort.Join.Count.Merge(count(before), count(here), count(there)));
    }
}
