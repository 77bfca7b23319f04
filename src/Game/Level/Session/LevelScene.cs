using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Level;

/// <summary>The empty stage of every level.</summary>
public sealed class LevelScene : Scene
{
    public LevelScene(BoardContent board)
    {
        Add(new Ground(board.KeepDarkMode));
        Add(Camera);
        Add(new CameraShakeAnimation(board.CameraShakeEvent, Camera));
    }

    public Camera Camera { get; } = new() { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) };
}
