using TessaSort.Economy;

namespace TessaSort.Collections;

/// <summary>The packs that there are. Documents hold the numbers.</summary>
public enum CardPackType
{
    Two,
    Three,
    Four,
    Six,

    /// <summary>One of its cards is new, as long as any is missing.</summary>
    UniqueSix,

    /// <summary>What a finished island brings.</summary>
    Five,

    /// <summary>A single card, from a code.</summary>
    One,

    /// <summary>It may begin with a card that is in no other pack.</summary>
    MysterySix,
}

public static class CardPackTypes
{
    public static CardPackType FromIAPType(IAPRewardType type) =>
        type == RewardTypes.ThreeCardsPack ? CardPackType.Three
        : type == RewardTypes.FourCardsPack ? CardPackType.Four
        : type == RewardTypes.FiveCardsPack ? CardPackType.Five
        : type == RewardTypes.SixCardsPack ? CardPackType.Six
        : type == RewardTypes.UniqueSixCardsPack ? CardPackType.UniqueSix
        : type == RewardTypes.MysterySixCardsPack ? CardPackType.MysterySix
        : CardPackType.Two;

    public static int SizeOf(this CardPackType type) =>
        type switch
        {
            CardPackType.One => 1,
            CardPackType.Two => 2,
            CardPackType.Three => 3,
            CardPackType.Four => 4,
            CardPackType.Five => 5,
            _ => 6,
        };
}
