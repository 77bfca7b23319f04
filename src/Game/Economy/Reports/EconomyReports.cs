using TessaSort.Analytics;

namespace TessaSort.Economy;

/// <summary>What the reports hear of coins and gifts.</summary>
sealed class EconomyReports
{
    public void Connect(AnalyticsSystem system)
    {
        Coin.LogEconomyEvent += system.LogCoinEconomyEvent;
        ChestView.LogChestOpenFirebase += system.LogFirebaseUIOpen;
    }
}
