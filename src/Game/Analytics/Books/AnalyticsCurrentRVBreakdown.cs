/*
 * Counts films by the placement name that Add is given. A known name raises one counter and an
 * unknown one changes nothing, so the counters together can come to less than the films seen.
 */
namespace TessaSort.Analytics;

/// <summary>Films for rewards that the player has seen since he began the level, by where.</summary>
public sealed class AnalyticsCurrentRVBreakdown
{
    public int coin_multiplier;
    public int extra_cell_rv_used;
    public int level_revive;
    public int booster_refill_hammer;
    public int booster_refill_replace;
    public int booster_refill_refresh;

    public void Add(string placement)
    {
        // Names must match in full, case included. The placement that ends in "shuffle" is counted
        // under refresh.
        switch (placement)
        {
            case "level_completed_multiplier":
                coin_multiplier++;
                break;
            case "slot_unlock":
                extra_cell_rv_used++;
                break;
            case "level_revive":
                level_revive++;
                break;
            case "booster_refill_hammer":
                booster_refill_hammer++;
                break;
            case "booster_refill_replace":
                booster_refill_replace++;
                break;
            case "booster_refill_shuffle":
                booster_refill_refresh++;
                break;
        }
    }
}
