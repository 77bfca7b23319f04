namespace TessaSort.App;

/// <summary>A device that may play on the player's progress.</summary>
public sealed record ConnectedDevices(string device_id, string platform_name)
{
    /// <summary>Those that the cloud's document of the player's state names.</summary>
    public static List<ConnectedDevices> In(IReadOnlyDictionary<string, object?> state) =>
        state.GetValueOrDefault(UserProgress.ALLOWED_DEVICE_IDS_KEY) is List<object?> devices
            ?
            [
                .. from device in devices.OfType<Dictionary<string, object?>>()
                where device.ContainsKey("UserId") && device.ContainsKey("Platform")
                select new ConnectedDevices($"{device["UserId"]}", $"{device["Platform"]}"),
            ]
            : [];
}
