using System.Numerics;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>What the view of a special thing asks of it.</summary>
public interface ICellHexListener
{
    /// <summary>
    /// The thing's picture flies from a place of the world to its goal, whose number then changes: at once, or where the caller puts the
    /// flight into a sequence.
    /// </summary>
    Tween FlyToGoal(Vector3 from, LevelGoalType goal);
}
