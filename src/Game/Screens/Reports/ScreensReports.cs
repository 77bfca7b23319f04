/*
 * Passes the static events of the menu views on to the analytics; nothing is unsubscribed, so a
 * second Connect would report everything twice.
 */
using TessaSort.Analytics;

namespace TessaSort.Screens;

/// <summary>What the reports hear of the main menu.</summary>
sealed class ScreensReports
{
    public void Connect(AnalyticsSystem system)
    {
        MainMenuView.ApplicationQuit += system.LogMMApplicationQuit;
        MainMenuView.ApplicationOpen += system.LogMMApplicationOpen;
        OutOfSyncView.LogUIInteraction += action =>
            system.LogUIInteraction("out_of_sync_view", action, "out_of_sync_view", "view", additionalData: null);
    }
}
