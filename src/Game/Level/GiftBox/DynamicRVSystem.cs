using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>
/// Now and then a gift box comes in the middle of a level, and is opened for a film. What is in it is drawn once and kept before the player
/// sees anything: the same box comes back to him, however the game ended, until he has taken it or does not want it.
/// </summary>
public sealed class DynamicRVSystem(LevelContent level, Random random)
{
    readonly DBString _gift = new("DynamicRvGift", DBCollection.Local);
    readonly DBInt _nextLevel = new("DynamicRvNextLevel", DBCollection.Local);

    public DynamicRvConfig Config { get; } = new();

    DynamicRvData Data => Config.Data;

    IRewardManager Rewards => level.Economy.RewardManager;

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(Config);
        GameState.LevelStarted += _ =>
        {
            if (level.GameState.GameLoop is { } loop)
                loop.Add(new GiftBoxDelivery(this, loop));
        };
        level.App.DebuggerOptions.CreateAction("GiftBoxInThisLevel", () => _nextLevel.SetValue(0), isCheating: true, "Gameplay");
    }

    /// <summary>A box would be welcome.</summary>
    /// <param name="percentage">How far the level is.</param>
    public bool IsDue(int percentage) =>
        Data.IsEnabled
        && Data.HasLevel(level.App.Level)
        && (Kept is not null || level.App.Level >= _nextLevel && percentage >= Data.FromPercentage && percentage <= Data.ToPercentage)
        && Connectivity.HasInternet
        && RewardedAd.Instance is { IsAdReady: true };

    /// <summary>What is in the box that comes now; null when there is nothing to be given.</summary>
    public IAPReward? TakeGift()
    {
        var gift = Kept ?? GenerateReward();
        if (gift is not null)
            _gift.Write(new RewardData(gift.Amount, gift.RewardType.Name));
        _nextLevel.SetValue(level.App.Level + Data.LevelsBetween);
        return gift;
    }

    /// <summary>The player has it, or does not want it.</summary>
    public void Forget() => _gift.SetValue("");

    public IAPReward? GenerateReward()
    {
        List<DynamicRvRewardData> usable =
        [
            .. Data.RewardDataList.Where(entry => RewardOf(new(1, entry.Type)) is { } reward && CanUse(reward.RewardType)),
        ];
        if (Draw(usable, entry => entry.Probability) is not { } drawn)
            return null;
        int amount = RewardTypes.Find(drawn.Type) is { IsCoins: true } ? GetCoins() : 1;
        return RewardOf(new(amount, drawn.Type));
    }

    IAPReward? Kept => _gift.Value.Length > 0 ? RewardOf(_gift.Read<RewardData>()) : null;

    int GetCoins()
    {
        var coins = Data.CoinRewardsData;
        return Draw(level.App.PremiumUser ? coins.PremiumCoinRewards : coins.FreemiumCoinRewards, entry => entry.Probability)?.Quantity
            ?? 0;
    }

    IAPReward? RewardOf(RewardData data) =>
        Rewards.GetIAPRewards([data], Feature.DynamicRv) is [{ Amount: > 0 } reward, ..] && Rewards.CanGive(reward, Feature.DynamicRv)
            ? reward
            : null;

    // Nobody gets a booster that he does not know yet.
    bool CanUse(IAPRewardType type) =>
        level.BoosterSystem.All.FirstOrDefault(booster => booster.Reward == type) is not { IsUnlocked: false };

    // The probabilities may add up to anything.
    T? Draw<T>(List<T> list, Func<T, float> probabilityOf)
        where T : class
    {
        var possible = list.FindAll(entry => probabilityOf(entry) > 0);
        float left = random.NextSingle() * possible.Sum(probabilityOf);
        return possible.Find(entry => (left -= probabilityOf(entry)) < 0) ?? possible.LastOrDefault();
    }
}
