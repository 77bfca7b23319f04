using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What a card shows large, and what beside it.</summary>
sealed record CardRewards(IAPReward? Main, IReadOnlyList<IAPReward> Others)
{
    /// <summary>Of some things there is only one, and then nobody counts.</summary>
    public bool HasAmount => Main is { Amount: > 1 } or { RewardType.IsTimeBasedReward: true };

    /// <summary>First comes what the player is here for, if the thing is sold for that.</summary>
    public static CardRewards Of(TessaIAPItem item, StoreOpenSource source)
    {
        string? wanted = item.OfferType switch
        {
            IAPOfferType.IntentBundle => $"{source}",
            IAPOfferType.NoAdsBundle => "ads",
            _ => null,
        };
        List<IAPReward> rewards = [.. item.Rewards];
        if (rewards.Count == 0)
            return new(null, []);
        int main = wanted is null
            ? 0
            : Math.Max(0, rewards.FindIndex(reward => reward.RewardType.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)));
        var first = rewards[main];
        rewards.RemoveAt(main);
        return new(first, rewards);
    }

    /// <summary>As in "5 000", "×3" or "2H".</summary>
    public static string TextOf(IAPReward reward) =>
        reward.RewardType.IsTimeBasedReward
            ? reward.GetRewardAmountText()
            : $"{(reward.RewardType.IsCoins ? "" : "×")}{CustomUtilities.FormatNumberWithSpaces(reward.Amount)}";
}
