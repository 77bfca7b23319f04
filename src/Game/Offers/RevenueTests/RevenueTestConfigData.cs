using TessaSort.App;

namespace TessaSort.Offers;

public sealed class RevenueTestConfigData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public int MetaRequired;

    /// <summary>A player plays so many levels before he belongs to a group.</summary>
    public int LevelDelta;
    public int CoinUnlockCost = 15;
    public int CoinRampUpValue = 5;
    public int CoinRampUpLimit = 25;
    public RevenueTestBucketData RevenueTestBucketDefaultData = new();

    /// <summary>For players who have bought nothing.</summary>
    public RevenueTestBucketData DataAfterMetaCompletion = new();

    /// <summary>For players who have bought something.</summary>
    public RevenueTestBucketData DataIfUserIsConverted = new();
}
