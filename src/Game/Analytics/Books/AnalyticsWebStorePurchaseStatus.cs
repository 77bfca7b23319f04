namespace TessaSort.Analytics;

/// <summary>What remains of the price of something that was bought in the web shop, in dollars.</summary>
public sealed record AnalyticsWebStorePurchaseStatus(float estimated_publisher_net_amount);
