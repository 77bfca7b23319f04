using TessaSort.Economy;

namespace TessaSort.Messaging;

/// <summary>What a letter brings, as it is written: <see cref="LiveOpsRewardData"/> knows the words. Times are in seconds.</summary>
public readonly record struct MailboxReward(string Key, int Amount)
{
    /// <summary>What the player gets for it. Nothing for a word that nobody knows, and no letter takes anything away.</summary>
    public static IReadOnlyList<IAPReward> GetIAPRewards(IEnumerable<MailboxReward> rewards, IRewardManager manager) =>
        manager.GetFilteredRewards(
            [
                .. rewards
                    .Where(static reward => reward is { Key: not null, Amount: > 0 })
                    .Select(static reward => LiveOpsRewardData.GetIAPReward(reward.Key, reward.Amount))
                    .OfType<IAPReward>(),
            ],
            Feature.Mailbox
        );
}
