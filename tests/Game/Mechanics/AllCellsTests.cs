/*
 * Puts the special cells through common checks: their levels can be won, a hit is kept at once,
 * their demonstration leaves the real level alone, and their colour symbols are right. Two sources
 * feed the theories: Built, the states known to a freshly filled CellStateFactory, and
 * Introductions, the level files of one folder. Each test plays in a PlayedLevel of its own, and
 * the checks by state put a demonstration board into a level of a single cell.
 */
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

/// <summary>What holds for every special cell; a new one is in it by itself.</summary>
public sealed class AllCellsTests
{
    public static TheoryData<CellState> Built
    {
        get
        {
            // The factory is filled here without a game, so a cell that MechanicsContent adds gets
            // its rows by itself.
            var cells = new CellStateFactory();
            MechanicsContent.AddTo(cells);
            return [.. cells.Known];
        }
    }

    /// <summary>The levels that introduce one special cell each.</summary>
    public static TheoryData<string> Introductions =>
        [.. Directory.GetFiles(Assets.PathOf("levels/Cells"), "*.json").Select(file => Path.GetFileName(file))];

    [Theory, MemberData(nameof(Introductions))]
    public void Its_level_can_be_won_however_often_it_is_interrupted(string file)
    {
        using var level = new PlayedLevel(LevelConfig.FromFile(Assets.PathOf($"levels/Cells/{file}"))!);
        level.PlayToEnd();
    }

    /// <summary>The game may end right after the player has paid for a hammer.</summary>
    [Theory, MemberData(nameof(Introductions))]
    public void A_hit_is_on_the_kept_board_in_the_same_frame(string file)
    {
        using var level = new PlayedLevel(LevelConfig.FromFile(Assets.PathOf($"levels/Cells/{file}"))!);
        level.Player.Wait(2);
        // One cell of each state is enough. ToArray fixes the list before the first hit, since a
        // hit can change the states it is chosen by.
        foreach (var cell in level.Board.GridSystem.Cells.Values.Where(IsThing).DistinctBy(cell => cell.State).ToArray())
        {
            string before = Kept();
            // No frame passes between the hit and the second Kept, so a change that waited for an
            // animation would count as lost.
            cell.PowerUpDecrementCost(0);
            Assert.True(before != Kept(), $"The hit on {cell.State} is lost.");
        }

        static bool IsThing(Cell cell) =>
            cell.CanUsePowerUpOfType(PowerUpType.Hammer)
            && (cell.IsTemporaryBlocker || cell.IsGeneratorState || cell.IsGeneratorHelperState);

        string Kept() => Json.Write(new BoardStateInfo(level.Board, 1, BoardStateInfo.Placement.Quit));
    }

    [Theory, MemberData(nameof(Built)), InlineData(CellState.Grass)]
    public void Its_demonstration_runs_and_counts_for_nothing(CellState state)
    {
        var goal = LevelGoalTypes.GetGoalCountedBy(state);
        // If the cell has a goal of its own, the level asks for that one, so a demonstration that
        // counted towards it would show in the score.
        using var level = new PlayedLevel(["."], goals: [$"{(goal == LevelGoalType.None ? LevelGoalType.AnyColor : goal)} 5"]);
        int heard = 0;
        Cell.Merged += (_, _, _) => heard++;
        level.Player.World.Root.Add(new GameplayFtueAnimation(level.Board)).Animate(state);
        level.Player.Wait(20);
        Assert.Empty(level.Player.Errors);
        Assert.Equal((0, 0), (heard, level.Board.LevelGoalTracker.CurrentScore));
        // Nothing flew to the goals of the level behind it.
        Assert.Empty(level.Player.World.Root.FindAll<BlockMergeParticle>());
    }

    [Theory, MemberData(nameof(Built))]
    public void It_shows_the_symbols_of_the_colours_that_it_asks_for_or_covers_as_soon_as_the_player_wants_them(CellState state)
    {
        using var level = new PlayedLevel(["."]);
        var board = level.Loop.Add(new GameplayFtueAnimation(level.Board));
        var cells = board.SetUp(state).Cells.Values;
        level.Player.Wait(2);
        // The second round looks at the same cells after a Clear, when what they ask for or cover
        // may have changed.
        for (int clears = 0; clears < 2; clears++)
        {
            foreach (bool isOn in new[] { true, false })
            {
                level.Board.ColorBlindEnabled.SetValue(isOn);
                // Checked right after the switch, with no wait. When it is off no symbol may be
                // active; when it is on, a cell over a stack shows the stack's top colour and the
                // others the colour they require.
                foreach (var cell in cells)
                    Assert.Equal(
                        !isOn ? HexType.None
                            : CoversStack(cell) ? cell.TopType
                            : cell.RequiredTypeForAlgo,
                        HexTypes.GetTypeFromBlocks(
                            cell.FindAll<ColorSymbol>().Where(symbol => symbol.IsActive).Select(symbol => symbol.Type)
                        )
                    );
            }
            board.Clear();
            level.Player.Wait(6);
        }

        static bool CoversStack(Cell cell) =>
            cell.State is CellState.Wood or CellState.Ice or CellState.LockHighRise or CellState.HoneyTrap;
    }
}
