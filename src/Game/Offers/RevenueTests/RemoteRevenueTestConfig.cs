/*
 * Binds the revenue test's settings to their remote configuration key.
 */
using TessaSort.App;

namespace TessaSort.Offers;

public sealed class RemoteRevenueTestConfig()
    : FirebaseJsonRemoteConfig<RevenueTestConfigData>(new("RemoteRevenueTestConfig", DBCollection.RemoteConfig));
