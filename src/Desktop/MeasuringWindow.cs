using Raylib_cs;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Desktop;

/// <summary>A window that draws as fast as it can, for measuring.</summary>
public sealed class MeasuringWindow : IDisposable
{
    readonly Renderer _renderer;

    public MeasuringWindow(int width, int height)
    {
        Display.Open(width, height, 0);
        _renderer = new();
    }

    public void Draw(DrawList list, World world)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        _renderer.Draw(list, world.Screen.Pixels);
        Raylib.EndDrawing();
    }

    public void Dispose()
    {
        _renderer.Dispose();
        Raylib.CloseWindow();
    }
}
