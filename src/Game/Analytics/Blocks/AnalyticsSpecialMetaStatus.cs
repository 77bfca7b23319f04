namespace TessaSort.Analytics;

/// <summary>A world that can be built only for a while.</summary>
public sealed class AnalyticsSpecialMetaStatus
{
    public string nm = "";
    public string sts = "";

    /// <summary>In percent.</summary>
    public float prog;
    public string j_date = "";
    public string mult_sts = "inactive";
    public int mult_prog;
    public int cmp;
    public int j_lvl;
    public int unlock_level;
    public bool is_eligible_reward;
}
