namespace TessaSort.Analytics;

/// <summary>
/// What the player's help would have cost: a film is worth some coins and what the last one has earned, and coins have a price in dollars.
/// </summary>
public sealed class AnalyticsSinkBook(Float revenueForLastAd)
{
    const int CoinsForFilm = 20;
    const float CoinsForDollar = 75;

    /// <summary>What for, how many coins, how many dollars.</summary>
    public event Action<string, int, float>? Spent;

    public static float GetDollarSpent(float coinCost) => coinCost / CoinsForDollar;

    public void CellUnlockedRV() => SpendFilm("cell_unlock");

    public void PowerUpRVUsed(string itemName) => SpendFilm($"{itemName}_rv");

    public void PlayOnRVUsed() => SpendFilm("play_on_revive");

    public void PowerUpWalletUsed(string powerUpName, int coinCost) => Spend(powerUpName, coinCost, GetDollarSpent(coinCost));

    public void PlayOnCoinUsed(int coinCost) => Spend("play_on_coins", coinCost, GetDollarSpent(coinCost));

    void SpendFilm(string item) => Spend(item, CoinsForFilm, revenueForLastAd);

    void Spend(string item, int coins, float dollars) => Spent.Tell(listener => listener(item, coins, dollars));
}
