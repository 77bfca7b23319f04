using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

public delegate void UserProgressHandler();

public delegate void UserStateFetchEvent(string condition, string stackTrace, LogLevel type, IReadOnlyDictionary<string, object?> data);

/// <summary>
/// Keeps the player's progress in the cloud, a document for each <see cref="DBCollection"/>. The first read of a run decides who knows
/// better, the device or the cloud. If it is the cloud, all documents are read before any of them counts, and until that has succeeded,
/// be it in a later run, nothing is written. What was earned meanwhile is never lost: see <see cref="CloudLedger"/>.
/// </summary>
public sealed partial class UserProgress(Node host, ICloudDocuments cloud, AppContent app, DBString adjustId)
{
    public const string FORCE_SYNC_KEY = "ForceSync";
    public const string REDIRECT_USERID_KEY = "RedirectUserId";
    public const string ALLOWED_DEVICE_IDS_KEY = "AllowedDeviceIds";

    const string Tag = "UserProgress";

    // A cloud that cannot be reached may take a write and keep it to itself.
    const float Patience = 10;

    static readonly DBCollection[] AllCollections =
    [
        DBCollection.UserState,
        DBCollection.RemoteConfig,
        DBCollection.Analytics,
        DBCollection.IAPRecords,
        DBCollection.Others,
    ];

    // Whoever only looks at another window for a moment has not played elsewhere.
    static readonly TimeSpan NewsEvery = TimeSpan.FromSeconds(10);

    // So long may the cloud think when the player comes back to his window.
    const float LongestQuestion = 5;

    readonly UserProgressSyncChecker _syncChecker = new(app.Level);
    readonly ProgressAddress _address = new(adjustId);
    UserProgressInfo _infoStatus = new();
    Routine? _running;
    IReadOnlyList<DBCollection> _waiting = [];
    bool _isInitialFetchCompleted;
    bool _wasRefused;
    double _askedAt = double.MinValue;
    int _sentChanges = -1;
    DateTimeOffset _heardAt;

    /// <summary>A read has ended, well or badly.</summary>
    public static event UserProgressHandler? OnFetchComplete;

    /// <summary>A read or a write has failed.</summary>
    public static event UserStateFetchEvent? UserStateFetchStatus;

    /// <summary>What was earned elsewhere has come to this device, on top of what was earned here.</summary>
    public event Action? Joined;

    /// <summary>Another player's progress comes into the place of what is here.</summary>
    public event Action? Replacing;

    /// <summary>All that the cloud had has come to this device.</summary>
    public event Action? Restored;

    /// <summary>The player was deleted elsewhere, or this device may not play on his progress any more. His accounts went with it.</summary>
    public event Action? Forgotten;

    /// <summary>The player has deleted his account on another device, so what is here has to go, too.</summary>
    public event Action? Deleted;

    public UserGifts Gifts { get; } = new(host, cloud, app);

    public DBString UserProgressInfoJson { get; } = new("UserProgressInfo", DBCollection.Local);

    /// <summary>The player wants all to be gone, and has no answer yet: until then the cloud is left alone.</summary>
    public DBBool IsDeletionWanted { get; } = new("IsDeletionWanted", DBCollection.Local);

    /// <summary>The <see cref="ConnectedDevices"/> that the cloud last named.</summary>
    public DBString AllowedDevices { get; } = new("AllowedDevices", DBCollection.Local);

    public bool IsFetchComplete => app.IsFetchCompleted;

    public bool IsFetchRequired =>
        !_isInitialFetchCompleted || _infoStatus.IsFetchRequired || _infoStatus.IsRestorePending || !Ledger.IsOf(app.UserId);

    public bool IsFullSaveRequired => app.Level % 5 == 0 || _infoStatus.IsFullSaveRequired;

    public int LastFullFetchTime => _infoStatus.LastFullFetchTime;

