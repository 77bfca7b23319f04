using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

// The player signs in or out, and the device may go on as somebody else.
public sealed partial class UserProgress
{
    /// <summary>Pays at once whatever else the player was promised: it would not find him any more.</summary>
    public Action PayBeforeLeaving { get; set; } = static () => Unset.Call();

    /// <summary>The player is about to sign in or out: all that he has goes to the cloud.</summary>
    /// <returns>It has arrived.</returns>
    public async Task<bool> SaveAll()
    {
        PayBeforeLeaving();
        SaveFullState();
        for (double began = host.World.Clock.Real; IsRunning && host.World.Clock.Real - began < Patience; )
            await Task.Yield();
        return !IsRunning && _infoStatus.LastFullSaveTime > 0;
    }

    /// <summary>
    /// Saves all, and fetches what another player has, for <see cref="DBManager.Leave"/>. So the next start has it also without a cloud, and
    /// never goes on with one player's progress as the other. Nothing is kept any more, unless <see cref="DBManager.EndScratch"/> says that he stays.
    /// </summary>
    /// <returns>His values by their keys; null when the cloud does not answer, and then all stays as it is.</returns>
    public async Task<Dictionary<string, object?>?> Fetch(string userId)
    {
        if (!await SaveAll())
            return null;
        DBManager.BeginScratch();
        try
        {
            var documents = await Task.WhenAll(AllCollections.Select(collection => cloud.Get($"{collection}", userId)))
                .WaitAsync(TimeSpan.FromSeconds(Patience), host.World.Clock.Source);
            if (
                !documents.Any(static document => document.IsFromCache)
                && (!documents[0].Exists || _syncChecker.IsReadable(documents[0].Fields))
            )
                return ValuesOf(userId, documents);
        }
        catch (Exception exception) when (exception is IOException or TimeoutException)
        {
            Log.Info(Tag, $"The other progress cannot be read: {exception.Message}");
        }
        DBManager.EndScratch();
        return null;
    }

    Dictionary<string, object?> ValuesOf(string userId, CloudDocument[] documents)
    {
        var values = new Dictionary<string, object?>();
        var info = new UserProgressInfo();
        // Whoever has nothing yet begins as a new player.
        if (documents[0].Exists)
        {
            var fields = FieldsOf(documents);
            info.Ledger.UserId = app.UserId;
            var merged = info.Ledger.Merge(userId, fields, isNew: false);
            foreach (var (key, variable) in DBManager.Shared)
                values[key] = merged.GetValueOrDefault(key, variable.GetValue());
            foreach (var (key, value) in fields)
                values.TryAdd(key, value);
            info.ProgressFetched(isFull: true);
            // The next start asks for news, and greets him.
            info.RestoreBegins();
        }
        values[UserProgressInfoJson.Key] = Json.Write(info);
        values[app.UserId.Key] = userId;
        return values;
    }
}
