/*
 * Shapes events for the publisher and hands them to IReports. Each event method passes its
 * parameters as a list to Send, which reads the names from the source text of that list and pairs
 * them with the values, so the name of a parameter is also its key in the report, and renaming it
 * changes what the publisher receives. The three setters fill _global, which Send copies into
 * every event; they have to run before the event that should carry their values.
 */
using System.Runtime.CompilerServices;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>
/// The reports of the publisher, which say the most. Each also carries what is known of the player at any time, and leaves out what nobody
/// knows.
/// </summary>
public sealed class ZephraAnalytics(IReports reports)
{
    const string Service = "publisher";

    /// <summary>
    /// Keeps its values from one event to the next. Send adds to a copy, so the entries of one
    /// event do not leak into another.
    /// </summary>
    readonly OrderedDictionary<string, object?> _global = [];

    /// <summary>
    /// Setting by key replaces the earlier value: after 5 and then 6, later events have 6. Until
    /// the first call, events go out without the key.
    /// </summary>
    public void SetPlayerLevel(int playerLevel) => _global["userLevel"] = playerLevel;

    public void SetHardCurrency(int hardCurrency) => _global["currentHardBalance"] = hardCurrency;

    public void SetBuildVersion(string buildVersion) => _global["buildVersion"] = buildVersion;

    /// <summary>
    /// The empty list gives neither names nor values, so the event carries the global entries
    /// alone.
    /// </summary>
    public void GameStart() => Send("game_start", []);

    /// <summary>
    /// The level is reported as levelNum here but as level in the other level events, since the key
    /// follows the parameter.
    /// </summary>
    public void LevelStart(
        int levelNum,
        int attemptNum,
        int score,
        string missionType,
        string missionName,
        JsonText additionalData,
        bool isTutorial
    ) => Send("level_start", [levelNum, attemptNum, score, missionType, missionName, additionalData, isTutorial]);

    /// <summary>
    /// The score is second and the attempt comes after the mission, while the other level events
    /// have the attempt second. Both are numbers, so a swap would compile.
    /// </summary>
    public void LevelStep(int level, int score, string missionType, string missionName, int attemptNum, JsonText additionalData) =>
        Send("level_step", [level, score, missionType, missionName, attemptNum, additionalData]);

    public void LevelFail(
        int level,
        int attemptNum,
        int score,
        string missionType,
        string missionName,
        string failReason,
        JsonText additionalData
    ) => Send("level_fail", [level, attemptNum, score, missionType, missionName, failReason, additionalData]);

    /// <summary>
    /// missionName comes before missionType, the reverse of the other level events. Both are
    /// strings, so a caller who mixes them up gets no error, just values under the wrong keys.
    /// </summary>
    public void LevelAbandoned(int level, int attemptNum, int score, string missionName, string missionType, JsonText additionalData) =>
        Send("level_abandoned", [level, attemptNum, score, missionName, missionType, additionalData]);

    public void LevelComplete(int level, int attemptNum, int score, string missionType, string missionName, JsonText additionalData) =>
        Send("level_completed", [level, attemptNum, score, missionType, missionName, additionalData]);

    /// <summary>
    /// What the logger calls the placement is reported as uiLocation.
    /// </summary>
    public void UiInteraction(string uiAction, string uiName, string uiLocation, string uiType, JsonText additionalData) =>
        Send("ui_interaction", [uiAction, uiName, uiLocation, uiType, additionalData]);

    /// <summary>
    /// Takes a dictionary, not a finished JsonText, and so does InterstitialLoad; Send passes it on
    /// as it is.
    /// </summary>
    public void RewardVideoLoad(string placement, string network, IReadOnlyDictionary<string, object?> additionalData) =>
        Send("reward_video_load", [placement, network, additionalData]);

    /// <summary>
    /// The network comes before the placement, the reverse of RewardVideoShowFail, and both are
    /// strings.
    /// </summary>
    public void RewardVideoLoadFail(string network, AdErrorType reason, string placement) =>
        Send("reward_video_load_failed", [network, reason, placement]);

    public void RewardVideoShow(string placement, string network, JsonText additionalData) =>
        Send("reward_video_show", [placement, network, additionalData]);

    /// <summary>
    /// Goes out as "reward_video_fail", while its counterpart goes out as "interstitial_show_fail":
    /// look for an event by its string, not by the method's name.
    /// </summary>
    public void RewardVideoShowFail(string placement, string network, AdErrorType reason) =>
        Send("reward_video_fail", [placement, network, reason]);

    public void RewardVideoClick(string placement, string network) => Send("reward_video_clicked", [placement, network]);

    /// <summary>
    /// The reward goes out as one value under "reward", with its products inside.
    /// </summary>
    public void RewardVideoCollect(string placement, Reward reward, JsonText additionalData) =>
        Send("reward_video_collect", [placement, reward, additionalData]);

