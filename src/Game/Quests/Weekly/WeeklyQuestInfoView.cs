/*
 * Explains the weekly quest in three steps, in the order in which the player meets them: finish a
 * task, earn stars, open a chest.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>How missions, stars and chests belong together.</summary>
sealed class WeeklyQuestInfoView : UIView
{
    public WeeklyQuestInfoView()
    {
        UIName = "weekly_quest_info_screen";
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = WeeklyQuestTitle;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        // The chest is drawn with openness 1, the look of a collected one.
        Content =
        [
            new InfoStep(Signs.Cup, WeeklyQuestCompleteTask),
            new InfoStep(Stars.Smiling, WeeklyQuestEarnStars),
            new InfoStep(WeeklyQuestChest.Seen(ChestType.Gold, 1), WeeklyQuestClaimRewards),
        ];
    }
}
