using TessaSort.App;

namespace TessaSort.Daily;

public sealed class SpinWheelRemoteData : FirebaseJsonData
{
    public bool FeatureEnabled;
    public List<SpinWheelReward> RewardsList = [];

    /// <summary>As many as there are free ones.</summary>
    public List<SpinWheelReward> IAPRewardsList = [];
    public CollectionSpinWheelData CollectionData = new();

    /// <summary>Players at other levels see that there is a wheel.</summary>
    public bool CanShowAsLocked;
}
