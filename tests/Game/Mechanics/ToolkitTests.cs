/*
 * Checks the base class that special cells share, mostly by way of a small state of its own. Build
 * registers Thrower for the Kettle state and puts one on cell (0, 0). From there a hit throws a
 * Ball that turns its target into another Kettle, and Count queues numbered steps. Other tests use
 * real machines to check that huge records, a held neighbour and goals earned during the build are
 * handled.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Routines;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

/// <summary>What a special thing may rely on, whatever it is.</summary>
public sealed class ToolkitTests
{
    static readonly CellStateProperties Settings = new(CellState.Kettle) { IsTemporaryBlockedState = true };

    [Theory]
    [InlineData("BoxingGlove1{'PendingHits':1000000}")]
    [InlineData("Drill1{'PendingHits':1000000}")]
    [InlineData("RainbowLauncher1{'MergeCounts':1000000}")]
    public void A_record_that_owes_too_much_does_not_keep_the_board_busy(string machine)
    {
        using var level = new PlayedLevel([$"{machine} 0 ."]);
        // The record claims a million pending hits or merges. Played one by one these would take
        // far longer than the 60 seconds after which all must be quiet.
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(60);
        Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.InTransitionState);
    }

    [Fact]
    public void What_was_thrown_lands_and_stays_there_though_the_thrower_has_left()
    {
        using var level = new PlayedLevel(["1 . 1", "Kettle . 1"]);
        Build(level);
        level[0, 0].DamageCell(updateGoal: true);
        level[0, 0].StateReAssign(CellState.Open);
        bool wasFree = false;
        // Runs on the root of the world, so that it goes on after the thrower's cell has been
        // changed. It notes in each frame whether the target could be used while the ball was on
        // its way.
        level.Player.World.Root.Run(Watch());
        level.Player.Wait(2);
        Assert.False(wasFree);
        Assert.Equal(CellState.Kettle, level[1, 1].State);
        // The thrown ball itself becomes the view of the new cell; a second one would mean that
        // the landing had built its own.
        Assert.Single(level[1, 1].FindAll<Ball>());
        Assert.Empty(level.Player.Errors);

        IEnumerator<Wait> Watch()
        {
            for (; level[1, 1].State == CellState.Open; wasFree |= level[1, 1].IsAvailable)
                yield return Wait.Frame;
        }
    }

    [Fact]
    public void Steps_are_played_one_after_the_other_and_its_record_comes_back_with_the_board()
    {
        using var level = new PlayedLevel(["1 . 1", "Kettle . 1"]);
        var thing = Build(level);
        thing.Count(3);
        Assert.True(level[0, 0].InTransitionState);
        // The first step starts within the call, and the other two wait for it. At 0.2 seconds
        // each, all three are over after one second.
        Assert.Equal([1], thing.Counted);
        level.Player.Wait(1);
        Assert.Equal([1, 2, 3], thing.Counted);
        Assert.False(level[0, 0].InTransitionState);
        Assert.Equal("""{"Asked":3}""", level[0, 0].AdditionalParam);
    }

    [Fact]
    public void It_looks_away_from_a_held_stack_even_if_a_cloud_has_come_below_that()
    {
        using var level = new PlayedLevel(["Pearl . 1"]);
        // The first child of the model is the part that turns; a default angle means that it looks
        // straight ahead.
        var stance = level[0, 0].Find<MechanicHex>()!.Children[0];
        level[0, 1].EnableHighlight();
        level.Player.Wait(0.5f);
        Assert.NotEqual(default, stance.Angles);
        // The neighbour changes its state while it is held. Letting go must still reach the
        // watcher, or it would stay turned.
        level[0, 1].StateReAssign(CellState.Steam);
        level[0, 1].DisableHighlight();
        level.Player.Wait(0.5f);
        Assert.Equal(default, stance.Angles);
    }

    [Theory]
    [InlineData("Dice{'PendingHits':1}", "Dice 1")]
    [InlineData("TeslaBulb0", "Bulb 1")]
    public void What_is_earned_while_the_board_is_built_wins_the_level_too(string cell, string goal)
    {
        using var level = new PlayedLevel([$"{cell} . 1"], goals: [goal]);
        // No move is made here: the goal is met by what the record still owes, and the level has
        // to notice that by itself.
        level.Player.WaitUntil(() => level.Heard.Exists(word => word.StartsWith("won")), 15);
        Assert.Empty(level.Player.Errors);
    }

    /// <summary>
    /// Puts a Thrower on cell (0, 0) of a board. Errors from the first build are dropped, so that a
    /// test sees just those that come later. The factory must know the state before StateReAssign
    /// asks for it.
    /// </summary>
    static Thrower Build(PlayedLevel level)
    {
        level.Player.Errors.Clear();
        level.Board.CellStateFactory.Add(Settings, setup => new Thrower(setup));
        level[0, 0].StateReAssign(CellState.Kettle);
        return (Thrower)level[0, 0].ACellStateObject!;
    }

    sealed class Ball : Model;

    sealed class Memory
    {
        public int Asked;
    }

    sealed class Thrower : ACellState<Memory>
    {
        public Thrower(CellStateSetup setup)
            : base(setup)
        {
            // A view is handed in when the state is made by a landing; it is shown instead of a
            // new one.
            if (setup.View is { } landed)
                Show(landed);
        }

        public List<int> Counted { get; } = [];

        public void Count(int times)
        {
            // The number is raised when the step is queued, not when it runs. The record therefore
            // says 3 at once, while Counted grows step by step.
            for (int i = 0; i < times; i++)
                Queue(Steps(++Data.Asked));
        }

        public override void PowerUpUsed()
        {
            // The target is fixed, so the board needs a cell (1, 1).
            var target = Grid.Cells[(1, 1)];
            var ball = new Ball { Position = Cell.WorldPosition };
            Throw(ball, target)
                .OnComplete(() =>
                {
                    // The data has to be set first, because StateReAssign builds the new state
                    // from it and passes the ball on as its view.
                    target.SetCellDataCurrentState(1, CellState.Kettle, HexType.None, 0, "{}");
                    target.StateReAssign(ball);
                });
        }

        IEnumerator<Wait> Steps(int number)
        {
            Counted.Add(number);
            yield return Wait.Seconds(0.2f);
        }
    }
}
