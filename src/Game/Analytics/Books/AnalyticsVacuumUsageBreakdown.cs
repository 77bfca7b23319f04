namespace TessaSort.Analytics;

/// <summary>What the vacuum has taken since the player began the level, each time that he used it.</summary>
public sealed class AnalyticsVacuumUsageBreakdown
{
    readonly DBString _data = new("VacuumUsageBreakdown", DBCollection.Local);

    public AnalyticsVacuumUsageBreakdownData GetData() => _data.Read<AnalyticsVacuumUsageBreakdownData>();

    public void AddData(VacuumUsageBreakdownData usage) =>
        _data.Change<AnalyticsVacuumUsageBreakdownData>(uses => uses.vacuum_usage_list.Add(usage));

    public void ResetData() => _data.Write(new AnalyticsVacuumUsageBreakdownData());
}

public sealed class AnalyticsVacuumUsageBreakdownData
{
    public List<VacuumUsageBreakdownData> vacuum_usage_list = [];
}
