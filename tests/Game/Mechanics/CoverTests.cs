/*
 * Checks the covers and locks that keep a cell closed: layers that lose one for a clear beside
 * them, and locks that count cleared tiles. Most tests drop a single tile beside nine of the same
 * colour, which clears ten, and then read the state or cost of cell [0, 0]. Others hit a cell
 * directly or restart midway. The last two look at the time between a cell opening and its being
 * ready for use.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CoverTests
{
    [Theory]
    [InlineData("Wood1:3", CellState.Open)]
    [InlineData("Wood2:3", CellState.Wood)]
    [InlineData("Ice1:3", CellState.Open)]
    [InlineData("Ice3:3", CellState.Ice)]
    [InlineData("Cost10", CellState.Open)]
    [InlineData("Cost11", CellState.Cost)]
    [InlineData("LockHighRise10:3", CellState.Open)]
    [InlineData("LockHighRise11:3", CellState.LockHighRise)]
    [InlineData("FridgeCan1", CellState.FridgeCan)]
    public void A_clear_beside_it_takes_one_layer_or_counts_for_the_lock(string covered, CellState after)
    {
        using var level = new PlayedLevel([$"{covered} . 222222222"], tray: ["2", "1", "0"]);
        // Puts tray stack 0 on row 0, column 1. Its tile makes ten with the nine beside it, so
        // Cost10 opens and Cost11 is left with 1, while wood and ice lose a single layer.
        level.Put(0, 0, 1);
        level.Player.Wait(5);
        Assert.Equal(after, level.Board.GridSystem.Cells[(0, 0)].State);
        Assert.Equal(10, level.Board.LevelGoalTracker.TotalHexMerged);
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("Cost0")]
    [InlineData("Wood0:3")]
    [InlineData("Ice0:3")]
    [InlineData("LockHighRise0:3")]
    public void What_costs_nothing_is_open_from_the_start(string covered)
    {
        using var level = new PlayedLevel([$"{covered} . 2"]);
        level.Player.Wait(1);
        Assert.Equal(CellState.Open, level.Board.GridSystem.Cells[(0, 0)].State);
    }

    [Theory]
    [InlineData("Cost4", "Cost5")]
    [InlineData("LockHighRise4", "LockHighRise5")]
    public void A_stack_that_is_hit_counts_for_the_locks_once(string opens, string stays)
    {
        // The hit removes four tiles, which is just enough for the 4. Counted twice they would be
        // eight and open the 5 as well.
        using var level = new PlayedLevel([$"{opens} 2222 {stays}"]);
        level.Board.GridSystem.Cells[(0, 1)].DamageCell(updateGoal: true);
        level.Player.Wait(2);
        Assert.Equal(CellState.Open, level.Board.GridSystem.Cells[(0, 0)].State);
        Assert.NotEqual(CellState.Open, level.Board.GridSystem.Cells[(0, 2)].State);
    }

    [Fact]
    public void Tiles_flow_only_once_they_are_free()
    {
        using var level = new PlayedLevel(["Ice1:133 . 222222222", "3 - -"], tray: ["1", "2", "0"]);
        level.Player.Wait(3);
        // The tiles under the ice and the lone 3 on row 0 have stayed where they were, since a
        // covered stack takes no part in sorting.
        Assert.Equal("133 . 222222222 3", level.Stacks);
        level.Put(1, 1, 1);
        level.Player.Wait(6);
        // Three 3s mean that none was lost or doubled on the way, and the next check that they
        // ended up in one stack.
        Assert.Equal(3, level.Stacks.Count(letter => letter == '3'));
        Assert.Contains("333", level.Stacks);
    }

    [Fact]
    public void What_is_left_of_a_lock_comes_back_with_the_board()
    {
        using var level = new PlayedLevel(["Cost25 . 222222222"], tray: ["2", "1", "0"]);
        level.Put(0, 0, 1);
        level.Player.Wait(5);
        level.Player.KillAndRestart();
        level.Player.Wait(3);
        // Ten of the 25 were cleared before the game was killed, so 15 must be left.
        Assert.Equal((CellState.Cost, 15), (level.Board.GridSystem.Cells[(0, 0)].State, level.Board.GridSystem.Cells[(0, 0)].Cost));
    }

    [Theory]
    [InlineData("Cost25")]
    [InlineData("LockHighRise25:3")]
    [InlineData("Curtain25>Wood1")]
    [InlineData("WaitingCellStack WaitingCell25")]
    public void What_waits_for_cleared_tiles_says_how_many_are_left(string waiting)
    {
        using var level = new PlayedLevel([$"{waiting} . 222222222"], tray: ["2", "1", "0"]);
        Assert.Equal("25", Number());
        // The free cell is the last but one on the board. Counting from the end finds it in the
        // waiting-cell case too, where two cells stand before it instead of one.
        level.Put(0, 0, level.Board.GridSystem.Cells.Count - 2);
        level.Player.Wait(5);
        Assert.Equal("15", Number());
        level.Player.KillAndRestart();
        level.Player.Wait(3);
        Assert.Equal("15", Number());

        // Takes the last lettering drawn under the cell, so the test follows the number the player
        // sees and not the cell's Cost.
        string Number() => level[0, 0].FindAll<Sprite>().Select(sprite => sprite.Picture).OfType<Lettering>().Last().Text;
    }

    [Fact]
    public void Left_while_it_vanishes_an_empty_box_does_not_fill_again()
    {
        using var level = new PlayedLevel(["FridgeCan1/1 . 222222222"], tray: ["2", "1", "0"]);
        level.Put(0, 0, 1);
        // Stops at the moment when the cost is used up but the cell may still be closing, which is
        // when a restart could bring the box back.
        level.Player.WaitUntil(() => level.Board.GridSystem.Cells[(0, 0)].Cost == 0);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal(CellState.Open, level.Board.GridSystem.Cells[(0, 0)].State);
    }

    [Fact]
    public void Nobody_takes_a_cell_before_the_player_has_seen_what_it_gave()
    {
        using var level = new PlayedLevel(["Ice1:0"]);
        var honey = HoneyCellState.Settings;
        level[0, 0].DamageCell(updateGoal: true);
        // The cell has just been hit and is not offered to the honey yet; two seconds later the
        // same filter lets it through.
        Assert.Empty(honey.FilterInteractableCells([level[0, 0]]));
        level.Player.Wait(2);
        Assert.Single(honey.FilterInteractableCells([level[0, 0]]));
    }

    [Fact]
    public void A_hammer_does_no_harm_to_a_cell_that_opens_under_it()
    {
        using var level = new PlayedLevel(["Wood1 ."]);
        // The booster is started first and the direct hit opens the wood before the booster's own
        // blow, which must then not push the cost below 0.
        level.Loop.Boosters.Execute(level.Loop.Boosters.Actions[0], level[0, 0]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        Assert.Equal((CellState.Open, 0), (level[0, 0].State, level[0, 0].Cost));
    }
}
