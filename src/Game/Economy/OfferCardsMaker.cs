using TessaSort.Engine.Interface;

namespace TessaSort.Economy;

/// <summary>Makes a strip of cards with what helps a player who needs something, or null when nothing is sold for that now.</summary>
/// <param name="purchased">He has bought what he needs.</param>
/// <param name="intent">What the reports say of it, as in "refill_hammer".</param>
/// <param name="seen">He has also seen it, and can go on.</param>
public delegate Widget? OfferCardsMaker(StoreOpenSource source, Action purchased, string intent = "offer_card", Action? seen = null);
