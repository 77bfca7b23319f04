using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>The player's coins. They come as rewards, and go where he spends them.</summary>
public sealed class Coin
{
    // In the order in which the player's state leaves the device.
    readonly DBInt _balance = new("Coin", DBCollection.UserState) { Join = Join.Sum };

    public Coin(RewardHandler rewards) => rewards.Add(RewardTypes.Coins, Add, () => Balance, purse: _balance);

    /// <summary>By how many they changed, and whether they were spent.</summary>
    public static event Action<int, bool>? CoinUpdated;

    /// <summary>What was bought, where, and for how many.</summary>
    public static event Action<IReadOnlyList<RewardAnalyticsData>, string, int>? LogEconomyEvent;

    public int Balance => _balance;

    /// <summary>How many there are in somebody's progress.</summary>
    public int In(IReadOnlyDictionary<string, object?> progress) => Convert.ToInt32(progress.GetValueOrDefault(_balance.Key));

    /// <summary>What a player has who has never had any.</summary>
    public void SetDefaultValue(int amount) => _balance.SetDefaultValue(amount);

    public void ResetToDefaultValue() => DebugSet(_balance.DefaultValue);

    /// <summary>For developers: so many, wherever they come from.</summary>
    public void DebugSet(int amount) => Add(Math.Max(0, amount) - Balance);

    /// <returns>False when there are too few; then nothing happens.</returns>
    public bool Spend(int amount, string placement, params IReadOnlyList<RewardAnalyticsData> bought)
    {
        if (amount < 0 || amount > Balance)
        {
            Log.Info("Coin", $"{amount} coins are more than the player's {Balance}.");
            return false;
        }
        _balance.ApplyChange(-amount);
        CoinUpdated.Tell(listener => listener(-amount, true));
        LogEconomyEvent.Tell(listener => listener(bought, placement, amount));
        return true;
    }

    void Add(int amount)
    {
        _balance.SetValue((int)Math.Min(int.MaxValue, (long)Balance + amount));
        CoinUpdated.Tell(listener => listener(amount, false));
    }
}