    public bool WasStateRecoveredInThisInstallation => _infoStatus.WasStateRecoveredInThisInstallation;

    /// <summary>What was last sent to the cloud, and may still be on its way.</summary>
    public Task LastWrite { get; private set; } = Task.CompletedTask;

    CloudLedger Ledger => _infoStatus.Ledger;

    DateTimeOffset Now => host.World.Clock.Calendar;

    bool IsRunning => _running is { IsOver: false };

    public void Init()
    {
        _infoStatus = UserProgressInfo.Load(UserProgressInfoJson);
        // An older version left it to the next start to go on as somebody else.
        var next = new DBString("NextUserId", DBCollection.Local);
        if (next.Value.Length > 0)
        {
            app.UserId.SetValue(next);
            next.SetValue("");
        }
        host.Run(SaveNowAndThen());
        FetchUserState();
    }

    /// <summary>The cloud is being asked whether another device has saved. Until then nobody begins or pays anything.</summary>
    public bool IsAsking => IsRunning && host.World.Clock.Real - _askedAt < LongestQuestion;

    /// <summary>The player is back at his window. He may have played elsewhere.</summary>
    public void PlayerBack()
    {
        if (!IsFetchComplete || IsRunning || DBManager.IsScratch || (Now - _heardAt).Duration() < NewsEvery)
            return;
        _askedAt = host.World.Clock.Real;
        FetchUserState();
    }

    public void FetchUserState(Action? onSuccess = null)
    {
        if (!IsRunning)
            _running = host.Run(FetchUserStateCollection(onSuccess));
    }

    /// <summary>What the cloud has under <see cref="AppContent.UserId"/> replaces what is here, be it in a later run.</summary>
    public void FetchFullState(Action? onSuccess = null)
    {
        _infoStatus.RestoreBegins();
        if (!IsRunning)
            _running = host.Run(FetchAllCollections(onSuccess));
    }

    IEnumerator<Wait> FetchUserStateCollection(Action? onSuccess)
    {
        yield return Wait.Until(() => app.IsFirebaseInitialised && (!IsDeletionWanted || DBManager.IsWiped));
        if (DBManager.IsWiped)
        {
            // There is nothing to wait for.
            app.IsFetchCompleted.SetValue(true);
            yield break;
        }
        yield return Wait.For(DeviceId.SetupUserId(app.UserId, adjustId));
        if (_infoStatus.IsRestorePending)
        {
            yield return Wait.For(FetchAllCollections(onSuccess));
            yield break;
        }
        var read = cloud.Get(nameof(DBCollection.UserState), app.UserId);
        yield return Wait.For(read);
        while (DBManager.IsScratch)
            yield return Wait.Frame;
        try
        {
            var document = read.Result;
            if (document.IsFromCache)
                Fail("CONNECTIVITY FAILED", UserProgressFetchState.FailedConnectivity);
            else if (document.Exists && !_syncChecker.IsReadable(document.Fields))
                Mend(document.Fields);
            else if (IsElsewhere(document.Fields))
                _running = host.Run(FetchAllCollections(onSuccess));
            else if (!document.Exists)
                _running = host.Run(StartDocuments());
            else if (IsNewHere || IsForced(document.Fields) || _syncChecker.IsGameLevelOutOfSync(document.Fields))
            {
                _infoStatus.RestoreBegins();
                _running = host.Run(FetchAllCollections(onSuccess));
            }
            // Another device has saved, and what it earned must not be written over.
            else if (!Ledger.Hear(adjustId, document.Fields))
                _running = host.Run(FetchAllCollections(onSuccess));
            else
            {
                Settled(isFull: false);
                Gifts.FetchGifts();
                End(onSuccess);
            }
        }
        catch (Exception exception)
        {
            Fail(exception, UserProgressFetchState.FailedUserStateDueToException);
        }
    }

