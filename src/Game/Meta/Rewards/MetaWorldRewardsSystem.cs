using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.Meta;

/// <summary>
/// Pays a chest for each finished world. What is owed follows from what is built and how many were paid, so a chest is paid once, whenever the
/// game is closed and however many devices the player builds on.
/// </summary>
public sealed class MetaWorldRewardsSystem(LevelContent level, MetaWorldsSystem worlds, MetaFlowSystem flow)
    : FirebaseJsonRemoteConfig<MetaWorldRewardData>(new("MetaWorldRewardConfig", DBCollection.RemoteConfig))
{
    // The player looks at his world first.
    const float Delay = 3;

    static readonly int[] BaseCoins = [10, 20, 40, 60, 80, 100, 150, 200];

    readonly DBInt _paidChests = new("PaidMetaChests", DBCollection.UserState) { Join = Join.Greatest };

    /// <summary>A finished world has not been paid for yet.</summary>
    public bool IsOwing => _paidChests < worlds.FinishedWorldsCount;

    bool CanGiveReward => Config.IsMetaCoinMultiplierEnabled || Data is { IsEnabled: true, MetaWorldReward.Count: > 0 } && HasLevel;

    // Here a highest level below the lowest one leaves nobody out.
    bool HasLevel => Data.MaxLevel < Data.MinLevel || Data.HasLevel(level.App.Level);

    RewardsConfigRemoteData Config => level.LevelCompleteRemoteConfig.Data;

    /// <summary>What the chest of a world pays, if it pays anything today.</summary>
    public IReadOnlyList<IAPReward> GetRewards(MetaWorldData world)
    {
        var chestName = world.ChestName;
        if (flow.CanGiveReward)
            return flow.GetRewards();
        if (!CanGiveReward)
            return [];
        if (!Config.IsMetaCoinMultiplierEnabled)
            return LiveOpsRewardData.GetRewardList(Data.MetaWorldReward.ElementAtOrDefault((int)chestName) ?? Data.MetaWorldReward[0]);
        var rewards = LiveOpsRewardData.GetRewardList(Config.MetaCompleteChestRewards);
        int coins = Config.MetaCoinMultiplier * BaseCoins.ElementAtOrDefault((int)chestName);
        if (coins > 0 && !rewards.Exists(static reward => reward.RewardType.IsCoins))
            rewards.Add(new(coins, RewardTypes.Coins));
        if (NormalMetaWorlds.HasCards(world) && level.Economy.RewardManager.CanGiveCardPacks(Feature.Meta))
            rewards.Add(new(1, RewardTypes.FiveCardsPack));
        return rewards;
    }

    /// <summary>Cards that the player can open wait in the chest of a world.</summary>
    public bool HasCards(MetaWorldData world) =>
        level.Economy.RewardManager.CanGiveCardPacks(Feature.Meta) && GetRewards(world).Any(static reward => reward.RewardType.IsCardPack);

    /// <summary>Pays what is owed, and is over when the player has seen it.</summary>
    /// <param name="isNew">The last object was just finished.</param>
    public IEnumerator<Wait> GiveMetaCompletionReward(bool isNew)
    {
        if (isNew && IsOwing)
            yield return Wait.Seconds(Delay);
        while (IsOwing)
        {
            var world = worlds.GetMetaWorldDataAtIndex(_paidChests);
            // Two devices may both have finished it.
            var gift = GiftFor(world).For("chest", world?.MetaWorldName ?? "");
            _paidChests.ApplyChange(1);
            if (gift.Rewards.Count == 0)
                continue;
            level.Economy.RewardManager.AddPendingRewards(gift);
            yield return Wait.For(level.Economy.RewardManager.PayRoutine(gift));
        }
    }

    /// <summary>Somebody else has paid for the last one.</summary>
    public void ResetPendingRewards() => _paidChests.SetValue(worlds.FinishedWorldsCount);

    RewardOptions GiftFor(MetaWorldData? world)
    {
        var rewards = world is null ? [] : GetRewards(world);
        // Worlds with more objects bring more cards.
        if (rewards is [{ RewardType.IsCardPack: true }])
            return new(Feature.Meta, new IAPReward(1, PackFor(world!.TotalObjectsCount))) { Placement = "meta_completed_reward" };
        return new(Feature.Meta, rewards) { Placement = "meta_complete_chest", AnimationType = RewardAnimationType.Chest };
    }

    static IAPRewardType PackFor(int objectsCount) =>
        objectsCount switch
        {
            <= 4 => RewardTypes.FourCardsPack,
            5 => RewardTypes.FiveCardsPack,
            _ => RewardTypes.SixCardsPack,
        };
}
