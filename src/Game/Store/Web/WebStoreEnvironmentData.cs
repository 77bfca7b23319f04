namespace TessaSort.Store;

/// <summary>A web shop. In its addresses, {0} stands for the device for which the player buys.</summary>
public sealed class WebStoreEnvironmentData
{
    /// <summary>For players who have bought something before.</summary>
    public bool IsEnabledForPremiumUsers;
    public bool IsEnabledForFreemiumUsers;

    /// <summary>The page on which he buys.</summary>
    public string WebStoreUrl = "";

    /// <summary>Says what he has bought and the game has not given him.</summary>
    public string WebStoreUnclaimedPurchasesUrl = "";

    /// <summary>Hears what he has got.</summary>
    public string WebStoreUpdatePurchaseStatusUrl = "";
}
