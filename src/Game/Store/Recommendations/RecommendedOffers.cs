using System.Text.Json;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Store;

/// <summary>Asks the server at the start of each level what it would show to this player in the store.</summary>
public sealed class RecommendedOffers(StoreSystem store, RemoteContent remote, DBString userId)
{
    public async Task FetchRecommendedOffers()
    {
        if (!store.MainStoreConfig.Data.RecommendedShopEnabled)
            return;
        store.RecommendedOffers = [];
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
            if (reply.Code != 200)
                throw new JsonException(reply.Text);
            if (Json.Read<StoreRecommendationResponseData>(reply.Text) is { status: true } response)
                store.RecommendedOffers = response.data;
        }
        catch (JsonException exception)
        {
            Log.Error("STORE", $"Recommended shop fetch failed. Response code = {reply.Code} || error = {exception.Message}");
        }
    }
}
