/*
 * Holds the codes' switch and offers; the list starts empty, not null.
 */
using TessaSort.App;

namespace TessaSort.Offers;

public sealed class CommunityOffersRemoteData : FirebaseJsonData
{
    public bool FeatureEnabled;
    public List<CommunityOfferData> Offers = [];
}
