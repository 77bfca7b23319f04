/*
 * Numbers the things a weekly mission can count, each value written out, so a new kind takes an
 * unused number while the others keep theirs; as CollectHexTiles is 0, an unset field means that
 * and not None.
 */
namespace TessaSort.App;

/// <summary>What a weekly mission counts. Missions are stored by these numbers.</summary>
public enum WeeklyQuestMissionType
{
    None = -1,
    CollectHexTiles = 0,
    UseFeature = 1,
    UseBooster = 2,
    CollectCoins = 3,
    MergeStack = 4,
    Pinata = 5,
    LevelCompletionStreak = 6,
    Race = 7,
    CompleteLevel = 8,
    DailyReward = 9,
    PlaytimeStreak = 10,
    TessaBlaze = 11,
    BattlePass = 12,
    LeaguePromotion = 13,
    GameplayTime = 14,
    Collections = 15,
    UnlockLockedSlots = 16,
    MetaWorld = 17,
    TreasureQuest = 18,
    StickerHunt = 19,
    RollnWin = 20,
    DonutCraze = 21,
    ParticipateInEvent = 22,
    LevelCompleteInOneAttempt = 23,
    UsePlayOn = 24,
    WinPosition = 25,
    MergeStacksTogether = 26,
}
