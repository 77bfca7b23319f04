/*
 * Checks the moving stacks of the loading board, both as a running animation and as a bare
 * calculation of angles. The tests that run it add the board to a Player's world, let time pass
 * and read the cells that they handed over. Dispose then asserts that the player recorded no
 * errors, which is the whole check for a board that has nothing to move.
 */
using System.Numerics;
using TessaSort.Engine.Play;
using TessaSort.Screens;

namespace TessaSort.Tests.Screens;

public sealed class LoadingAnimationTests : IDisposable
{
    readonly Player _player = new(_ => null);

    [Fact]
    public void Stacks_move_about_and_none_is_lost_whenever_the_board_is_hidden()
    {
        var cells = Cells("00", "", "111", "");
        var board = _player.World.Root.Add(new LoadingAnimation(cells));
        var seen = new HashSet<string>();
        for (int i = 0; i < 40; i++)
        {
            _player.Wait(0.1f * i);
            // The waits grow from 0 to 3.9 seconds, so hiding meets the movement at different
            // points. Counts, flags and positions must be settled at once: 2 and 3 blocks in two
            // cells, the other two empty.
            board.Visible = false;
            seen.Add(string.Join(' ', cells.Select(cell => cell.BlocksList.Count)));
            Assert.Equal([0, 0, 2, 3], cells.Select(cell => cell.BlocksList.Count).Order());
            Assert.All(cells, cell => Assert.Equal(cell.BlocksList.Count > 0, cell.CanAnimate));
            foreach (var cell in cells)
                for (int block = 0; block < cell.BlocksList.Count; block++)
                    Assert.Equal(LoadingAnimationBlock.PlaceAt(block), cell.BlocksList[block].Position);
            board.Visible = true;
        }
        Assert.True(seen.Count > 2);
    }

    [Theory]
    [InlineData]
    [InlineData("00")]
    [InlineData("00", "111")]
    public void A_board_without_a_move_rests(params string[] stacks)
    {
        _player.World.Root.Add(new LoadingAnimation(Cells(stacks)));
        _player.Wait(2);
    }

    [Theory]
    [InlineData(1, 0, 0, 0, 0)]
    [InlineData(0, 1.732f, 180, 0, 0)]
    [InlineData(0, -1.732f, 181, 0, 0)]
    [InlineData(-1.5f, 0.866f, 0, -60, 181)]
    [InlineData(1.5f, -0.866f, 0, -60, -180)]
    [InlineData(1.5f, 0.866f, 0, 60, 180)]
    [InlineData(-1.5f, -0.866f, 0, 60, 181)]
    public void A_stack_folds_over_the_edge_to_its_neighbour(float x, float z, float angleX, float angleY, float angleZ)
    {
        var source = new LoadingAnimationCell(Vector3.Zero, "0");
        Assert.Equal(new(angleX, angleY, angleZ), source.GetSpawnRotation(new(new(x, 0, z), "")));
    }

    /// <summary>
    /// Places the cells in a row along z, 1.732 apart, which is also a neighbour's distance in the
    /// folding test.
    /// </summary>
    static LoadingAnimationCell[] Cells(params string[] stacks) =>
        [.. stacks.Select((colors, i) => new LoadingAnimationCell(new(0, 0, 1.732f * i), colors))];

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }
}
