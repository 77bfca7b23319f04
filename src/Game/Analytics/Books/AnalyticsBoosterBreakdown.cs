namespace TessaSort.Analytics;

/// <summary>How often the player has helped himself since he began the level.</summary>
public sealed class AnalyticsBoosterBreakdown
{
    readonly DBString _data = new("BoosterBreakdown", DBCollection.Local);

    public AnalyticsBoosterBreakdownData GetData() => _data.Read<AnalyticsBoosterBreakdownData>();

    /// <param name="itemName">As reports call it; one that nobody knows counts nothing.</param>
    public void AddData(string itemName) => _data.Change<AnalyticsBoosterBreakdownData>(uses => uses.Add(itemName));

    public void ResetData() => _data.Write(new AnalyticsBoosterBreakdownData());
}
