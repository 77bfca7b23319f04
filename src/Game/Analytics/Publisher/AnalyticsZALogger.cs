/*
 * Reports the course of the game, from its start through the levels to taps, errors and test
 * groups, by way of ZephraAnalytics. A level event starts with Begin, which turns cheaters away,
 * refreshes the player's values kept in ZephraAnalytics and returns a fresh dictionary; the method
 * fills it, Finish makes it into text, and the matching analytics method sends it. Errors, opened
 * notifications and connected accounts skip the cheater check. The start of the first level may be
 * held in _waitingForId until the device has an id, and Close has to run at the end so that what
 * still waits is sent.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>Tells the publisher what happens, each time with all that is known of the player and his game.</summary>
/// <param name="host">Where reports wait that cannot be sent yet.</param>
/// <param name="canShowEventLogs">Developers read them in the log, too.</param>
public sealed partial class AnalyticsZALogger(
    AnalyticsTracker tracker,
    ZephraAnalytics analytics,
    EventPayloadLimitConfig limit,
    Node host,
    Bool canShowEventLogs
)
{
    const string Tag = "Analytics";
    const string MissionType = "level";

    // Where the publisher asks for something that the game does not have.
    const string None = "null";

    // In seconds.
    const int PatienceForId = 20;

    /// <summary>
    /// Sends that are ready but held back. WaitForId takes its own entry out before it sends, and
    /// Close sends what is left and empties the list, so an entry goes out once.
    /// </summary>
    readonly List<Action> _waitingForId = [];

    int Attempts => tracker.GetLevelAttempts();

    public void LogGameStarted()
    {
        // Comes before the cheater check, so these values are set for a cheater too. Error
        // reports, which cheaters also send, carry the values but do not refresh them.
        SetAnalyticsTopLevelParameters();
        if (tracker.IsCheater)
            return;
        Show("game_start_event");
        analytics.GameStart();
    }

    /// <summary>The very first one waits until the player's device has its name, which those who brought him go by.</summary>
    public void LogLevelStart(int levelNumber)
    {
        if (Begin() is not { } data)
            return;
        data[ZAParamType.CurrentLevelTotalRevenue] = tracker.GetCurrentTotalRevenue();
        data[ZAParamType.IsInRandomLevel] = tracker.IsRolodexLevel;
        data[ZAParamType.LevelStartTime] = tracker.LevelStartTimeEpoch.Value;
        data[ZAParamType.RetoolTestData] = tracker.GetRetoolTestData();
        AddStackSize(data);
        AddGlobalLeaderboardParameters(data);
        var text = Finish(
            data,
            text =>
                $"level_start  == Level Number {levelNumber} || Mission Type: level || Mission Name: null || "
                + $"Additional: {text} || Attempts {Attempts}"
        );
        // From level 2 on, or once the id is there, the event goes out at once. Level 1 without an
        // id goes into the list, and a routine on the host waits for the id.
        if (levelNumber > 1 || HasId())
            Send();
        else
        {
            // Both uses of Send give delegates with the same method and closure, which compare as
            // equal; that is how WaitForId finds its entry again. Another call of LogLevelStart
            // has its own closure and so its own entry.
            _waitingForId.Add(Send);
            host.Run(WaitForId(Send));
        }

        // May run some 20 seconds later. The text is fixed by then, but Attempts and the player's
        // values in ZephraAnalytics are read when this runs. The -1 takes the place of the score.
        void Send() => analytics.LevelStart(levelNumber, Attempts, -1, MissionType, None, text, isTutorial: false);
    }

    /// <param name="state">As in "level_resume".</param>
    public void LogLevelStep(int levelNumber, string state, IReadOnlyDictionary<string, object?>? additionalData)
    {
        if (Begin() is not { } data)
            return;
        // Goes before the entries below, which are set by key: if the caller's data holds one of
        // the same keys, the value set below wins.
        AddExternalAdditionalData(additionalData, data);
        data[ZAParamType.BoosterBreakdown] = tracker.GetCurrentBoosterBreakdown();
        data[ZAParamType.StepState] = state;
        data[ZAParamType.IsInRandomLevel] = tracker.IsRolodexLevel;
        data[ZAParamType.VacuumBoosterBreakdown] = tracker.GetCurrentVacuumBreakdown();
        data[ZAParamType.RetoolTestData] = tracker.GetRetoolTestData();
        AddStackSize(data);
        AddGlobalLeaderboardParameters(data);
        var text = Finish(data, text => $"level_step  == Level Number {levelNumber} || Additional {text} || Attempts {Attempts}");
        analytics.LevelStep(levelNumber, tracker.GetScore(), MissionType, None, Attempts, text);
    }

    public void LogLevelFail(int levelNumber, string failReason)
    {
        if (Begin() is not { } data)
            return;
        data[ZAParamType.BoosterBreakdown] = tracker.GetCurrentBoosterBreakdown();
        data[ZAParamType.IsInRandomLevel] = tracker.IsRolodexLevel;
        data[ZAParamType.CurrentLevelTotalRevenue] = tracker.GetCurrentTotalRevenue();
        AddOutcome(data);
        var text = Finish(
            data,
            text =>
                $"level_fail  == Level Number {levelNumber} || Mission Type: level || Mission Name: null || fail_reason: {failReason} || "
                + $"Additional: {text} || Attempts {Attempts}"
        );
        analytics.LevelFail(levelNumber, Attempts, tracker.GetScore(), MissionType, None, failReason, text);
    }

    /// <param name="state">How the player left, as in "session_quit".</param>
    public void LogLevelAbandon(int levelNumber, string state)
    {
        if (Begin() is not { } data)
            return;
        data[ZAParamType.AbandonedState] = state;
        data[ZAParamType.IsInRandomLevel] = tracker.IsRolodexLevel;
        AddStackSize(data);
        AddGlobalLeaderboardParameters(data);
        var text = Finish(
            data,
            text => $"level_abandoned  == Level Number {levelNumber} || Mission Name: null || Additional: {text} || Attempts {Attempts}"
        );
        // None goes before MissionType here, unlike in the other level events, because
        // LevelAbandoned takes the mission's name first.
        analytics.LevelAbandoned(levelNumber, Attempts, tracker.GetScore(), None, MissionType, text);
    }

    public void LogLevelComplete(int levelNumber)
    {
        if (Begin() is not { } data)
            return;
        // Has to follow Begin, which sets the player's level to the highest one completed
        // according to the tracker. This puts the level just finished in its place, until the next
        // refresh brings back the tracker's value.
        analytics.SetPlayerLevel(levelNumber);
        data[ZAParamType.BoosterBreakdown] = tracker.GetCurrentBoosterBreakdown();
        data[ZAParamType.CurrentLevelTotalRevenue] = tracker.GetCurrentTotalRevenue();
        data[ZAParamType.IsInRandomLevel] = tracker.IsRolodexLevel;
        AddOutcome(data);
        var text = Finish(
            data,
            text => $"level_completed  == Level Number {levelNumber} || Mission Name: null || Additional: {text} || Attempts {Attempts}"
        );
        analytics.LevelComplete(levelNumber, Attempts, tracker.GetScore(), MissionType, None, text);
    }

    public void LogUIInteractionEvent(
        string uiName,
        string uiAction,
        string uiPlacement,
        string uiType,
        IReadOnlyDictionary<string, object?>? additionalData
    )
    {
        // The check is the one in Begin, but Begin itself is not called: the player's values are
        // not refreshed, so the event carries those of the last refresh.
        if (tracker.IsCheater)
            return;
        var data = GetCommonParameters();
        AddStackSize(data);
        AddExternalAdditionalData(additionalData, data);
        // "league" matches in any case and is tested first, so a name with both words gets the
        // league entries alone. "stack_streak_event" has to match in case.
        if (uiName.Contains("league", StringComparison.OrdinalIgnoreCase))
            AddLeaguesParameters(data);
        else if (uiName.Contains("stack_streak_event"))
            AddStackStreakParameters(data);
        var text = Finish(
            data,
            text =>
                $"ui_interaction :: UI Name: {uiName} || UI placement: {uiPlacement} ||UI action: {uiAction} || UI type: {uiType} || "
                + $"Additional {text}"
        );
        analytics.UiInteraction(uiAction, uiName, uiPlacement, uiType, text);
    }

    public void LogNotificationOpened(int notificationId, string notificationName)
    {
        Show($"notification_opened :: notificationId: {notificationId} || notificationName: {notificationName}");
        // The caller gives no campaign or cohort, so -1 fills their numbers and None their texts.
        analytics.NotificationOpened(-1, None, None, -1, None, None, None, notificationId, "on_start", notificationName);
    }

    public void LogMessageReceived(string condition, string stackTrace, IReadOnlyDictionary<string, object?>? additionalData)
    {
        // The caller's data goes in first; the condition and the trace are set afterwards and
        // replace entries with the same keys.
        var data = GetCommonParameters(additionalData);
        data[ZAParamType.MessageCondition] = condition;
        data[ZAParamType.MessageStackTrace] = stackTrace;
        LogError(condition, data);
    }

    /// <summary>Something went wrong with a film that the player has asked for.</summary>
    public void LogBadAd(string message, IReadOnlyDictionary<string, object?>? additionalData) =>
        LogError(message, GetCommonParameters(additionalData));

    /// <param name="displayName">That of the service with which the player has signed in.</param>
    public void LogConnectedAccount(string displayName)
    {
        var text = Finish(GetCommonParameters(), text => $"AccountConnect :: display Name: {displayName} ||Additional {text}");
        analytics.SocialConnect(displayName, text);
    }

    /// <summary>The player takes part in a test, as one of a group.</summary>
    public void ABCohortEvent(string experimentName, string variantName)
    {
        if (tracker.IsCheater)
            return;
        // Comes after the check, other than in LogGameStarted, so a cheater's call leaves the
        // values alone.
        SetAnalyticsTopLevelParameters();
        Show($"ab_cohort :: Experiment Name: {experimentName} || Variant Name: {variantName} || ");
        analytics.AbCohort(experimentName, variantName);
    }

    /// <summary>What waits for the name of the player's device waits no longer: the game ends.</summary>
    public void Close()
    {
        // Sends whether or not the id is there. The list is emptied afterwards, so a routine that
        // still runs finds nothing to remove and does not send again.
        foreach (var send in _waitingForId)
            send();
        _waitingForId.Clear();
    }

    IEnumerator<Wait> WaitForId(Action send)
    {
        // Looks before each wait of one second, and waits 20 times at most. If the id comes after
        // 2.5 seconds, the loop ends after the third wait; if it does not come, the event goes out
        // without it after 20.
        for (int second = 0; second < PatienceForId && !HasId(); second++)
            yield return Wait.RealSeconds(1);
        // Remove returns false if Close has already emptied the list, which keeps the event from
        // going out twice.
        if (_waitingForId.Remove(send))
            send();
    }

    /// <summary>
    /// An id made of blanks counts as none.
    /// </summary>
    static bool HasId() => !string.IsNullOrWhiteSpace(DeviceId.Value);

    /// <summary>How a level ended.</summary>
    void AddOutcome(OrderedDictionary<string, object?> data)
    {
        // LogLevelFail and LogLevelComplete both use this, so a key added here shows up in both
        // events.
        data[ZAParamType.LevelStartTime] = tracker.LevelStartTimeEpoch.Value;
        data[ZAParamType.VacuumBoosterBreakdown] = tracker.GetCurrentVacuumBreakdown();
        data[ZAParamType.RetoolTestData] = tracker.GetRetoolTestData();
        AddStackSize(data);
        AddLeaguesParameters(data);
        AddStackStreakParameters(data);
        AddGlobalLeaderboardParameters(data);
    }

    void AddStackSize(OrderedDictionary<string, object?> data)
    {
        // At 0 or below the key is left out, so a missing key, not a 0, says that there is no size
        // to report.
        if (tracker.StackSizeTracker.AverageHighestStackSize.Value is > 0 and var size)
            data[ZAParamType.CurrentAverageHighestStackSize] = size;
    }

    /// <summary>
    /// LogMessageReceived and LogBadAd both end here, and both are graded Error.
    /// </summary>
    void LogError(string message, OrderedDictionary<string, object?> data) =>
        analytics.ErrorEvent(
            ErrorEventType.Error,
            message,
            Finish(data, text => $"Error event: error_type: {ErrorEventType.Error} || message: {message} || additional_data: {text}")
        );

    /// <summary>What a report begins with; none where nobody would learn from it what players do.</summary>
    OrderedDictionary<string, object?>? Begin()
    {
        // Null tells the caller to stop. It is returned before anything is refreshed, so a
        // cheater's call changes nothing.
        if (tracker.IsCheater)
            return null;
        SetAnalyticsTopLevelParameters();
        return GetCommonParameters();
    }

    OrderedDictionary<string, object?> GetCommonParameters(IReadOnlyDictionary<string, object?>? before = null)
    {
        // A copy, so the caller's dictionary is not changed by what is added here and later. Null
        // counts as empty.
        var data = new OrderedDictionary<string, object?>(before ?? new Dictionary<string, object?>());
        AddCommonParameters(data);
        return data;
    }

    /// <param name="line">What developers read of it, given the text of the data.</param>
    JsonText Finish(OrderedDictionary<string, object?> data, Func<string, string> line)
    {
        // Done whether or not logs are on, since the events need the result. The log line is
        // another matter: with logs off, the lambda is not called and the line is not built.
        var text = ValidateAdditionalData(data);
        if (canShowEventLogs)
            Log.Info(Tag, line(text.Text));
        return text;
    }

    /// <summary>
    /// For events that have no data to finish. The caller has built the line before the call, even
    /// with logs off.
    /// </summary>
    void Show(string line)
    {
        if (canShowEventLogs)
            Log.Info(Tag, line);
    }

    void SetAnalyticsTopLevelParameters()
    {
        // ZephraAnalytics keeps these three and adds them to each event until they are set again,
        // so they have to be refreshed before the event that should carry them.
        analytics.SetPlayerLevel(tracker.GetMaxLevelCompleted());
        analytics.SetHardCurrency(tracker.GetCoins());
        analytics.SetBuildVersion(tracker.GetCurrentVersion());
    }
}
