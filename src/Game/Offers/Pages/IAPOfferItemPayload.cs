namespace TessaSort.Offers;

/// <param name="Price">As the player reads it.</param>
public sealed record IAPOfferItemPayload(string Price, IReadOnlyList<IAPOfferRewardsPayload> Rewards);
