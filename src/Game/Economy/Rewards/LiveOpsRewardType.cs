namespace TessaSort.Economy;

/// <summary>What documents of events and the like may give, by its number or its name.</summary>
public enum LiveOpsRewardType
{
    Coin = 0,
    Replace = 1,
    Shuffle = 2,
    Hammer = 3,
    InfiniteLives = 4,
    Lives = 5,
    PlayOn = 6,
    FourCardsPack = 7,
    SixCardsPack = 8,
    ThreeCardsPack = 9,
    TwoCardsPack = 10,
    UniqueSixCardsPack = 11,
    FiveCardsPack = 12,
    MysterySixCardsPack = 13,
    TimedHammer = 14,
    TimedShuffle = 15,
    TimedReplace = 16,
}
