namespace TessaSort.Offers;

public sealed class GameOfferDataWhat
{
    /// <summary>Its name in the document of its kind.</summary>
    public string Id = "";
    public GameOfferType Type;
    public bool IsEnabled = true;
}
