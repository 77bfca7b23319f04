/*
 * Fills the figures of a level test with functions that are called when a value is wanted. Those
 * for coins and boosters are set anew at each level start, around values captured then, while the
 * rest read the tracker at the moment of the call.
 */
using TessaSort.Analytics;
using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>Tells the tests of levels what the player had, and what a level has cost him and earned.</summary>
sealed class LevelTestFigures(LevelContent level, AnalyticsTracker tracker)
{
    Booster[] Boosters => [level.BoosterSystem.HammerBooster, level.BoosterSystem.ReplaceBooster, level.BoosterSystem.RefreshBooster];

    public void AddTo(LevelTestResult result)
    {
        var figures = result.Figures;
        // Writing by key replaces the functions of the level before. Resumed levels take new
        // starting values too, as the flag is ignored.
        GameState.LevelStarted += _ =>
        {
            int coins = level.Economy.Coin.Balance;
            figures["CoinWallet"] = () => coins;
            foreach (var booster in Boosters)
            {
                // The wallet stays at its starting value, while use is a difference: 7 uses at the
                // start and 9 now give 2.
                var (owned, used) = (booster.Count, booster.TotalUsedCount);
                figures[$"{booster.Name}Wallet"] = () => owned;
                figures[$"{booster.Name}Used"] = () => booster.TotalUsedCount - used;
            }
        };
        figures["CoinSink"] = () => tracker.CoinBreakdown.GetCoinSink();
        figures["ExtraSlots"] = () => tracker.RVCellsUnlocked + tracker.CoinCellsUnlocked;
        figures["StacksPlaced"] = () => tracker.CurrentStacksPlaced.Value;
        figures["RevenueIAP"] = () => Revenue.iap_revenue;
        figures["RevenueInter"] = () => Revenue.inter_revenue;
        figures["RevenueRv"] = () => Revenue.rv_revenue;
        figures["RevenueBanner"] = () => Revenue.banner_revenue;
        figures["RevenuePerLevel"] = () => Revenue.iap_revenue + Revenue.inter_revenue + Revenue.rv_revenue + Revenue.banner_revenue;
    }

    AnalyticsCurrentARPU Revenue => tracker.GetCurrentTotalRevenue();
}
