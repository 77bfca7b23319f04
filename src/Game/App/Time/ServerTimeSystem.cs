using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Asks the server for the time once a session and counts on from there by itself, so that nobody gains anything by setting his clock.
/// </summary>
/// <remarks>
/// Two kinds of stamps are kept: seconds of the device's wall clock and of the server's UTC. Both count since 1970 and are never
/// converted into each other.
/// </remarks>
public sealed class ServerTimeSystem(Clock clock, ServerClient server, ServerEndpoints endpoints)
{
    const string Tag = "ServerTime";

    bool _isFetching;
    int _temperedMinutes;

    // What the server last said, the real time at which it did, and whether it was another machine.
    (DateTime Time, double At, bool IsProof)? _answer;

    // It is of an earlier session, and counts on while the server is asked anew.
    bool _isOld;

    public DBInt ServerTimeEpoch { get; } = new("ServerTimeEpoch", DBCollection.Device);

    public DBInt TimestampLocalForLastFetch { get; } = new("TimestampLocalForLastFetch", DBCollection.Device);

    public DBInt LastSessionStartTime { get; } = new("LastSessionStartTime", DBCollection.Device);

    public DBInt CurrentSessionStartTime { get; } = new("CurrentSessionStartTime", DBCollection.Device);

    /// <summary>Without it, the device's own time counts.</summary>
    public DBBool ServerTimeEnabled { get; } = new("ServerTimeEnabled", DBCollection.RemoteConfig, true);

    /// <summary>For developers: the device's time counts, moved as they like.</summary>
    public DBBool DebugServerTimeDisabled { get; } = new("DebugServerTimeDisabled", DBCollection.Device);

    /// <summary>A session began, or the server was asked, be it in vain: who listens looks at <see cref="IsAvailable"/>.</summary>
    public GameEvent ServerTimeInitialised { get; } = new();

    /// <summary>What goes by the game's time.</summary>
    public Timekeeper Timekeeper { get; } = new("Timekeeper");

    /// <summary>What goes by the device's own clock, as lives do.</summary>
    public Timekeeper DeviceTimekeeper { get; } = new("DeviceTimekeeper");

    /// <summary>The cloud is being asked what the player has done elsewhere.</summary>
    public Func<bool> IsHeldUp { get; set; } = static () => false;

    /// <summary>What may take the player out of his window and yet belongs to the game, such as a payment: whether it is under way.</summary>
    public List<Func<bool>> Outings { get; } = [];

    /// <summary>The time can be relied on.</summary>
    public bool IsAvailable => IsOwnTime || _answer is not null && !_isOld;

    /// <summary>It is also known what the player has done elsewhere. Whatever begins or ends by itself waits for that.</summary>
    public bool IsSettled => IsAvailable && !IsHeldUp();

    /// <summary>The time comes from elsewhere. Where there is no such server, the game answers itself, and knows no more than the device.</summary>
    public bool IsProven => !IsOwnTime && _answer is { IsProof: true } && !_isOld;

    /// <summary>The time can be relied on, or at least was not set back since the last session.</summary>
    public bool IsValidSessionTime =>
        IsAvailable
        || CurrentSessionStartTime >= LastSessionStartTime
            && (CurrentSessionStartTime > TimestampLocalForLastFetch || CurrentSessionStartTime > ServerTimeEpoch);

    bool IsOwnTime => DebugServerTimeDisabled || !ServerTimeEnabled;

    DateTime NowLocalTime => clock.Calendar.DateTime;

    public DateTime GetCurrenTime()
    {
        if (DebugServerTimeDisabled)
            return NowLocalTime.AddMinutes(_temperedMinutes);
        if (!ServerTimeEnabled)
            return NowLocalTime;
        return _answer is var (time, at, _) ? time.AddSeconds(clock.Real - at) : OfDevice - clock.Calendar.Offset;
    }

    /// <summary>All runs and bought times that are known by now go by the game's time, but for those that go by the device's.</summary>
    public void KeepTime()
    {
        Timekeeper.Share();
        DeviceTimekeeper.Share();
        foreach (var (key, variable) in DBManager.Shared)
            if (DeviceTimekeeper.Has(key))
                continue;
            else if (variable is DBString run && run.Join == Join.Run)
                Timekeeper.AddRun(run);
            else if (variable is DBInt end && end.Join == Join.TimeLeft)
                Timekeeper.AddEnd(end);
    }

