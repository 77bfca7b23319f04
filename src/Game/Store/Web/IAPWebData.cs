using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>An order from the web shop, as far as the game needs to know it.</summary>
public sealed class IAPWebData
{
    const float MostOfOne = 1_000_000_000;

    public string orderId = "";
    public List<WebIAPReward> products = [];

    /// <summary>"test" or "live".</summary>
    public string purchaseEnv = "";
    public string sku = "";

    /// <summary>In cents, whatever its name says.</summary>
    public float originalPriceInDollar;
    public string bundleName = "";

    /// <summary>What remains of the price, in dollars.</summary>
    public float estimatedPublisherNetAmount;

    public bool IsFree => originalPriceInDollar <= 0 || sku.Contains("free", StringComparison.OrdinalIgnoreCase);

    public bool IsLive => purchaseEnv == "live";

    /// <summary>What is in it; null when this version of the game cannot give all of it.</summary>
    public IReadOnlyList<IAPReward>? GetRewards()
    {
        List<IAPReward> rewards = [];
        foreach (var product in products)
            if (product.amount is >= 1 and <= MostOfOne && RewardTypes.Find(product.name) is { } type)
                rewards.Add(new((int)product.amount, type));
        return rewards.Count == products.Count && rewards.Count > 0 ? rewards : null;
    }
}
