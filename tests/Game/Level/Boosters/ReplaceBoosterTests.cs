/*
 * Tests the booster that lets the player drag one stack onto the place of another. Begin builds a
 * single row, stocks exactly two boosters, presses the button and waits until stacks can be
 * dragged; Drag then moves a pointer from one column to another. The results are read as text from
 * level.Stacks, together with the number still owned, which falls by one only for a real swap.
 * AssertSound finally checks that the blocks lie where their cells say.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class ReplaceBoosterTests
{
    /// <summary>
    /// The first row swaps two stacks and the second moves one to an empty cell. In the third, the
    /// five 1s land beside the seven and the twelve clear together, which leaves two empty cells.
    /// </summary>
    [Theory]
    [InlineData("011 2 33 . 4", 2, "33 2 011 . 4")]
    [InlineData("011 2 33 . 4", 3, ". 2 33 011 4")]
    // What has come together flows, and may clear.
    [InlineData("11111 2 4 1111111 3", 2, "4 2 . . 3")]
    public void A_stack_changes_places_with_another(string row, int to, string then)
    {
        foreach (int framesPerSecond in new[] { 60, 15, 4 })
        {
            using var level = Begin(row);
            level.Player.FramesPerSecond = framesPerSecond;
            Drag(level, 0, to);
            level.Player.Wait(3);
            // One of the two boosters is spent, and the booster has ended by itself.
            Assert.Equal((then, 1, null), (level.Stacks, Owned(level), level.Loop.Boosters.Active));
            AssertSound(level);
        }
    }

    /// <summary>
    /// The refused drags are, in order: onto itself, beside the board, onto and from an 8, onto two
    /// special cells, and from an empty cell.
    /// </summary>
    [Theory]
    [InlineData("011 2 33", 0, 0)]
    [InlineData("011 2 33", 0, 5)]
    [InlineData("011 8 33", 0, 1)]
    [InlineData("011 8 33", 1, 0)]
    [InlineData("011 Wood2 33", 0, 1)]
    [InlineData("011 HoneyTrap2:22 33", 0, 1)]
    [InlineData("011 . 33", 1, 0)]
    public void What_cannot_be_costs_nothing_and_the_player_tries_again(string row, int from, int to)
    {
        using var level = Begin(row);
        string before = level.Stacks;
        Drag(level, from, to);
        level.Player.Wait(0.5f);
        Assert.Equal((before, 2), (level.Stacks, Owned(level)));
        Assert.NotNull(level.Loop.Boosters.Active);
        // Made without pressing the button again: the refused drag has left the booster active,
        // and a valid one still works and is paid for.
        Drag(level, 0, 2);
        level.Player.Wait(1);
        Assert.Equal(1, Owned(level));
        AssertSound(level);
    }

    [Fact]
    public void Stacks_say_how_many_they_are_as_long_as_one_can_be_moved()
    {
        using var level = Begin("011 2 33 . 4");
        // One number for each of the four stacks and none for the empty cell.
        Assert.Equal(4, Numbers());
        level.Loop.Boosters.Cancel();
        Assert.Equal(0, Numbers());

        int Numbers()
        {
            level.Player.Wait(1);
            // A number is found as an active sprite that shows lettering, so one that is merely
            // switched off does not count.
            return level.Board.GridSystem.Cells.Values.Sum(cell =>
                cell.FindAll<Sprite>().Count(sprite => sprite is { IsActive: true, Picture: Lettering })
            );
        }
    }

    [Theory]
    [InlineData("another window")]
    [InlineData("a lost pointer")]
    [InlineData("Escape")]
    [InlineData("a killed process")]
    public void Whatever_ends_it_in_mid_air_puts_the_stack_back(string how)
    {
        using var level = Begin("011 2 33 . 4");
        var player = level.Player;
        // Pressed and moved but not released, so the stack is in the air when the interruption
        // comes.
        player.Device.Pointer.Press(level.PlaceOf(0, 0));
        player.Frame();
        player.Device.Pointer.Move(level.PlaceOf(0, 2));
        player.Wait(0.1f);
        switch (how)
        {
            case "another window":
                player.LookAway();
                break;
            case "a lost pointer":
                player.Device.Pointer.Cancel();
                break;
            case "Escape":
                player.Device.SetBack(true);
                player.Device.SetBack(false);
                break;
            default:
                player.KillAndRestart();
                break;
        }
        // The finger is lifted only now, over another stack. The drag has already ended, so this
        // must not complete the swap.
        player.Device.Pointer.Release(level.PlaceOf(0, 2));
        player.Wait(1);
        Assert.Equal(("011 2 33 . 4", 2), (level.Stacks, Owned(level)));
        AssertSound(level);
    }

    [Fact]
    public void What_has_been_swapped_stays_so_and_is_paid_once()
    {
        using var level = Begin("011 2 33 . 4");
        Drag(level, 0, 2);
        // The booster is still at work, and answers no second drag.
        Drag(level, 4, 1);
        // Ends the process right after the swap, before the booster has finished. The swap and its
        // price must both be in the save, and neither a second time.
        level.Player.KillAndRestart();
        level.Player.Wait(1);
        Assert.Equal(("33 2 011 . 4", 1), (level.Stacks, Owned(level)));
    }

    [Fact]
    public void A_high_stack_is_picked_by_its_top_and_not_the_one_behind_it()
    {
        using var level = new PlayedLevel(["0", "121212121212"]);
        var camera = level.Player.Find<Camera>();
        // The twelfth tile of a stack lies at 12 * YDelta, so this point is one step above it.
        // Seen by the camera it may cover the cell behind, yet the ray must find this one.
        var top = level[0, 0].WorldPosition + new Vector3(0, 13 * Block.YDelta, 0.5f);
        Assert.Equal(level[0, 0], level.Board.GridSystem.CellUnder(camera.RayAt(camera.ToCanvas(top))));
        // The other cell must still be found from a point 40 canvas units off its middle.
        Assert.Equal(level[1, 0], level.Board.GridSystem.CellUnder(camera.RayAt(level.PlaceOf(1, 0) + new Vector2(0, 40))));
    }

    /// <summary>On every kind of cell, while tiles still fly, and with more haste than sense.</summary>
    [Fact]
    public void No_tile_is_ever_lost()
    {
        var random = new Random(1);
        foreach (string file in Directory.GetFiles(Assets.PathOf("levels/Cells"), "*.json"))
        {
            using var level = new PlayedLevel(LevelConfig.FromFile(file)!);
            var player = level.Player;
            player.FramesPerSecond = random.Next(2) == 0 ? 60 : 15;
            var cells = level.Board.GridSystem.Cells.Values.ToArray();
            // Nine are enough for six turns, since each turn presses the button once.
            Give(level, 9);
            // Turns the board to one of six angles from 0 to 300, so that the same cells lie under
            // different places of the screen.
            player.Find<BoardInput>().Angles = new(0, 60 * random.Next(6), 0);
            for (int turn = 0; turn < 6; turn++)
            {
                var (row, col) = cells[random.Next(cells.Length)].Index;
                // Puts down a stack from the tray and waits less than half a second, so that tiles
                // are often still flying when the booster begins.
                level.Put(random.Next(3), row, col);
                player.Wait(0.5f * random.NextSingle());
                Press(level);
                for (int drag = 0; drag < 4 && level.Loop.Boosters.Active is not null; drag++)
                {
                    int tiles = Tiles();
                    int owned = Owned(level);
                    string before = level.Stacks;
                    player.Drag(PlaceOf(cells[random.Next(cells.Length)]), PlaceOf(cells[random.Next(cells.Length)]), 0.2f);
                    // Merges may change the number of tiles during a drag that is refused, so a
                    // difference is allowed while nothing was paid. A swap that was paid for must
                    // leave the number as it was.
                    Assert.True(tiles == Tiles() || owned == Owned(level), $"{file}: {before} became {level.Stacks}");
                }
                level.Loop.Boosters.Cancel();
            }
            player.Wait(6);
            AssertSound(level);

            int Tiles() => cells.Sum(cell => cell.Blocks.Count);

            Vector2 PlaceOf(Cell cell) => level.PlaceOf(cell.Index.Row, cell.Index.Col);
        }
    }

    static PlayedLevel Begin(string row)
    {
        var level = new PlayedLevel([row]);
        Give(level, 2);
        Press(level);
        level.Player.Wait(0.6f);
        return level;
    }

    static void Give(PlayedLevel level, int count)
    {
        var booster = level.Content.BoosterSystem.ReplaceBooster;
        // Uses up whatever the level began with, so that afterwards exactly count are owned and
        // the tests can compare with fixed numbers.
        while (booster.Used()) { }
        booster.Unlock();
        level.Content.Economy.RewardHandler.GiveRewards([new(count, RewardTypes.Replace)]);
    }

    /// <summary>
    /// Single fails the test if there is no replace booster among the actions, or more than one.
    /// </summary>
    static void Press(PlayedLevel level) => level.Loop.Boosters.Press(level.Loop.Boosters.Actions.OfType<ReplaceBooster>().Single());

    static int Owned(PlayedLevel level) => level.Content.BoosterSystem.ReplaceBooster.Count;

    // A place beside the board is as good as a cell to let go over.
    static void Drag(PlayedLevel level, int from, int to) =>
        level.Player.Drag(level.PlaceOf(0, from), to < 5 ? level.PlaceOf(0, to) : new(0, -500));

    static void AssertSound(PlayedLevel level)
    {
        Assert.Empty(level.Player.Errors);
        foreach (var cell in level.Board.GridSystem.Cells.Values)
            for (int i = 0; i < cell.Blocks.Count; i++)
            {
                var block = cell.Blocks[i];
                Assert.Equal((cell, true), (block.Parent, cell.BlocksVisible));
                // Place and angle are checked only in open cells, and not for cars. The distance
                // and the angles are added up, so the sum stays below 0.01 only if both are nearly
                // zero: the block lies flat at its own height.
                if (cell.State == CellState.Open && !block.IsCar)
                    Assert.True(
                        Vector3.Distance(block.Position, new(0, (i + 1) * Block.YDelta, 0)) + block.Angles.Length() < 0.01f && block.Visible
                    );
            }
    }
}
