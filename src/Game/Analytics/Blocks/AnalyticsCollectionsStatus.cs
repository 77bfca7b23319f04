/*
 * Plain data about the player's card collections for reports: the current one, its sets, and what
 * he has done over his lifetime. Texts, lists and the breakdown of rewards start out empty rather
 * than null, so whoever fills it in can add to them directly.
 */
namespace TessaSort.Analytics;

public sealed class AnalyticsCollectionsStatus
{
    public string state = "";
    public string current_id = "";
    public int join_level;
    public int levels_completed;
    public int current_gems_count;
    public int total_gems_count;
    public int current_total_sets_completed;
    public int required_total_sets;
    public int current_tier;
    public int required_total_cards;
    public int total_duplicate_cards_collected;
    public int total_unique_cards_collected;
    public int total_cards_collected;
    /// <summary>
    /// The list is made anew for each object, so two of them do not share their entries.
    /// </summary>
    public List<SetCompletionStatusData> sets_status = [];
    public List<int> sets_complete_order = [];
    public List<int> sets_claimed_order = [];
    public int lifetime_collections_sets_completed;
    public int lifetime_collections_completed;
    public int lifetime_collections_cards_collected;
    public int lifetime_rollnwin_completed;
    public RollAndWinRewardsBreakdown rollnwin_rewards_breakdown = new();
}

/// <param name="CompletionStatus">In percent.</param>
public sealed record SetCompletionStatusData(int Id, int CompletionStatus);
