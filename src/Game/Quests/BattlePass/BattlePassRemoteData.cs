using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Quests;

/// <summary>What there is to win in a season. One that has begun keeps the document as it was then.</summary>
public sealed class BattlePassRemoteData : FirebaseJsonData
{
    public bool FeatureEnabled;

    /// <summary>Coins for each full step of the bank.</summary>
    public int BonusBankRewardPerStep;

    /// <summary>With so many in it, it takes no more keys.</summary>
    public int BonusBankMaxReward;

    public int BonusBankKeysPerStep;

    /// <summary>The SKU of the pass that also takes the advertisements away; empty or "none" where nobody needs that.</summary>
    public string NoAdsIAP = "";

    /// <summary>It is sold up to this day of the month.</summary>
    public int NoAdsOfferActiveDaysCount;

    /// <summary>The track. The first is a welcome, and open at once.</summary>
    public List<BattlePassCheckPoint> CheckPoints = [];

    /// <summary>What some of them bring in their place as long as there are card packs.</summary>
    public List<CollectionBattlePassCheckPoint> CollectionCheckPoints = [];
}

public sealed class BattlePassCheckPoint
{
    /// <summary>How many keys open it, counted from the one before.</summary>
    public int KeysCount;

    /// <summary>For everybody.</summary>
    public List<LiveOpsRewardItem> FreeRewardsList = [];

    /// <summary>For who has a pass, on top.</summary>
    public List<LiveOpsRewardItem> PaidRewardsList = [];
}

public sealed class CollectionBattlePassCheckPoint
{
    public int Index;

    public BattlePassCheckPoint? CheckPoint;
}
