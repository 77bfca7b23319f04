using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Screens;

namespace TessaSort.Level;

/// <summary>The empty stage of every level.</summary>
public sealed class LevelScene : Scene
{
    public LevelScene()
    {
        Add(new Sky());
        Add(Camera);
    }

    public Camera Camera { get; } = new() { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) };
}
