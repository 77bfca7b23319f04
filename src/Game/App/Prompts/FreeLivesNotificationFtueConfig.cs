namespace TessaSort.App;

/// <summary>Whether a player without a life is asked about notifications, and thanked for his answer. Unless a document says no, he is.</summary>
public sealed class FreeLivesNotificationFtueConfig(DBString remoteJsonVariable)
    : FirebaseJsonRemoteConfig<FreeLivesNotificationFtueRemoteData>(remoteJsonVariable)
{
    public bool IsPopupEnabled => Data.IsPopupEnabled;

    public bool IsFreeLivesEnabled => Data.IsFreeLivesEnabled;

    protected override FreeLivesNotificationFtueRemoteData JsonDataForFirebase =>
        new() { IsPopupEnabled = true, IsFreeLivesEnabled = true };
}
