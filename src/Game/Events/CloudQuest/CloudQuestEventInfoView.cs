/*
 * Explains the quest in three steps: the stones with the wins and the time they take, the fall,
 * and the treasure with what is shared. The figures are read once, when the view is built. They
 * come from the rules of the player's run, or from the remote config while he is in none.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The rules of the quest.</summary>
public sealed class CloudQuestEventInfoView : UIView
{
    public CloudQuestEventInfoView(CloudQuestEventSystem system)
    {
        UIName = "treasure_quest_info_view";
        this.KeyWord = TreasureQuestEventViewTxt1;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(
                CloudQuestPictures.Stone,
                TreasureQuestInfoViewTxt1.With(CloudQuestEventSystem.MaxLevelsToComplete, system.Duration)
            ),
            new InfoStep(CloudQuestPictures.Fall, TreasureQuestInfoViewTxt2),
            new InfoStep(
                CloudQuestPictures.Treasure,
                TreasureQuestInfoViewTxt3.With(CustomUtilities.FormatNumberWithSpaces(system.TotalRewardAmount))
            ),
        ];
    }
}
