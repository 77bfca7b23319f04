using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>How many the player has of something that helps him in a level. More of it comes as a reward, also when he buys it.</summary>
public sealed class Booster
{
    readonly DBInt _count;
    readonly DBInt _boughtCount;
    readonly DBInt _totalUsedCount;
    readonly DBBool _unlocked;
    readonly Int _level;
    readonly Func<BoosterEconomyInfo> _economyInfo;

    /// <param name="name">Its name in the tables of texts and in reports.</param>
    public Booster(
        string name,
        BoosterType type,
        IAPRewardType reward,
        RewardHandler rewards,
        Int level,
        Func<BoosterEconomyInfo> economyInfo
    )
    {
        (Name, Type, Reward, _level, _economyInfo) = (name, type, reward, level, economyInfo);
        _count = new($"{name}BoosterCount", DBCollection.UserState) { Least = 0, IsEarned = true };
        _boughtCount = new($"{name}BoosterBoughtCount", DBCollection.UserState) { Least = 0 };
        _totalUsedCount = new($"{name}BoosterTotalUsedCount", DBCollection.UserState) { Least = 0 };
        _unlocked = new($"{name}BoosterUnlocked", DBCollection.UserState);
        rewards.Add(reward, BoughtWithIAP);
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

    public int LevelToUnlock => EconomyInfo.LevelToUnlock;

    /// <summary>The player has been shown it, or has long been past its level.</summary>
    public bool IsUnlocked => _unlocked || _level > LevelToUnlock;

    /// <summary>It is the player's from now on, and he has yet to hear of it.</summary>
    public bool CanUnlock => !_unlocked && _level == LevelToUnlock;

    /// <summary>As the player's prices are now.</summary>
    public BoosterEconomyInfo EconomyInfo => _economyInfo();

    /// <summary>What a player has who has never had any.</summary>
    public void SetDefaultValue(int count) => _count.SetDefaultValue(count);

    public void Unlock() => _unlocked.SetValue(true);

    /// <returns>False when there is none; then nothing happens.</returns>
    public bool Used()
    {
        if (Count == 0)
            return false;
        _count.ApplyChange(-1);
        _totalUsedCount.ApplyChange(1);
        return true;
    }

    void BoughtWithIAP(int amountBought)
    {
        _count.ApplyChange(amountBought);
        _boughtCount.ApplyChange(amountBought);
    }
}
