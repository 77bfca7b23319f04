using TessaSort.App;

namespace TessaSort.Daily;

public sealed class DailyRewardConfig : FirebaseJsonData
{
    public bool ViewEnabled;

    /// <summary>The gifts open by themselves once a day, whoever the player is.</summary>
    public bool ForcePopupOnAppLaunch;
    public int UnlockLevel;

    /// <summary>How many seconds after its first gift the chain of those for films begins anew.</summary>
    public int RvRewardsResetTime = 24 * 60 * 60;

    /// <summary>They also open by themselves for players who have never paid, and have fewer coins than this.</summary>
    public int MinimumCoinThresholdForAutoPopup;

    /// <summary>Coins, one amount after the other, and then again from the first.</summary>
    public List<DailyRewardInfo> FreeRewards = [];

    /// <summary>The free gift where there is no such list.</summary>
    public DailyRewardInfo? FreeReward;

    /// <summary>For films, one after the other.</summary>
    public DailyRewardInfo? RVReward1;
    public DailyRewardInfo? RVReward2;
    public DailyRewardInfo? RVReward3;
    public DailyRewardInfo? RVReward4;

    /// <summary>Only for players who collect cards.</summary>
    public DailyRewardInfo? RVReward5;
}
