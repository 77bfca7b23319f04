/*
 * Counts the periods that the player has ended among the first three, once by place and once by
 * league. LeaguesSystem keeps it as stored JSON, calls Add when he goes on from such a period, and
 * uses Join to merge two copies.
 */
namespace TessaSort.Social;

/// <summary>In which places the player's periods have ended, and how often among the first three of each league.</summary>
public sealed class LeagueUserStatsInfo
{
    public int Position_1;
    public int Position_2;
    public int Position_3;
    public int LeagueGoldWon;
    public int LeagueBronzeWon;
    public int LeagueMercuryWon;
    public int LeagueScarletWon;
    public int LeagueDiamondWon;
    public int LeagueSapphireWon;

    /// <summary>
    /// Adds to there what here has gained since before: with 2 before, 3 here and 4 there, the
    /// result is 5. It changes there itself, and a new counter needs its own line, or gains in here
    /// are lost.
    /// </summary>
    public static LeagueUserStatsInfo Join(LeagueUserStatsInfo before, LeagueUserStatsInfo here, LeagueUserStatsInfo there)
    {
        there.Position_1 += here.Position_1 - before.Position_1;
        there.Position_2 += here.Position_2 - before.Position_2;
        there.Position_3 += here.Position_3 - before.Position_3;
        there.LeagueGoldWon += here.LeagueGoldWon - before.LeagueGoldWon;
        there.LeagueBronzeWon += here.LeagueBronzeWon - before.LeagueBronzeWon;
        there.LeagueMercuryWon += here.LeagueMercuryWon - before.LeagueMercuryWon;
        there.LeagueScarletWon += here.LeagueScarletWon - before.LeagueScarletWon;
        there.LeagueDiamondWon += here.LeagueDiamondWon - before.LeagueDiamondWon;
        there.LeagueSapphireWon += here.LeagueSapphireWon - before.LeagueSapphireWon;
        return there;
    }

    /// <param name="position">1, 2 or 3.</param>
    /// <param name="league">Its position among all; the highest has no counter.</param>
    public void Add(int position, int league)
    {
        // Whatever is not 1 or 2 counts as third, so StartNewLeague checks the place first.
        _ = position switch
        {
            1 => Position_1++,
            2 => Position_2++,
            _ => Position_3++,
        };
        // From 6 on only the place is counted.
        _ = league switch
        {
            0 => LeagueBronzeWon++,
            1 => LeagueMercuryWon++,
            2 => LeagueGoldWon++,
            3 => LeagueScarletWon++,
            4 => LeagueSapphireWon++,
            5 => LeagueDiamondWon++,
            _ => 0,
        };
    }
}
