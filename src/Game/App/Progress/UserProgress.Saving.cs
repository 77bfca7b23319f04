using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

// What has changed on the device goes to the cloud.
public sealed partial class UserProgress
{
    // So long may the player have won or spent something that the cloud does not know, as long as he stays.
    const float SecondsBetweenSaves = 5;

    Routine? _saving;

    /// <summary>What is on its way to the cloud. Reading is nothing for a game that has ended.</summary>
    public Routine? Saving => _saving is { IsOver: false } ? _saving : null;

    /// <summary>Sends what has been won or spent since the last time: now and then, and whenever the player leaves.</summary>
    public void SaveNews()
    {
        if (IsFetchComplete && DBManager.SharedChanges != _sentChanges)
            SaveCollections([DBCollection.UserState, DBCollection.Others]);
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
        if (DBManager.IsWiped || DBManager.IsScratch || IsDeletionWanted)
            return;
        if (IsRunning)
            _waiting = collections.Count > _waiting.Count ? collections : _waiting;
        // Without an answer to the last write, only the cloud knows whether it has arrived.
        else if (IsFetchRequired || Ledger.Sent is not null)
        {
            // However late the cloud hears of it, he has chosen it now.
            Ledger.Notice();
            _infoStatus.Save();
            FetchUserState(SaveFullState);
        }
        else
            _running = _saving = host.Run(SaveCollectionsRoutine(collections));
    }

    IEnumerator<Wait> SaveNowAndThen()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            SaveNews();
        }
    }

    IEnumerator<Wait> SaveCollectionsRoutine(IReadOnlyList<DBCollection> collections)
    {
        int changes = DBManager.SharedChanges;
        var writes = new List<CloudWrite>();
        foreach (var collection in collections)
        {
            var data = DBManager.GetJsonData(collection);
            if (data.Count == 0)
                continue;
            if (collection == DBCollection.UserState && _infoStatus.IsForceSyncDone)
                data[FORCE_SYNC_KEY] = false;
            if (collection == DBCollection.UserState && _address.WasSentBack)
                data[REDIRECT_USERID_KEY] = "";
            writes.Add(new($"{collection}", app.UserId, data));
        }
        writes.Insert(0, Ledger.Send(app.UserId, adjustId, writes.SelectMany(write => write.Fields)));
        _infoStatus.Save();
        var commit = host.World.Send(() => cloud.Commit(writes));
        LastWrite = commit;
        yield return Wait.For(commit);
        while (DBManager.IsScratch)
            yield return Wait.Frame;
        _wasRefused = commit is { IsCompletedSuccessfully: true, Result: false };
        if (_wasRefused)
        {
            // Another device was faster. What it saved is read first.
            Ledger.Sent = null;
            _isInitialFetchCompleted = false;
            End(SaveFullState);
            yield break;
        }
        if (commit.IsCompletedSuccessfully)
        {
            Ledger.Arrived(adjustId);
            _sentChanges = changes;
            _infoStatus.ProgressSaved(collections.Count == AllCollections.Length);
        }
        else
        {
            string reason = commit.Exception?.InnerException?.Message ?? "Unknown error";
            Log.Error(Tag, $"STATE FAILED TO WRITE ON SERVER - {reason}");
            LogUnSuccessfullUserStateAttempt("write", reason);
        }
        End(null);
    }
}
