namespace TessaSort.Store;

public sealed class IAPRecordList
{
    /// <summary>When the player last got something for his money, by his device's clock.</summary>
    public int LastIAPTime;
    public List<IAPRecord> Records = [];
}
