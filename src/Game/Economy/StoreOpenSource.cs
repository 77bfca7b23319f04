namespace TessaSort.Economy;

/// <summary>What the player wants from the store. Documents write the numbers.</summary>
public enum StoreOpenSource
{
    Default = 0,
    Hammer = 1,
    Shuffle = 2,
    Replace = 3,
    PlayOn = 4,
    Lives = 5,
    MainMenu = 6,
    InGame = 7,
    Collections = 8,
    Coins = 9,
    ExtraSlot = 10,
}
