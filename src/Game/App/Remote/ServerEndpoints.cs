/*
 * Builds each server address when it is asked for, so a changed remote document or setting counts
 * from the next read. Address prefers the remote text, then the server from the settings, then
 * GameServer.Address. Only the geolocation address needs a further step, which completes it with
 * this machine's key.
 */
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Where the game finds its servers. Each can be moved from afar.</summary>
public sealed class ServerEndpoints(DBString remoteJsonVariable, ServiceSettings settings)
    : FirebaseJsonRemoteConfig<ServerEndpointInfo>(remoteJsonVariable)
{
    const string KeyGoesHere = "key=";

    public string LevelCompleteURL => Address(Data.LevelCompleteURL, settings.RankingServer, "/api/level-complete");

    public string LeaderboardURL => Address(Data.LeaderboardURL, settings.RankingServer, "/api/leaderboard/fetch");

    public string ArcheryURL => Address(Data.ArcheryURL, settings.AccountServer, "/events/get-bucket");

    public string UserNamesURL => Address(Data.UserNamesURL, settings.RankingServer, "/api/users/get-random-profiles");

    public string AccountDeleteURL => Address(Data.AccountDeleteURL, settings.AccountServer, "/account/delete");

    public string ServerTimeURL => Address(Data.ServerTimeURL, settings.RankingServer, "/getUTCTimestamp");

    public string HallOfFameURL => Address(Data.HallOfFameURL, settings.RankingServer, "/api/leaderboard/hall-of-fame");

    /// <summary>Empty when the server wants an access key and this machine has none.</summary>
    public string IPAddressInfoURL
    {
        get
        {
            // Only a server named in the settings gets the key parameter; the fallback on
            // GameServer goes out without it.
            string key = settings.GeolocationServer.Length > 0 ? "&" + KeyGoesHere : "";
            string address = Address(Data.IPAddressInfoURL, settings.GeolocationServer, "/json/?fields=61439" + key);
            if (!address.EndsWith(KeyGoesHere))
                return address;
            // Also reached by a remote address that ends in "key=".
            return settings.GeolocationKey.Length > 0 ? address + settings.GeolocationKey : "";
        }
    }

    public string UserTagURL => Address(Data.UserTagURL, settings.RankingServer, "/api/user/get-tag");

    public string RecommendedShopURL => Address(Data.RecommendedShopURL, settings.RankingServer, "/api/shop/get-recommended-product");

    /// <summary>
    /// The empty remote text makes Address skip the document, so only settings or GameServer decide
    /// here.
    /// </summary>
    public string AccountConnectURL => Address("", settings.AccountServer, "/account/connect");

    public string AccountLogoutURL => Address("", settings.AccountServer, "/account/logout");

    public string ABTestEntryURL => Address("", settings.AccountServer, "/ABTesting/user-entered-test");

    string Address(string remote, string server, string path)
    {
        if (Data.IsEnabled && !string.IsNullOrWhiteSpace(remote))
            return remote;
        // The paths begin with a slash, so "server/" and "/account/delete" join to
        // "server/account/delete".
        return (server.Length > 0 ? server.TrimEnd('/') : GameServer.Address) + path;
    }
}
