using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

public delegate void UserProgressHandler();

public delegate void UserStateFetchEvent(string condition, string stackTrace, LogLevel type, IReadOnlyDictionary<string, object> data);

/// <summary>
/// Keeps the player's progress in the cloud, a document for each <see cref="DBCollection"/>. The first read of a run decides who knows
/// better, the device or the cloud. If it is the cloud, all documents are read before any of them counts, and until that has succeeded,
/// be it in a later run, nothing is written.
/// </summary>
public sealed class UserProgress(Node host, ICloudDocuments cloud, AppContent app, DBString adjustId)
{
    public const string FORCE_SYNC_KEY = "ForceSync";
    public const string REDIRECT_USERID_KEY = "RedirectUserId";
    public const string ALLOWED_DEVICE_IDS_KEY = "AllowedDeviceIds";

    const string Tag = "UserProgress";

    static readonly DBCollection[] AllCollections =
    [
        DBCollection.UserState,
        DBCollection.RemoteConfig,
        DBCollection.Analytics,
        DBCollection.IAPRecords,
        DBCollection.Others,
    ];

    readonly UserProgressSyncChecker _syncChecker = new(app.Level);
    readonly HashSet<string> _followed = [];
    UserProgressInfo _infoStatus = new();
    Routine? _running;
    IReadOnlyList<DBCollection> _waiting = [];
    bool _isInitialFetchCompleted;
    bool _allowedRedirect = true;

    /// <summary>A read has ended, well or badly.</summary>
    public static event UserProgressHandler? OnFetchComplete;

    /// <summary>A read or a write has failed.</summary>
    public static event UserStateFetchEvent? UserStateFetchStatus;

    /// <summary>All that the cloud had has come to this device.</summary>
    public event Action? Restored;

    public UserGifts Gifts { get; } = new(host, cloud, app);

    public DBString UserProgressInfoJson { get; } = new("UserProgressInfo", DBCollection.Local);

    public bool IsFetchComplete => app.IsFetchCompleted;

    public bool IsFetchRequired => !_isInitialFetchCompleted || _infoStatus.IsFetchRequired || _infoStatus.IsRestorePending;

    public bool IsFullSaveRequired => app.Level % 5 == 0 || _infoStatus.IsFullSaveRequired;

    public int LastFullFetchTime => _infoStatus.LastFullFetchTime;

    public bool WasStateRecoveredInThisInstallation => _infoStatus.WasStateRecoveredInThisInstallation;

    /// <summary>What was last sent to the cloud, and may still be on its way.</summary>
    public Task LastWrite { get; private set; } = Task.CompletedTask;

    bool IsRunning => _running is { IsOver: false };

    public void Init()
    {
        _infoStatus = UserProgressInfo.Load(UserProgressInfoJson);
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
        _infoStatus.RestoreBegins(userId: "");
        if (!IsRunning)
            _running = host.Run(FetchAllCollections(onSuccess));
    }

    /// <summary>A level has been won.</summary>
    public void SaveUserState()
    {
        if (IsFullSaveRequired)
            SaveFullState();
        else
            SaveUserStateCollections();
    }

    public void SaveFullState()
    {
        _infoStatus.FullSaveIsDue();
        SaveCollections(AllCollections);
    }

    public void SaveAfterIAP() => SaveFullState();

    public void SaveUserStateCollections() => SaveCollections([DBCollection.UserState]);

    /// <summary>Writes now, or when what is under way has ended.</summary>
    public void SaveCollections(IReadOnlyList<DBCollection> collections)
    {
        if (DBManager.IsWiped)
            return;
        if (IsRunning)
            _waiting = collections.Count > _waiting.Count ? collections : _waiting;
        else if (IsFetchRequired)
            FetchUserState(SaveFullState);
        else
            _running = host.Run(SaveCollectionsRoutine(collections));
    }

