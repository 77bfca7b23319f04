namespace TessaSort.Level;

/// <summary>How many coins lie in a gift box, for those who have bought something and for all others.</summary>
public sealed class DynamicRvCoinData
{
    public List<DynamicRvCoinReward> PremiumCoinRewards = [];
    public List<DynamicRvCoinReward> FreemiumCoinRewards = [];
}

public sealed class DynamicRvCoinReward
{
    public int Quantity;
    public float Probability;
}
