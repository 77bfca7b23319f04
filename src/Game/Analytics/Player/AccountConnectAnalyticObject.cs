using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>Where the player has signed in, and the devices that share his progress.</summary>
public sealed class AccountConnectAnalyticObject
{
    public bool facebook_login;
    public bool google_login;
    public bool apple_login;
    public List<ConnectedDevices> current_connected_devices = [];

    /// <summary>His picture in the game is the one that he has there.</summary>
    public bool facebook_profile_used;
}
