using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>The rules of the level streak. A run keeps those with which it began.</summary>
public sealed class LevelStreakConfig : FirebaseJsonData
{
    public bool FeatureEnabled;

    /// <summary>The only day on which players are invited.</summary>
    public DayOfWeek EventStartDay = DayOfWeek.Monday;

    /// <summary>A run ends with this day.</summary>
    public DayOfWeek EventEndDay = DayOfWeek.Sunday;

    /// <summary>A lost level takes the wins since the last chest.</summary>
    public bool HasFailPenalty = true;

    /// <summary>From the foot of the tower to its top.</summary>
    public StreakCheckPoint[] CheckPointRewards = [];

    public CollectionStreakCheckPoint[] CollectionRewards = [];

    /// <summary>How many wins lead to the end of a chest, counted from the first one on.</summary>
    public int CountUntil(int index) => CheckPointRewards.Take(index + 1).Sum(static checkPoint => checkPoint.Count);
}
