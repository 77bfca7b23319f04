namespace TessaSort.App;

/// <summary>Says whether players can sign in, be it only some of them.</summary>
public sealed class AccountConnectConfig(DBString remoteJsonVariable, DBString userId)
    : FirebaseJsonRemoteConfig<AccountConnectInfo>(remoteJsonVariable)
{
    public bool IsEnabled => Data.IsEnabled && (!Data.EnableForSpecificUsers || Data.UserIds.Contains(userId));
}

public sealed class AccountConnectInfo : FirebaseJsonData
{
    public bool EnableForSpecificUsers;
    public List<string> UserIds = [];
}
