/*
 * Checks single cells on a small played board: their stacks, grass, locks, symbols, toys and
 * hints. `PlayedLevel` builds the board from texts in which digits are tile colours from bottom to
 * top, 1 being green, a dot is an empty cell, and a name such as `Grass2:` stands before the
 * stack. The tests act on the cells, let time pass through `level.Player` and then look at the
 * stacks or at what is drawn.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class CellTests
{
    [Theory]
    [InlineData("0121")]
    [InlineData("Grass2:0121")]
    public void A_stack_has_no_gaps_after_a_colour_was_taken_out(string stack)
    {
        using var level = new PlayedLevel([stack]);
        var cell = level.Board.GridSystem.Cells[(0, 0)];
        foreach (var block in cell.BringAllBlocksOfTopAbove(HexType.Green))
            block.Destroy();
        // Both greens are gone, also the one that lay under the 2. The remaining tiles must move
        // to the first two places, at heights 0.2 and 0.4.
        cell.ReDistribute();
        level.Player.Wait(0.5f);
        Assert.Equal("02", level.Stacks);
        Assert.Equal([0.2f, 0.4f], cell.Blocks.Select(block => MathF.Round(block.Position.Y, 3)));
    }

    [Fact]
    public void No_flowers_hang_over_grass_whose_stack_was_taken_away()
    {
        using var level = new PlayedLevel(["Grass2:111"]);
        var cell = level.Board.GridSystem.Cells[(0, 0)];
        bool HasFlowers() => cell.FindAll<Model>().Any(model => model.Mesh == GrassMeshes.Petals && model.IsActive);
        // Without this check the last one would also pass on grass that has no flowers at all.
        Assert.True(HasFlowers());
        foreach (var block in cell.BringAllBlocksOfTopAbove(HexType.Green))
            block.Destroy();
        level.Player.Wait(1);
        Assert.False(HasFlowers());
    }

    [Fact]
    public void A_locked_stack_waits_and_moves_when_its_lock_has_run_out()
    {
        using var level = new PlayedLevel(["01 1 ."]);
        level.Board.GridSystem.Cells[(0, 0)].LockCellForSeconds(3);
        level.Player.Wait(2);
        Assert.Equal("01 1 .", level.Stacks);
        // Together 5 seconds have passed, which covers the lock of 3 and the move of the single
        // green tile.
        level.Player.Wait(3);
        Assert.Equal("011 . .", level.Stacks);
    }

    [Fact]
    public void Symbols_stand_upright_on_a_turned_board_also_on_tiles_that_were_in_flight()
    {
        using var level = new PlayedLevel(["0111 . 1"], tray: ["1", "2", "3"]);
        level.Board.ColorBlindEnabled.SetValue(true);
        level.Put(0, 0, 1);
        level.Player.Wait(0.3f);
        level.Player.Drag(new Vector2(350, 110), new Vector2(0, 400));
        level.Player.Wait(3);
        var board = level.Player.Find<BoardInput>();
        // Makes sure that the drag has turned the board by more than one degree; otherwise the
        // symbols would be upright anyway.
        Assert.NotEqual(0, board.Angles.Y, 1f);
        // The tray does not turn with the board, so a symbol on it shows what upright is.
        var upright = level.Loop.Tray.Find<Block>()!.Find<Sprite>()!.WorldRotation;
        foreach (var block in board.FindAll<Block>())
            Assert.Equal(1, MathF.Abs(Quaternion.Dot(upright, block.Find<Sprite>()!.WorldRotation)), 0.001f);
    }

    [Fact]
    public void Toys_keep_their_feet_on_the_ground_while_the_board_of_a_won_level_spins()
    {
        using var level = new PlayedLevel(["Safe40 Toaster1 GemBox2"], goals: ["Red 5"]);
        level.Loop.AddScore(5);
        level.Player.Wait(2);
        Assert.NotEqual(0, level.Loop.GridParent.Angles.Y, 5f);
        // A rotation whose W is 1 or -1 turns nothing, so the toys stand as if the board were
        // still.
        Assert.All(level.Loop.GridParent.FindAll<MechanicHex>(), toy => Assert.Equal(1, MathF.Abs(toy.WorldRotation.W), 0.0001f));
    }

    [Theory]
    [InlineData("Jelly3")]
    [InlineData("Safe40")]
    public void A_toy_leans_towards_a_held_stack_also_on_a_turned_board(string toy)
    {
        using var level = new PlayedLevel([toy, "."]);
        level.Player.Find<BoardInput>().Angles = new(0, 180, 0);
        level.Board.GridSystem.HasTurned();
        level.Board.GridSystem.UpdateHighlighting((0, 0), HexType.Red, 1);
        level.Player.Wait(0.3f);
        // The toy from the first text stands at (1, 0) and the empty cell at (0, 0). Its upward
        // direction must point partly towards that cell in the world; leaning by the unturned
        // board would make the product negative.
        var up = Vector3.Transform(Vector3.UnitY, level[1, 0].Find<MechanicHex>()!.Children[0].WorldRotation);
        Assert.True(Vector3.Dot(up, level[0, 0].WorldPosition - level[1, 0].WorldPosition) > 0.1f);
    }

    /// <summary>
    /// Nine green tiles and a held one make ten, enough to be cleared. A held 0 meets just the
    /// single 0 on the other side.
    /// </summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 0, false)]
    [InlineData(false, 1, false)]
    public void Sparks_leap_from_stacks_that_would_be_cleared_with_the_held_one(bool isOn, int held, bool areSeen)
    {
        using var level = new PlayedLevel(["111111111 . 0"]);
        level.Board.MergeParticlesEnabled.SetValue(isOn);
        level.Board.GridSystem.UpdateHighlighting((0, 1), HexTypes.TypeFromInt(held), 1);
        level.Player.Frame();
        Assert.Equal(areSeen, level.Player.Find<HintMergeParticle>().Count > 0);
    }

    [Fact]
    public void A_stack_on_grass_says_its_colour_once_also_after_symbols_were_switched()
    {
        using var level = new PlayedLevel(["Grass2:1"]);
        foreach (bool isOn in new[] { false, true, false })
        {
            level.Board.ColorBlindEnabled.SetValue(isOn);
            level.Player.Wait(0.5f);
            // Grass shows the colour's symbol even while symbols are off, so switching must
            // neither add a second one nor take it away.
            Assert.Single(
                level[0, 0].FindAll<Sprite>(),
                sprite => sprite.IsActive && sprite.Picture == BlockColorConfig.StyleOf(HexType.Green).SymbolSprite
            );
        }
    }
}
