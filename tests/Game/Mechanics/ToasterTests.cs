/*
 * Checks toasters, which are charged by one clear and throw two toasts at the next. Cost 2 means
 * empty and cost 1 means charged; the toasts are counted as goals and the cost goes back to 2.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class ToasterTests
{
    [Theory]
    [InlineData("Toaster2", 0, 1)]
    [InlineData("Toaster1", 2, 2)]
    [InlineData("Toaster7", 0, 1)]
    public void Every_second_clear_beside_it_earns_two_toasts(string toaster, int earned, int charge)
    {
        using var level = new PlayedLevel([$"{toaster} . 222222222"], tray: ["2", "1", "0"]);
        level.Put(0, 0, 1);
        level.Player.Wait(5);
        // The single clear charges a toaster of 2 and fires one of 1. A 7 is beyond the range and
        // is treated as 2.
        Assert.Equal((earned, charge), (level.Achieved(LevelGoalType.Toaster), level[0, 0].Cost));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Toasts_in_the_air_count_once_when_the_game_is_left()
    {
        using var level = new PlayedLevel([". Toaster1 ."]);
        for (int i = 0; i < 4; i++)
            level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(0.3f);
        level.Player.Restart();
        level.Player.Wait(2);
        // From cost 1 the four hits throw, charge, throw and charge: four toasts and a cost of 1.
        Assert.Equal((4, 1), (level.Achieved(LevelGoalType.Toaster), level[0, 1].Cost));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void When_nobody_needs_more_toast_every_toaster_stops()
    {
        using var level = new PlayedLevel(["Toaster1 . Toaster2"], goals: ["Toaster 4", "Red 10"]);
        foreach (int col in new[] { 0, 0, 0, 0, 2 })
            level[0, col].DamageCell(updateGoal: true);
        level.Player.Wait(5);
        // The third hit on the left toaster earns the last toast that is needed. The two hits
        // after it change nothing, so both toasters remain at 2.
        Assert.Equal((4, 2, 2), (level.Achieved(LevelGoalType.Toaster), level[0, 0].Cost, level[0, 2].Cost));
        Assert.Empty(level.Player.Errors);
    }
}
