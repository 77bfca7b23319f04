using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Storage;
using TessaSort.Store;

namespace TessaSort.Daily;

/// <summary>
/// When the player may spin, and what he wins. A prize is drawn once, and promised in the same frame in which the spin is used or paid for;
/// the wheel only shows it. Whoever closes the game meanwhile has it at the next start.
/// </summary>
public sealed class SpinWheelData(SpinWheelRemoteConfig remoteConfig, DBInt level, IRewardManager rewards, Random random) : ITessaIAPItem
{
    /// <summary>More do not fit on a wheel.</summary>
    const int MostSlices = 12;

    // Nobody has paid for nothing, whatever the wheel holds when his payment comes.
    static readonly IAPReward LeastPaidPrize = new(1000, RewardTypes.Coins);

    // How many levels the first spins take, and the last one of these all others.
    readonly int[] _nextLevelToUnlock = [5, 10, 15, 20];
    int _fillSpinWheel;
    int? _seenLevel;
    IAPReward? _paidReward;

    /// <summary>A developer has filled the wheel.</summary>
    public GameEvent FillSpinData { get; } = new();

    public SpinWheelRemoteConfig RemoteConfig => remoteConfig;

    /// <summary>The next free spin is there when the player's level and the one from which on there is a wheel add up to this; 0 before the first.</summary>
    public DBInt NextSpinUnlock { get; } = new("NextSpinUnlock", DBCollection.UserState) { Join = Join.Greatest };

    public DBInt SpinWheelUsed { get; } = new("SpinWheelUsed", DBCollection.UserState) { Join = Join.Record, Least = 0 };

    /// <summary>The player lacks only a few cards of his collection.</summary>
    public Bool CollectionEndSpinWheelProbabilitiesEnabled { get; } = new();

    /// <summary>How many of the levels for his next free spin the player has won since he last saw how far he is.</summary>
    public int FloaterLevelStack => Math.Clamp(level - (_seenLevel ??= level), 0, SpinWheelLevelCompleted());

    public int GetSpinWheelUnlockLevel => remoteConfig.UnlockLevel;

    public bool FirstTimeUnlock => level == remoteConfig.UnlockLevel;

    public bool CanShowAsLocked => remoteConfig.Data.CanShowAsLocked && remoteConfig.IsEnabled && !remoteConfig.HasLevel(level);

    public bool IsFreeSpinWheelUnlocked => level + _fillSpinWheel + remoteConfig.UnlockLevel >= NextSpinUnlock;

    string ITessaIAPItem.SellerName => "SpinWheel";

    int RewardsCount => Math.Min(remoteConfig.Data.RewardsList.Count, MostSlices);

    /// <summary>How many levels a free spin takes now.</summary>
    public int GetNextUnlockValue() => _nextLevelToUnlock[Math.Min(SpinWheelUsed, _nextLevelToUnlock.Length - 1)];

    /// <summary>The player has a wheel. The first time he asks, he begins to win his first spin.</summary>
    public bool IsSpinWheelUnlocked()
    {
        if (level < remoteConfig.UnlockLevel || !remoteConfig.IsEnabled || Slices(SpinWheelRewardType.FreeRewards).Count == 0)
            return false;
        // Nobody waits longer than a spin takes, whatever another device or a new document has made of it.
        int latest = level + GetNextUnlockValue() + remoteConfig.UnlockLevel;
        int first = GetNextUnlockValue() + 2 * remoteConfig.UnlockLevel - 1;
        if (NextSpinUnlock == 0)
            NextSpinUnlock.SetDefaultValue(first);
        // The cloud has brought back that there was no wheel yet.
        if (NextSpinUnlock == 0)
            NextSpinUnlock.SetValue(first);
        else if (NextSpinUnlock > latest)
            NextSpinUnlock.SetValue(latest);
        return true;
    }

    /// <summary>How many of these levels the player has won.</summary>
    public int SpinWheelLevelCompleted() =>
        Math.Max(0, _fillSpinWheel + GetNextUnlockValue() + level + remoteConfig.UnlockLevel - NextSpinUnlock);

    /// <summary>The player has seen how far he is.</summary>
    public void ProgressSeen() => _seenLevel = level;

