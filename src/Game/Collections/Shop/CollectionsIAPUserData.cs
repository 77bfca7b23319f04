namespace TessaSort.Collections;

/// <summary>What is known of the offers round an album. Another album, or the same for the second time, begins with none.</summary>
public sealed class CollectionsIAPUserData
{
    /// <summary>When the player last opened the shop out of his album; 0 for never.</summary>
    public int OffersLastSeenEpoch;

    /// <summary>The album to which they belong.</summary>
    public int Run;
    public List<CollectionsIAPData> IAPs = [];

    /// <summary>Of the same album, an offer that has begun anew counts. Of the same offer, what he has bought on either device is bought.</summary>
    public static CollectionsIAPUserData Join(CollectionsIAPUserData before, CollectionsIAPUserData here, CollectionsIAPUserData there)
    {
        if (here.Run != there.Run)
            return here.Run > there.Run ? here : there;
        there.OffersLastSeenEpoch = Math.Max(here.OffersLastSeenEpoch, there.OffersLastSeenEpoch);
        there.IAPs =
        [
            .. there
                .IAPs.Concat(here.IAPs)
                .GroupBy(static data => data.Sku)
                .Select(static same => same.MaxBy(static data => (data.StartTime, data.PurchaseCount))!),
        ];
        return there;
    }
}
