namespace TessaSort.Collections;

/// <summary>Things that are sold one after the other in the same place: who takes one sees the next.</summary>
public sealed class CollectionsDailyDeal
{
    public List<CollectionsDailyDealItemData> Items = [];
}
