/*
 * Feeds levels with content that is damaged, absurd or impossible to build, and checks that play
 * goes on. The damage comes in by different ways: a kept board changed as text, huge numbers in a
 * drawn cell, a wrong number of colours in the level's JSON, and a cell state that throws. The
 * last test is about which level follows a lost one when there are no more. PlayedLevel serves
 * where one board is enough, and Finger where the whole game has to be entered and restarted.
 */
using System.Text.RegularExpressions;
using TessaSort.Board;
using TessaSort.DevTools;

namespace TessaSort.Tests.Level;

public sealed class BrokenLevelTests
{
    [Theory]
    [InlineData("""("Cells":\[)""", "null,")]
    [InlineData("""("Types":)\[\d+""", "{},\"x\":[0")]
    [InlineData("""("Types":\[)\d+""", "9999")]
    [InlineData("""("State":)0""", "9999")]
    [InlineData("""("Row":)0""", "-2000000000")]
    [InlineData("""("Pieces":\[)""", "null,")]
    [InlineData("""("Goals":\[)""", "null,")]
    [InlineData("""("Goals":\[{"Type":)\d+""", "9999")]
    public void A_kept_board_with_an_absurd_part_costs_no_more_than_itself(string part, string absurd)
    {
        using var level = new PlayedLevel(["01 . . 12", "3 . . 4"]);
        level.Put(2, 0, 1);
        level.Player.Wait(3);
        string kept = level.Board.SaveJson;
        // Group 1 of the pattern stays, and what was matched behind it gives way to the absurd
        // part: "State":0 becomes "State":9999. Each match in the text is changed, not only the
        // first.
        level.Board.SaveJson.SetValue(Regex.Replace(kept, part, match => match.Groups[1].Value + absurd));
        // If the pattern found nothing, the board would be intact and the rest would prove
        // nothing.
        Assert.NotEqual(kept, level.Board.SaveJson);
        level.Player.Frame();
        level.Player.KillAndRestart();
        level.Player.Wait(3);
        // A stack can still be put down after the restart.
        level.Put(0, 0, 2);
        Assert.EndsWith("0 4", level.Stacks);
        Assert.All(level.Board.LevelGoalTracker.Goals, goal => Assert.True(Enum.IsDefined(goal.Type)));
    }

    [Theory]
    [InlineData("CandyMachine{'Id':1} Candy2000000000{'Id':1}")]
    [InlineData("Honey3{'DropsToThrow':99}")]
    [InlineData("GemBox2{'GemsToThrow':99}")]
    [InlineData("FireCracker2{'Flying':2000000000}")]
    [InlineData("Doll2/2000000000")]
    [InlineData("CarParking2000000000")]
    [InlineData("Cost2000000000")]
    public void One_absurd_number_of_a_cell_takes_neither_all_memory_nor_the_players_evening(string cell)
    {
        // Read before the level is built, so that building counts as well as the twenty seconds of
        // play. The number includes memory that has been collected since, and so shows a long loop
        // of small allocations too.
        long before = GC.GetAllocatedBytesForCurrentThread();
        using var level = new PlayedLevel([$"{cell} . . 0", ". . . 1"], goals: ["AnyColor 50"]);
        level.Player.Wait(20);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200_000_000);
        // A cell that worked through an absurd number one by one would still be in transition
        // after twenty seconds.
        Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.InTransitionState);
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(99)]
    public void No_thing_asks_for_a_colour_that_there_is_not_whatever_the_level_says(int colors)
    {
        var drawn = DrawnLevel.Of(["GeneratorNuts1/99 . .", "GeneratorNuts1/99 . GeneratorNuts1/99"], goals: ["AnyColor 50"]);
        Array.ForEach(drawn.Thresholds, step => step.MaxTypes = colors);
        // The changed level goes through its JSON, so the absurd number of colours takes the way
        // of a level that is read.
        using var level = new PlayedLevel(LevelConfig.FromJson(drawn.GetJson())!);
        Assert.Equal(3, level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.GeneratorNuts));
        // RequiredType holds one bit for each colour. With n colours the greatest value has the n
        // lowest bits set, and anything above it would ask for a colour that does not exist.
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.InRange((int)cell.RequiredType, 0, (1 << HexTypes.ColorCount) - 1));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_goes_on_without_what_cannot_be_built_and_can_still_be_won(bool failsLater)
    {
        const int levelWithWood = 9;
        using var finger = new Finger(levelWithWood, 0.1f, 0);
        finger.EnterLevel();
        // With the usual cell state the goal is still open, so its completion below comes from the
        // wood that could not be built.
        Assert.False(finger.Game.Board.LevelGoalTracker.IsGoalTypeCompleted(LevelGoalType.Wood));
        finger.Player.KillAndRestart();

        // What has been kept is of no use with it either.
        var board = finger.Game.Board;
        // Registered after the restart and before the level is entered, so that the board about to
        // be built uses it.
        board.CellStateFactory.Add(new(CellState.Wood), setup => new Broken(setup, failsLater));
        finger.EnterLevel();
        // The second entry counts as a new attempt: the level began again instead of going on from
        // the kept board.
        Assert.Equal(2, finger.Game.Level.RolodexLevelAttempts.Value);
        Assert.DoesNotContain(board.GridSystem.Cells.Values, cell => cell.State == CellState.Wood);
        // A goal for wood that is not there would make the level impossible to win.
        Assert.True(board.LevelGoalTracker.IsGoalTypeCompleted(LevelGoalType.Wood));
        Assert.NotEmpty(finger.Player.Errors);
        finger.Player.Errors.Clear();
    }

    [Theory]
    [InlineData(300)]
    [InlineData(-5)]
    public void After_the_last_level_a_lost_one_comes_again_also_when_the_game_was_closed(int highestLevelPlayed)
    {
        using var finger = new Finger(3, 0.1f, 0);
        finger.Game.App.DebuggerOptions.Set("Level", 300);
        finger.Game.Board.HighestLevelPlayed.SetValue(highestLevelPlayed);
        finger.EnterLevel();
        // The hash tells which level it was, since the number alone does not say what is played
        // after the last one.
        var lost = finger.Game.Level.GameState.LevelConfig!.Hash;
        for (int i = 0; i < 5; i++)
        {
            // Lives are refilled in each round, so that five losses do not keep the player out.
            finger.Game.App.DebuggerOptions.Run("RefillLives");
            finger.Game.App.DebuggerOptions.Run("LevelFail");
            finger.Player.Frame();
            finger.Player.KillAndRestart();
            finger.EnterLevel();
            Assert.Equal(lost, finger.Game.Level.GameState.LevelConfig!.Hash);
        }
    }

    /// <summary>
    /// Throws in its constructor, or, if failsLater is set, lets itself be made and throws in
    /// PostInit. OnDestroy throws as well, so clearing it away must withstand a second failure.
    /// </summary>
    sealed class Broken : ACellState
    {
        public Broken(CellStateSetup setup, bool failsLater)
            : base(setup)
        {
            if (!failsLater)
                throw new InvalidOperationException("It cannot be made.");
        }

        public override void PostInit() => throw new InvalidOperationException("It cannot begin.");

        public override void OnDestroy() => throw new InvalidOperationException("It cannot end.");
    }
}
