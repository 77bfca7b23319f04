/*
 * Explains the leagues in three pictured steps and remembers, when it is left, that the player has
 * seen them. The flag lives in LeaguesSystem, so it outlasts this view.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>How leagues work. It comes once by itself.</summary>
sealed class LeaguesInfoView : UIView
{
    readonly LeaguesSystem _leagues;

    public LeaguesInfoView(LeagueScreens screens)
    {
        _leagues = screens.Leagues;
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = LeagueInfoTitle;
        TitleTone = Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(Economy.Stars.Plain, LeagueInfoTrophyDescription),
            new InfoStep(LeagueMedals.ChestOf(1), LeagueInfoBatchDescription),
            new InfoStep(LeagueTrophies.Of(screens.CurrentLeague + 1), LeagueInfoPromotionDescription),
        ];
    }

    protected override void Leaving()
    {
        // Set on leaving and not on opening, so a game that ends while the rules are open does not
        // count them as seen.
        base.Leaving();
        _leagues.LeagueInfoPopupShown.SetValue(true);
    }
}
