/*
 * Drives a goal tracker directly, without a game around it, and checks its counts, percentages and
 * events. Start begins a level with the given goals; merged tiles, collected items and changed
 * cells are then reported by hand. The completion event is static and shared by all trackers, so
 * the constructor subscribes a list to it and Dispose takes it off again.
 */
using TessaSort.Board;

namespace TessaSort.Tests.Board;

public sealed class LevelGoalTrackerTests : IDisposable
{
    readonly LevelGoalTracker _tracker;
    readonly List<LevelGoalType> _completed = [];

    public LevelGoalTrackerTests()
    {
        DBManager.Open(new());
        _tracker = new(new Int());
        LevelGoalTracker.GoalCompletedEventByType += _completed.Add;
    }

    [Fact]
    public void Cleared_tiles_count_for_every_goal_that_takes_them()
    {
        Start((LevelGoalType.None, 0), (LevelGoalType.Red, 30), (LevelGoalType.Gem, 1), (LevelGoalType.AnyColor, 20));
        _tracker.HexMerged(10, HexType.Red);
        _tracker.HexMerged(12, HexType.Blue);
        // The goals come back in another order than given, with AnyColor first and the empty goal
        // last. Red counts only its own 10 tiles, AnyColor 10 + 12 = 22.
        Assert.Equal(
            [(LevelGoalType.AnyColor, 22), (LevelGoalType.Red, 10), (LevelGoalType.Gem, 0), (LevelGoalType.None, 0)],
            _tracker.Goals.Select(goal => (goal.Type, goal.Achieved))
        );
        Assert.Equal((22, false), (_tracker.TotalHexMerged, _tracker.IsComplete));
        // Red reaches 10 + 20 = 30 and the gem its 1, and the empty goal does not stand in the
        // way.
        _tracker.HexMerged(20, HexType.Red);
        _tracker.ItemCollected(CellState.Gem);
        Assert.True(_tracker.IsComplete);
    }

    [Fact]
    public void A_met_goal_tells_of_every_further_item_and_ice_also_of_every_cell()
    {
        Start((LevelGoalType.Ice, 2), (LevelGoalType.Camera, 3));
        _tracker.ItemCollected(CellState.Ice);
        Assert.Empty(_completed);
        // The first ice made 1 of 2 and was not reported. This call and the next one together
        // bring three reports of Ice, while five cameras at once bring a single one.
        _tracker.CellStateChanged(CellState.Ice);
        _tracker.ItemCollected(CellState.Ice);
        _tracker.ItemCollected(CellState.Camera, 5);
        _tracker.CellStateChanged(CellState.Gem);
        Assert.Equal([LevelGoalType.Ice, LevelGoalType.Ice, LevelGoalType.Ice, LevelGoalType.Camera], _completed);
        // What is still required is not held at zero: 3 - 5 = -2.
        Assert.Equal(-2, _tracker.GetRequiredForCellState(CellState.Camera));
    }

    [Fact]
    public void Progress_is_told_as_a_whole_and_as_the_mean_of_the_goals()
    {
        Start((LevelGoalType.AnyColor, 40), (LevelGoalType.Wood, 10), (LevelGoalType.None, 0), (LevelGoalType.None, 0));
        _tracker.HexMerged(50, HexType.Red);
        _tracker.ItemCollected(CellState.Wood, 5);
        // The whole is 55 of 50 tiles and items, so 110. The mean caps each goal at 100 and skips
        // empty ones: (100 + 50) / 2 = 75. The macro progress caps nothing and counts the empty
        // ones as 0: (125 + 50) / 4 = 43.75, cut to 43.
        Assert.Equal((110, 75, 43), (_tracker.Percentage, _tracker.CalculateGoalPercentage(), _tracker.MacroGoalProgress));
    }

    [Fact]
    public void A_saved_level_goes_on_where_it_was()
    {
        Start((LevelGoalType.Red, 30));
        _tracker.HexMerged(10, HexType.Red);
        // The copy must not share its goals with the tracker, or the next merge would raise the
        // saved 10 to 20.
        var (saved, level) = (_tracker.CopyGoals(), _tracker.LevelConfig!);
        _tracker.HexMerged(10, HexType.Red);
        _tracker.LevelResume(level, 10, saved);
        Assert.Equal((10, 10), (_tracker.TotalHexMerged, _tracker.GetGoalForType(LevelGoalType.Red)?.Achieved));
    }

    [Fact]
    public void Only_a_lone_goal_of_any_colour_needs_no_search()
    {
        Start((LevelGoalType.AnyColor, 40));
        Assert.False(_tracker.HasSpecialTiles());
        // Even an empty second goal is enough to make the answer true.
        Start((LevelGoalType.AnyColor, 40), (LevelGoalType.None, 0));
        Assert.True(_tracker.HasSpecialTiles());
        Start((LevelGoalType.Red, 40));
        Assert.True(_tracker.HasSpecialTiles());
    }

    /// <summary>
    /// The method group on the same list makes an equal delegate, so this removes the one that was
    /// added.
    /// </summary>
    public void Dispose() => LevelGoalTracker.GoalCompletedEventByType -= _completed.Add;

    void Start(params (LevelGoalType Type, int Target)[] goals) =>
        _tracker.LevelStart(new() { Goals = [.. goals.Select(goal => new LevelGoal(goal.Type, goal.Target))] });
}
