namespace TessaSort.Offers;

/// <summary>Steps that the player takes one after the other, some for money and some for nothing.</summary>
public sealed record ChainedOfferIAPOffer : IAPOffer
{
    /// <summary>Of the page that shows it.</summary>
    public string ThemeIconName = "";

    /// <summary>It comes in the second and fourth week of a month, and not in the first and third.</summary>
    public bool RunInEvenWeeks;
}
