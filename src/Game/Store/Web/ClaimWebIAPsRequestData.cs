namespace TessaSort.Store;

/// <summary>What the player has got, for the web shop's server.</summary>
public sealed class ClaimWebIAPsRequestData
{
    public List<string> orderIds = [];
}
