/*
 * Plain data for reports, with zeros and false until somebody fills it in.
 */
namespace TessaSort.Analytics;

public sealed class AnalyticsAchievementsStatus
{
    public int completed_count;
    public int available_count;
    public bool is_signed_in;
}
