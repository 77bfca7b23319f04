/*
 * Checks nested dolls: a hit uses up the outer one, and the next jumps to a free neighbour or
 * stays when there is none.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class DollTests
{
    [Theory]
    [InlineData("Doll2", CellState.Open)]
    [InlineData("Doll2>Grass1", CellState.Grass)]
    public void The_next_doll_jumps_onto_the_free_neighbour(string doll, CellState left)
    {
        using var level = new PlayedLevel([$"{doll} . 1"]);
        level[0, 0].NeighbourCellMerged(level[0, 1], HexType.Red, 10);
        // The second clear comes while the first is still being carried out and has no effect: the
        // doll arrives with 1, and none is collected.
        level[0, 0].NeighbourCellMerged(level[0, 1], HexType.Red, 10);
        level.Player.Wait(0.3f);
        level.Player.Restart();
        level.Player.Wait(2);
        // The cell that was left shows what the doll stood on, open or grass.
        Assert.Equal((left, CellState.Doll, 1), (level[0, 0].State, level[0, 1].State, level[0, 1].Cost));
        Assert.Equal(0, level.Achieved(LevelGoalType.Doll));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Without_room_it_opens_where_it_stands_and_the_last_one_is_collected()
    {
        // The neighbour holds a stack, and the free cell beyond it is too far, so the doll counts
        // down 3, 2, 1 in place and only the last hit collects it.
        using var level = new PlayedLevel(["Doll3 1 ."]);
        foreach (int left in new[] { 2, 1 })
        {
            level[0, 0].DamageCell(updateGoal: true);
            level.Player.Wait(2);
            Assert.Equal((CellState.Doll, left), (level[0, 0].State, level[0, 0].Cost));
        }
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(2);
        Assert.Equal((CellState.Open, 1), (level[0, 0].State, level.Achieved(LevelGoalType.Doll)));
        Assert.Empty(level.Player.Errors);
    }
}
