namespace TessaSort.Board;

/// <summary>Something to reach. None with a target of 0 only fills a level's list.</summary>
public struct LevelGoal(LevelGoalType type, int target)
{
    public LevelGoalType Type = type;
    public int Target = target;
}
