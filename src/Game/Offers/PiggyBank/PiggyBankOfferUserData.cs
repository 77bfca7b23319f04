namespace TessaSort.Offers;

/// <summary>What there is to know of the player's piggy bank beside the coins in it. Times are seconds since 1970.</summary>
public sealed class PiggyBankOfferUserData
{
    /// <summary>What was in it when the player last looked.</summary>
    public int SeenCoins;

    /// <summary>How often he has.</summary>
    public int Impressions;

    /// <summary>0 before it begins, and below 0 when there is none any more for this one.</summary>
    public int DiscountExpirationTime;

    /// <summary>When the super piggy ends.</summary>
    public int SuperExpirationTime;
}