    /// <summary>Uses the free spin.</summary>
    /// <returns>Its prize, which the player already owns; null when there is none to be won, and then he keeps his spin.</returns>
    public IAPReward? UseFreeSpin()
    {
        if (!IsSpinWheelUnlocked() || !IsFreeSpinWheelUnlocked || GetRandomReward(SpinWheelRewardType.FreeRewards) is not { } prize)
            return null;
        rewards.AddPendingRewards(new RewardOptions(Feature.FreeSpinWheel, prize).For(SpinWheelUsed.Value, "spin"));
        SpinWheelUsed.ApplyChange(1);
        _fillSpinWheel = 0;
        NextSpinUnlock.SetValue(level + GetNextUnlockValue() + remoteConfig.UnlockLevel);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.UseFeature, WeeklyQuestMissionSubType.SpinWheel, 1);
        return prize;
    }

    /// <summary>A spin to be sold. Its prize is drawn now and kept with the order: it is one of those that the player sees, however late he pays.</summary>
    public TessaIAPItem GetPaidSpin() =>
        IAPItems.SpinWheel with
        {
            Listener = this,
            Memo = GetRandomReward(SpinWheelRewardType.IAPRewards) is { } prize
                ? Json.Write(new RewardData(prize.Amount, prize.RewardType.Name))
                : "",
        };

    /// <summary>What the last paid spin has brought, once: only one shows it.</summary>
    public IAPReward? TakePaidReward()
    {
        var prize = _paidReward;
        _paidReward = null;
        return prize;
    }

    void ITessaIAPItem.Purchased(string sku, string memo)
    {
        _paidReward =
            Json.TryRead<RewardData>(memo, out var drawn) && RewardTypes.Find(drawn.Type) is { } type
                ? new(drawn.Amount, type)
                : GetRandomReward(SpinWheelRewardType.IAPRewards) ?? GetRandomReward(SpinWheelRewardType.FreeRewards) ?? LeastPaidPrize;
        rewards.AddPendingRewards(new(Feature.IapSpinWheel, _paidReward));
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.UseFeature, WeeklyQuestMissionSubType.SpinWheel, 1);
    }

    /// <summary>What lies on the slices of a wheel, in their order.</summary>
    public IReadOnlyList<IAPReward> GetRewardsList(SpinWheelRewardType type) => [.. Slices(type).Select(slice => slice.Prize)];

    public IAPReward? GetRandomReward(SpinWheelRewardType type)
    {
        var slices = Slices(type);
        float drawn = random.NextSingle();
        float sum = 0;
        foreach (var (prize, probability) in slices)
            if (drawn <= (sum += MathF.Max(0, probability)))
                return prize;
        return slices is [var (first, _), ..] ? first : null;
    }

    /// <summary>Gives the player a free spin, for developers.</summary>
    public void FillSpinWheel()
    {
        _fillSpinWheel = GetNextUnlockValue();
        FillSpinData.Invoke();
    }

    // What this version does not know, or the player cannot have, has no slice.
    List<(IAPReward Prize, float Probability)> Slices(SpinWheelRewardType type)
    {
        var feature = type == SpinWheelRewardType.FreeRewards ? Feature.FreeSpinWheel : Feature.IapSpinWheel;
        var (data, cards) = (remoteConfig.Data, remoteConfig.Data.CollectionData);
        var (all, packs) =
            type == SpinWheelRewardType.FreeRewards ? (data.RewardsList, cards.CollectionFreeRewardsList)
            : CollectionEndSpinWheelProbabilitiesEnabled ? (data.IAPRewardsList, cards.CollectionEndIAPRewardsList)
            : (data.IAPRewardsList, cards.CollectionStartIAPRewardsList);
        bool hasPacks = rewards.CanGiveCardPacks(feature);
        List<(IAPReward, float)> slices = [];
        for (int i = 0; i < RewardsCount && all.Count > 0; i++)
        {
            var pack = hasPacks ? packs.Find(pack => pack.Index == i)?.SpinWheelReward : null;
            var slice = pack ?? all[Math.Min(i, all.Count - 1)];
            if (
                LiveOpsRewardData.GetIAPReward(slice.Reward) is { } reward
                && rewards.GetFilteredRewards([reward], feature) is [{ Amount: > 0 } prize, ..]
                && rewards.CanGive(prize, feature)
            )
                slices.Add((prize, slice.Probability));
        }
        return slices;
    }
}
