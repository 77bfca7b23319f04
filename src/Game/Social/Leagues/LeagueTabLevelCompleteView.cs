using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>What a won level means for the player's league: he climbs, or he sees that it is over.</summary>
sealed class LeagueTabLevelCompleteView : Column
{
    readonly LeagueScreens _screens;

    public LeagueTabLevelCompleteView(LeagueScreens screens)
    {
        _screens = screens;
        if (screens.Leagues is { IsEventExpired: false, Rankings: { } rankings })
            Add(new LeagueRankLevelCompleteView(screens, rankings));
        else
            Add(new LeaguesExpireView(screens, isFromLevelComplete: true, ShowTable));
    }

    // The win that has brought the player here is the first of his new league.
    void ShowTable()
    {
        Children[0].Destroy();
        if (_screens.Leagues.Rankings is not { } rankings)
            return;
        var table = Add(new LeagueRankLevelCompleteView(_screens, rankings));
        table.Scale = new(0.7f);
        table.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }
}
