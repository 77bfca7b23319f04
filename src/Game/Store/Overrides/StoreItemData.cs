using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What a document says of a product.</summary>
public record StoreItemData
{
    public string Sku = "";
    public string Title = "";

    /// <summary>In percent.</summary>
    public int ExtraValueTag;
    public List<RewardData> Rewards = [];

    /// <summary>The product as the document describes it. Rewards that nobody knows are left out, and a list of only such ones counts for nothing.</summary>
    public virtual TessaIAPItem Describe(TessaIAPItem item)
    {
        var known = Known(Rewards);
        return item with { Title = Title, ExtraValuePct = ExtraValueTag, Rewards = known.Count > 0 ? known : item.Rewards };
    }

    protected static IReadOnlyList<IAPReward> Known(IEnumerable<RewardData> rewards) =>
        [
            .. rewards
                .Select(reward => RewardTypes.Find(reward.Type) is { } type ? new IAPReward(reward.Amount, type) : null)
                .OfType<IAPReward>()
                .Where(reward => reward.Amount > 0),
        ];
}
