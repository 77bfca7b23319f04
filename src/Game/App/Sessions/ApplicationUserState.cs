using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// Keeps the book of the player's sessions: when he comes and goes, what he wins and loses. A session ends when he stays away for more
/// than half an hour.
/// </summary>
public sealed class ApplicationUserState(AppContent app, Clock clock)
{
    static readonly TimeSpan MostAway = TimeSpan.FromMinutes(30);

    // All of them go to the cloud with each win.
    const int MostEvents = 1000;

    DateTimeOffset _seenAt;

    public static event Action? NewDayStarted;

    public static event Action? NewSessionStarted;

    /// <summary>A copy.</summary>
    public AppEventList AppEvents => app.ApplicationUserEventsJson.Read<AppEventList>();

    public int SessionCount => GetUserData().SessionCount;

    public int DaysSinceInstallAbsolute => GetUserData().DaysSinceInstallAbsolute;

    public int LevelsCompletedInSession => GetUserData().LevelsCompletedInSession;

    // Also when his clock has gone back meanwhile.
    bool WasAway => (Now - _seenAt).Duration() > MostAway;

    DateTimeOffset Now => clock.Calendar;

    int NowEpoch => Now.UtcDateTime.ToEpoch();

    /// <summary>A copy; <see cref="SaveUserData"/> makes its changes count.</summary>
    public ApplicationUserStateData GetUserData() => app.ApplicationUserStateDataJson.Read<ApplicationUserStateData>();

    public void SaveUserData(ApplicationUserStateData data) => app.ApplicationUserStateDataJson.Write(data);

    public void SessionStarted()
    {
        _seenAt = Now;
        var data = GetUserData();
        if (data.InstallTime == 0)
            data.InstallTime = NowEpoch;
        (data.LastSessionStartTime, data.SessionStartTime) = (data.SessionStartTime, NowEpoch);
        bool isNewDay = LocalDay(data.LastSessionStartTime) != Now.Date;
        if (isNewDay)
        {
            data.DaysSinceInstallRelative++;
            data.SessionCount = 0;
            data.DaysSinceInstallAbsolute = Math.Max(0, NowEpoch - data.InstallTime) / (24 * 60 * 60);
        }
        data.SessionCount++;
        data.LevelsCompletedInSession = 0;
        (data.IAPRevenue, data.AdRevenue) = (app.TotalIAPRevenue, app.TotalAdRevenue);
        SaveUserData(data);
        (isNewDay ? NewDayStarted : NewSessionStarted).Tell();
    }

    /// <summary>The player is there, or there again.</summary>
    public void PlayerSeen()
    {
        if (WasAway)
            SessionStarted();
        _seenAt = Now;
    }

    public void SessionPaused(bool hasFocus)
    {
        if (hasFocus)
        {
            PlayerSeen();
            return;
        }
        // The screen may also have locked itself, long after he left.
        if (!WasAway)
            _seenAt = Now;
        var data = GetUserData();
        data.LastSessionPauseTime = Now.DateTime.ToEpoch();
        SaveUserData(data);
    }

    /// <summary>A level was won; the player's level is already the next one.</summary>
    public void LevelCompleted()
    {
        AddEvent(AppEventType.LevelCompleted, app.Level - 1);
        var data = GetUserData();
        data.LevelsCompletedInSession++;
        SaveUserData(data);
    }

    public void LevelFailed(string reason) => AddEvent(AppEventType.LevelFailed, app.Level);

    public void ItemPurchased(string sku, float price)
    {
        var data = GetUserData();
        (data.LastPurchaseSku, data.LastPurchaseTime, data.LastPurchaseValue) = (sku, NowEpoch, price);
        SaveUserData(data);
    }

    void AddEvent(AppEventType type, int level)
    {
        var events = AppEvents;
        events.Events.Add(
            new()
            {
                Type = type,
                Level = level,
                Time = NowEpoch,
            }
        );
        events.Events.RemoveRange(0, Math.Max(0, events.Events.Count - MostEvents));
        app.ApplicationUserEventsJson.Write(events);
    }

    // By the offset of that moment: summer time may have begun or ended since.
    DateTime LocalDay(int epoch) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(epoch), clock.Source.LocalTimeZone).Date;
}
