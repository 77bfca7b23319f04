namespace TessaSort.Store;

/// <summary>What the server is told of the player, as his cloud documents have it.</summary>
public sealed class StoreRecommendationRequestData
{
    public string UserId = "";
    public IDictionary<string, object?> UserState = new Dictionary<string, object?>();
    public IDictionary<string, object?> Analytics = new Dictionary<string, object?>();
    public IDictionary<string, object?> IAPRecords = new Dictionary<string, object?>();
}
