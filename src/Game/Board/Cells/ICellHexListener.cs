using System.Numerics;

namespace TessaSort.Board;

/// <summary>What the view of a special thing asks of it.</summary>
public interface ICellHexListener
{
    int Cost { get; }

    /// <summary>The thing's picture flies from a place of the world to its goal, whose number then changes.</summary>
    void FlyToGoal(Vector3 from, LevelGoalType goal, float delay);

    void GoalUpdated(LevelGoalType goal);

    void AllGoalsUpdated(bool canAnimate);

    void ReValidateSorting();
}
