namespace TessaSort.App;

/// <summary>Whether the player is signed in, and with whom. Of two accounts the first in the list counts.</summary>
public sealed class AccountConnectAuthStatus(params IReadOnlyList<AccountConnectSystem> connectSystems)
{
    public IReadOnlyList<AccountConnectSystem> ConnectSystems => connectSystems;

    public bool IsConnectedToAnySystem => GetActiveConnectSystem() is not null;

    public AccountConnectSystem? GetActiveConnectSystem() => connectSystems.FirstOrDefault(system => system.IsLoggedIn);
}
