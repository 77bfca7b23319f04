namespace TessaSort.Offers;

/// <summary>How an offer stands.</summary>
/// <param name="CurrentIndex">The step that the player may take now. After the last one there is none.</param>
/// <param name="ExpiryTime">In seconds since 1970; 0 for never.</param>
public sealed record IAPOfferPayload(
    string Tag,
    int CurrentIndex,
    int ExpiryTime,
    IReadOnlyList<IAPOfferItemPayload> OfferItems,
    int DiscountPct
);
