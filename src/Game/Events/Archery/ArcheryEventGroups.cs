using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>Whom the player shoots against: the server finds him a group for the day, and keeps its scores.</summary>
sealed class ArcheryEventGroups(RemoteContent remote, LeaderboardSystem leaderboards)
{
    const string ARCHERYEVENT_SCORE_KEY = "ArcheryEventScore";
    const int Success = 200;

    /// <returns>The group's name; empty when the server has none.</returns>
    public async Task<string> Join(int eventId)
    {
        var question = new { event_id = $"archery_{eventId}", user_id = remote.App.UserId.Value };
        var reply = await remote.Outside.Server.Post(remote.ServerEndpoints.ArcheryURL, Json.Write(question));
        return reply.Code == Success && Json.TryRead<ArcheryEventInviteResponseData>(reply.Text, out var read) ? read.uuid.Trim() : "";
    }

    /// <summary>All who are in a group, the best first.</summary>
    /// <param name="score">The player's own, of which the server may not have heard yet.</param>
    /// <returns>Null when nobody answers; nobody when there is no such group.</returns>
    public async Task<IReadOnlyList<LeaderboardPlace>?> Read(string group, int score)
    {
        await leaderboards.LastUpload;
        if (await Fetch(group) is not { } document)
            return null;
        var rows = document
            .Fields.Where(static entry => entry.Value is IReadOnlyDictionary<string, object?>)
            .Select(static entry => new LeaderboardRow(
                (IReadOnlyDictionary<string, object?>)entry.Value!,
                ARCHERYEVENT_SCORE_KEY,
                entry.Key
            ));
        return LeaderboardPlace.Order(rows, remote.App.UserId, score);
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
