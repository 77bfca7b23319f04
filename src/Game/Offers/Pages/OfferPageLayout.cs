namespace TessaSort.Offers;

/// <summary>What the page of an offer is made for.</summary>
public enum OfferPageLayout
{
    None,

    /// <summary>One after the other, some of them free.</summary>
    Steps,

    /// <summary>All at once, for one price.</summary>
    Bundle,
}
