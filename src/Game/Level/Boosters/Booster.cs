using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>How many the player has of something that helps him in a level. More of it comes as a reward, also when he buys it.</summary>
public sealed class Booster
{
    readonly DBInt _count;
    readonly DBInt _boughtCount;
    readonly DBInt _totalUsedCount;
    readonly DBInt _rvCount;
    readonly DBInt _rvRefillCount;
    readonly DBBool _unlocked;
    readonly Int _level;
    readonly BoosterBundleRvSystem _bundles;
    readonly EconomySystem _prices;
    readonly Func<EconomySystem, BoosterEconomyInfo> _economyInfo;

    /// <param name="name">Its name in reports, and where it is kept.</param>
    public Booster(
        string name,
        BoosterType type,
        IAPRewardType reward,
        RewardHandler rewards,
        Int level,
        BoosterBundleRvSystem bundles,
        EconomySystem prices,
        Func<EconomySystem, BoosterEconomyInfo> economyInfo
    )
    {
        (Name, Type, Reward) = (name, type, reward);
        (_level, _bundles, _prices, _economyInfo) = (level, bundles, prices, economyInfo);
        _count = new($"{name}BoosterCount", DBCollection.UserState) { Least = 0, Join = Join.Sum };
        _boughtCount = new($"{name}BoosterBoughtCount", DBCollection.UserState) { Least = 0, Join = Join.Count };
        _totalUsedCount = new($"{name}BoosterTotalUsedCount", DBCollection.UserState) { Least = 0, Join = Join.Count };
        _rvCount = new($"{name}BoosterRVCount", DBCollection.UserState) { Least = 0, Join = Join.Count };
        _rvRefillCount = new($"{name}BoosterRVRefillCount", DBCollection.Local) { Least = 0 };
        _unlocked = new($"{name}BoosterUnlocked", DBCollection.UserState) { Join = Join.Record };
        rewards.Add(reward, BoughtWithIAP, () => Count, purse: _count);
    }

    public string Name { get; }

    public BoosterType Type { get; }

    /// <summary>What the player is given when he gets more of it.</summary>
    public IAPRewardType Reward { get; }

    public string AnalyticsName => Name.ToLowerInvariant();

    public required LocalizationKeywords NameText { get; init; }

    /// <summary>What to do with it.</summary>
    public required LocalizationKeywords TutorialText { get; init; }

    /// <summary>What it is good for.</summary>
    public required LocalizationKeywords UnlockText { get; init; }

    public int Count => _count;

    public int TotalUsedCount => _totalUsedCount;

    public int LevelToUnlock => EconomyInfo.LevelToUnlock;

    /// <summary>It stays the player's, also when others get it later.</summary>
    public bool IsUnlocked => _unlocked || _level >= LevelToUnlock;

    /// <summary>It is the player's from now on, and he has yet to hear of it.</summary>
    public bool CanUnlock => !_unlocked && _level == LevelToUnlock;

    /// <summary>As the player's prices are now.</summary>
    public BoosterEconomyInfo EconomyInfo => _bundles.PricesOf(Type) ?? _economyInfo(_prices);

    /// <summary>Why the store opens for it.</summary>
    public StoreOpenSource StoreOpenSource =>
        Type switch
        {
            BoosterType.Hammer => StoreOpenSource.Hammer,
            BoosterType.Replace => StoreOpenSource.Replace,
            BoosterType.Refresh => StoreOpenSource.Shuffle,
            _ => StoreOpenSource.InGame,
        };

    /// <summary>A film brings one now.</summary>
    public bool IsRVRefillAvailable => RemainingRVCount != 0 && _bundles.CanShowRvBtn(Type);

    /// <summary>How many films there are for it; below 0 as many as he likes.</summary>
    public int RemainingRVCount =>
        !HasFilms
            ? 0
            : _bundles.GetRvCount(Type)
                ?? (
                    !EconomyInfo.IsRVEnabled ? 0
                    : EconomyInfo.MaxRVPerLevel < 0 ? -1
                    : Math.Max(0, EconomyInfo.MaxRVPerLevel - _rvRefillCount)
                );

    /// <summary>Seconds until there are films again; null when no time brings them.</summary>
    public int? RemainingRVTime => HasFilms && _bundles.CanShowRvBtn(Type) ? _bundles.GetRemainingTimeForRv(Type) : null;

    /// <summary>Who does not want to pay is asked whether he would rather see a film.</summary>
    public bool IsSeparateViewRVEnable =>
        HasFilms && EconomyInfo.IsSeparateRVViewEnabled && (EconomyInfo.MaxRVPerLevel < 0 || _rvRefillCount < EconomyInfo.MaxRVPerLevel);

    // There is always a way to get more.
    bool HasFilms => _prices.FilmPlaces().BoosterRefills || !EconomyInfo.IsCoinEnabled;

    /// <summary>What a player has who has never had any.</summary>
    public void SetDefaultValue(int count) => _count.SetDefaultValue(count);

    public void ResetToDefaultValue() => _count.ResetToDefaultValue();

    public void Unlock() => _unlocked.SetValue(true);

    /// <returns>False when there is none; then nothing happens.</returns>
    public bool Used()
    {
        if (Count == 0)
            return false;
        _count.ApplyChange(-1);
        _totalUsedCount.ApplyChange(1);
        WeeklyQuestEvents.BoosterUsed(Type);
        return true;
    }

    /// <summary>A film has brought one.</summary>
    public void RVWatched()
    {
        _rvCount.ApplyChange(1);
        _rvRefillCount.ApplyChange(1);
        _bundles.OnRvWatched(Type);
    }

    public void NewGameStarted() => _rvRefillCount.SetValue(0);

    /// <summary>Takes over what an older version kept in a file of its own.</summary>
    public void TakeOver(int usedCount, int count, int boughtCount, int rvCount)
    {
        _totalUsedCount.SetValue(usedCount);
        _count.SetValue(count);
        _boughtCount.SetValue(boughtCount);
        _rvCount.SetValue(rvCount);
    }

    void BoughtWithIAP(int amountBought)
    {
        _count.ApplyChange(amountBought);
        _boughtCount.ApplyChange(amountBought);
    }
}
