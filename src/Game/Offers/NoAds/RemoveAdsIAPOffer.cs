namespace TessaSort.Offers;

/// <summary>
/// One way to buy peace from advertisements. The duration of its first step counts from the day on which the player could first have it;
/// below 0 it never ends.
/// </summary>
public sealed record RemoveAdsIAPOffer : IAPOffer
{
    /// <summary>It is there for a time only. For whoever reads the document.</summary>
    public bool IsTLO;

    /// <summary>What the player is offered when this one has run out.</summary>
    public string BaseId = "";

    public int Duration => Items is [var first, ..] ? first.Duration : 0;
}