    IEnumerator<Wait> FetchAllCollections(Action? onSuccess)
    {
        yield return Wait.For(DeviceId.SetupUserId(app.UserId, adjustId));
        // All at once: a new player has little patience, and a far cloud answers late. The last is where this device last saved.
        string lastUserId = Ledger.UserId.Length > 0 ? Ledger.UserId : app.UserId;
        var read = Task.WhenAll([
            .. AllCollections.Select(collection => cloud.Get($"{collection}", app.UserId)),
            cloud.Get(nameof(DBCollection.UserState), lastUserId),
        ]);
        yield return Wait.For(read);
        while (DBManager.IsScratch)
            yield return Wait.Frame;
        if (read.IsFaulted)
        {
            Fail(read.Exception.InnerException!, UserProgressFetchState.FailedFullStateDueToException);
            yield break;
        }
        var documents = read.Result;
        var state = documents[0];
        if (documents.Any(document => document.IsFromCache))
        {
            Fail("CONNECTIVITY FAILED", UserProgressFetchState.FailedConnectivity);
            yield break;
        }
        if (state.Exists && !_syncChecker.IsReadable(state.Fields))
        {
            Mend(state.Fields);
            yield break;
        }
        if (IsElsewhere(state.Fields))
        {
            yield return Wait.For(FetchAllCollections(onSuccess));
            yield break;
        }
        if (!state.Exists)
        {
            yield return Wait.For(StartDocuments());
            yield break;
        }
        Ledger.Hear(adjustId, documents[^1].Fields);
        bool isRestored = _infoStatus.IsRestorePending;
        Import(documents[..^1]);
        Joined.Tell();
        Settled(isFull: true);
        if (isRestored)
            Restored.Tell();
        Gifts.FetchGifts();
        End(onSuccess ?? SaveUserState);
    }

    void Import(CloudDocument[] documents)
    {
        var state = documents[0].Fields;
        bool isForced = IsForced(state);
        int level = _syncChecker.LevelIn(state);
        // What he won while his progress was on its way is his, too.
        if (Ledger.IsOf(app.UserId) && !isForced)
            level = Math.Max(level, app.Level);
        var cloud = FieldsOf(documents);
        if (!Ledger.IsOf(app.UserId))
            Replacing.Tell();
        var merged = Ledger.Merge(app.UserId, cloud, IsNewHere, isForced);
        if (_infoStatus.IsRestorePending)
            DBManager.LoadJsonData(
                cloud.Where(entry => !Ledger.Known.ContainsKey(entry.Key) && entry.Value is not Dictionary<string, object?>)
            );
        DBManager.LoadJsonData(merged);
        app.Level.SetValue(level);
        _infoStatus.IsForceSyncDone |= isForced;
        _infoStatus.FullSaveIsDue();
    }

    static Dictionary<string, object?> FieldsOf(IEnumerable<CloudDocument> documents)
    {
        var fields = new Dictionary<string, object?>();
        foreach (var (key, value) in documents.SelectMany(static document => document.Fields))
            fields.TryAdd(key, value);
        return fields;
    }

    /// <summary>This installation has nothing but what was won and bought since it began.</summary>
    bool IsNewHere => !_infoStatus.WasStateRecoveredInThisInstallation || !Ledger.IsOf(app.UserId);

    /// <summary>
    /// What the cloud says cannot be the player's state. To take it for a new player's would cost an old one all he has; a device that has
    /// his progress writes it anew, unless the cloud itself knows better than its answer.
    /// </summary>
    void Mend(IReadOnlyDictionary<string, object?> state)
    {
        if (IsNewHere || _infoStatus.IsRestorePending || _wasRefused)
        {
            Fail(new InvalidDataException("The cloud's state cannot be read."), UserProgressFetchState.FailedUserStateDueToException);
            return;
        }
        (Ledger.Saves, Ledger.Sent) = (state.GetValueOrDefault(CloudLedger.SAVES_KEY), null);
        Settled(isFull: false);
        End(SaveFullState);
    }

