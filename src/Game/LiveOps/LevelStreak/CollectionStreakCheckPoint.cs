namespace TessaSort.LiveOps;

/// <summary>What a chest holds instead as long as there are cards for the player.</summary>
public sealed class CollectionStreakCheckPoint
{
    /// <summary>Its place in <see cref="LevelStreakConfig.CheckPointRewards"/>.</summary>
    public int Index;

    public StreakCheckPoint? CheckPoint;
}
