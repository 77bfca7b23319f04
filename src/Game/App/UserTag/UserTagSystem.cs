using System.Net;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>The group that the server counts the player among. It is asked once in a run; until then the last answer counts.</summary>
public sealed class UserTagSystem(ServerClient server, ServerEndpoints endpoints, DBString userId, Bool canShowEventLogs)
{
    /// <summary>The server has not answered yet, or not so that anybody understands it.</summary>
    public const string NoTag = "no_tag";

    const string Tag = "UT";

    UserTagAPIResponse? _apiResponse;
    bool _isInitialized;

    public UserTagConfig UserTagConfig { get; } = new();

    public DBString UserTagLastResponseJson { get; } = new("UserTagLastResponse", DBCollection.Local);

    public string UserTag => (_apiResponse ??= UserTagLastResponseJson.Read<UserTagAPIResponse>()).data.tag;

    /// <summary>The player is in the main menu.</summary>
    public void FetchUserTag()
    {
        if (!UserTagConfig.IsEnabled)
            return;
        if (!_isInitialized)
            GetTagFromAPI();
        else if (canShowEventLogs)
            Log.Info(Tag, $"User Tag Already Fetched :: {UserTag}");
    }

    async void GetTagFromAPI()
    {
        var request = new UserTagAPIRequest
        {
            UserId = userId,
            UserState = DBManager.GetJsonData(DBCollection.UserState),
            Analytics = DBManager.GetJsonData(DBCollection.Analytics),
            IAPRecords = DBManager.GetJsonData(DBCollection.IAPRecords),
        };
        var reply = await server.Post(endpoints.UserTagURL, Json.Write(request));
        if (reply.Code != 200)
        {
            // What a server says of a failure may have the question in it, and so the player.
            string reason = reply.Code == 0 ? reply.Text : $"{(HttpStatusCode)reply.Code}";
            Log.Error(Tag, $"User tag fetch failed = {reply.Code} || {reason}");
            return;
        }
        if (!Json.TryRead<UserTagAPIResponse>(reply.Text, out var response))
            return;
        (_apiResponse, _isInitialized) = (response, true);
        UserTagLastResponseJson.Write(response);
        if (canShowEventLogs)
            Log.Info(Tag, $"Response: User Tag: {UserTag} || {reply.Text} ");
    }
}
