using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.LiveOps;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>Whom the player shoots against: the server finds him a group for the day, and keeps its scores.</summary>
sealed class ArcheryEventGroups(RemoteContent remote, LeaderboardSystem leaderboards, DBString recordJson)
{
    const string ARCHERYEVENT_SCORE_KEY = "ArcheryEventScore";
    const int Success = 200;

    // Of the last fetch, until he wins again.
    IReadOnlyList<LeaderboardPlace>? _players;

    ArcheryEventUserData UserData => recordJson.Read<ArcheryEventUserData>();

    /// <returns>The group's name; empty when the server has none.</returns>
    public async Task<string> Join(int eventId)
    {
        var question = new { event_id = $"archery_{eventId}", user_id = remote.App.UserId.Value };
        var reply = await remote.Outside.Server.Post(remote.ServerEndpoints.ArcheryURL, Json.Write(question));
        return reply.Code == Success && Json.TryRead<ArcheryEventInviteResponseData>(reply.Text, out var read) ? read.uuid.Trim() : "";
    }

    /// <summary>The next who asks hears what is true then.</summary>
    public void Forget() => _players = null;

    /// <summary>All who are in the player's group, the best first.</summary>
    /// <returns>Null when nobody answers; nobody when there is no such group.</returns>
    public async Task<IReadOnlyList<LeaderboardPlace>?> GetPlayers()
    {
        if (_players is { Count: > 0 } known)
            return known;
        var asked = UserData;
        if (!ServerTime.IsAvailable || asked.CurrentEventKey.Length == 0)
            return null;
        var players = await Read(asked);
        var run = UserData;
        // He may have won a level meanwhile.
        if (players is null || (run.CurrentEventKey, run.Score) != (asked.CurrentEventKey, asked.Score))
            return players;
        _players = players;
        // With the day his place is settled.
        if (run.State != GameEventState.Active)
            return players;
        run.Rank = RankOfUser(players);
        run.TotalPlayersCount = players.Count;
        recordJson.Write(run);
        return players;
    }

    /// <summary>From 1 on; 0 for who is not among them.</summary>
    public static int RankOfUser(IReadOnlyList<LeaderboardPlace> players) => players.ToList().FindIndex(static place => place.IsUser) + 1;

    /// <inheritdoc cref="GetPlayers"/>
    public async Task<IReadOnlyList<LeaderboardPlace>?> Read(ArcheryEventUserData run)
    {
        await leaderboards.LastUpload;
        if (await Fetch(run.CurrentEventKey) is not { } document)
            return null;
        var rows = document
            .Fields.Where(static entry => entry.Value is IReadOnlyDictionary<string, object?>)
            .Select(static entry => new LeaderboardRow(
                (IReadOnlyDictionary<string, object?>)entry.Value!,
                ARCHERYEVENT_SCORE_KEY,
                entry.Key
            ));
        // The server may not have heard of his last win.
        return LeaderboardPlace.Order(rows, run.UserId, run.Score);
    }

    async Task<CloudDocument?> Fetch(string group)
    {
        string problem = "Loaded from cache.";
        try
        {
            var document = await remote.Outside.Cloud.Get(LeaderboardSystem.ARCHERY_LEADERBOARD_COLLECTION_KEY, group);
            if (!document.IsFromCache)
                return document;
        }
        catch (IOException exception)
        {
            problem = exception.Message;
        }
        Log.Error("Archery", $"The group cannot be read. {problem}");
        return null;
    }

    sealed class ArcheryEventInviteResponseData
    {
        public string uuid = "";
    }
}
