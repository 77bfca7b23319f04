/*
 * Reads which promo codes exist and whether they may be used at the player's level.
 */
using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>What codes open, and for how many coins.</summary>
public sealed class CommunityOffersRemoteConfig(DBInt level)
    : FirebaseJsonRemoteConfig<CommunityOffersRemoteData>(new("CommunityOffersRemoteConfig", DBCollection.RemoteConfig))
{
    /// <summary>
    /// Either switch being off closes all codes.
    /// </summary>
    public bool IsEnabled => Data is { IsEnabled: true, FeatureEnabled: true };

    public bool HasLevel => Data.HasLevel(level);

    public IEnumerable<CommunityOfferDataItem> GetOffersDataList() => Data.Offers.Select(offer => offer.Item);
}
