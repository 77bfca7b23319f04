namespace TessaSort.Offers;

/// <summary>Packs that are offered one after the other.</summary>
public sealed record LadderOffersIAPOffer : IAPOffer
{
    /// <summary>It opens by itself once the player has lost so many levels; below 1 as other offers do.</summary>
    public int MinFailToShowFSP;

    /// <summary>Who comes to the store for lives, or to go on, finds a pack with just that.</summary>
    public bool IntentOffersEnabled;

    /// <summary>Who has bought a pack is offered no other one.</summary>
    public bool EndAllOffersOnPurchase;
}
