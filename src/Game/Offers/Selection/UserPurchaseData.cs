/*
 * Answers what an offer's conditions ask about a player, from the app's state, the reward counts
 * and the purchase records. Each answer is worked out anew when asked, so it follows the player's
 * progress and nothing here needs refreshing. GameOfferData.IsValid joins several of them with
 * "and", so a single false one keeps the offer from being valid. Minimums include their own value:
 * whoever has exactly the amount passes.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>What offers ask about the player.</summary>
public sealed class UserPurchaseData(EconomyContent economy, IAPRecordBook records)
{
    readonly AppContent _app = economy.App;

    public int Level => _app.Level;

    /// <summary>The sessions of today.</summary>
    public int SessionCount => _app.ApplicationUserState.SessionCount;

    public int LevelFailCount => _app.ApplicationUserState.AppEvents.Events.Count(result => result.Type == AppEventType.LevelFailed);

    public bool HasLife => economy.LifeSystem.HasLife;

    public bool IsPremiumUser => _app.PremiumUser;

    public bool HasWallet(UserWallet wallet) =>
        Has(RewardTypes.Coins, wallet.MinCoins)
        && Has(RewardTypes.Hammer, wallet.MinHammer)
        && Has(RewardTypes.Shuffle, wallet.MinRefresh)
        && Has(RewardTypes.Replace, wallet.MinReplace)
        && Has(RewardTypes.Lives, wallet.MinLives);

    /// <summary>
    /// A false flag asks nothing, so a player who owns the thing passes too; a true one needs a
    /// matching record.
    /// </summary>
    public bool HasPurchasedIAP(UserIAPs purchased) =>
        (!purchased.RemoveAds || HasBoughtAny("noads"))
        && (!purchased.PiggyBank || HasBoughtAny("piggy"))
        && (!purchased.BattlePass || HasBoughtAny("goldpass"));

    public bool HaveDaysPassedSinceInstall(int days) => _app.ApplicationUserState.DaysSinceInstallAbsolute >= days;

    /// <param name="amount">In dollars.</param>
    public bool HasSpendAmountOnIAP(float amount) => _app.TotalIAPRevenue >= amount;

    /// <summary>
    /// Below 1 the records are not read. Otherwise records are counted, not different SKUs.
    /// </summary>
    public bool HasPurchaseCount(int count) => count < 1 || records.GetIAPRecordList().Count >= count;

    public bool HasBought(string sku) => records.GetIAPRecordList().Any(record => record.SkuId == sku);

    // The word is a part of their SKUs.
    bool HasBoughtAny(string word) => records.GetIAPRecordList().Any(record => record.SkuId.Contains(word));

    bool Has(IAPRewardType type, int amount) => economy.RewardHandler.CountOf(type) >= amount;
}
