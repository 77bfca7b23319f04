namespace TessaSort.Daily;

/// <summary>Takes the place of a slice as long as the player can have card packs.</summary>
public sealed class CollectionSpinWheelReward
{
    /// <summary>Counts from 0.</summary>
    public int Index;
    public SpinWheelReward? SpinWheelReward;
}
