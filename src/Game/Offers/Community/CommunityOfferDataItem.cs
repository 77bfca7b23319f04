using TessaSort.Economy;

namespace TessaSort.Offers;

/// <summary>Something that only those can buy who know its code.</summary>
public sealed class CommunityOfferDataItem
{
    public string Id = "";
    public string Tag = "";

    /// <summary>In any letter case.</summary>
    public string PromoCode = "";
    public int CoinCost;

    /// <summary>In dollars, for who writes the document.</summary>
    public int RealCostValue;

    /// <summary>How much less it costs than elsewhere, as the page says.</summary>
    public int DiscountPct;
    public int MinLevel;
    public List<RewardData> Rewards = [];
}
