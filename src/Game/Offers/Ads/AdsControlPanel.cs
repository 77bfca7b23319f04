/*
 * Ties the advertisement settings to the remote document "AdsConfig", registered by
 * AdsContent.Connect.
 */
using TessaSort.App;

namespace TessaSort.Offers;

public sealed class AdsControlPanel() : FirebaseJsonRemoteConfig<AdsConfigData>(new("AdsConfig", DBCollection.RemoteConfig));
