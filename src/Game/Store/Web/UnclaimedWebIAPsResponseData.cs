using TessaSort.Engine.Storage;

namespace TessaSort.Store;

/// <summary>What the web shop's server says is still to be given.</summary>
public sealed class UnclaimedWebIAPsResponseData
{
    public List<object?> data = [];

    /// <summary>One that cannot be read keeps none of the others back.</summary>
    public IEnumerable<IAPWebData> GetOrders()
    {
        foreach (var order in data)
            if (Json.TryRead<IAPWebData>(Json.Write(order), out var known))
                yield return known;
    }
}
