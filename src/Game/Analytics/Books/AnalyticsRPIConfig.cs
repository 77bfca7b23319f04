/*
 * Adds what the player spent to what ads earned, and tells an event when the total reaches a mark.
 * Fixed marks have a flag each in the save, and the document's list is walked by an index kept
 * there.
 */
using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>Tells once when what the player was worth reaches certain sums: a few that are fixed, and those of its document.</summary>
public sealed class AnalyticsRPIConfig(Float totalSpending, Float totalAdRevenue)
    : FirebaseJsonRemoteConfig<AnalyticsRPIConfigData>(new("AnalyticsRPIConfig", DBCollection.RemoteConfig))
{
    readonly DBString _currentSaveJson = new("AnalyticsRPIUserSave", DBCollection.Analytics)
    {
        Join = Join.Of<AnalyticsRPIUserSaveJson>(AnalyticsRPIUserSaveJson.Join),
    };

    public void TotalRevenueUpdated()
    {
        var save = _currentSaveJson.Read<AnalyticsRPIUserSaveJson>();
        save.CurrentRPILevel = Math.Max(0, save.CurrentRPILevel);
        float total = totalSpending + totalAdRevenue;
        Reach(1.5f, ref save.RPI150CentEventFired, AnalyticsEvents.OnLogArpdau150Cents);
        Reach(3, ref save.RPI300CentEventFired, AnalyticsEvents.OnLogArpdau300Cents);
        Reach(5, ref save.RPI500CentEventFired, AnalyticsEvents.OnLogArpdau500Cents);
        Reach(10, ref save.RPI1000CentEventFired, AnalyticsEvents.OnLogArpdau1000Cents);
        var levels = Data.RPILevels;
        // Stops at the first sum not yet passed, so the list must ascend. With 1, 2, 5, a total of
        // 2.5 and index 0, it tells 0 and 1 and leaves the index at 2.
        while (save.CurrentRPILevel < levels.Count && total > levels[save.CurrentRPILevel])
        {
            int reached = save.CurrentRPILevel++;
            _currentSaveJson.Write(save);
            AnalyticsEvents.OnLogArpdauLevelReached(reached);
        }

        void Reach(float dollars, ref bool isFired, Action tell)
        {
            if (isFired || total < dollars)
                return;
            isFired = true;
            // Saved before telling, so that a mark once told is not told again.
            _currentSaveJson.Write(save);
            tell();
        }
    }
}
