using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>What the player has been introduced to, in that order.</summary>
public sealed class GoalProgressInfo
{
    public List<LevelGoalType> Indices = [];
}
