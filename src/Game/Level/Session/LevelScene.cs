/*
 * Sets a stage with ground, camera and camera shake; GameState looks it up once loaded, then adds
 * the HUD and the game loop.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Level;

/// <summary>The empty stage of every level.</summary>
public sealed class LevelScene : Scene
{
    /// <summary>From where a level is seen.</summary>
    public static readonly Vector3 CameraPosition = new(0, 26.33f, -16.24f);
    public static readonly Vector3 CameraAngles = new(65, 0, 0);

    public LevelScene(BoardContent board)
    {
        Add(new Ground(board.KeepDarkMode));
        Add(Camera);
        Add(new CameraShakeAnimation(board.CameraShakeEvent, Camera));
    }

    /// <summary>
    /// Initialized before the constructor body runs, which adds it and hands it to the shake.
    /// </summary>
    public Camera Camera { get; } = new() { Position = CameraPosition, Angles = CameraAngles };
}
