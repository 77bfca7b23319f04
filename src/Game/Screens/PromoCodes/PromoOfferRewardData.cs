using TessaSort.Economy;

namespace TessaSort.Screens;

/// <summary>What a code brings, as its document says it.</summary>
public sealed class PromoOfferRewardData
{
    public List<RewardData> Rewards = [];

    /// <summary>A single card for the player's album, by the places of its set and its own, as in "card_5_8".</summary>
    public string? CardPackReward;
    public bool HasAppVersionCheck;

    /// <summary>As in "1.4.0".</summary>
    public string MinAppVersion = "";
    public PromoOfferType OfferType;
}