    IEnumerator<Wait> FetchUserStateCollection(Action? onSuccess)
    {
        yield return Wait.Until(() => app.IsFirebaseInitialised);
        yield return Wait.For(DeviceId.SetupUserId(app.UserId, adjustId));
        if (_infoStatus.IsRestorePending)
        {
            yield return Wait.For(FetchAllCollections(onSuccess));
            yield break;
        }
        var read = Read(DBCollection.UserState);
        yield return Wait.For(read);
        try
        {
            var document = read.Result;
            if (document.IsFromCache)
                Fail("CONNECTIVITY FAILED", UserProgressFetchState.FailedConnectivity);
            else if (IsElsewhere(document.Fields))
                _running = host.Run(FetchAllCollections(onSuccess));
            else if (!document.Exists)
                StartDocuments();
            else if (IsForced(document.Fields) || _syncChecker.IsGameLevelOutOfSync(document.Fields))
            {
                _infoStatus.RestoreBegins(app.UserId);
                _running = host.Run(FetchAllCollections(onSuccess));
            }
            else
            {
                _isInitialFetchCompleted = true;
                _infoStatus.ProgressFetched(isFull: false);
                FetchCompleted();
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
        // All at once: a new player has little patience, and a far cloud answers late.
        var read = Task.WhenAll(AllCollections.Select(Read));
        yield return Wait.For(read);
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
        if (IsElsewhere(state.Fields))
        {
            yield return Wait.For(FetchAllCollections(onSuccess));
            yield break;
        }
        if (!state.Exists)
        {
            StartDocuments();
            yield break;
        }
        bool isForced = IsForced(state.Fields);
        bool isSamePlayer = _infoStatus.IsRestorePending && _infoStatus.PlayedAs == app.UserId;
        int level = _syncChecker.LevelIn(state.Fields);
        // What he won while his progress was on its way is his, too.
        if (isSamePlayer && !isForced)
            level = Math.Max(level, app.Level);
        foreach (var document in documents)
            DBManager.LoadJsonData(document.Fields);
        app.Level.SetValue(level);
        _infoStatus.IsForceSyncDone |= isForced;
        _isInitialFetchCompleted = true;
        _infoStatus.ProgressFetched(isFull: true);
        FetchCompleted();
        Restored.Tell();
        Gifts.FetchGifts();
        End(onSuccess ?? SaveUserState);
    }

    IEnumerator<Wait> SaveCollectionsRoutine(IReadOnlyList<DBCollection> collections)
    {
        var writes = new List<CloudWrite>();
        foreach (var collection in collections)
        {
            var data = DBManager.GetJsonData(collection);
            if (data.Count == 0)
                continue;
            if (collection == DBCollection.UserState && _infoStatus.IsForceSyncDone)
                data[FORCE_SYNC_KEY] = false;
            if (collection == DBCollection.UserState && !_allowedRedirect)
                data[REDIRECT_USERID_KEY] = "";
            writes.Add(new($"{collection}", app.UserId, data));
        }
        var commit = cloud.Commit(writes);
        LastWrite = commit;
        yield return Wait.For(commit);
        if (commit.IsCompletedSuccessfully)
            _infoStatus.ProgressSaved(collections.Count == AllCollections.Length);
        else
        {
            string reason = commit.Exception?.InnerException?.Message ?? "Unknown error";
            Log.Error(Tag, $"STATE FAILED TO WRITE ON SERVER - {reason}");
            LogUnSuccessfullUserStateAttempt("write", reason);
        }
        End(null);
    }

    /// <exception cref="InvalidDataException">It is no answer to build on: to take it for a new player's would cost an old one all he has.</exception>
    async Task<CloudDocument> Read(DBCollection collection)
    {
        var document = await cloud.Get($"{collection}", app.UserId);
        return document.Exists && !_syncChecker.IsReadable(document.Fields)
            ? throw new InvalidDataException($"The cloud's {collection} cannot be read.")
            : document;
    }

    bool IsForced(IReadOnlyDictionary<string, object?> document) => !_infoStatus.IsForceSyncDone && _syncChecker.IsOutOfSyncBool(document);

    // The cloud knows nothing of the player: what the device has becomes what the cloud has.
    void StartDocuments()
    {
        Log.Info(Tag, "USER DOES NOT EXIST ON SERVER");
        _isInitialFetchCompleted = true;
        _infoStatus.ProgressFetched(isFull: true);
        FetchCompleted();
        End(SaveFullState);
    }

    /// <summary>
    /// The player's documents lie under another name, which is his from now on. Where somebody else has none any more, nobody is allowed
    /// to begin new ones.
    /// </summary>
    bool IsElsewhere(IReadOnlyDictionary<string, object?> document)
    {
        _followed.Add(app.UserId);
        if (
            _allowedRedirect
            && document.GetValueOrDefault(REDIRECT_USERID_KEY) is string { Length: > 0 } other
            && !_followed.Contains(other)
        )
        {
            GoTo(other);
            return true;
        }
        if (app.UserId.Value == adjustId.Value || IsCurrentDeviceAllowed(document))
            return false;
        _allowedRedirect = false;
        GoTo(adjustId);
        return true;
    }

    bool IsCurrentDeviceAllowed(IReadOnlyDictionary<string, object?> document) =>
        document.GetValueOrDefault(ALLOWED_DEVICE_IDS_KEY) is List<object?> devices
        && devices.OfType<Dictionary<string, object?>>().Any(device => $"{device.GetValueOrDefault("UserId")}" == adjustId.Value);

    void GoTo(string userId)
    {
        _isInitialFetchCompleted = false;
        _infoStatus.RestoreBegins(app.UserId);
        app.UserId.SetValue(userId);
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
        _running = null;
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
                new Dictionary<string, object>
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
