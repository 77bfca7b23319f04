using Raylib_cs;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Desktop;

/// <summary>A window that draws as fast as it can, for measuring.</summary>
public sealed class MeasuringWindow : IDisposable
{
    readonly Renderer _renderer;
    readonly Tidying _tidying = new();
    double _now;

    public MeasuringWindow(int width, int height)
    {
        Display.Open(width, height, 0);
        // In fast motion, too, things stay as long as they do for players.
        _renderer = new() { Clock = () => _now };
    }

    public void Draw(DrawList list, World world)
    {
        _now = world.Clock.Real;
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        _renderer.Draw(list, world.Screen.Pixels);
        Raylib.EndDrawing();
    }

    /// <summary>The picture stands still.</summary>
    public void Rest(World world) => _tidying.Rest(world.Clock.Real, _now);

    public void Dispose()
    {
        _renderer.Dispose();
        Raylib.CloseWindow();
    }
}
