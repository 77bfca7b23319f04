namespace TessaSort.Meta;

/// <summary>The chest that a finished island pays, by the coins in it. Its number is kept until it is paid.</summary>
public enum MetaWorldRewardChestName
{
    Chest_10 = 0,
    Chest_20 = 1,
    Chest_40 = 2,
    Chest_60 = 3,
    Chest_80 = 4,
    Chest_100 = 5,
    Chest_150 = 6,
    Chest_200 = 7,
}
