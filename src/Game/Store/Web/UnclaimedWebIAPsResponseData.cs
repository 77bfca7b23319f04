namespace TessaSort.Store;

/// <summary>What the web shop's server says is still to be given.</summary>
public sealed class UnclaimedWebIAPsResponseData
{
    public List<IAPWebData> data = [];
}
