/*
 * Checks in which hole a mole comes up next, and that hits count only while it is up. Holes with
 * the same `MoleID` share one mole. `Up` lists the columns that can be hit as digits, so "04"
 * means holes 0 and 4, and `Hit` clears beside a hole. After a counted hit the mole needs time or
 * a restart before it is up again.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class MoleTests
{
    [Fact]
    public void It_comes_up_in_one_hole_after_the_other()
    {
        using var level = new PlayedLevel([
            "Mole{'SequenceID':3,'MoleStatus':1} Mole{'SequenceID':1} Mole{'SequenceID':2} . Mole{'MoleID':1,'MoleStatus':1}",
        ]);
        // `SequenceID` gives the order 1, 2, 3 in columns 1, 2, 0. The mole starts at the last, so
        // it goes on with the first.
        int[] holes = [0, 1, 2, 0];
        for (int i = 0; i < holes.Length; i++)
        {
            Assert.Equal($"{holes[i]}4", Up(level));
            // Only the first of two counts, and nothing while it is on its way.
            Hit(level, holes[i]);
            Hit(level, holes[i]);
            level.Player.Wait(2.5f);
            // After 2.5 seconds the mole is still hidden, so these hits are lost; 0.3 seconds
            // later it has to be up in the next hole.
            foreach (int hole in holes)
                Hit(level, hole);
            Assert.Equal((i + 1, "4"), (level.Achieved(LevelGoalType.Mole), Up(level)));
            level.Player.Wait(0.3f);
        }
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Without_an_order_it_may_come_up_anywhere_else_and_a_lonely_hole_is_its_own_next_one()
    {
        using var level = new PlayedLevel(["Mole Mole Mole Mole{'MoleID':1,'MoleStatus':1}"]);
        var seen = new HashSet<string>();
        for (int i = 0; i < 9; i++)
        {
            string before = Up(level);
            Assert.Equal((2, '3'), (before.Length, before[^1]));
            seen.Add(before);
            Hit(level, before[0] - '0');
            Hit(level, 3);
            level.Player.Wait(3);
            // Hole 3 is hit as well but comes up again by itself, so only the first digit can make
            // the difference.
            Assert.NotEqual(before, Up(level));
        }
        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public void It_is_up_when_the_player_comes_back_until_nobody_needs_more_hits()
    {
        using var level = new PlayedLevel(["Mole Mole . Mole{'MoleID':1}"], goals: ["Mole 2", "Red 10"]);
        Hit(level, 0);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal(("13", 1), (Up(level), level.Achieved(LevelGoalType.Mole)));
        Hit(level, 1);
        // This hit fills the goal of 2, and hole 3 closes too although its own mole was not hit.
        Assert.Equal("", Up(level));
        foreach (var leave in new[] { () => { }, level.Player.Restart })
        {
            leave();
            level.Player.Wait(4);
            Assert.Equal(("", 2), (Up(level), level.Achieved(LevelGoalType.Mole)));
        }
        Assert.Empty(level.Player.Errors);
    }

    /// <summary>
    /// Passes the hole itself as the cleared neighbour, so the tests need no free cell beside it.
    /// </summary>
    static void Hit(PlayedLevel level, int hole) => level[0, hole].NeighbourCellMerged(level[0, hole], HexType.Red, 10);

    // The holes where a mole can be hit.
    static string Up(PlayedLevel level) =>
        string.Concat(
            level
                .Board.GridSystem.Cells.Values.Where(cell => cell is { State: CellState.Mole, IsGlobalLocked: false })
                .Select(cell => cell.Index.Col)
        );
}
