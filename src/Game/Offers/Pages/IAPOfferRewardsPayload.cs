/*
 * Carries one reward of an offer's step: its type and amount.
 */
namespace TessaSort.Offers;

public sealed record IAPOfferRewardsPayload(int Amount, string Type);
