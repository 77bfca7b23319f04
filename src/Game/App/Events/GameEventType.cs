namespace TessaSort.App;

/// <summary>What can be in the schedule. Reports know them by these names.</summary>
public enum GameEventType
{
    Race = 0,
    Streak = 1,
    BattlePass = 2,
    Pinata = 3,
    Archery = 4,
    DonutCraze = 5,

    /// <summary>The cloud quest.</summary>
    TreasureQuest = 6,
    DailyReward = 7,
    StickerHunt = 8,
    SpecialMeta = 9,
    RainbowLauncher = 10,
}
