using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>All offers of a kind.</summary>
public sealed class IAPOffers<TOffer> : FirebaseJsonData
{
    public List<TOffer> Offers = [];
}
