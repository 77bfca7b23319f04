/*
 * Both switches start as false here; FreeLivesNotificationFtueConfig supplies its own defaults,
 * with both true.
 */
namespace TessaSort.App;

public sealed class FreeLivesNotificationFtueRemoteData : FirebaseJsonData
{
    public bool IsPopupEnabled;
    public bool IsFreeLivesEnabled;
}
