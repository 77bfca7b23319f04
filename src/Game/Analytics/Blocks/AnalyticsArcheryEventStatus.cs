/*
 * Plain data about the archery event for reports; until it is filled in, the status says
 * "event_disabled" and the numbers are zero.
 */
namespace TessaSort.Analytics;

public sealed class AnalyticsArcheryEventStatus
{
    public string status = "event_disabled";
    public int lifetime_wins;
    public int curr_multiplier;
    public int lifetime_best_score;
    public int position;
    public int joined_lvl;
    public float event_mmr;
    public float event_fail_rate;
    public int total_players_count;
}
