namespace TessaSort.App;

/// <summary>What the server is told of the player, as his cloud documents have it.</summary>
public sealed class UserTagAPIRequest
{
    public string UserId = "";
    public IDictionary<string, object?> UserState = new Dictionary<string, object?>();
    public IDictionary<string, object?> Analytics = new Dictionary<string, object?>();
    public IDictionary<string, object?> IAPRecords = new Dictionary<string, object?>();
}
