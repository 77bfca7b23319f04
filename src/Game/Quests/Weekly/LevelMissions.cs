/*
 * Registers with the quest system the missions that need only levels, boosters, the spin wheel and
 * the daily reward. Each entry joins a type and a subtype to a text, a way to make its picture
 * and, for some, the level that unlocks it. QuestsContent.Connect calls AddTo once, and the quest
 * system can then look up how to show a mission. Pictures and unlock levels are passed as
 * functions, so nothing is drawn or read while registering.
 */
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Level;
using TessaSort.Toys;
using static TessaSort.App.WeeklyQuestMissionSubType;
using static TessaSort.App.WeeklyQuestMissionType;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>The missions that every player can do: in levels, and with what he has from the beginning.</summary>
static class LevelMissions
{
    public static void AddTo(WeeklyQuestSystem quest, BoosterSystem boosters, SpinWheelData wheel, DailyRewardData gifts)
    {
        // Any is a subtype of its own here, with a mixed stack in place of one colour.
        quest.Add(CollectHexTiles, Any, new(WeeklyQuestCollectHexTiles, static () => MissionToys.MixedTiles));
        // Six tiles of colour 0. The colour number must agree with the subtype, since nothing else
        // links Red to it. Tiles makes a new picture at each call.
        quest.Add(CollectHexTiles, Red, new(WeeklyQuestCollectHexTiles, static () => MissionToys.Tiles(0, 0, 0, 0, 0, 0)));
        quest.Add(CollectHexTiles, Blue, new(WeeklyQuestCollectHexTiles, static () => MissionToys.Tiles(2, 2, 2, 2, 2, 2)));
        quest.Add(CollectHexTiles, Purple, new(WeeklyQuestCollectHexTiles, static () => MissionToys.Tiles(4, 4, 4, 4, 4, 4)));
        quest.Add(MergeStack, WeeklyQuestMissionSubType.None, new(WeeklyQuestMergeStackHexTiles, static () => MissionToys.ManyTiles));
        quest.Add(
            MergeStacksTogether,
            WeeklyQuestMissionSubType.None,
            new(WeeklyQuestMergeStacksTogether, static () => MissionToys.TwoStacks)
        );
        quest.Add(UnlockLockedSlots, WeeklyQuestMissionSubType.None, new(WeeklyQuestUnlockLockedHexSlots, static () => Signs.Padlock));
        quest.Add(CompleteLevel, WeeklyQuestMissionSubType.None, new(WeeklyQuestCompleteLevels, static () => Signs.Cup));
        quest.Add(
            LevelCompletionStreak,
            WeeklyQuestMissionSubType.None,
            new(WeeklyQuestCompleteConsecutiveLevels, static () => MissionToys.Flame)
        );
        quest.Add(
            LevelCompleteInOneAttempt,
            WeeklyQuestMissionSubType.None,
            new(WeeklyQuestCompleteLevelsSingleAttempt, static () => MissionToys.Target)
        );
        // Borrows the icon of the reward itself, so the mission looks like what the player uses.
        quest.Add(UsePlayOn, WeeklyQuestMissionSubType.None, new(WeeklyQuestUsePlayOn, static () => RewardTypes.PlayOn.Icon));
        quest.Add(CollectCoins, WeeklyQuestMissionSubType.None, new(WeeklyQuestCollectCoinsInLevels, static () => MissionToys.Coins));
        quest.Add(PlaytimeStreak, WeeklyQuestMissionSubType.None, new(WeeklyQuestPlayConsecutiveDays, static () => MissionToys.Sun));
        quest.Add(GameplayTime, WeeklyQuestMissionSubType.None, new(WeeklyQuestPlayMinutes, static () => Signs.Clock));

        // For a mission that takes any booster there is no unlock level, whereas the three below
        // each have the level of their own booster.
        quest.Add(UseBooster, Any, new(WeeklyQuestUseBooster, static () => MissionToys.Boosters));
        AddBooster(Hammer, boosters.HammerBooster);
        AddBooster(Swap, boosters.ReplaceBooster);
        AddBooster(Refresh, boosters.RefreshBooster);
        // The unlock level is read from the wheel's data when asked for, so a value that changes
        // after registering still counts.
        quest.Add(
            UseFeature,
            WeeklyQuestMissionSubType.SpinWheel,
            new(WeeklyQuestUseSubType, static () => SpinWheelToy.Icon) { UnlockLevel = () => wheel.GetSpinWheelUnlockLevel }
        );
        quest.Add(UseFeature, ExtraSlot, new(WeeklyQuestUseSubType, static () => Signs.Padlock));
        quest.Add(
            DailyReward,
            ClaimFree,
            new(WeeklyQuestClaimDailyReward, static () => Gift.Icon) { UnlockLevel = () => gifts.Config.UnlockLevel }
        );

        // The lambdas hold the booster and not its values: icon and level are read at the time of
        // asking.
        void AddBooster(WeeklyQuestMissionSubType subType, Booster booster) =>
            quest.Add(
                UseBooster,
                subType,
                new(WeeklyQuestUseTargetSubtype, () => booster.Reward.Icon) { UnlockLevel = () => booster.LevelToUnlock }
            );
    }
}
