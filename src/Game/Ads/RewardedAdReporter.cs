/*
 * Follows rewarded films through a small state machine, fed by the static event of FullScreenAd.
 * Happened moves the stored Status from Clicked to Displayed to Rewarded, and back to Inactive
 * when the film ends. Hidden and Log turn bad endings into events and records, and Push sends
 * records to the cloud. Because Status is stored locally, anything but Inactive at quitting or at
 * the next launch means a film was cut off, which ReportAd then tells. Start has to be called
 * before films are shown.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>
/// Follows every film for a reward and reports those that went wrong, so that bad ones can be found. How far the last one had come is kept: if
/// the game did not outlive it, the next start tells.
/// </summary>
public sealed class RewardedAdReporter(Device device, AppContent app, ICloudDocuments cloud)
{
    public const string EventName = "bad_ad";

    const string AdReportDBKey = "AdReports";

    // The start has more urgent things to do.
    const float LaunchDelay = 10;

    readonly DBInt _status = new("RewardedAdStatus", DBCollection.Local);

    // What the cloud could not hear any more when the game was closed.
    readonly DBString _lastWords = new("RewardedAdLastWords", DBCollection.Local);
    /// <summary>
    /// The last film heard of; reports that carry none leave it as it is, and NotReady clears it.
    /// </summary>
    AdInfo? _ad;
    double _requestedAt;
    /// <summary>
    /// True until this session asks for a film or the launch check is over. While it is true,
    /// Status may still be that of the last session.
    /// </summary>
    bool _isFirst = true;

    /// <summary>The player has pressed for a film, and it begins.</summary>
    public static event Action? ReportRewardedAdButtonClick;

    /// <summary>
    /// Told when display fails, or when a session ended in Clicked.
    /// </summary>
    public static event Action? ReportBadAdNotDisplayed;

    /// <summary>
    /// Told when a film is hidden while still Displayed, or when a session ended in that state.
    /// </summary>
    public static event Action? ReportBadAdNotAwarded;

    /// <summary>
    /// Told for a reward that comes while Inactive, even one just after Hidden, or when a session
    /// ended in Rewarded.
    /// </summary>
    public static event Action? ReportBadAdUnknownSequence;

    /// <summary>The whole record of one that went wrong, under <see cref="EventName"/>.</summary>
    public static event Action<string, IReadOnlyDictionary<string, object?>>? LogBadAd;

    /// <summary>
    /// Gates records and the check for cut-off films; Status is followed even without it.
    /// </summary>
    public DBBool IsBadAdReportingEnabled { get; } = new("IsBadAdReportingEnabled", DBCollection.RemoteConfig);

    public RewardedAdStatus Status
    {
        get => (RewardedAdStatus)_status.Value;
        private set => _status.SetValue((int)value);
    }

    // How long a film of the last start was on is not known.
    float Duration => _isFirst ? 0 : (float)(device.World.Clock.Real - _requestedAt);

    /// <summary>
    /// To be called once: a second call would subscribe again and record each film twice.
    /// </summary>
    public void Start()
    {
        FullScreenAd.Reported += Happened;
        device.Quitting += () => ReportAd(BadAdTriggerPoint.AppQuit);
        device.World.Root.AfterReal(LaunchDelay, Launched);
    }

    void Launched()
    {
        if (_lastWords.Value.Length > 0)
            Push(_lastWords.Read<Dictionary<string, object?>>());
        _lastWords.SetValue("");
        // A film requested in the first ten seconds has already overwritten the stored status, so
        // there is nothing old left to tell.
        if (_isFirst)
            ReportAd(BadAdTriggerPoint.AppLaunch);
        _isFirst = false;
    }

    void Happened(AdReport report)
    {
        if (report.Format != AdFormat.Rewarded)
            return;
        _ad = report.Ad ?? _ad;
        switch (report.What)
        {
            case AdEvent.NotReady:
                (_ad, _isFirst) = (null, false);
                // Goes straight to Push, so LogBadAd is not told.
                Push(RecordOf("Ad clicked but not loaded", RewardedAdStatus.Inactive, BadAdTriggerPoint.MaxCallback, duration: 0));
                break;
            case AdEvent.Requested:
                (_requestedAt, _isFirst) = (device.World.Clock.Real, false);
                Status = RewardedAdStatus.Clicked;
                ReportRewardedAdButtonClick.Tell();
                break;
            case AdEvent.Displayed:
                Status = RewardedAdStatus.Displayed;
                break;
            case AdEvent.Rewarded when Status == RewardedAdStatus.Displayed:
                Status = RewardedAdStatus.Rewarded;
                break;
            case AdEvent.Rewarded when Status == RewardedAdStatus.Inactive:
                ReportBadAdUnknownSequence.Tell();
                Log("Received reward when ad was not displayed or clicked.", Status);
                break;
            case AdEvent.Hidden:
                // Has to come before the reset, because it judges the film by Status.
                Hidden();
                Status = RewardedAdStatus.Inactive;
                break;
            case AdEvent.DisplayFailed:
                ReportBadAdNotDisplayed.Tell();
                Log($"Ad display failed with error: {report.Error}", RewardedAdStatus.Clicked);
                Status = RewardedAdStatus.Inactive;
                break;
        }
    }

    /// <summary>
    /// A rewarded film is recorded too, but raises no event.
    /// </summary>
    void Hidden()
    {
        if (Status == RewardedAdStatus.Rewarded)
            Push(RecordOf("Ad completed successfully", Status, BadAdTriggerPoint.MaxCallback, Duration));
        else if (Status == RewardedAdStatus.Displayed)
        {
            ReportBadAdNotAwarded.Tell();
            Log("Ad was hidden without receiving a reward.", Status);
        }
    }

    /// <summary>
    /// A stored Displayed found at launch, for example, tells ReportBadAdNotAwarded and gives a
    /// record with duration 0 and trigger AppLaunch.
    /// </summary>
    void ReportAd(BadAdTriggerPoint trigger)
    {
        if (!IsBadAdReportingEnabled || Status == RewardedAdStatus.Inactive)
            return;
        var (kind, message) = Status switch
        {
            RewardedAdStatus.Rewarded => (ReportBadAdUnknownSequence, "Ad was rewarded but session quit before it was hidden"),
            RewardedAdStatus.Displayed => (ReportBadAdNotAwarded, "Ad was displayed but session was quit"),
            _ => (ReportBadAdNotDisplayed, "Ad was clicked but not displayed and session was quit"),
        };
        kind.Tell();
        Log(message, Status, trigger);
        // Without this, a film told at quitting would be told again at the next launch.
        Status = RewardedAdStatus.Inactive;
    }

    void Log(string message, RewardedAdStatus status, BadAdTriggerPoint trigger = BadAdTriggerPoint.MaxCallback)
    {
        if (!IsBadAdReportingEnabled)
            return;
        var record = RecordOf(message, status, trigger, Duration);
        LogBadAd.Tell(listener => listener(EventName, record));
        if (trigger == BadAdTriggerPoint.AppQuit)
            _lastWords.Write(record);
        else
            Push(record);
    }

    Dictionary<string, object?> RecordOf(string message, RewardedAdStatus status, BadAdTriggerPoint trigger, float duration) =>
        new()
        {
            ["message"] = message,
            ["ad_type"] = "rewarded",
            ["last_state"] = $"{status}",
            ["duration"] = (double)duration,
            ["trigger_point"] = $"{trigger}",
            ["ad_unit_id"] = _ad?.UnitId ?? "unknown",
            ["ad_format"] = _ad is { } ad ? $"{ad.Format}" : "unknown",
            ["ad_network"] = _ad?.Network ?? "unknown",
            ["ad_placement"] = _ad?.Placement ?? "unknown",
            ["ad_creative_id"] = _ad?.CreativeId ?? "unknown",
        };

    // Nobody waits for it, and one that is lost is lost.
    async void Push(Dictionary<string, object?> record)
    {
        if (!IsBadAdReportingEnabled || !app.IsFirebaseInitialised || app.UserId.Value.Length == 0)
            return;
        // The invariant culture keeps the separators and the calendar of this key the same on
        // every device.
        string time = device.World.Clock.Calendar.ToString("dd:MM:yy HH:mm:ss", CultureInfo.InvariantCulture);
        try
        {
            await cloud.Commit([new(AdReportDBKey, app.UserId, new Dictionary<string, object?> { [time] = record })]);
        }
        catch (IOException exception)
        {
            Engine.Nodes.Log.Info("ADS", $"The cloud hears of no film: {exception.Message}");
        }
    }
}
