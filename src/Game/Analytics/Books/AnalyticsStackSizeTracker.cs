namespace TessaSort.Analytics;

/// <summary>How many tiles the player clears at once, at most.</summary>
public sealed class AnalyticsStackSizeTracker
{
    public const int STACK_SIZES_LIST_SIZE = 10;

    readonly DBString _highestStackSizes = new("HighestStackSizes", DBCollection.Analytics);

    /// <summary>Since he began the level.</summary>
    public DBInt CurrentHighestStackSize { get; } = new("CurrentHighestStackSize", DBCollection.Local);

    public DBInt LifetimeHighestStackSize { get; } = new("LifetimeHighestStackSize", DBCollection.Analytics) { Join = Join.Record };

    /// <summary>Of the last levels that he has won; 0 until there are enough of them.</summary>
    public DBFloat AverageHighestStackSize { get; } = new("AverageHighestStackSize", DBCollection.Analytics);

    public void StackMerged(int count)
    {
        if (count > LifetimeHighestStackSize)
            LifetimeHighestStackSize.SetValue(count);
        if (count > CurrentHighestStackSize)
            CurrentHighestStackSize.SetValue(count);
    }

    public void LevelComplete() =>
        _highestStackSizes.Change<AnalyticsStackSizesList>(sizes =>
        {
            sizes.List.Add(CurrentHighestStackSize);
            sizes.List.RemoveRange(0, Math.Max(0, sizes.List.Count - STACK_SIZES_LIST_SIZE));
            if (sizes.List.Count == STACK_SIZES_LIST_SIZE)
                AverageHighestStackSize.SetValue((float)sizes.List.Average());
        });

    /// <summary>The oldest first.</summary>
    sealed class AnalyticsStackSizesList
    {
        public List<int> List = [];
    }
}
