namespace TessaSort.Offers;

/// <summary>What there is to know of the player's piggy bank beside the coins in it. Times are seconds since 1970.</summary>
public sealed class PiggyBankOfferUserData
{
    /// <summary>Of those that grow: how many he has broken.</summary>
    public int Size;

    /// <summary>What was in it when the player last looked.</summary>
    public int SeenCoins;

    /// <summary>How often he has.</summary>
    public int Impressions;
    public int DiscountStartTime;

    /// <summary>0 before it begins, and below 0 when this piggy has had it.</summary>
    public int DiscountExpirationTime;

    /// <summary>0 for an ordinary piggy.</summary>
    public int SuperExpirationTime;
}
