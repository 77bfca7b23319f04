/*
 * Holds numbers about the board in play, which start at zero, and a list of goals, which starts
 * out empty. It does no counting itself, and as text it becomes JSON.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>The board of the try in play. Whoever has it hands in what it looks like, and the counters come from the books.</summary>
public sealed class AnalyticsCurrentGameStatus
{
    public int current_score_balance;
    public int current_stacks_placed;
    public int current_dead_moves;
    public int stacks_merged_count;
    public int current_tiles_placed;
    public int current_color_sets_onboard;
    public int current_stacks_onboard;
    public int current_placeable_cells_count;
    public int goal_completed_pct;
    public int tray_available_slots;
    public float current_stacks_velocity;
    public int current_available_extra_slot_coin;
    public int current_available_extra_slot_rv;
    public int total_extra_slots;
    public int current_extra_slots_coin_availed;
    public int current_extra_slots_rv_availed;
    public int slot0_possible_placements;
    public int slot1_possible_placements;
    public int slot2_possible_placements;
    public int current_highest_stack_size;
    public List<CurrentGameGoalsBreakdown> current_goals_breakdown = [];

    /// <summary>
    /// Wherever it is put into a text, its content appears instead of the name of its type.
    /// </summary>
    public override string ToString() => Json.Write(this);
}

/// <summary>
/// As a record it is compared by its values: two goals with the same type and count are equal.
/// </summary>
public sealed record CurrentGameGoalsBreakdown(string Type, int Achieved);
