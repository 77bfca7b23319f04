namespace TessaSort;

/// <summary>Which document of the player's progress a persisted variable belongs to.</summary>
public enum DBCollection
{
    /// <summary>Never leaves the device.</summary>
    Local = 0,
    UserState = 1,
    RemoteConfig = 2,
    Analytics = 3,
    IAPRecords = 4,

    /// <summary>How the game is set up. It comes to a new device with its player, and stays there when another one comes.</summary>
    Others = 5,

    /// <summary>Travels inside <see cref="UserState"/>.</summary>
    LiveoOps = 6,

    /// <summary>Never leaves the device, and belongs to it and not to its player: it stays when another one comes.</summary>
    Device = 7,
}
