using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>How many the player has of something that helps him in a level. More of it comes as a reward, also when he buys it.</summary>
public sealed class Booster
{
    readonly DBInt _count;
    readonly DBInt _boughtCount;
    readonly DBInt _totalUsedCount;
    readonly Func<BoosterEconomyInfo> _economyInfo;

    /// <param name="name">Its name in the tables of texts and in reports.</param>
    public Booster(string name, BoosterType type, IAPRewardType reward, RewardHandler rewards, Func<BoosterEconomyInfo> economyInfo)
    {
        (Name, Type, Reward, _economyInfo) = (name, type, reward, economyInfo);
        _count = new($"{name}BoosterCount", DBCollection.UserState) { Least = 0, IsEarned = true };
        _boughtCount = new($"{name}BoosterBoughtCount", DBCollection.UserState) { Least = 0 };
        _totalUsedCount = new($"{name}BoosterTotalUsedCount", DBCollection.UserState) { Least = 0 };
        rewards.Add(reward, BoughtWithIAP);
    }

    public string Name { get; }

    public BoosterType Type { get; }

    /// <summary>What the player is given when he gets more of it.</summary>
    public IAPRewardType Reward { get; }

    public int Count => _count;

    /// <summary>As the player's prices are now.</summary>
    public BoosterEconomyInfo EconomyInfo => _economyInfo();

    /// <summary>What a player has who has never had any.</summary>
    public void SetDefaultValue(int count) => _count.SetDefaultValue(count);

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
