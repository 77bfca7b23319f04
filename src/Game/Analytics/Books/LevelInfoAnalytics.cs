namespace TessaSort.Analytics;

/// <summary>Keeps what the level was when the player began it, for all reports until he begins another.</summary>
public sealed class LevelInfoAnalytics(ReportBlocks blocks)
{
    readonly DBString _levelInfo = new("LevelInfoAnalytics", DBCollection.Local);

    /// <summary>The difficulty at the first try, in percent.</summary>
    readonly DBInt _ddAtLevelStart = new("DDAtLevelStart", DBCollection.Local);

    public AnalyticsLevelInfo GetLevelInfo() => _levelInfo.Read<AnalyticsLevelInfo>();

    public void CreateNewLevelInfo(bool isFirstTry)
    {
        var info = blocks.Get<AnalyticsLevelInfo>();
        if (isFirstTry)
            _ddAtLevelStart.SetValue(info.dd_value);
        info.dd_changed_within_level = _ddAtLevelStart != info.dd_value;
        _levelInfo.Write(info);
    }
}
