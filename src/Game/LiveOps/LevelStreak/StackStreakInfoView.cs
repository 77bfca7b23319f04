/*
 * Lays out the rules of the climb as three steps, each a toy picture with a sentence: winning,
 * falling and the chests. The constructor sets up everything, and the view keeps no state of the
 * run.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>The rules of the climb.</summary>
public sealed class StackStreakInfoView : UIView
{
    public StackStreakInfoView()
    {
        UIName = "streak_rush_info_screen";
        this.KeyWord = StackStreakEventTitle;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(StackStreakPictures.Tower, StackStreakEventWinLevels),
            new InfoStep(StackStreakPictures.Fall, StackStreakEventLoose),
            new InfoStep(StackStreakPictures.Chest, StackStreakEventMaintain),
        ];
    }
}
