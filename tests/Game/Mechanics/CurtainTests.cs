/*
 * Checks curtains that hide a cell until enough tiles have been cleared, of one colour if the
 * curtain names one after #. What follows > is the state revealed behind it. The tests clear ten
 * tiles away from the curtain and look at what appears, at the counter shared by neighbouring
 * curtains and at a restart just before opening.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CurtainTests
{
    [Theory]
    [InlineData("Curtain6#0>Wood1:1122", CellState.Wood)]
    [InlineData("Curtain9:1122", CellState.Open)]
    [InlineData("Curtain6#1:1122", CellState.Curtain)]
    [InlineData("Curtain30#0:1122", CellState.Curtain)]
    public void Tiles_of_its_colour_open_it_from_anywhere(string curtain, CellState state)
    {
        using var level = new PlayedLevel([$"{curtain} . . 000000000"], tray: ["0", "1", "2"]);
        level.Put(0, 0, 2);
        level.Player.Wait(6);
        Assert.Equal(state, level[0, 0].State);
        // A closed curtain keeps its stack out of Blocks, while GetHexTypes names the tiles in
        // both cases. Wood behind the curtain does not hide them from Blocks.
        Assert.Equal(state == CellState.Curtain ? 0 : 4, level[0, 0].Blocks.Count);
        Assert.Equal("1122", DrawnLevel.Text(level[0, 0].GetHexTypes));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Neighbours_that_count_the_same_share_a_counter_and_open_together_also_on_a_kept_board()
    {
        using var level = new PlayedLevel(["Curtain20#0 . 0000000000", "Curtain20#0 Curtain20#0 .", ". . Curtain20#0"]);
        level.Player.Wait(5);
        // The ten tiles laid out at the start clear by themselves and take all four curtains from
        // 20 to 10.
        Assert.Equal([10, 10, 10, 10], Curtains().Select(cell => cell.Cost));
        level.Player.Restart();
        level.Player.Wait(1);
        // The three touching curtains show one counter, at [1, 0]; the one at [0, 2] stands apart
        // and has its own. Sorting the indices keeps the check free of the order of the cells.
        Assert.Equal([(0, 2), (1, 0)], Curtains().Where(HasCounter).Select(cell => cell.Index).Order());
        // A hit has no cell from which its tiles could fly.
        level[1, 1].GenerateNewBlocks(10, HexType.Red, isShown: true);
        level[1, 1].PowerupRemove(updateGoal: true);
        var first = level[1, 0];
        level.Player.WaitUntil(() => first.State == CellState.Open);
        // As soon as one curtain is open no other may still be closed; their drawings get three
        // more seconds to go.
        Assert.Empty(Curtains());
        level.Player.Wait(3);
        Assert.Empty(level.Player.World.Root.FindAll<CurtainHex>());
        Assert.Empty(level.Player.Errors);

        Cell[] Curtains() => [.. level.Board.GridSystem.Cells.Values.Where(cell => cell.State == CellState.Curtain)];
        static bool HasCounter(Cell cell) => cell.Find<CurtainCounter>()!.Visible;
    }

    [Theory]
    [InlineData("CupboardPrimary3{'CupboardId':1}", "CupboardSecondary2{'CupboardId':1}")]
    [InlineData("Candy2{'Id':1}", "CandyMachine{'Id':1}")]
    [InlineData("SnakeTail3/1", "SnakeBody1/1")]
    public void What_stands_behind_several_is_whole_when_they_open(string one, string other)
    {
        // Both orders are tried, so neither part may depend on being revealed first.
        foreach (var (far, near) in new[] { (one, other), (other, one) })
        {
            using var level = new PlayedLevel([$"Curtain10>{far}", $"Curtain10>{near}", ".", "2222222222"]);
            level.Player.Wait(8);
            Assert.Empty(level.Player.Errors);
            Assert.NotNull(level.Board.GridSystem.Cells.Values.Select(Whole).FirstOrDefault(thing => thing is not null));
        }

        // The operator ?? groups from the right, so the cast on the last operand gives the whole
        // chain the type Node.
        static Node? Whole(Cell cell) => cell.Find<CupboardHex>() ?? cell.Find<SnakeCarpet>() ?? (Node?)cell.Find<CandyMachineHex>();
    }

    [Fact]
    public void One_that_had_counted_all_opens_when_the_board_comes_back()
    {
        using var level = new PlayedLevel(["Curtain5#0>Curtain1:11 . 0000000000"]);
        level.Player.WaitUntil(() => level[0, 0].Cost < 1);
        level.Player.Restart();
        level.Player.Wait(3);
        // The outer curtain is gone and the inner one still needs its 1, so the old clear was not
        // counted again for it.
        Assert.Equal((CellState.Curtain, 1), (level[0, 0].State, level[0, 0].Cost));
    }
}
