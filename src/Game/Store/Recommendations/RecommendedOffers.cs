/*
 * Posts the player's id and three of his stored documents to the server and keeps the SKUs it
 * recommends. Fetch replaces Skus, which readers find empty while a request runs and after one
 * that failed.
 */
using System.Text.Json;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Store;

/// <summary>What the server thinks that this player might like. It is asked again at the start of each level.</summary>
public sealed class RecommendedOffers(RemoteContent remote, DBString userId)
{
    public IReadOnlyList<string> Skus { get; private set; } = [];

    public async Task Fetch()
    {
        // Emptied before the await, so that a failure leaves no SKUs from the fetch before.
        Skus = [];
        var request = new StoreRecommendationRequestData
        {
            UserId = userId,
            UserState = DBManager.GetJsonData(DBCollection.UserState),
            Analytics = DBManager.GetJsonData(DBCollection.Analytics),
            IAPRecords = DBManager.GetJsonData(DBCollection.IAPRecords),
        };
        var reply = await remote.Outside.Server.Post(remote.ServerEndpoints.RecommendedShopURL, Json.Write(request));
        try
        {
            // Thrown as a JsonException to share the log line below with unreadable replies.
            if (reply.Code != 200)
                throw new JsonException(reply.Reason);
            // A status of false leaves the list empty and logs nothing.
            if (Json.Read<StoreRecommendationResponseData>(reply.Text) is { status: true } response)
                Skus = response.data;
        }
        catch (JsonException exception)
        {
            Log.Error("STORE", $"Recommended shop fetch failed. Response code = {reply.Code} || error = {exception.Message}");
        }
    }
}
