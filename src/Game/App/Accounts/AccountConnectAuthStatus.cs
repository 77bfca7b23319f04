namespace TessaSort.App;

/// <summary>Whether the player is signed in, and with whom. Of two accounts the first in the list counts.</summary>
public sealed class AccountConnectAuthStatus(params IReadOnlyList<AccountConnectSystem> connectSystems)
{
    public IReadOnlyList<AccountConnectSystem> ConnectSystems => connectSystems;

    public bool IsConnectedToAnySystem => GetActiveConnectSystem() is not null;

    public AccountConnectSystem? GetActiveConnectSystem() => connectSystems.FirstOrDefault(system => system.IsLoggedIn);

    /// <summary>The account server knows nothing of this device's accounts any more.</summary>
    public void Forget()
    {
        foreach (var system in connectSystems.Where(system => system.IsLoggedIn))
            system.Forget();
    }
}
