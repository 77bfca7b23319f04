/*
 * Plays small boards, drawn as words, through PlayedLevel, which runs a GameLoop on a simulated
 * device and writes what the loop reports into Heard. A test draws the rows and perhaps the tray,
 * moves stacks with Put or with the bare pointer, lets game time pass with Wait, and then compares
 * Stacks, the number of free cells or Heard. In a row, each word is a cell, a dot is a free one,
 * and the last digit of a word is its top tile. The lengths of the waits are part of what is
 * tested, since tiles fly and sort while frames go by.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class PlayTests
{
    [Fact]
    public void A_dropped_stack_draws_its_colour_together_and_ten_are_cleared()
    {
        // Six 2s lie on top at the left and three at the right, and slot 1 brings two more. They
        // make 11, which go together although ten would do, so the score is 11 and only the 0 and
        // the 1 beneath them stay.
        using var level = new PlayedLevel(["0222222 . 1222"], tray: ["1", "22", "3"]);
        level.Put(1, 0, 1);
        level.Player.Wait(6);
        Assert.Equal("0 . 1", level.Stacks);
        Assert.Equal(11, level.Board.LevelGoalTracker.CurrentScore);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Each_further_stack_is_praised_more_up_to_the_sixth()
    {
        // Draws eight full stacks of ten, one for each colour from 0 to 7. The first to go gets no
        // praise, so seven labels are left, x2 to x8; with one digit each, they sort rightly as
        // text.
        using var level = new PlayedLevel([string.Join(' ', Enumerable.Range(0, 8).Select(color => new string((char)('0' + color), 10)))]);
        level.Player.Wait(2.2f);
        var praise = level.Player.Find<TextAffirmations>().FindAll<Label>().OrderBy(label => label.Text).ToArray();
        Assert.Equal(["x2", "x3", "x4", "x5", "x6", "x7", "x8"], praise.Select(label => label.Text));
        float[] sizes = [.. praise.Select(label => MathF.Round(label.Scale.X, 2))];
        // Each step is 8 percent larger than the last: x3 has 1.08, and x6 has 1.08 to the fourth
        // power, or 1.36. From there on the size stays the same.
        Assert.Equal([1, 1.08f, 1.17f, 1.26f, 1.36f, 1.36f, 1.36f], sizes);
    }

    [Fact]
    public void A_stack_hangs_over_the_cell_that_is_pointed_at_and_falls_there()
    {
        using var level = new PlayedLevel([".", ".", "."]);
        var (pointer, slot) = (level.Player.Device.Pointer, level.Loop.Tray.TrayItems[0]);
        pointer.Press(level.Player.PointOf(slot));
        pointer.Move(level.PlaceOf(1, 0));
        level.Player.Wait(0.3f);
        // The button is still down here, so this measures the hanging stack: it may be at most 60
        // canvas units away from the pointer.
        Assert.InRange(Vector2.Distance(level.Player.PointOf(slot.Find<Piece>()!), pointer.Point), 0, 60);
        pointer.Release(pointer.Point);
        // No Wait comes after the release, so the stack must belong to the cell as soon as it is
        // let go.
        Assert.Equal(". 0 .", level.Stacks);
    }

    [Theory]
    [InlineData(1242, 2208)]
    [InlineData(2560, 1080)]
    public void Pointed_at_its_outermost_corner_a_cell_still_gets_the_stack(int width, int height)
    {
        using var level = new PlayedLevel([". . . . .", ". . . . .", ". . . . ."]);
        level.Player.World.Screen.Resize(new(width, height));
        level.Player.Wait(0.5f);
        var camera = level.Player.Find<Camera>();
        // Takes the left corner of column 1 and the right corner of column 3. The cells beyond
        // them are free too, so a stack that misses would land in a neighbour and show up under
        // another index.
        foreach (var (slot, col, side) in new[] { (0, 1, -1), (2, 3, 1) })
        {
            var corner = level[1, col].WorldPosition + new Vector3(side, Block.YDelta, 0);
            level.Player.Drag(level.Player.PointOf(level.Loop.Tray.TrayItems[slot]), camera.ToCanvas(corner));
        }
        Assert.Equal([(1, 1), (1, 3)], level.Board.GridSystem.Cells.Values.Where(cell => cell.Blocks.Count > 0).Select(cell => cell.Index));
    }

    [Fact]
    public void A_stack_that_cannot_be_put_down_slides_back_and_can_be_picked_again()
    {
        using var level = new PlayedLevel(["3 . 3"]);
        level.Put(0, 0, 0);
        level.Player.Wait(0.5f);
        // The first Put was refused because its cell is taken. This time the stack hangs over the
        // free cell, so it is LookAway alone that must send it back to its slot.
        level.Player.Device.Pointer.Press(level.Player.PointOf(level.Loop.Tray.TrayItems[0]));
        level.Player.Device.Pointer.Move(level.PlaceOf(0, 1));
        level.Player.LookAway();
        Assert.Equal("3 . 3", level.Stacks);
        Assert.Equal("0 1 2", level.TrayStacks);
        level.Put(0, 0, 1);
        Assert.Equal("3 0 3", level.Stacks);
    }

    [Fact]
    public void A_stack_held_still_over_a_cell_that_becomes_free_falls_there()
    {
        using var level = new PlayedLevel(["1111111111 . 3"]);
        var pointer = level.Player.Device.Pointer;
        pointer.Press(level.Player.PointOf(level.Loop.Tray.TrayItems[0]));
        pointer.Move(level.PlaceOf(0, 0));
        // The pointer does not move from here on. The stack can fall into this cell only if the
        // cell is looked at again once its ten tiles have gone, without waiting for a new
        // movement.
        level.Board.ReValidateSorting.Invoke();
        level.Player.Wait(2);
        pointer.Release(pointer.Point);
        Assert.Equal("0 . 3", level.Stacks);
    }

    [Fact]
    public void A_new_stack_can_be_taken_before_it_has_arrived()
    {
        using var level = new PlayedLevel(["3 . 4 . 3 . 4 . 3"], tray: ["0", "1", "2"]);
        // Fills cells 1, 3 and 5, which empties the tray. Cell 7 is left for a stack of the next
        // filling, and it is dragged with no wait, while that filling is still on its way.
        for (int slot = 0; slot < 3; slot++)
            level.Put(slot, 0, 2 * slot + 1);
        level.Player.Drag(level.Player.PointOf(level.Loop.Tray.TrayItems[1]), level.PlaceOf(0, 7), seconds: 0.05f);
        Assert.Equal(0, level.Board.GridSystem.EmptyCellCount);
    }

    [Fact]
    public void Tiles_hurry_while_more_stacks_wait_for_them()
    {
        using var level = new PlayedLevel(["0 . 3 1 . 3 2 . 3"]);
        // The slots hold 0, 1 and 2, and go to cells 1, 4 and 7, each to the right of its own
        // colour. That fills the row, and each pair frees one cell when it merges, so three free
        // cells mean that all three merges fit into 0.45 seconds.
        for (int slot = 0; slot < 3; slot++)
            level.Put(slot, 0, 3 * slot + 1);
        level.Player.Wait(0.45f);
        Assert.Equal(3, level.Board.GridSystem.EmptyCellCount);
    }

    [Fact]
    public void The_board_rests_until_the_last_who_asked_for_it_has_let_go_or_gone()
    {
        using var level = new PlayedLevel(["0 . 0"]);
        var (booster, popup) = (level.Loop.Add(new Node()), level.Loop.Add(new Node()));
        TessaSortMerge.PauseSorting(booster, true);
        TessaSortMerge.PauseSorting(popup, true);
        // The stack is put down before dragging is disabled, since Put needs a tray that can be
        // dragged from. The pause holds back only the sorting.
        level.Put(0, 0, 1);
        TessaSortMerge.PauseSorting(booster, false);
        level.Loop.Tray.DisableDrag(booster);
        level.Loop.Tray.DisableDrag(popup);
        level.Loop.Tray.EnableDrag(booster);
        level.Player.Wait(2);
        Assert.Equal(("0 0 0", false), (level.Stacks, level.Loop.Tray.TrayItemCanStartDragging));
        // The popup never lets go by itself. Destroying it has to count as letting go, both for
        // the sorting and for the tray, or the game would stay stuck.
        popup.Destroy();
        level.Player.Wait(2);
        Assert.Equal((2, true), (level.Board.GridSystem.EmptyCellCount, level.Loop.Tray.TrayItemCanStartDragging));
    }

    [Fact]
    public void Numbers_on_tiles_come_and_go_with_their_switch()
    {
        using var level = new PlayedLevel(["011 . 3"]);
        level.Board.CellUXJson.SetValue("""{"IsFeatureEnabled":true,"AlwaysShowNumber":true}""");
        level.Board.CellUXRemoteConfig.FetchComplete();
        int[] seen = [.. new[] { true, false, true }.Select(Count)];
        // Five fits one number for each stack: two on the board and three in the tray.
        Assert.Equal([5, 0, 5], seen);

        int Count(bool isOn)
        {
            level.Board.CellNumbersEnabled.SetValue(isOn);
            level.Player.Wait(1);
            // Looks only at active sprites, as those switched off may still hang in the tree.
            return level.Player.World.Root.FindAll<Sprite>().Count(sprite => sprite is { IsActive: true, Picture: Lettering });
        }
    }

    [Fact]
    public void A_full_board_is_lost_only_when_nothing_can_move()
    {
        // The same board is filled twice. A 0 between 3 and 4 matches nothing, so the level is
        // lost; a 3 joins its neighbour and frees a cell, so the level goes on.
        using var lost = new PlayedLevel(["3 . 4"], tray: ["0", "1", "2"]);
        lost.Put(0, 0, 1);
        lost.Player.Wait(3);
        Assert.Equal(["started", "lost: out_of_space"], lost.Heard);

        using var saved = new PlayedLevel(["3 . 4"], tray: ["3", "1", "2"]);
        saved.Put(0, 0, 1);
        saved.Player.Wait(3);
        Assert.Equal(["started"], saved.Heard);
    }

    [Fact]
    public void Who_clears_nothing_is_warned_of_a_full_board_as_well_until_he_has_room()
    {
        // Three free cells give no warning. Put leaves two, which brings it up, and opening the
        // locked slot makes room again.
        using var level = new PlayedLevel(["3 . . . RV"]);
        var warning = level.Player.Find<HudWarning>();
        level.Player.Wait(3);
        Assert.Equal(0, warning.Alpha);
        level.Put(0, 0, 1);
        level.Player.Wait(1.5f);
        Assert.True(warning.Alpha > 0);
        level.Content.ExtraSlotConfig.Locked[0].BuySlotWithRV();
        level.Player.Wait(3);
        Assert.Equal(0, warning.Alpha);
    }

    [Fact]
    public void Who_plays_on_gets_room_and_can_use_it_at_once()
    {
        using var level = new PlayedLevel(["3 . 4 3 4 3"], tray: ["0", "1", "2"]);
        level.Put(0, 0, 1);
        level.Player.Wait(3);
        level.Content.ReviveConfig.UserRevivedWithCoins.SetValue(true);
        level.Loop.KeepRevived();
        level.Loop.Revive(FailReason.out_of_space);
        // The propellers are on their way.
        level.Player.Wait(1.4f);
        // Killed while the propellers still fly, so the four free cells must come from what was
        // kept and not from the end of the flight.
        level.Player.KillAndRestart();
        level.Player.Wait(2);
        Assert.Equal(4, level.Board.GridSystem.EmptyCellCount);
        level.Player.KillAndRestart();
        level.Player.Wait(3);
        // Still four after a second kill: the revival is not played again on a board that already
        // had it.
        Assert.Equal(4, level.Board.GridSystem.EmptyCellCount);
        var room = level.Board.GridSystem.Cells.Values.First(cell => cell.IsAvailable);
        level.Put(1, room.Index.Row, room.Index.Col);
        // Slot 1 still holds the 1 from the drawn tray, and 1 is Green.
        Assert.Equal(HexType.Green, room.TopType);
    }

    [Fact]
    public void Trapped_stacks_leave_a_full_board_like_all_others()
    {
        using var level = new PlayedLevel(["HoneyTrap1:3 HoneyTrap1:4 HoneyTrap1:3 HoneyTrap1:4 HoneyTrap1:3"]);
        level.Player.Wait(3);
        level.Content.ReviveConfig.UserRevivedWithCoins.SetValue(true);
        level.Loop.Revive(FailReason.out_of_space);
        level.Player.Wait(4);
        // Four of the five stacks leave, trap or not, and one stays.
        Assert.Equal((4, false), (level.Board.GridSystem.EmptyCellCount, level.Loop.IsFail));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_stack_of_a_full_board_may_be_the_one_to_leave(bool isNewAlgoEnabled)
    {
        using var level = new PlayedLevel(["3 4 3 4 3"], tray: ["3", "4", "0"]);
        // The choice is random, so one draw proves nothing. If all five were equally likely, the
        // chance that a hundred draws miss one would be about one in a billion.
        var picked = Enumerable
            .Range(0, 100)
            .SelectMany(_ => ReviveCells.Pick(level.Board.GridSystem, level.Loop.Tray.GetTopTrayTypes(), 1, isNewAlgoEnabled));
        Assert.Equal(5, picked.Distinct().Count());
    }

    [Fact]
    public void A_level_whose_goals_are_met_is_won_once_and_leaves_nothing_on_the_board()
    {
        using var level = new PlayedLevel(["022222222 . 1"], ["22", "1", "2"], goals: ["AnyColor 10"]);
        level.Put(0, 0, 1);
        // The condition also checks, whenever it is asked, that no warning shows on the way to the
        // win. Heard begins with "started", so a second word means the end of the level.
        level.Player.WaitUntil(() =>
        {
            Assert.Equal(0, level.Player.Find<HudWarning>().Alpha);
            return level.Heard.Count > 1;
        });
        // The player has seen it.
        Assert.Contains(level.Player.Find<GameHudGoalView>().FindAll<Label>(), label => label.Text == "10/10");
        Assert.InRange(level.Player.Find<GameHudGoalView>().Middle.Y, 0, level.Player.World.Screen.Canvas.Y / 2);
        level.Player.Wait(5);
        // The five seconds before this would let a second win be heard.
        Assert.Equal(["started", "won with 10"], level.Heard);
        Assert.Equal(". . .", level.Stacks);
    }

    [Fact]
    public void Who_wins_sees_his_last_goal_met_before_the_card_comes()
    {
        // Two photos, one after the other.
        using var level = new PlayedLevel(["222222222 Camera 222222222", ". . ."], ["2", "2", "1"], goals: ["Camera 2"]);
        // Gives both stacks of nine their tenth tile before sorting is asked for, so that both
        // clear beside the camera in one go.
        level[0, 0].GenerateNewBlocks(1, HexType.Blue, isShown: true);
        level[0, 2].GenerateNewBlocks(1, HexType.Blue, isShown: true);
        level.Board.ReValidateSorting.Invoke();
        level.Player.WaitUntil(() => level.Player.Find<GameHud>().ShowsAllMet);
        level.Player.Wait(0.45f);
        // The win must still be unheard 0.45 seconds after the last goal shows as met, and must
        // then follow within three seconds.
        Assert.Equal(["started"], level.Heard);
        level.Player.WaitUntil(() => level.Heard.Count > 1, atMost: 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_comes_back_as_it_was_left(bool isKilled)
    {
        using var level = new PlayedLevel(["01 . . 12", "3 . . 4"]);
        level.Put(2, 0, 1);
        // The 2 lies beside no other 2, so nothing merges. The wait lets the board come to rest,
        // which a kill needs, as only a board at rest has been kept.
        level.Player.Wait(2);
        var before = (level.Stacks, level.TrayStacks, level.Board.LevelGoalTracker.TargetGoal);
        if (isKilled)
            level.Player.KillAndRestart();
        else
            level.Player.Restart();
        level.Player.Wait(3);
        Assert.Equal(before, (level.Stacks, level.TrayStacks, level.Board.LevelGoalTracker.TargetGoal));
        Assert.Equal(["started", "resumed"], level.Heard);
    }

    [Fact]
    public void A_win_is_a_win_whatever_happens_to_the_window()
    {
        using var level = new PlayedLevel(["022222222 . 1"], ["22", "1", "2"], goals: ["AnyColor 10"]);
        level.Put(0, 0, 1);
        level.Player.WaitUntil(() => level.Loop.IsComplete);
        // The kill falls between the level being complete and Complete being called. The win is
        // therefore heard after "resumed", and only once.
        level.Player.KillAndRestart();
        level.Player.Wait(8);
        Assert.Equal(["started", "resumed", "won with 10"], level.Heard);
    }
}
