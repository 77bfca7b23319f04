/*
 * Supplies AdsConfigData, read elsewhere through Data, under the key AdsConfig.
 */
using TessaSort.App;

namespace TessaSort.Ads;

public sealed class AdsControlPanel() : FirebaseJsonRemoteConfig<AdsConfigData>(new("AdsConfig", DBCollection.RemoteConfig));
