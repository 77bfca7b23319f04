using TessaSort.App;

namespace TessaSort.Offers;

public sealed class IAPOffersList : FirebaseJsonData
{
    /// <summary>Who has bought one is offered no other.</summary>
    public bool EndAllOffersOnPurchase;
    public List<IAPOfferData> Items = [];
}
