namespace TessaSort.Offers;

/// <summary>Which offer, for whom, when, and where it may open by itself.</summary>
public sealed class GameOfferData
{
    public GameOfferDataWhat What = new();
    public GameOfferDataWho Who = new();
    public GameOfferDataWhen When = new();
    public GameOfferDataWhere Where = new();

    /// <summary>The player may get it now.</summary>
    public bool IsValid(int level, int currentTime, UserPurchaseData purchaseData) =>
        (purchaseData.IsPremiumUser ? Who.PremiumUser : Who.FreemiumUser)
        && purchaseData.HasWallet(Who.Wallet)
        && purchaseData.HasPurchasedIAP(Who.PurchasedIAPs)
        && purchaseData.HaveDaysPassedSinceInstall(Who.DaysSinceInstall)
        && purchaseData.HasSpendAmountOnIAP(Who.MinIAPSpend)
        && purchaseData.HasPurchaseCount(Who.MinIAPPurchasedCount)
        && Who.HasLevel(level)
        && When.HasTime(currentTime);
}
