using TessaSort.App;

namespace TessaSort.Analytics;

public sealed class AnalyticsRPIConfigData : FirebaseJsonData
{
    /// <summary>Sums in dollars, the lowest first.</summary>
    public List<float> RPILevels = [];
}

/// <summary>Which sums a player has reached.</summary>
public sealed class AnalyticsRPIUserSaveJson
{
    /// <summary>The place of his next one in the document's list.</summary>
    public int CurrentRPILevel;
    public bool RPI150CentEventFired;
    public bool RPI300CentEventFired;
    public bool RPI500CentEventFired;
    public bool RPI1000CentEventFired;

    /// <summary>What either device has told is told.</summary>
    public static AnalyticsRPIUserSaveJson Join(AnalyticsRPIUserSaveJson _, AnalyticsRPIUserSaveJson here, AnalyticsRPIUserSaveJson there)
    {
        there.CurrentRPILevel = Math.Max(here.CurrentRPILevel, there.CurrentRPILevel);
        there.RPI150CentEventFired |= here.RPI150CentEventFired;
        there.RPI300CentEventFired |= here.RPI300CentEventFired;
        there.RPI500CentEventFired |= here.RPI500CentEventFired;
        there.RPI1000CentEventFired |= here.RPI1000CentEventFired;
        return there;
    }
}
