namespace TessaSort.Board;

/// <summary>Shows how far the goals of the level are.</summary>
public interface IGoalView
{
    void GoalUpdated(LevelGoalType goal);

    void AllGoalsUpdated(bool canAnimate);
}
