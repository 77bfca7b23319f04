/*
 * Carries the state of the event in fields that stay open to change; a fresh one reads "Not
 * Joined" with zero counts.
 */
namespace TessaSort.Analytics;

public sealed class StickerHuntAnalyticsData
{
    public int token_count;
    public int ttl_sticker_count;
    public int curr_stage;
    public string sts = "Not Joined";
    public bool mult_sts;
    public int highest_stg_com;
    public int j_lvl;
    public int current_stage_fail_moves;
    public int lifetime_wins;
    public int unq_sticker_count;
    public int lifetime_hints_used;
}
