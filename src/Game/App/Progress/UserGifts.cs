using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Gifts that others put into the player's mailbox. That one was claimed is kept here until the cloud knows it too, so that nobody gets
/// it twice.
/// </summary>
public sealed class UserGifts(Node host, ICloudDocuments cloud, AppContent app)
{
    const string GIFTS_COLLECTION_KEY = "Gifts";
    const string GIFTS_COLLECTION_DATA_KEY = "Data";
    const string GIFTS_COLLECTION_STATUS_KEY = "status";

    Dictionary<string, object?>? _gifts;

    public IReadOnlyDictionary<string, object?>? GetGifts() => _gifts;

    public void FetchGifts() => host.Run(Fetch());

    public void LoadLocalGifts()
    {
        if (Json.TryRead<object>(app.LocalGiftsState, out var gifts))
            _gifts = gifts as Dictionary<string, object?>;
    }

    public void SaveLocalGift()
    {
        if (_gifts is { Count: > 0 })
            app.LocalGiftsState.SetValue(Json.Write(_gifts));
    }

    public void ClaimGift(string key) => SetStatus(key, isClaimed: true);

    /// <summary>For developers.</summary>
    public void DebugUndoClaim(string key)
    {
        Log.Info("DEBUG", $"[USER PROGRESS] Claimed Gift with Key : {key}");
        SetStatus(key, isClaimed: false);
    }

    IEnumerator<Wait> Fetch()
    {
        var read = cloud.Get(GIFTS_COLLECTION_KEY, app.UserId);
        yield return Wait.For(read);
        if (read.IsFaulted || read.Result.IsFromCache)
        {
            LoadLocalGifts();
            yield break;
        }
        if (!read.Result.Fields.TryGetValue(GIFTS_COLLECTION_DATA_KEY, out object? data))
            yield break;
        _gifts = data as Dictionary<string, object?>;
        SaveLocalGift();
        foreach (var (key, isClaimed) in Unsent())
            SetStatus(key, isClaimed);
    }

    void SetStatus(string key, bool isClaimed)
    {
        if (DBManager.IsWiped)
            return;
        if (_gifts?.GetValueOrDefault(key) is not Dictionary<string, object?> gift || !gift.ContainsKey(GIFTS_COLLECTION_STATUS_KEY))
            return;
        gift[GIFTS_COLLECTION_STATUS_KEY] = isClaimed;
        SaveLocalGift();
        var unsent = Unsent();
        unsent[key] = isClaimed;
        app.UnsentGiftClaims.SetValue(Json.Write(unsent));
        host.Run(Send(key, isClaimed));
    }

    // The rest of the gift is for others to say.
    IEnumerator<Wait> Send(string key, bool isClaimed)
    {
        var gift = new Dictionary<string, object?> { [GIFTS_COLLECTION_STATUS_KEY] = isClaimed };
        var fields = new Dictionary<string, object?> { [GIFTS_COLLECTION_DATA_KEY] = new Dictionary<string, object?> { [key] = gift } };
        var commit = cloud.Commit([new(GIFTS_COLLECTION_KEY, app.UserId, fields)]);
        yield return Wait.For(commit);
        var unsent = Unsent();
        if (!commit.IsCompletedSuccessfully || unsent.GetValueOrDefault(key) != isClaimed)
            yield break;
        unsent.Remove(key);
        app.UnsentGiftClaims.SetValue(Json.Write(unsent));
    }

    Dictionary<string, bool> Unsent() => Json.TryRead<Dictionary<string, bool>>(app.UnsentGiftClaims, out var unsent) ? unsent : [];
}