    public void SessionStart()
    {
        LookAtDevice();
        LastSessionStartTime.SetValue(CurrentSessionStartTime);
        CurrentSessionStartTime.SetValue(NowLocalTime.ToEpoch());
        _isOld = true;
        ServerTimeInitialised.Invoke();
        FetchTime();
    }

    /// <summary>
    /// He has his window before him again. Coming from an outing he is still in the same session: what he pays for must not end because the
    /// time is being asked for.
    /// </summary>
    public void PlayerBack()
    {
        if (Outings.Exists(static isUnderWay => isUnderWay()))
            FetchTime();
        else
            SessionStart();
    }

    /// <summary>He looks away, or closes the game, or has played elsewhere.</summary>
    public void LookAtClocks()
    {
        LookAtDevice();
        Look();
    }

    /// <summary>Whoever lets something begin or end looks first, so that what a wrong clock has done is undone.</summary>
    /// <returns>See <see cref="IsSettled"/>.</returns>
    public bool Look()
    {
        // What is being asked for is soon known better, and a time that stands still says nothing.
        if (IsAvailable || !_isFetching && Believes(clock.Calendar.UtcDateTime))
            Timekeeper.Look(GetCurrenTime().ToEpoch());
        return IsSettled;
    }

    public void MainMenuOpened()
    {
        if (!IsAvailable)
            FetchTime();
    }

    public async void FetchTime()
    {
        if (!ServerTimeEnabled || _isFetching)
            return;
        _isFetching = true;
        string address = endpoints.ServerTimeURL;
        var reply = await server.Get(address);
        _isFetching = false;
        Accept(reply, isProof: !address.StartsWith(GameServer.Address, StringComparison.Ordinal));
        // Without an answer only the device's clock is left.
        if (_isOld)
            _answer = null;
        Look();
        ServerTimeInitialised.Invoke();
        if (IsSettled || !IsAvailable)
            return;
        while (IsHeldUp())
            await Task.Yield();
        Look();
        ServerTimeInitialised.Invoke();
    }

    public void AddTempered5Minutes() => Temper(5);

    public void AddTempered1Hour() => Temper(60);

    public void AddTempered1Day() => Temper(24 * 60);

    /// <summary>The same time on the next Saturday.</summary>
    public void GoToWeekend() => Temper(24 * 60 * ((DayOfWeek.Saturday - GetCurrenTime().DayOfWeek + 6) % 7 + 1));

    public void ResetTemperedOffset() => Temper(-_temperedMinutes);

    void Temper(int minutes)
    {
        DebugServerTimeDisabled.SetValue(true);
        _temperedMinutes += minutes;
    }

    void Accept(ServerReply reply, bool isProof)
    {
        if (!reply.IsSuccess)
            Log.Error(Tag, $"Server Time MESSAGE {reply.Reason}");
        else if (!Json.TryRead<ServerTimeObject>(reply.Text, out var answer) || answer.Status != "success")
            Log.Error(Tag, "Invalid json From Server");
        else if (!answer.IsTimeStampValid(out var time))
            Log.Error(Tag, $"Server Time DateTime Parsing Error {answer.Timestamp}");
        else if (!Believes(time))
            Log.Info(Tag, $"{time} cannot be true.");
        else
        {
            (_answer, _isOld) = ((time, clock.Real, isProof), false);
            ServerTimeEpoch.SetValue(time.ToEpoch());
            TimestampLocalForLastFetch.SetValue(NowLocalTime.ToEpoch());
            Log.Info(Tag, $"Server Time : {time}");
        }
    }

    /// <summary>What the device's own clock shows. Where that cannot be true, time stands still.</summary>
    public DateTime OfDevice =>
        Believes(clock.Calendar.UtcDateTime) ? NowLocalTime : DateTimeUtils.ToDateTime(ServerTimeEpoch) + clock.Calendar.Offset;

    void LookAtDevice()
    {
        if (clock.Calendar.UtcDateTime is var time && Believes(time))
            DeviceTimekeeper.Look(time.ToEpoch());
    }

    // A clock with an empty battery begins anew, long before there was this game.
    static bool Believes(DateTime time) => time >= GameVersion.Made && time < DateTimeUtils.Latest;
}
