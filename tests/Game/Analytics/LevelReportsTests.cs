using TessaSort.Engine.Play;

namespace TessaSort.Tests.Analytics;

public sealed class LevelReportsTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public LevelReportsTests()
    {
        _player = new(device => _game = new(device));
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _player.Wait(3);
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_level_is_reported_from_its_start()
    {
        var start = _player.ReportsTo("publisher").Single(report => report.GetProperty("event").GetString() == "level_start");
        Assert.Equal(1, start.GetProperty("levelNum").GetInt32());
        Assert.Equal(1, start.GetProperty("attemptNum").GetInt32());
        var data = start.GetProperty("additionalData");
        Assert.False(data.GetProperty("is_tester").GetBoolean());
        Assert.Equal(data.GetRawText().IndexOf(",\"additionalDataSize\"") + 1, data.GetProperty("additionalDataSize").GetInt32());
    }
}
