using TessaSort.App;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class ServerEndpointsTests
{
    readonly ServiceSettings _settings = new();
    readonly DBString _text;
    readonly ServerEndpoints _endpoints;

    public ServerEndpointsTests()
    {
        DBManager.Open(new());
        _text = new("ServerEndpoints", DBCollection.RemoteConfig);
        _endpoints = new(_text, _settings);
    }

    [Theory]
    [InlineData("", "https://game.example/getUTCTimestamp")]
    [InlineData("""{"IsEnabled":false,"ServerTimeURL":"https://moved.example/now"}""", "https://game.example/getUTCTimestamp")]
    [InlineData("""{"IsEnabled":true,"ServerTimeURL":"  "}""", "https://game.example/getUTCTimestamp")]
    [InlineData("""{"IsEnabled":true,"ServerTimeURL":"https://moved.example/now"}""", "https://moved.example/now")]
    public void An_address_is_the_games_own_unless_it_was_moved(string document, string expected)
    {
        _settings.RankingServer = "https://game.example/";
        _text.SetValue(document);
        Assert.Equal(expected, _endpoints.ServerTimeURL);
        Assert.StartsWith(GameServer.Address, _endpoints.AccountDeleteURL);
    }

    [Fact]
    public void A_server_that_wants_a_key_is_not_asked_without_one()
    {
        Assert.StartsWith(GameServer.Address, _endpoints.IPAddressInfoURL);
        _settings.GeolocationServer = "https://where.example";
        Assert.Empty(_endpoints.IPAddressInfoURL);
        _settings.GeolocationKey = "secret";
        Assert.Equal("https://where.example/json/?fields=61439&key=secret", _endpoints.IPAddressInfoURL);
    }
}
