using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>Offers with a page of their own.</summary>
public sealed class WebOffersData : FirebaseJsonData
{
    public bool FeatureEnabled;
    public List<WebOfferInfo> Offers = [];
}
