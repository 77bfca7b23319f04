using TessaSort.Level;

namespace TessaSort.Social;

/// <summary>All that players see of the leagues.</summary>
public sealed class LeagueScreens(LeaguesSystem leagues, SocialContent social, LevelContent level)
{
    public LeaguesSystem Leagues => leagues;

    public SocialContent Social => social;

    public void Connect() => level.ShowLeague = null;
}
