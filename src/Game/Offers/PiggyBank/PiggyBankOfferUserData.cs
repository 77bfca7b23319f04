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

    /// <summary>The larger piggy counts. Of the same one, what either device has seen is seen, and a discount that is over on one is over.</summary>
    public static PiggyBankOfferUserData Join(PiggyBankOfferUserData before, PiggyBankOfferUserData here, PiggyBankOfferUserData there)
    {
        if (here.Size != there.Size)
            return here.Size > there.Size ? here : there;
        there.SeenCoins = Math.Max(here.SeenCoins, there.SeenCoins);
        there.Impressions = Math.Max(0, here.Impressions + there.Impressions - before.Impressions);
        there.SuperExpirationTime = Math.Max(here.SuperExpirationTime, there.SuperExpirationTime);
        if (there.DiscountExpirationTime >= 0 && (here.DiscountExpirationTime < 0 || there.DiscountExpirationTime == 0))
            (there.DiscountStartTime, there.DiscountExpirationTime) = (here.DiscountStartTime, here.DiscountExpirationTime);
        return there;
    }

    /// <param name="duration">In seconds.</param>
    public void BeginDiscount(int now, int duration) =>
        (DiscountStartTime, DiscountExpirationTime) = (now, (int)Math.Min(int.MaxValue, (long)now + duration));

    /// <summary>What has begun by a clock that was ahead lasts no longer for that.</summary>
    /// <param name="latestSuperEnd">Of one that begins now.</param>
    /// <returns>False when all has begun as it should.</returns>
    public bool SetBack(int now, int latestSuperEnd)
    {
        int ahead = DiscountStartTime - now;
        if (ahead <= 0 && SuperExpirationTime <= latestSuperEnd)
            return false;
        SuperExpirationTime = Math.Min(SuperExpirationTime, latestSuperEnd);
        if (ahead > 0)
            DiscountStartTime = now;
        if (ahead > 0 && DiscountExpirationTime > 0)
            DiscountExpirationTime -= ahead;
        return true;
    }
}
