using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Analytics;

public delegate void ItemCollectedDelegate(string placement, string itemName, int amount);

public delegate void EconomyEventDelegate(string itemName, string itemType, int itemAmount, string placement, int economySpent);

/// <param name="openPlacement">Where the player got the pack.</param>
public delegate void CardsCollectedDelegate(string placement, CollectionCardPackAnalyticsData data, string openPlacement);

/// <summary>
/// Where features tell what the reports should know, without knowing who reports. What is told while nobody listens is forgotten.
/// </summary>
public static class AnalyticsEvents
{
    /// <summary>What the player was worth has reached one more step.</summary>
    public static event Action<int>? LogArpdauLevelReached;

    public static event Action? LogArpdau150Cents;

    public static event Action? LogArpdau300Cents;

    public static event Action? LogArpdau500Cents;

    public static event Action? LogArpdau1000Cents;

    /// <summary>The player got one thing, at a placement.</summary>
    public static event ItemCollectedDelegate? LogItemCollected;

    public static event UIInteraction? UIInteractionEvent;

    /// <summary>A message came while the player played: its number and name.</summary>
    public static event Action<int, string>? NotificationReceived;

    public static event EconomyEventDelegate? LogGemSpentEconomyEvent;

    /// <summary>The player got several things at once.</summary>
    public static event Action<string, IReadOnlyList<IAPReward>>? LogMultipleItemsCollected;

    public static event CardsCollectedDelegate? LogCollectionsCardsCollected;

    /// <summary>Somebody is about to ask where the stacks on the tray would fit.</summary>
    public static event Action? CalculateTrayPlacementsEvent;

    public static void OnLogArpdauLevelReached(int level) => LogArpdauLevelReached.Tell(level);

    public static void OnLogArpdau150Cents() => LogArpdau150Cents.Tell();

    public static void OnLogArpdau300Cents() => LogArpdau300Cents.Tell();

    public static void OnLogArpdau500Cents() => LogArpdau500Cents.Tell();

    public static void OnLogArpdau1000Cents() => LogArpdau1000Cents.Tell();

    public static void OnLogItemCollected(string placement, string itemName, int amount) =>
        LogItemCollected.Tell(listener => listener(placement, itemName, amount));

    public static void LogUIInteraction(
        string uiName,
        string uiAction,
        string placement,
        string uiType,
        IReadOnlyDictionary<string, object?>? additionalData = null
    ) => UIInteractionEvent.Tell(listener => listener(uiName, uiAction, placement, uiType, additionalData));

    public static void LogNotificationReceived(int id, string notificationName) =>
        NotificationReceived.Tell(listener => listener(id, notificationName));

    public static void OnLogGemSpentEconomyEvent(
        int gemsSpent,
        string recItemName,
        string recItemType,
        int recItemAmount,
        string placement
    ) => LogGemSpentEconomyEvent.Tell(listener => listener(recItemName, recItemType, recItemAmount, placement, gemsSpent));

    public static void OnLogMultipleItemsCollected(string placement, IReadOnlyList<IAPReward> rewards) =>
        LogMultipleItemsCollected.Tell(listener => listener(placement, rewards));

    public static void OnLogCollectionsCardsCollected(string placement, CollectionCardPackAnalyticsData data, string openPlacement) =>
        LogCollectionsCardsCollected.Tell(listener => listener(placement, data, openPlacement));

    public static void CalculateTrayPlacements() => CalculateTrayPlacementsEvent.Tell();
}
