/*
 * Checks that cars, the stacks written as 8, drive along free cells to a parking cell and count
 * for the goal once. The tests run the board with lost focus, restarts, blocked roads and missing
 * roads. They read the goal together with the remaining stacks, so a car that counts without
 * leaving its cell, or leaves without counting, is noticed.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CarParkingTests
{
    static readonly string[] Street = ["CarParking1", ".", "8", "8", "."];

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    public void Every_car_comes_home_once_however_often_the_player_looks_away(int framesPerSecond)
    {
        using var level = new PlayedLevel(Street);
        // Both rates run for 6 s of device time, and the focus is off in one frame of three,
        // starting with the first.
        for (int frame = 0; frame < 6 * framesPerSecond; frame++)
        {
            level.Player.Time.Advance(TimeSpan.FromSeconds(1.0 / framesPerSecond));
            level.Player.Device.SetFocus(frame % 3 > 0);
            level.Player.Device.Frame();
        }
        Assert.Equal((2, ". . . . ."), (level.Achieved(LevelGoalType.CarParking), level.Stacks));
        level.Player.Restart();
        // Read straight after the restart, without a wait, so cars already home must come from
        // what was kept and must not count again.
        Assert.Equal(2, level.Achieved(LevelGoalType.CarParking));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_car_that_drives_while_the_game_is_closed_comes_home_later()
    {
        // The restart moves through the drive in steps of 0.1 s, from 0 to 1.9 s.
        for (int moment = 0; moment < 20; moment++)
        {
            using var level = new PlayedLevel(Street);
            level.Player.Wait(0.1f * moment);
            level.Player.Restart();
            level.Player.Wait(6);
            Assert.Equal((2, ". . . . ."), (level.Achieved(LevelGoalType.CarParking), level.Stacks));
            Assert.Empty(level.Player.Errors);
        }
    }

    [Fact]
    public void A_car_waits_before_a_stack_and_keeps_its_road_though_another_has_become_shorter()
    {
        // It would have had to wait for the other car, and so goes the longer way.
        using var level = new PlayedLevel(["CarParking1", "8", "8", "1", ".", ".", "CarParking0"]);
        level.Player.Wait(5);
        Assert.Equal((1, ". . 8 1 . . ."), (level.Achieved(LevelGoalType.CarParking), level.Stacks));
        level.Player.Restart();
        // The car at row 4 is two cells from the parking at row 6 and four from the one at row 0.
        // Its path still ends at row 0 after the restart, although the first car has left the
        // short way, so it waits for the stack at row 3 to go.
        Assert.Equal(0, level[4, 0].MovementPath[^1].Index.Row);
        level[3, 0].DamageCell(updateGoal: true);
        level.Player.Wait(5);
        Assert.Equal(2, level.Achieved(LevelGoalType.CarParking));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_car_waits_until_the_cloud_on_its_road_has_gone()
    {
        using var level = new PlayedLevel(["CarParking1", "Steam1", "8"]);
        level[1, 0].DamageCell(updateGoal: true);
        level.Player.Wait(0.15f);
        // Sorting is triggered while the cloud is still leaving, so the car has to find its road
        // open at some later time.
        level.Board.ReValidateSorting.Invoke();
        level.Player.Wait(5);
        Assert.Equal((1, ". . ."), (level.Achieved(LevelGoalType.CarParking), level.Stacks));
    }

    [Fact]
    public void A_car_without_a_road_does_not_stop_the_level()
    {
        using var level = new PlayedLevel(["CarParking0 . 8"], goals: ["CarParking 1", "Red 10"]);
        Assert.Single(level.Player.Errors);
        // The unreachable car is reported as one error and its goal counts as completed, which
        // leaves only Red 10 to play for.
        Assert.True(level.Board.LevelGoalTracker.IsGoalTypeCompleted(LevelGoalType.CarParking));
    }
}