    public void RewardVideoEnd(string placement, string network, JsonText additionalData) =>
        Send("reward_video_end", [placement, network, additionalData]);

    public void RewardVideoRevenuePaid(double revenue, string placement, string network) =>
        Send("reward_video_revenue_paid", [revenue, placement, network]);

    public void InterstitialLoad(string placement, string network, IReadOnlyDictionary<string, object?> additionalData) =>
        Send("interstitial_load", [placement, network, additionalData]);

    /// <summary>
    /// Takes no placement, unlike RewardVideoLoadFail, so the event has no such key.
    /// </summary>
    public void InterstitialLoadFail(string network, AdErrorType reason) => Send("interstitial_load_fail", [network, reason]);

    public void InterstitialShow(string placement, string network, JsonText additionalData) =>
        Send("interstitial_show", [placement, network, additionalData]);

    public void InterstitialShowFail(string placement, string network, AdErrorType reason) =>
        Send("interstitial_show_fail", [placement, network, reason]);

    public void InterstitialClick(string placement, string network) => Send("interstitial_click", [placement, network]);

    public void InterstitialEnd(string placement, string network, JsonText additionalData) =>
        Send("interstitial_end", [placement, network, additionalData]);

    public void InterstitialRevenuePaid(double revenue, string placement, string network) =>
        Send("interstitial_revenue_paid", [revenue, placement, network]);

    /// <summary>
    /// What was spent and what was received have the same type, so their order alone tells the
    /// price from the goods.
    /// </summary>
    public void InAppPurchase(
        string purchaseName,
        Product spentProducts,
        Product receivedProducts,
        string purchaseLocation,
        string productID,
        string transactionID,
        JsonText additionalData
    ) =>
        Send("inapp_purchase", [purchaseName, spentProducts, receivedProducts, purchaseLocation, productID, transactionID, additionalData]);

    public void EconomyEvent(
        string purchaseName,
        Product spentProducts,
        Product receivedProducts,
        string purchaseLocation,
        JsonText additionalData
    ) => Send("economy", [purchaseName, spentProducts, receivedProducts, purchaseLocation, additionalData]);

    public void ItemCollected(Reward reward, JsonText additionalData) => Send("item_collected", [reward, additionalData]);

    /// <summary>
    /// The logger passes a Reward whose name is null. That null sits inside the object, where the
    /// null check in Send does not reach.
    /// </summary>
    public void Achievement(Reward reward, string achievementID, string achievementName, JsonText additionalData) =>
        Send("achievement", [reward, achievementID, achievementName, additionalData]);

    public void PowerUpUsed(string missionID, string missionType, int missionAttempt, string powerUpName, JsonText additionalData) =>
        Send("powerup_used", [missionID, missionType, missionAttempt, powerUpName, additionalData]);

    /// <summary>
    /// The list below spans many lines and ends with a comma. Send trims the blanks around the
    /// names and drops the empty last part, which leaves ten names for ten values.
    /// </summary>
    public void NotificationOpened(
        int campaignID,
        string campaignName,
        string cohortGroup,
        int cohortID,
        string cohortName,
        string communicationSender,
        string communicationState,
        int notificationID,
        string notificationLaunch,
        string notificationName
    ) =>
        Send(
            "notification_opened",
            [
                campaignID,
                campaignName,
                cohortGroup,
                cohortID,
                cohortName,
                communicationSender,
                communicationState,
                notificationID,
                notificationLaunch,
                notificationName,
            ]
        );

    public void ErrorEvent(ErrorEventType errorType, string message, JsonText additionalData) =>
        Send("error", [errorType, message, additionalData]);

    public void SocialConnect(string socialPlatform, JsonText additionalData) => Send("social_connect", [socialPlatform, additionalData]);

    /// <summary>
    /// The variant's name is reported under experimentCohort.
    /// </summary>
    public void AbCohort(string experimentName, string experimentCohort) => Send("ab_cohort", [experimentName, experimentCohort]);

    /// <param name="names">Each value goes by the name that it has above.</param>
    void Send(string what, object?[] values, [CallerArgumentExpression(nameof(values))] string names = "")
    {
        // The global entries come first, and the event's own follow in the order of its list.
        var line = new OrderedDictionary<string, object?>(_global);
        // The text "[experimentName, experimentCohort]" gives two names without brackets and
        // blanks. It is split at every comma, so a list may hold plain names but no call with two
        // arguments, which would give more names than values and shift the pairs after it.
        var all = names.Trim('[', ']').Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        // Pairs by position. A null value leaves its key out but keeps its place, so the pairs
        // after it still match. Add throws if the key is there already, so no parameter in a list
        // may be called userLevel, currentHardBalance or buildVersion.
        foreach (var (name, value) in all.Zip(values))
            if (value is not null)
                line.Add(name, value);
        reports.Send(new(Service, what, line));
    }
}
