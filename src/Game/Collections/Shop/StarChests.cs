using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>What comes out of which chest when the player pays with stars.</summary>
static class StarChests
{
    const int SilverPrice = 150;
    const int GoldPrice = 500;

    static readonly Picture GoldenChest = new Portrait(
        new Node { Angles = new(0, 22, 0), Children = [new Chest(ChestType.Gold) { Openness = 0.8f }] },
        30
    );

    /// <summary>For what is more than a pack of cards.</summary>
    public static readonly Func<Picture> Gold = static () => GoldenChest;

    public static ChestType TypeOf(float price) =>
        (int)price switch
        {
            >= GoldPrice => ChestType.Gold,
            >= SilverPrice => ChestType.Silver,
            _ => ChestType.Bronze,
        };
}
