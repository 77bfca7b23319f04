using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>A bundle for who needs something, and how the offers lie among which he finds it.</summary>
public sealed class DynamicShopRemoteIAP
{
    public bool BundleEnabled;

    /// <summary>A word in it says whom it helps, as in "hammerbundle".</summary>
    public string SKU = "";

    /// <summary>Without any it brings what it always does.</summary>
    public LiveOpsReward Rewards = new();

    /// <summary>In percent.</summary>
    public int ExtraValuePct;
    public bool AutoScrollEnabled;

    /// <summary>In seconds, as the times below.</summary>
    public float AutoScrollInterval;

    /// <summary>All other kinds come after these.</summary>
    public List<IAPOfferType> OrderOfPacks = [];

    /// <summary>What the player sees first.</summary>
    public IAPOfferType DefaultOrder;

    /// <summary>He sees another one first each time.</summary>
    public bool EnableCircularSelection;

    /// <summary>How long it rests after a sale.</summary>
    public int CooldownTime;

    /// <summary>How long a sale lasts; below 1 for ever.</summary>
    public int ExpiryTime;

    /// <summary>How often it can be bought in one sale; below 0 as often as one likes.</summary>
    public int MaxPurchaseCount;
}
