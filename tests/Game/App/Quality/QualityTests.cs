using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class QualityTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public QualityTests()
    {
        _player = new(device => _game = new(device));
        _player.Wait(1);
    }

    TessaQualitySettings Quality => _game.Remote.TessaQualitySettings;

    [Fact]
    public void The_game_boost_draws_less_until_it_is_switched_off()
    {
        Quality.PerformanceModeEnabled.SetValue(true);
        Quality.ApplyGameBoost(true);
        Assert.InRange(_player.World.Screen.Detail, 0.5f, 0.9f);

        _player.Restart();
        Quality.ApplyInGameQualitySettings();
        Assert.InRange(_player.World.Screen.Detail, 0.5f, 0.9f);
        Quality.ApplyGameBoost(false);
        Assert.Equal(1, _player.World.Screen.Detail);
    }

    public void Dispose() => _player.Dispose();
}