    bool IsForced(IReadOnlyDictionary<string, object?> document) => !_infoStatus.IsForceSyncDone && _syncChecker.IsOutOfSyncBool(document);

    // The cloud knows nothing of the player: what the device has becomes what the cloud has, unless he wanted it to be gone.
    IEnumerator<Wait> StartDocuments()
    {
        Log.Info(Tag, "USER DOES NOT EXIST ON SERVER");
        yield return Wait.Frame;
        if (Ledger.Saves is not null)
        {
            var deletion = cloud.Get(AccountServer.Deletions, AccountServer.TraceOf(Ledger.UserId));
            yield return Wait.For(deletion);
            while (DBManager.IsScratch)
                yield return Wait.Frame;
            if (deletion.IsFaulted || deletion.Result.IsFromCache)
            {
                Fail("CONNECTIVITY FAILED", UserProgressFetchState.FailedConnectivity);
                yield break;
            }
            if (deletion.Result.Fields.Count > 0)
            {
                Log.Info(Tag, "The account was deleted on another device.");
                Deleted.Tell();
                FetchCompleted();
                yield break;
            }
            Forgotten.Tell();
        }
        (Ledger.UserId, Ledger.Saves, Ledger.Sent) = (app.UserId, null, null);
        Settled(isFull: true);
        End(SaveFullState);
    }

    void Settled(bool isFull)
    {
        _isInitialFetchCompleted = true;
        _infoStatus.ProgressFetched(isFull);
        FetchCompleted();
    }

    bool IsElsewhere(IReadOnlyDictionary<string, object?> state)
    {
        if (_address.NextAfter(app.UserId, state) is not { } userId)
        {
            AllowedDevices.Write(ConnectedDevices.In(state));
            return false;
        }
        if (_address.WasSentBack)
            Forgotten.Tell();
        // The player's documents have another name now, but he is still the same.
        if (_address.HasMoved)
            Ledger.UserId = userId;
        _isInitialFetchCompleted = false;
        _infoStatus.RestoreBegins();
        app.UserId.SetValue(userId);
        return true;
    }

    void Fail(string message, UserProgressFetchState state)
    {
        Log.Info(Tag, $"{message} ({state})");
        _isInitialFetchCompleted = false;
        (_running, _waiting) = (null, []);
        FetchCompleted();
    }

    void Fail(Exception exception, UserProgressFetchState state)
    {
        string message = (exception as AggregateException)?.InnerException?.Message ?? exception.Message;
        Log.Error(Tag, $"SOMETHING IS NOT RIGHT - {message}");
        LogUnSuccessfullUserStateAttempt("read", message);
        Fail("The local state stays in force.", state);
    }

    void FetchCompleted()
    {
        app.IsFetchCompleted.SetValue(true);
        OnFetchComplete.Tell(static listener => listener());
    }

    // The routine that calls this is over but for its last step.
    void End(Action? next)
    {
        (_running, _heardAt) = (null, Now);
        var waiting = _waiting;
        _waiting = [];
        next?.Invoke();
        if (waiting.Count > 0)
            SaveCollections(waiting);
    }

    void LogUnSuccessfullUserStateAttempt(string stateSyncType, string reason) =>
        UserStateFetchStatus.Tell(listener =>
            listener(
                $"state_syncing_{stateSyncType}",
                Environment.StackTrace,
                LogLevel.Error,
                new Dictionary<string, object?>
                {
                    ["user_state_fetch_status"] = "unsuccessful",
                    ["state_sync_type"] = stateSyncType,
                    ["state_sync_unsuccessful_reason"] = reason,
                    ["last_successful_sync_read"] = DateTimeUtils.ToDateTime(_infoStatus.LastFetchTime),
                    ["last_successful_sync_write"] = DateTimeUtils.ToDateTime(_infoStatus.LastSaveTime),
                }
            )
        );
}
