using TessaSort.App;

namespace TessaSort.Level;

public sealed class DynamicRvData : FirebaseJsonData
{
    /// <summary>How many levels pass between two gift boxes.</summary>
    public int LevelsBetween;

    /// <summary>How far the level is when it comes, in percent, and when it would come too late.</summary>
    public int FromPercentage;
    public int ToPercentage = 100;
    public List<DynamicRvRewardData> RewardDataList = [];
    public DynamicRvCoinData CoinRewardsData = new();
}
