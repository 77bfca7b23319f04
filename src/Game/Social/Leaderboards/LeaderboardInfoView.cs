/*
 * Builds a popup of three picture-and-text steps on how the ranking works. The constructor is
 * private, so callers go through Create, which hands Open a factory to build the view and may give
 * them null instead of one.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>How players are ranked.</summary>
sealed class LeaderboardInfoView : UIView
{
    LeaderboardInfoView()
    {
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = LeaderBoardTitle;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(Stars.Smiling, LeaderboardInfoViewTxt1),
            new InfoStep(Signs.Clock, LeaderboardInfoViewTxt2),
            new InfoStep(LeaderboardToys.Podium, LeaderboardInfoViewTxt3),
        ];
    }

    public static LeaderboardInfoView? Create() => Open(static () => new LeaderboardInfoView());
}
