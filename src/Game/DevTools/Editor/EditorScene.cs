using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>The sky and the camera, which a play-test shares, and the editor itself.</summary>
public sealed class EditorScene : Scene
{
    public EditorScene(LevelEditor editor)
    {
        Add(new Ground(editor.Level.Board.KeepDarkMode));
        Add(Camera);
        Mode = Add(new EditorMode(editor, Camera));
    }

    /// <summary>While somebody else has moved it, <see cref="Mode"/> is hidden; shown again, that puts it back.</summary>
    public Camera Camera { get; } = new() { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) };

    /// <summary>The board with its bars and panels. Hidden, it leaves the window to a play-test.</summary>
    public EditorMode Mode { get; }
}
