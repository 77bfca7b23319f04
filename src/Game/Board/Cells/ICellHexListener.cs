namespace TessaSort.Board;

/// <summary>What the view of a special thing asks of it.</summary>
public interface ICellHexListener
{
    int Cost { get; }

    void GoalUpdated(LevelGoalType goal);

    void AllGoalsUpdated(bool canAnimate);

    void ReValidateSorting();
}
