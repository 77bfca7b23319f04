/*
 * Checks a cupboard made of two neighbouring cells that act as one. A half's number is its cups
 * plus one, so Primary3 and Secondary2 hold three cups together. The first hit opens the doors and
 * later hits take one cup each, from whichever half still has some. The tests vary the half that
 * is hit, the moment of a restart and the pairing of the halves.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CupboardTests
{
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(1, 0, 0, 0)]
    [InlineData(0, 1, 1, 0)]
    public void The_doors_take_one_hit_and_every_cup_another_on_whichever_half(params int[] halves)
    {
        using var level = new PlayedLevel(["CupboardPrimary3 CupboardSecondary2 ."]);
        for (int i = 0; i < halves.Length; i++)
        {
            // Before hit i the doors have taken one, so the cups earned are i - 1, and 0 for both
            // i = 0 and i = 1.
            Assert.Equal(Math.Max(0, i - 1), level.Achieved(LevelGoalType.Cup));
            Assert.True(level[0, 0].IsTemporaryBlocker && level[0, 1].IsTemporaryBlocker);
            level[0, halves[i]].DamageCell(updateGoal: true);
        }
        // One too many does no harm.
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(4);
        Assert.Equal(3, level.Achieved(LevelGoalType.Cup));
        Assert.True(level[0, 0].IsAvailable && level[0, 1].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(0, 1, 3, 2, 3)]
    [InlineData(1, 2, 3, 3, 2)]
    [InlineData(0, 1, 1, 1, 2)]
    public void A_clear_beside_both_halves_counts_once_and_for_the_first(int row, int col, int cost, int first, int second)
    {
        // DoorOpen saves the hit for the doors, so the clear takes a cup at once. Both strings
        // have three cells and the cupboard is on row 1.
        using var level = new PlayedLevel([$"CupboardPrimary{cost}{{'DoorOpen':true}} CupboardSecondary3 .", ". . ."]);
        level[row, col].GenerateNewBlocks(TessaSortMerge.MergeTarget, HexType.Blue, isShown: true);
        level.Board.ReValidateSorting.Invoke();
        level.Player.Wait(4);
        // Cell [0, 1] touches both halves and takes from the first, 3 to 2. If the first is at 1
        // it is empty and the second gives the cup; [1, 2] touches the second alone.
        Assert.Equal((first, second, 1), (level[1, 0].Cost, level[1, 1].Cost, level.Achieved(LevelGoalType.Cup)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public void It_comes_back_as_it_was_left(int hits)
    {
        foreach (float seconds in new[] { 0, 0.4f, 5 })
        {
            using var level = new PlayedLevel(["CupboardPrimary3 CupboardSecondary2 ."]);
            for (int i = 0; i < hits; i++)
                level[0, 0].DamageCell(updateGoal: true);
            level.Player.Wait(seconds);
            level.Player.Restart();
            level.Player.Wait(1);
            // One hit went to the doors, so 1, 3 and 4 hits give 0, 2 and 3 cups, whether the game
            // is left at once or after 5 s.
            Assert.Equal(hits - 1, level.Achieved(LevelGoalType.Cup));
            Assert.Equal(hits == 4, level[0, 0].IsAvailable && level[0, 1].IsAvailable);
            // Plays a cupboard that is not yet empty to its end, to show that it still works after
            // the restart and gives three cups in total.
            for (; hits < 4 && !level[0, 1].IsAvailable; level.Player.Wait(1))
                level[0, 1].DamageCell(updateGoal: true);
            Assert.Equal(3, level.Achieved(LevelGoalType.Cup));
            Assert.Empty(level.Player.Errors);
        }
    }

    [Theory]
    [InlineData(2, 1, true, false)]
    [InlineData(1, 3, true, true)]
    public void A_fire_cracker_finds_no_worth_in_an_empty_half_beside_a_last_cup(int first, int second, bool canHitFirst, bool canHitSecond)
    {
        using var level = new PlayedLevel([$"CupboardPrimary{first} CupboardSecondary{second} ."]);
        // With numbers 2 and 1 a single cup is left, in the first half, so the second is no
        // target. With 1 and 3 two cups are left and the empty first half is still worth a hit.
        Assert.Equal(canHitFirst, level[0, 0].CanUsePowerUpOfType(PowerUpType.FireCracker));
        Assert.Equal(canHitSecond, level[0, 1].CanUsePowerUpOfType(PowerUpType.FireCracker));
    }

    [Theory]
    [InlineData("CupboardPrimary1 CupboardSecondary1 .", 0)]
    [InlineData("CupboardSecondary1 CupboardPrimary1 .", 0)]
    [InlineData("CupboardPrimary3 . CupboardSecondary3", 2)]
    [InlineData("CupboardPrimary3{'CupboardId':1} CupboardSecondary3{'CupboardId':2} .", 2)]
    public void Without_cups_or_without_its_other_half_it_is_not_there(string board, int errors)
    {
        using var level = new PlayedLevel([board]);
        level.Player.Wait(1);
        // A cupboard of 1 and 1 has no cups and goes without an error. Halves that are apart or
        // differ in CupboardId report one error each, and their cells open too.
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.True(cell.IsAvailable));
        Assert.Equal(errors, level.Player.Errors.Count);
    }
}
