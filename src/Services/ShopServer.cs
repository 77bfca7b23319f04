using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The server that recommends things in the store, as it ships. It knows no other players, only what this one has bought more than once.
/// </summary>
public static class ShopServer
{
    const int MostOffers = 3;

    public static void AnswerAt(GameServer server) => server.Answer("/api/shop/get-recommended-product", Recommend);

    static object Recommend(string text)
    {
        string book = Json.Read<Request>(text).UserState.IAPRecords;
        List<Purchase> purchases = book.Length > 0 ? Json.Read<Book>(book).Records : [];
        var favourites = purchases.CountBy(purchase => purchase.SkuId).Where(product => product.Value > 1);
        return new
        {
            status = true,
            data = favourites.OrderByDescending(product => product.Value).Select(product => product.Key).Take(MostOffers).ToList(),
        };
    }

    sealed class Request
    {
        public State UserState = new();
    }

    sealed class State
    {
        public string IAPRecords = "";
    }

    sealed class Book
    {
        public List<Purchase> Records = [];
    }

    sealed class Purchase
    {
        public string SkuId = "";
    }
}
