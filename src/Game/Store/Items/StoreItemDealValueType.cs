namespace TessaSort.Store;

/// <summary>What a card's tag says.</summary>
public enum StoreItemDealValueType
{
    None = 0,
    BestValue = 1,
    Popular = 2,
}
