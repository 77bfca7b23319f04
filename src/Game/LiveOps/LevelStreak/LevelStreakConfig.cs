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

    /// <summary>On the way to which chest a step lies, and how far. One with a chest belongs to the next.</summary>
    public (int Index, int Count) Find(int rank)
    {
        int index = 0;
        for (; index < CheckPointRewards.Length && rank >= CheckPointRewards[index].Count; index++)
            rank -= CheckPointRewards[index].Count;
        return (index, rank);
    }

    /// <summary>How many wins lead to a chest, counted from the foot of the tower.</summary>
    public int CountUntil(int index) => CheckPointRewards.Take(index + 1).Sum(static checkPoint => checkPoint.Count);
}
