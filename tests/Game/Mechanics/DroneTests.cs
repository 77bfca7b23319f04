/*
 * Sends drones from pad to pad and home by hitting cells, and checks which cells hold a drone and
 * when the goal counts. The tests build a `PlayedLevel` from text and act on it through `Hit`,
 * while `States` reads columns 0, 2 and 4 as one string. A pad without its drone ignores hits, so
 * time has to pass or the level has to restart between the last hit on one cell and the first on
 * the next.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class DroneTests
{
    // A pad for one hit and one for two, and a home for one. Another drone waits on a pad of its own.
    const string Way = "DronePad2/1:011 . DronePad1/1 . DroneHandler1/1 . DronePad1/2 DroneHandler1/2";

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    public void It_goes_from_pad_to_pad_and_home_and_counts_when_it_leaves(int framesPerSecond)
    {
        using var level = new PlayedLevel([Way]);
        Assert.Equal("DronePad Drone DroneHandler", States(level));
        // Nobody reaches a home or a pad without its drone.
        Hit(level, 4);
        Hit(level, 0);
        // The first hit sends the drone off. The second comes before any frame and must be lost:
        // the pad in column 0 still asks for both of its own hits below.
        Hit(level, 2);
        Hit(level, 2);
        Wait(level, framesPerSecond);
        Assert.Equal("Drone Open DroneHandler", States(level));
        Hit(level, 0);
        Wait(level, framesPerSecond);
        Assert.Equal("Drone Open DroneHandler", States(level));
        Hit(level, 0);
        Wait(level, framesPerSecond);
        Assert.Equal(("Open Open DroneHandler", 0), (States(level), level.Achieved(LevelGoalType.Drone)));
        Hit(level, 4);
        // Counting is due at the hit itself, with no frame in between; only the opening of the
        // home gets time.
        Assert.Equal(1, level.Achieved(LevelGoalType.Drone));
        Wait(level, framesPerSecond);
        Assert.Equal("Open Open Open", States(level));
        // A stack that waited under a pad is there now, and the other drone has not moved.
        Assert.Equal("011", DrawnLevel.Text(level[0, 0].GetHexTypes));
        Assert.Equal(CellState.Drone, level[0, 6].State);
        Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.InTransitionState);
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1.5f)]
    [InlineData(2.5f)]
    [InlineData(5)]
    public void Whenever_the_player_leaves_it_goes_on_from_where_it_was_sent(float seconds)
    {
        using var level = new PlayedLevel(["DronePad1/1 . DronePad2/1 . DroneHandler1/1"]);
        Hit(level, 0);
        LeaveFor(level, seconds);
        Assert.Equal("Open Drone DroneHandler", States(level));
        Hit(level, 2);
        LeaveFor(level, seconds);
        Hit(level, 2);
        LeaveFor(level, seconds);
        Hit(level, 4);
        LeaveFor(level, seconds);
        Assert.Equal(("Open Open Open", 1), (States(level), level.Achieved(LevelGoalType.Drone)));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("Drone1/3 . .")]
    [InlineData("DroneHandler0/3 . .")]
    public void One_without_pads_or_a_home_can_still_be_earned(string row)
    {
        // A drone with no home and a home with no drone both open after one hit and count once.
        using var level = new PlayedLevel([row]);
        Hit(level, 0);
        level.Player.Wait(6);
        Assert.Equal((CellState.Open, 1), (level[0, 0].State, level.Achieved(LevelGoalType.Drone)));
    }

    static void Hit(PlayedLevel level, int col) => level[0, col].DamageCell(updateGoal: true);

    static string States(PlayedLevel level) => $"{level[0, 0].State} {level[0, 2].State} {level[0, 4].State}";

    /// <summary>
    /// With 0 seconds the restart comes straight after the hit. The second at the end lets the
    /// restored level run before it is read or hit again.
    /// </summary>
    static void LeaveFor(PlayedLevel level, float seconds)
    {
        level.Player.Wait(seconds);
        level.Player.Restart();
        level.Player.Wait(1);
    }

    // Longer than any flight.
    static void Wait(PlayedLevel level, int framesPerSecond)
    {
        // Seven seconds at the given rate: 7 * 60 = 420 short frames, or 7 * 15 = 105 long ones.
        for (int i = 0; i < 7 * framesPerSecond; i++)
        {
            level.Player.Time.Advance(TimeSpan.FromSeconds(1.0 / framesPerSecond));
            level.Player.Device.Frame();
        }
    }
}
