/*
 * Carries the player's running totals as one flat block of public fields, which ToString hands to
 * Json.Write so that the whole block can go into a report as text. There is no logic here: whoever
 * fills it sets the fields, and one that is left alone stays false or 0.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>What the player has done in all his levels.</summary>
public sealed class AnalyticsLifetimeGameStatus
{
    public bool remove_ads;
    public double meta_completed;
    public int meta_available_count;
    public int lifetime_attempts;
    public int lifetime_level_completed;
    public int lifetime_level_failed;
    public int lifetime_revive_used;
    public int lifetime_hammer_used;
    public int lifetime_replace_used;
    public int lifetime_refresh_used;
    public int lifetime_rv_watched;
    public int lifetime_inter_watched;
    public int lifetime_stacks_placed;
    public int lifetime_iap_count;
    public float lifetime_stack_velocity;
    public int lifetime_first_attempt_level_complete;
    public int lifetime_highest_stack_size;
    public int lifetime_timed_hammer_used;
    public int lifetime_timed_replace_used;
    public int lifetime_timed_refresh_used;
    public int lifetime_vacuum_used;

    public override string ToString() => Json.Write(this);
}
