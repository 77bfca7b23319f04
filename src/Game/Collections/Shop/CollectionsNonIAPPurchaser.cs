using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>Sells things for stars. They come out of a chest: the dearer, the better.</summary>
sealed class CollectionsNonIAPPurchaser(CollectionsSystem album, Action playLevel)
{
    const int SilverPrice = 150;
    const int GoldPrice = 500;

    /// <summary>Stands for what is more than a pack of cards.</summary>
    public static readonly Picture GoldenChest = new Portrait(
        new Node { Angles = new(0, 22, 0), Children = [new Chest(ChestType.Grand) { Openness = 0.8f }] },
        30
    );

    public static ChestType GetChestType(float price) =>
        (int)price switch
        {
            >= GoldPrice => ChestType.Gold,
            >= SilverPrice => ChestType.Silver,
            _ => ChestType.Bronze,
        };

    public static string GetPlacement(float price) => $"collection_gems_chest_{(int)GetChestType(price)}";

    /// <summary>The chest that the player sees. One for which he has saved for weeks is all of gold.</summary>
    public static ChestType GetLook(float price) => GetChestType(price) is var type && type == ChestType.Gold ? ChestType.Grand : type;

    /// <summary>Spends the stars. Who has too few is told that card packs bring more of them, and levels bring card packs.</summary>
    public bool Purchase(TessaIAPItem item, Action purchaseSuccessCallback)
    {
        int price = (int)item.Price;
        if (price < 1 || !album.PurchaseWithStars(price, GetPlacement(price), 1))
        {
            UIView.Open(() => CollectionsPlayLevelView.ForStars(playLevel));
            return false;
        }
        purchaseSuccessCallback();
        return true;
    }
}
