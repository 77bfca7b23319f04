using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>A level's board as it stands when the level begins.</summary>
static class LevelPicture
{
    // As the camera of a level looks at it.
    const float Tilt = 65;

    /// <param name="stage">Something active, on which the board is set up for a moment.</param>
    public static Portrait Of(LevelConfig level, BoardContent board, Node stage)
    {
        var tracker = new LevelGoalTracker(new Int(), isTutorial: true);
        tracker.LevelStart(level);
        var place = stage.Add(new Node());
        new GridSystem(board, tracker).Init(place, level.Copy().LevelData, null);
        var picture = new Portrait(place, Tilt);
        place.Destroy();
        return picture;
    }
}
