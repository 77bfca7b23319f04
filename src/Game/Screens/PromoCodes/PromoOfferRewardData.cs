using TessaSort.Economy;

namespace TessaSort.Screens;

/// <summary>What a code brings, as its document says it.</summary>
public sealed class PromoOfferRewardData
{
    public List<RewardData> Rewards = [];
    public bool HasAppVersionCheck;

    /// <summary>As in "1.4.0".</summary>
    public string MinAppVersion = "";
    public PromoOfferType OfferType;
}
