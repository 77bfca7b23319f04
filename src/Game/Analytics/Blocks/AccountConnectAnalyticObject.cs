namespace TessaSort.Analytics;

/// <summary>Where the player has signed in, and the devices that share his progress.</summary>
public sealed class AccountConnectAnalyticObject
{
    public bool facebook_login;
    public bool google_login;
    public bool apple_login;
    public List<ConnectedDevices> current_connected_devices = [];
    public bool facebook_profile_used;
}

public sealed record ConnectedDevices(string device_id, string platform_name);
