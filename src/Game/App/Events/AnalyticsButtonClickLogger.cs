/*
 * Hands the details of a press unchanged to each listener of one static event, so buttons need no
 * reference to whoever reports them.
 */
namespace TessaSort.App;

/// <summary>Where buttons tell that they were pressed.</summary>
public static class AnalyticsButtonClickLogger
{
    public static event UIInteraction? Event;

    public static void LogButtonClickEvent(
        string uiName,
        string uiAction,
        string placement,
        string uiType,
        IReadOnlyDictionary<string, object?>? additionalData = null
    ) => Event.Tell(listener => listener(uiName, uiAction, placement, uiType, additionalData));
}
