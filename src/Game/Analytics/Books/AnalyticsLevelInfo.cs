namespace TessaSort.Analytics;

/// <summary>A level as it was when the player began it.</summary>
public sealed class AnalyticsLevelInfo
{
    public string layout_id = "";
    public string level_name = "";
    public int total_placeable_cells;
    public int total_blocked_cells;
    public int target_goal;

    /// <summary>Extra slots that a film opens.</summary>
    public int available_rv_cells;

    /// <summary>Something makes the level easier or harder for this player; in percent.</summary>
    public bool dd_enabled;
    public int dd_value;

    /// <summary>It was another value at his first try.</summary>
    public bool dd_changed_within_level;

    /// <summary>Extra slots that coins open.</summary>
    public int avail_cs;
    public int totl_avail_es;
    public bool is_time_based_level;
    public int time_goal_seconds;
    public List<string> available_mechanics = [];
    public List<AnalyticsLevelInfoGoalBreakdown> goals_breakdown = [];
    public bool rainbow_launcher_active;
    public int rainbow_launches_count;
}

public sealed record AnalyticsLevelInfoGoalBreakdown(string Type, int Target);
