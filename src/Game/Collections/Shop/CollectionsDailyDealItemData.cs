namespace TessaSort.Collections;

/// <summary>A rung of a deal.</summary>
public sealed class CollectionsDailyDealItemData
{
    /// <summary>The title of something in <see cref="CollectionsDailyDealsData.AllItems"/>.</summary>
    public string ItemId = "";
    public float Price;
}
