/*
 * Rounds each of the four sums to six decimals when the object is made: 0.01234567 dollars is kept
 * as 0.012346.
 */
namespace TessaSort.Analytics;

/// <summary>What a level has earned, in dollars.</summary>
public sealed class AnalyticsCurrentARPU(float rvRevenue, float interRevenue, float bannerRevenue, float iapRevenue)
{
    public float rv_revenue = Rounded(rvRevenue);
    public float inter_revenue = Rounded(interRevenue);
    public float banner_revenue = Rounded(bannerRevenue);
    public float iap_revenue = Rounded(iapRevenue);

    static float Rounded(float dollars) => MathF.Round(dollars, 6);
}
