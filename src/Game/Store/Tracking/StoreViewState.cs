namespace TessaSort.Store;

/// <summary>What lay before the player when he bought, row by row.</summary>
public sealed class StoreViewState
{
    public List<StoreViewRowData> Data = [];
}
