using TessaSort.Tests.Level;

namespace TessaSort.Tests.App;

public sealed class QualityTests
{
    [Fact]
    public void The_game_boost_draws_less_until_it_is_switched_off()
    {
        using var finger = new Finger(3, 0, 0);
        float Detail() => finger.Player.World.Screen.Detail;
        finger.Player.WaitUntil(() => finger.IsInMenu);
        finger.Game.Remote.TessaQualitySettings.PerformanceModeEnabled.SetValue(true);

        finger.Player.Restart();
        finger.Player.WaitUntil(() => finger.IsInMenu);
        finger.Player.Wait(1);
        Assert.InRange(Detail(), 0.5f, 0.9f);
        finger.Player.World.Screen.Detail = 1;
        finger.EnterLevel();
        Assert.InRange(Detail(), 0.5f, 0.9f);
        finger.Game.Remote.TessaQualitySettings.ApplyGameBoost(false);
        Assert.Equal(1, Detail());
    }
}
