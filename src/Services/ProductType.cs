namespace TessaSort.Services;

public enum ProductType
{
    Consumable = 0,

    /// <summary>It is bought once, and then the player's for good.</summary>
    NonConsumable = 1,
    Subscription = 2,
}
