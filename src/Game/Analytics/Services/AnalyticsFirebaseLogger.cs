/*
 * Turns what happens in the game into short named events for the "cloud" service. The public
 * methods build a name and its values and end in one of two private methods: LogEvent, which logs
 * and sends, or LogView, which calls LogEvent and then writes the name to the crash keys too. So
 * the choice between them decides whether an event counts as the last place the player was seen.
 * Nothing is sent while isFirebaseInitialised is off, and such events are not kept for later.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>Short reports with few values, for quick figures: most have what happened in their name.</summary>
public sealed class AnalyticsFirebaseLogger(OutsideWorld outside, Bool isFirebaseInitialised, Bool canShowEventLogs)
{
    const string Service = "cloud";
    const string BoosterRefill = "booster_refill";

    // Every fifth one has a report, whatever else it has.
    const int Often = 5;

    public void ABActivationEvent(string eventCode) => LogView(eventCode);

    public void LogChestOpenEvent(string placement) => LogView(placement);

    public void LogChainedOfferCollectedEvent(string placement) => LogView(placement);

    public void LogFSPEvent(string placement, string offerName) => LogEvent(placement, ("promotion_name", offerName));

    public void EstimatedCoinSpent(string itemName, int amount) => LogEstimated("estimated_coin_spent", itemName, amount);

    public void EstimatedDollarSpent(string itemName, float amount) => LogEstimated("estimated_dollar_spent", itemName, amount);

    public void LogUIInteractionEvent(string viewName, string uiAction)
    {
        if (uiAction == "button_press")
            return;
        // Any action but "open" counts as closing, "button_press_close" among them. The view
        // "booster_refill_hammer" with "open" sends "booster_refill_hammer_open" and then the
        // shared "booster_refill_view_open", which stays as the last view; with
        // "button_press_close" it sends only "booster_refill_hammer_close".
        LogView($"{viewName}_{(uiAction == "open" ? "open" : "close")}");
        if (viewName.Contains(BoosterRefill) && uiAction != "button_press_close")
            LogView($"booster_refill_view_{uiAction}");
    }

    public void LogLevelStartedEvent(int level) => LogEvent("level_start", ("level", level));

    /// <param name="canFireUAEvent">The level is a milestone.</param>
    public void LogLevelCompletedEvent(int level, bool canFireUAEvent)
    {
        if (canFireUAEvent)
            LogView($"level_completed_{Milestones.GetCountStringForEvent(level)}");
        LogEvent("level_up", ("success", 1), ("level", level));
    }

    public void LogLevelFailedEvent(int level, string reason) =>
        LogEvent("level_end", ("success", 0), ("level", level), ("reason", reason));

    /// <summary>
    /// Has the same name and success value as a failed level; only the missing reason tells the two
    /// apart.
    /// </summary>
    public void LogLevelAbandonedEvent(int level) => LogEvent("level_end", ("success", 0), ("level", level));

    public void LogCurrentStreak(int streak) => LogView($"current_streak_{streak}");

    /// <param name="canFire">The count is a milestone.</param>
    public void LogInterWatchedEvent(int intersWatched, bool canFire)
    {
        // Independent of canFire, which the caller has worked out: the 10th with canFire sends
        // "inter_ad_5" and "inter_watched_0010", the 35th without it only the first. A count of 0
        // would pass this test too.
        if (intersWatched % Often == 0)
            LogView("inter_ad_5");
        if (canFire)
            LogView($"inter_watched_{Milestones.GetCountStringForEvent(intersWatched)}");
    }

    /// <inheritdoc cref="LogInterWatchedEvent"/>
    public void LogRvWatchedEvent(int rvWatched, string placement, bool canFire)
    {
        if (rvWatched % Often == 0)
            LogView("rewarded_ad_5");
        if (!canFire)
            return;
        LogView($"rv_watched_{Milestones.GetCountStringForEvent(rvWatched)}");
        // Reached at milestones only. The booster is whatever follows the last underscore, so
        // "booster_refill_hammer" gives "hammer"; a placement without an underscore is sent whole.
        if (placement.Contains(BoosterRefill) || placement.Contains("direct"))
            LogEvent("rv_booster", ("booster_name", placement.Split('_')[^1]));
    }

    public void LogRPIEvent(string rpi) => LogView($"lifetime_rpi_{rpi}");

    /// <summary>
    /// The name is one higher than the number passed in: 4 gives "lifetime_rpi_level5".
    /// </summary>
    public void LogRPILevelReachedEvent(int levelReached) => LogView($"lifetime_rpi_level{levelReached + 1}");

    public void LogAdRevenueEvent(AdInfo ad) => LogAd("ad_impression", ad);

    public void LogRvAdRevenueEvent(AdInfo ad) => LogAd("rv_impression", ad);

    public void LogBoosterCoinSink() => LogView("booster_coin_sink");

    public void LogPlayOnSink() => LogView("playon_coin_sink");

    public void VirtualCurrencySpent(string itemName, int itemAmount, string placement) =>
        LogCurrency("spend_virtual_currency", itemName, itemAmount, placement);

    public void VirtualCurrencyEarned(string itemName, int amount, string placement) =>
        LogCurrency("earn_virtual_currency", itemName, amount, placement);

    public void LogInAppPurchased(string skuId, string iapIntent, float price)
    {
        LogEvent("purchase", ("transaction_id", skuId));
        // Keeps only what follows the last dot: "com.tessasort.coins.small" gives
        // "iap_purchased_small", where GetUpdatedSku gives "coins_small".
        LogView($"iap_purchased_{skuId.Split('.')[^1]}");
        LogView($"iap_purchased_{iapIntent}");
        // The price is rounded up to whole units and padded, so 4.99 and 5.00 both give
        // "iap_purchased_usd_005", and 5.01 gives "006".
        LogEvent($"iap_purchased_usd_{MathF.Ceiling(price):000}", ("transaction_id", GetUpdatedSku(skuId)));
    }

    public void LogFirstIAPPurchased(string skuId) => LogEvent("first_iap_purchased", ("transaction_id", skuId));

    public void LogPiggyPurchased(string piggy)
    {
        LogView($"{piggy}_purchased");
        LogView("piggy_break");
    }

    public void LogNotificationOpenEvent(int id, string notificationName) => LogNotification("notification_opened", id, notificationName);

    public void LogNotificationReceivedEvent(int id, string notificationName) =>
        LogNotification("notification_received", id, notificationName);

    // The short name of a product.
    static string GetUpdatedSku(string sku)
    {
        const string game = "tessasort.";
        int place = sku.IndexOf(game, StringComparison.OrdinalIgnoreCase);
        // Cuts off everything up to and including the game's name, in whatever case it is written;
        // a product without it keeps its full name. Dots become underscores after that, since the
        // search needs the dot.
        return (place < 0 ? sku : sku[(place + game.Length)..]).ToLowerInvariant().Replace('.', '_');
    }

    void LogAd(string name, AdInfo ad) =>
        LogEvent(
            name,
            ("ad_platform", "MAX"),
            ("ad_source", ad.Network),
            ("ad_unit_name", ad.UnitId),
            ("ad_format", $"{ad.Format}"),
            ("value", ad.Revenue),
            ("currency", "USD"),
            ("precision", ad.RevenuePrecision)
        );

    /// <summary>
    /// Takes an object so that whole coins stay an int and dollars stay a float in the report.
    /// </summary>
    void LogEstimated(string name, string itemName, object amount) =>
        LogEvent(name, ("item_name", itemName), ("value", amount), ("placement", itemName), ("amount", amount));

    void LogCurrency(string name, string itemName, int amount, string placement) =>
        LogEvent(name, ("quantity", amount), ("location_id", placement), ("item_name", itemName));

    void LogNotification(string name, int id, string notificationName) =>
        LogEvent(
            name,
            ("notification_id", id),
            ("notification_name", notificationName),
            ("notification_enabled", outside.Notifications.IsAllowed ? "true" : "false")
        );

    // Tells of each view: the last one says where the game was when it broke down.
    void LogView(string eventCode)
    {
        LogEvent(eventCode);
        // LogEvent has checked this for its own sending only, so the crash keys need a check of
        // their own.
        if (isFirebaseInitialised)
            FirebaseUserProperties.Send(outside.CrashKeys, "LastViewShown", eventCode);
    }

    void LogEvent(string eventCode, params IReadOnlyList<(string Key, object? Value)> parameters)
    {
        // The two switches are independent: an event can show in the log though it is never sent.
        // The log has the name alone, without the values.
        if (canShowEventLogs)
            Log.Info("Firebase", $"Firebase || {eventCode}");
        if (isFirebaseInitialised)
            outside.Reports.Send(new(Service, eventCode, parameters.Select(value => KeyValuePair.Create(value.Key, value.Value))));
    }
}
