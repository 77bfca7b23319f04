namespace TessaSort.Daily;

public sealed class CollectionSpinWheelData
{
    public List<CollectionSpinWheelReward> CollectionFreeRewardsList = [];
    public List<CollectionSpinWheelReward> CollectionStartIAPRewardsList = [];

    /// <summary>For players who lack only a few cards.</summary>
    public List<CollectionSpinWheelReward> CollectionEndIAPRewardsList = [];
}
