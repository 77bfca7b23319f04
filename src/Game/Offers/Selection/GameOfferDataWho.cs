namespace TessaSort.Offers;

/// <summary>What a player must be, have and have done.</summary>
public sealed class GameOfferDataWho
{
    public int MinLevel;

    /// <summary>Below 1 there is no highest level.</summary>
    public int MaxLevel;
    public int MinIAPPurchasedCount;
    public int DaysSinceInstall;

    /// <summary>In dollars.</summary>
    public float MinIAPSpend;

    /// <summary>Those who have bought something may get it.</summary>
    public bool PremiumUser;

    /// <summary>Those who have bought nothing may get it.</summary>
    public bool FreemiumUser;
    public UserWallet Wallet = new();
    public UserIAPs PurchasedIAPs = new();

    public bool HasLevel(int level) => MinLevel <= level && (MaxLevel < 1 || level <= MaxLevel);
}
