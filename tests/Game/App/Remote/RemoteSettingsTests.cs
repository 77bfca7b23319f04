using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class RemoteSettingsTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public RemoteSettingsTests()
    {
        _player = new(device => _game = new(device));
        _player.Wait(1);
    }

    FirebaseRemoteData Data => _game.Remote.FirebaseRemoteData;

    [Fact]
    public void An_edit_counts_at_the_next_fetch_and_a_mistake_costs_only_itself()
    {
        int version = Data.FirebaseRemoteConfigVersion;
        Edit("TessaSortQuailitySettings", """{"IsEnabled":true,"ShowGameBoostButton":false}""");
        Assert.True(_game.Remote.TessaQualitySetiingsConfig.ShowGameBoostButton);
        Fetch();
        Fetch();
        Assert.False(_game.Remote.TessaQualitySetiingsConfig.ShowGameBoostButton);
        Assert.Equal(version + 1, Data.FirebaseRemoteConfigVersion.Value);

        Edit("TessaSortQuailitySettings", """{"IsEnabled":""");
        Edit("CountryTiersDefinition", """{"Tiers":7}""");
        Edit("ServerEndpoints", """{"IsEnabled":true,"LeaderboardURL":"https://moved.example/top"}""");
        Edit("values", """{"ServerTimeEnabled":"perhaps","CacheExpirationSecond":4294967297,"min_app_version_android":"two"}""");
        Fetch();
        Assert.False(_game.Remote.TessaQualitySetiingsConfig.ShowGameBoostButton);
        Assert.Equal("https://moved.example/top", _game.Remote.ServerEndpoints.LeaderboardURL);
        Assert.True(_game.Remote.ServerTimeSystem.ServerTimeEnabled);
        Assert.Equal(1, Data.CacheExpirationSecond.Value);
        Assert.Equal(4, _player.Errors.Count);
        _player.Restart();
        // Not even a restart brings the broken table into force, which would let everybody in.
        Assert.False(_game.Remote.CountryTierInfoSystem.IsValidRegion("tier9", "both"));
    }

    [Theory]
    [InlineData("1.0.0", true)]
    [InlineData("99.0", false)]
    public void A_game_that_is_too_old_says_so_at_each_fetch(string least, bool isNewEnough)
    {
        int calls = 0;
        Data.UpdateRequired.Handler += () => calls++;
        Edit("values", $$"""{"min_app_version_android":"{{least}}"}""");
        Fetch();
        Fetch();
        Assert.Equal(isNewEnough, Data.HasMinAppVersion);
        Assert.Equal(isNewEnough ? 0 : 2, calls);
    }

    [Theory]
    [InlineData(Failure.Offline)]
    [InlineData(Failure.Slow)]
    [InlineData(Failure.ErrorReply)]
    [InlineData(Failure.WrongTypes)]
    [InlineData(Failure.Empty)]
    public void Whatever_fails_outside_the_game_goes_on_with_what_it_had(Failure failure)
    {
        Edit("ServerEndpoints", """{"IsEnabled":true,"LeaderboardURL":"https://moved.example/top"}""");
        Fetch();
        File.WriteAllText(
            Path.Combine(_player.Device.DataFolder, "settings.json"),
            $$$"""
            {"Failures":{"RemoteSettings":"{{{failure}}}","Server":"{{{failure}}}","Geolocation":"{{{failure}}}","Reports":"{{{failure}}}"}}
            """
        );
        _player.Restart();
        _player.Wait(3);
        Assert.False(ServerTime.IsAvailable);
        Assert.Equal(_player.Time.Calendar.UtcDateTime, ServerTime.Now);
        _player.Wait(9);
        Assert.Equal(failure == Failure.Slow, ServerTime.IsAvailable);
        Assert.Equal("https://moved.example/top", _game.Remote.ServerEndpoints.LeaderboardURL);
        Assert.True(_game.Remote.TessaQualitySetiingsConfig.ShowGameBoostButton);
        Assert.DoesNotContain(_player.Errors, error => error.Tag == "MainThread");
    }

    [Fact]
    public void A_test_of_difficulty_knows_how_rich_the_player_is()
    {
        int coins = _game.Economy.Coin.Balance + 1000;
        Edit(
            "DDIncreaseTestConfig",
            $$"""{"IsEnabled":true,"IsFeatureEnabled":true,"TestType":2,"CoinsThreshold":{{coins}},"DDValue":20}"""
        );
        Fetch();
        Assert.Equal(1, _game.Board.DDIncreaseTestConfig.GetHexCountPercentage());
        _game.App.DebuggerOptions.Run("AddCoins");
        Assert.Equal(1.2f, _game.Board.DDIncreaseTestConfig.GetHexCountPercentage());
    }

    public void Dispose() => _player.Dispose();

    void Edit(string key, string text)
    {
        string folder = Directory.CreateDirectory(Path.Combine(_player.Device.DataFolder, "remote")).FullName;
        File.WriteAllText(Path.Combine(folder, key + ".json"), text);
    }

    void Fetch()
    {
        Data.FetchDataAsync();
        _player.Frame();
    }
}
