/*
 * Carries the server's reply, whose list counts only when status is true.
 */
namespace TessaSort.Store;

public sealed class StoreRecommendationResponseData
{
    public bool status;

    /// <summary>SKUs.</summary>
    public List<string> data = [];
}
