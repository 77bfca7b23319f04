/*
 * Plays levels with randomly chosen boosters and checks what must hold whichever is used: no tile
 * lost or counted twice, none spent in vain, progress kept over a restart, and a board that comes
 * to rest. Begin unlocks and stocks the boosters, UseAny presses one and taps or drags until it is
 * done, and AssertAtRest inspects the final board. The random numbers have fixed seeds, so the
 * choices repeat from run to run. The smaller tests press one booster in a situation built for it.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Tests.Mechanics;

namespace TessaSort.Tests.Level;

/// <summary>What holds for every booster on every kind of cell; a new one is in it by itself.</summary>
public sealed class AllBoostersTests
{
    // What no level introduces.
    static readonly string[] Rest = ["Ice3:11 FridgeCan2 LockHighRise5 Grass2:33", "11 33 RV Cost2 00", "Hole Ice1:2 . Grass1 111 8"];

    /// <summary>
    /// Takes its names from AllCellsTests.Introductions, so a row added there is played here too.
    /// "the rest" is no file name; the test turns it into the rows of Rest.
    /// </summary>
    public static TheoryData<string> Boards => [.. AllCellsTests.Introductions.Select(row => row.Data), "the rest"];

    /// <summary>In the middle of merges, on a quick machine and on a slow one at ten times the speed, by somebody who also closes the game.</summary>
    [Theory, MemberData(nameof(Boards))]
    public void They_leave_a_sane_board_that_goes_on(string board)
    {
        using var level = Begin(board == "the rest" ? DrawnLevel.Of(Rest) : LevelConfig.FromFile(Assets.PathOf($"levels/Cells/{board}"))!);
        var player = level.Player;
        var random = new Random(1);
        var hand = new Hand(player, random);
        for (int turn = 0; turn < 25 && !IsOver(level); turn++)
        {
            (player.FramesPerSecond, player.World.Clock.Scale) = turn % 2 == 0 ? (60, 1) : (4, 10);
            // About half of the turns also put down a stack, so that boosters meet merges that are
            // under way.
            if (random.Next(2) == 0)
                hand.PutStack(level.Board, 0.2f);
            // Divided by the clock's scale, so that a turn covers less than one second of game
            // time at either speed: at scale 10 the wait stays below 0.1.
            player.Wait(random.NextSingle() / player.World.Clock.Scale);
            UseAny(level, random);
            // Only a 0 out of 0 to 4 goes on to the restart, about one turn in five, and a
            // finished level is not restarted.
            if (random.Next(5) > 0 || IsOver(level))
                continue;
            // The goals are written out as text before the restart and again after it; a
            // difference means that progress was lost or counted twice.
            string before = Goals();
            player.Restart();
            Assert.Equal(before, Goals());
        }
        (player.FramesPerSecond, player.World.Clock.Scale) = (30, 1);
        player.Wait(10);
        Assert.Empty(player.Errors);
        // By now the board has had ten seconds at normal speed. No booster may still be waiting,
        // and a level that is over must have been won, since a loss also counts as over.
        Assert.Null(level.Loop.Boosters.Active);
        if (IsOver(level))
            Assert.StartsWith("won", level.Heard[^1]);
        else
            AssertAtRest(level);

        string Goals() => string.Join(' ', level.Board.LevelGoalTracker.Goals.Select(goal => $"{goal.Type} {goal.Achieved}"));
    }

    [Fact]
    public void Every_tile_counts_once()
    {
        for (int seed = 0; seed < 10; seed++)
        {
            // The tray is never empty, so that nothing new comes.
            using var level = Begin(
                DrawnLevel.Of(["1112 2221 3312 3331 1122", "2233 111 22211 . 333", "12 3322 . 1133 2211"], ["17", "227", "37"])
            );
            var random = new Random(seed);
            // Even seeds run at 60 frames per second and odd ones at 4, where far more happens
            // between two frames.
            level.Player.FramesPerSecond = seed % 2 == 0 ? 60 : 4;
            int tiles = Tiles();
            for (int turn = 0; turn < 20; turn++)
            {
                UseAny(level, random, typeof(ShuffleBooster));
                Assert.Equal(tiles, Tiles());
            }

            // A tile may go from the tray to a cell, or from a cell into the merged total, but the
            // sum of the three must stay the same. A tile removed without being counted lowers it,
            // and one counted twice raises it.
            int Tiles() =>
                level.Board.GridSystem.Cells.Values.Sum(static cell => cell.Blocks.Count)
                + level.Loop.Tray.TrayItems.Sum(static item => item.PieceData.Length)
                + level.Board.LevelGoalTracker.TotalHexMerged;
        }
    }

    [Theory]
    [InlineData("Dice", "Dice 1")]
    [InlineData("Dice", "Red 9")]
    [InlineData("Pearl", "Red 9")]
    [InlineData("Camera", "Red 9")]
    public void No_hammer_is_spent_on_what_nobody_needs(string cell, string goal)
    {
        // The second goal keeps the level going when the first is met. With "Dice 1" the first hit
        // is useful and the second is not, so one hammer is spent; in the other cases both hits
        // must be free.
        using var level = Begin(DrawnLevel.Of([$"{cell} 1 ."], goals: [goal, "Blue 9"]));
        var hammer = level.Content.BoosterSystem.HammerBooster;
        int owned = hammer.Count;
        for (int hit = 0; hit < 2; hit++)
        {
            level.Loop.Boosters.Press(level.Loop.Boosters.Actions[0]);
            level.Loop.CellTapped(level[0, 0]);
            level.Player.Wait(3);
            // A refused hit can leave the hammer waiting for a target; this clears it away before
            // the next press.
            level.Loop.Boosters.Cancel();
        }
        Assert.Equal(goal == "Dice 1" ? 1 : 0, owned - hammer.Count);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(3, true)]
    public void A_level_that_is_won_meanwhile_needs_none(int action, bool hasTarget)
    {
        using var level = Begin(DrawnLevel.Of(["1 2 ."], goals: ["AnyColor 9"]));
        var boosters = level.Loop.Boosters;
        int owned = boosters.Actions[action].Booster.Count;
        boosters.Press(boosters.Actions[action]);
        if (hasTarget)
            boosters.CellTapped(level[0, 0]);
        level.Player.Wait(0.3f);
        // Wins the level 0.3 seconds after the press, while the booster is still at work or
        // waiting for its target. The count must be the same afterwards, and the booster no longer
        // active.
        level.Loop.AddScore(9);
        level.Player.Wait(6);
        Assert.Equal((null, owned, "won with 9"), (boosters.Active, boosters.Actions[action].Booster.Count, level.Heard[^1]));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void What_the_player_uses_counts_for_his_missions()
    {
        using var level = Begin(DrawnLevel.Of(["1 2 ."]));
        List<(WeeklyQuestMissionType, WeeklyQuestMissionSubType, int)> heard = [];
        WeeklyQuestEvents.MissionUpdated += (type, subType, count) => heard.Add((type, subType, count));
        // The shuffle needs no target, so the press alone uses it and the event is heard without
        // any waiting.
        level.Loop.Boosters.Press(level.Loop.Boosters.Actions.OfType<ShuffleBooster>().Single());
        Assert.Equal([(WeeklyQuestMissionType.UseBooster, WeeklyQuestMissionSubType.Refresh, 1)], heard);
    }

    /// <summary>The board is not kept then, and the booster would be lost with the process.</summary>
    [Fact]
    public void None_is_used_while_room_is_made()
    {
        // No cell is free, so the level fails by itself. KeepRevived and the restart then lead
        // into the moment in which room is being made.
        using var level = Begin(DrawnLevel.Of(["01 12 23", "34 45 50"], ["1", "1", "1"]));
        level.Player.WaitUntil(() => level.Loop.IsFail);
        level.Loop.KeepRevived();
        level.Player.Restart();
        var shuffle = level.Loop.Boosters.Actions.OfType<ShuffleBooster>().Single();
        int owned = shuffle.Booster.Count;
        level.Loop.Boosters.Press(shuffle);
        Assert.Equal((owned, "1 1 1"), (shuffle.Booster.Count, level.TrayStacks));
        // Three seconds later the same press is accepted and costs one, which shows that the first
        // was refused only for the time being.
        level.Player.Wait(3);
        level.Loop.Boosters.Press(shuffle);
        Assert.Equal(owned - 1, shuffle.Booster.Count);
    }

    /// <summary>
    /// Gives 50 of each booster, more than the 25 presses of the longest test, so that none runs
    /// out and a press is not answered with an offer to buy.
    /// </summary>
    static PlayedLevel Begin(LevelConfig config)
    {
        var level = new PlayedLevel(config);
        foreach (var booster in level.Content.BoosterSystem.All)
        {
            booster.Unlock();
            level.Content.Economy.RewardHandler.GiveRewards([new(50, booster.Reward)]);
        }
        level.Player.Frame();
        return level;
    }

    static bool IsOver(PlayedLevel level) => level.Loop.IsComplete || level.Loop.IsFail;

    // Taps about until something happens, and then some more.
    static void UseAny(PlayedLevel level, Random random, Type? except = null)
    {
        var (player, boosters) = (level.Player, level.Loop.Boosters);
        // Compares exact types, so the excepted booster is left out; with null nothing is.
        boosters.Press(One(boosters.Actions.Where(action => action.GetType() != except)));
        for (int tap = 0; tap < 10 && boosters.Active is { } action; tap++)
        {
            player.Wait(0.6f * random.NextSingle() / player.World.Clock.Scale);
            var cells = level.Board.GridSystem.Cells.Values.ToArray();
            // Taps 0, 3, 6 and 9 may hit any cell, the others only cells that are not open, where
            // the special cases are. If all are open, the first cell stands in, because One cannot
            // choose from an empty list.
            var cell = One(cells.Where(cell => tap % 3 == 0 || cell.State != CellState.Open).DefaultIfEmpty(cells[0]));
            // The replace booster moves a stack from one place to another and needs a drag; for
            // the others one cell is enough.
            if (action is ReplaceBooster)
                player.Drag(PlaceOf(cell), PlaceOf(One(cells)), 0.2f);
            else
                boosters.CellTapped(cell);
        }
        // After ten taps without success the booster may still be active; it must not reach into
        // the next turn.
        boosters.Cancel();

        T One<T>(IEnumerable<T> all) => random.GetItems(all.ToArray(), 1)[0];

        Vector2 PlaceOf(Cell cell) => level.PlaceOf(cell.Index.Row, cell.Index.Col);
    }

    static void AssertAtRest(PlayedLevel level)
    {
        Assert.True(
            level.Player.Find<TessaSortMerge>() is { IsSorting: false, IsMerging: false } && level.Loop.Tray.TrayItemCanStartDragging
        );
        Assert.False(level.Loop.Tray.IsTrayEmpty);
        // Null means that the sorting finds no further move, so the board is not merely pausing
        // between two.
        Assert.Null(level.Board.TessaSortAlgoLegacy.Sort());
        var cells = level.Board.GridSystem.Cells.Values;
        foreach (var cell in cells)
        {
            Assert.False(
                cell.IsMergeAble(TessaSortMerge.MergeTarget)
                    || cell.IsTarget
                    || cell.Layer != 0
                    || !cell.BlocksVisible
                    || MathF.Abs(cell.Position.Y) > 0.01f
            );
            // The lowest block lies one YDelta above its cell, the next two, and so on. Cars are
            // exempt from the height but must still belong to their cell.
            for (int i = 0; i < cell.Blocks.Count; i++)
                Assert.True(
                    cell.Blocks[i] is { IsGone: false, Parent: Cell parent } block
                        && parent == cell
                        && (block.IsCar || MathF.Abs(block.Position.Y - (i + 1) * Block.YDelta) < 0.01f)
                );
        }
        // Nothing is left lying about.
        var known = cells.SelectMany(static cell => cell.Blocks).ToHashSet();
        // Blocks in a Piece are exempt. Any other block in the world must be listed by a cell, or
        // an animation has left it behind.
        Assert.DoesNotContain(level.Player.World.Root.FindAll<Block>(), block => block.Parent is not Piece && !known.Contains(block));
    }
}
