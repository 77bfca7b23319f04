/*
 * Holds the simulator against what the real game does. Single clears are tried on a SimulatorGrid,
 * whole runs go through SimulatorLoop, and SimulatorTester plays recorded moves on the real board.
 * A loop is added to the world of a running game, and its Results may be read only once IsRunning
 * is false. The last test is about LevelConfigTester, which reports a level that changes while it
 * is played.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Storage;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.DevTools;

public sealed class SimulatorTests
{
    // Ten are cleared, and whoever is beside them hears of it.
    [Theory]
    [InlineData("Wood2", "Wood1")]
    [InlineData("Wood1", "Open0")]
    [InlineData("Ice1:11", "Open0")]
    [InlineData("Playpen:01", "Playpen0")]
    [InlineData("Cost15#0", "Cost5")]
    [InlineData("Cost15#2", "Cost15")]
    [InlineData("LockHighRise10", "Open0")]
    [InlineData("FridgeCan2/1", "FridgeCan1")]
    [InlineData("SnakeTail2", "Open0")]
    [InlineData("Doll1", "Open0")]
    [InlineData("Doll2", "Open0")]
    [InlineData("Bloom2", "Bloom1")]
    [InlineData("Jelly2", "Jelly1")]
    [InlineData("SeedBox2", "SeedBox1")]
    [InlineData("Safe15", "Safe5")]
    [InlineData("PopcornMaker10", "Open0")]
    [InlineData("BoxingGlove2", "BoxingGlove1")]
    public void A_cleared_stack_opens_what_is_beside_it(string cell, string expected)
    {
        using var game = new PlayedLevel([". ."]);
        // The last string is row 0, so the cell under test lies at (1, 0) and five red tiles at
        // (1, 1). The five put at (0, 1) join them.
        var level = DrawnLevel.Of([$"{cell} 00000 .", "- . -"]);
        var grid = new SimulatorGrid(level, new(new Int(), isTutorial: true), new(1));
        grid.Find((0, 1))!.Put([.. Enumerable.Repeat(HexType.Red, 5)]);
        var worth = grid.SolveGrid([], (0, 1), reportProgress: false);
        // The expected costs rest on these 5 + 5 tiles. Cost15#0 and Safe15 lose one for each tile
        // and keep 5, Cost15#2 is of another colour and keeps 15, and Wood2 loses one for the
        // whole clear.
        Assert.Equal(10, worth.TotalMerges);
        var hit = grid.Find((1, 0))!;
        Assert.Equal(expected, $"{hit.State}{hit.Cost}");
    }

    [Fact]
    public void A_level_says_how_often_it_is_lost_or_that_nobody_can_tell()
    {
        using var game = new PlayedLevel([". ."]);
        var simulator = game.Player.World.Root.Add(new SimulatorLoop(game.Board) { TotalIterations = 20 });
        // The first level is won in all 20 tries, the second asks for 1000 on four cells and is
        // lost in all, and the third has a cell that the simulator does not play. The results keep
        // this order.
        simulator.Levels =
        [
            DrawnLevel.Of(["0 . . .", ". . . .", ". . . ."], goals: ["AnyColor 10"]),
            DrawnLevel.Of([". .", ". ."], goals: ["AnyColor 1000"]),
            DrawnLevel.Of(["Mole . .", ". . ."]),
        ];
        simulator.Simulate();
        game.Player.WaitForOthers(() => !simulator.IsRunning);
        Assert.Equal(["0%", "100%", "cannot be simulated: Mole"], simulator.Results.Select(result => result.FailRate));
    }

    // Tiles flow long after some of its stacks, and by what is in the tray.
    [Fact]
    public void A_try_ends_on_the_real_board_as_it_did_in_the_simulator()
    {
        LevelConfig level;
        // The catalog is reached through a board, so a first game is started just to fetch the
        // level and is closed before the real one begins.
        using (var any = new PlayedLevel([". ."]))
            level = any.Board.CatalogSystem.GetCurrentCatalog().Levels.First(level => level.Name == "Swallow");
        using var game = new PlayedLevel(level);
        // With a single try, LastMoves can belong only to the one whose result is checked.
        var simulator = game.Player.World.Root.Add(new SimulatorLoop(game.Board) { TotalIterations = 1, Levels = [level] });
        simulator.Simulate();
        game.Player.WaitForOthers(() => !simulator.IsRunning);
        // The try must have been won, or its moves could not complete the level on the real board.
        Assert.Equal(0, simulator.Results[0].Fails);
        // The moves go through JSON, so their written form is tested as well. SetupMoveData has to
        // run before MovesData is used.
        var tester = new SimulatorTester(game.Board, game.Player.World.Root) { MoveDataJson = Json.Write(simulator.LastMoves) };
        tester.SetupMoveData();
        tester.Replay(tester.MovesData);
        game.Player.WaitUntil(() => game.Loop.IsComplete, 200);
        Assert.Empty(game.Player.Errors);
    }

    [Fact]
    public void A_try_that_is_played_again_ends_with_its_level()
    {
        using var finger = new Finger(3, 0, 0);
        finger.EnterLevel();
        var board = finger.Game.Board;
        // There is a move for each free cell, far more than are played before the level is left.
        var moves = new SimulatorMoveDataList();
        foreach (var cell in board.GridSystem.Cells.Values.Where(cell => cell.IsAvailable))
            moves.Add(cell.Index, [HexType.Black]);
        int empty = moves.Moves.Count;
        new SimulatorTester(board, finger.Player.World.Root).Replay(moves);
        finger.Player.Wait(1);
        // Just one move has been made, so the replay is still under way when the menu is opened.
        Assert.Equal(empty - 1, board.GridSystem.EmptyCellCount);
        finger.Game.App.DebuggerOptions.Run("Main menu");
        finger.Player.Wait(3);
        finger.EnterLevel();
        // Counted anew for the level entered again. If the old replay went on, it would fill cells
        // during the wait and the count would fall.
        empty = board.GridSystem.EmptyCellCount;
        finger.Player.Wait(5);
        Assert.Equal(empty, board.GridSystem.EmptyCellCount);
    }

    [Fact]
    public void Who_tries_out_a_level_is_told_when_playing_changes_it()
    {
        using var game = new PlayedLevel([". . ."]);
        var tester = new LevelConfigTester(game.Board.LevelGoalTracker);
        tester.Init(game.Board.LevelGoalTracker.LevelConfig!);
        // Init is called twice on purpose: the one change below must still be reported once and
        // not twice.
        tester.Init(game.Board.LevelGoalTracker.LevelConfig!);
        game.Put(0, 0, 0);
        game.Player.Wait(1);
        Assert.Empty(game.Player.Errors);
        // The first stack was put without an error, so the one that follows must come from this
        // change.
        game.Board.LevelGoalTracker.LevelConfig!.PreCreatedHex++;
        game.Put(1, 0, 1);
        game.Player.Wait(1);
        Assert.Single(game.Player.Errors);
    }
}
