/*
 * Keeps the player's mailbox as a copy in memory, a local text and a document in the cloud. Fetch
 * replaces the copy with the cloud's, or falls back to the local text when the cloud gives no
 * fresh answer. A claim marks the copy, is written to the unsent claims and is then sent; Send
 * strikes it off once the cloud has taken it. What stays unsent goes out again with the next
 * successful Fetch, also for other users of this device.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Gifts that others put into the player's mailbox. That one was claimed, and whose it was, is kept here until the cloud knows it too, so
/// that nobody gets it twice.
/// </summary>
public sealed class UserGifts(Node host, ICloudDocuments cloud, AppContent app)
{
    const string GIFTS_COLLECTION_KEY = "Gifts";
    const string GIFTS_COLLECTION_DATA_KEY = "Data";
    const string GIFTS_COLLECTION_STATUS_KEY = "status";

    /// <summary>
    /// Gifts by their keys, null until some were read. GiftsUserId says whose they are, so the two
    /// belong together.
    /// </summary>
    Dictionary<string, object?>? _gifts;

    /// <summary>Whose gifts this device has.</summary>
    public DBString GiftsUserId { get; } = new("GiftsUserId", DBCollection.Local);

    /// <summary>What was sent to the cloud, and may still be on its way.</summary>
    public Task LastWrite { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// After a change of user the old mailbox may still be in memory; the comparison hides it until
    /// the new one has been fetched.
    /// </summary>
    public IReadOnlyDictionary<string, object?>? GetGifts() => GiftsUserId.Value == app.UserId ? _gifts : null;

    public void FetchGifts() => host.Run(Fetch(app.UserId));

    public void LoadLocalGifts()
    {
        // A text that cannot be read leaves the gifts in memory as they are.
        if (Json.TryRead<object>(app.LocalGiftsState, out var gifts))
            _gifts = gifts as Dictionary<string, object?>;
    }

    public void SaveLocalGift()
    {
        if (_gifts is not null)
            app.LocalGiftsState.SetValue(Json.Write(_gifts));
    }

    public void ClaimGift(string key) => SetStatus(key, isClaimed: true);

    /// <summary>For developers.</summary>
    public void DebugUndoClaim(string key)
    {
        Log.Info("DEBUG", $"[USER PROGRESS] Claimed Gift with Key : {key}");
        SetStatus(key, isClaimed: false);
    }

    IEnumerator<Wait> Fetch(string userId)
    {
        var read = cloud.Get(GIFTS_COLLECTION_KEY, userId);
        yield return Wait.For(read);
        // The player may have changed during the wait, and this answer is then no longer his.
        if (userId != app.UserId)
            yield break;
        // IsFaulted is asked first, because Result would throw on a failed read.
        if (read.IsFaulted || read.Result.IsFromCache)
        {
            LoadLocalGifts();
            yield break;
        }
        var unsent = Unsent();
        // Those that somebody has taken back are gone here, too.
        _gifts = read.Result.Fields.GetValueOrDefault(GIFTS_COLLECTION_DATA_KEY) as Dictionary<string, object?> ?? [];
        GiftsUserId.SetValue(userId);
        // Unsent claims win over the cloud: if it still has status false and true is waiting here,
        // the gift stays claimed.
        foreach (var (key, isClaimed) in unsent.GetValueOrDefault(userId, []))
            Mark(key, isClaimed);
        SaveLocalGift();
        foreach (var (owner, claims) in unsent)
        foreach (var (key, isClaimed) in claims)
            host.Run(Send(owner, key, isClaimed));
    }

    void SetStatus(string key, bool isClaimed)
    {
        // Mark comes last because it changes the gift, which must not happen when one of the other
        // checks refuses.
        if (DBManager.IsWiped || GetGifts() is null || !Mark(key, isClaimed))
            return;
        SaveLocalGift();
        var unsent = Unsent();
        unsent.TryAdd(app.UserId, []);
        unsent[app.UserId][key] = isClaimed;
        // Written down before sending, so a claim outlives a game that closes before the answer.
        app.UnsentGiftClaims.SetValue(Json.Write(unsent));
        host.Run(Send(app.UserId, key, isClaimed));
    }

    bool Mark(string key, bool isClaimed)
    {
        if (_gifts?.GetValueOrDefault(key) is not Dictionary<string, object?> gift || !gift.ContainsKey(GIFTS_COLLECTION_STATUS_KEY))
            return false;
        gift[GIFTS_COLLECTION_STATUS_KEY] = isClaimed;
        return true;
    }

    // Writes only whether the gift was claimed. Everything else in it belongs to whoever sent it.
    IEnumerator<Wait> Send(string userId, string key, bool isClaimed)
    {
        var gift = new Dictionary<string, object?> { [GIFTS_COLLECTION_STATUS_KEY] = isClaimed };
        var fields = new Dictionary<string, object?> { [GIFTS_COLLECTION_DATA_KEY] = new Dictionary<string, object?> { [key] = gift } };
        var commit = cloud.Commit([new(GIFTS_COLLECTION_KEY, userId, fields)]);
        // Completes only when the earlier writes and this one have, and fails if one of them
        // failed.
        LastWrite = Task.WhenAll(LastWrite, commit);
        yield return Wait.For(commit);
        var unsent = Unsent();
        // Read afresh after the wait, as it may have changed. If true was sent and the claim
        // undone meanwhile, false stands here, and the entry stays for the later Send.
        if (!commit.IsCompletedSuccessfully || !unsent.TryGetValue(userId, out var claims) || claims.GetValueOrDefault(key) != isClaimed)
            yield break;
        claims.Remove(key);
        if (claims.Count == 0)
            unsent.Remove(userId);
        app.UnsentGiftClaims.SetValue(Json.Write(unsent));
    }

    Dictionary<string, Dictionary<string, bool>> Unsent() =>
        Json.TryRead<Dictionary<string, Dictionary<string, bool>>>(app.UnsentGiftClaims, out var unsent) ? unsent : [];
}
