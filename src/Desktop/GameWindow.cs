using System.Numerics;
using Raylib_cs;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;

namespace TessaSort.Desktop;

/// <summary>The window on the player's screen: it hands his input to the device and draws what the device's world shows.</summary>
sealed class GameWindow : IDisposable
{
    readonly Device _device;
    readonly Renderer _renderer;
    readonly DrawList _list = new();

    public GameWindow(Device device)
    {
        _device = device;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(540, 960, "TessaSort");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(60);
        _renderer = new();
    }

    public void Run()
    {
        while (!Raylib.WindowShouldClose() && !_device.WantsToQuit)
        {
            Listen();
            _device.Frame();
            _list.Collect(_device.World);
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.Black);
            _renderer.Draw(_list, _device.World.Screen.Pixels);
            Raylib.EndDrawing();
        }
        _device.Close();
    }

    public void Dispose()
    {
        _renderer.Dispose();
        Raylib.CloseWindow();
    }

    void Listen()
    {
        var screen = _device.World.Screen;
        screen.Resize(new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));
        _device.SetFocus(Raylib.IsWindowFocused());
        _device.SetBack(Raylib.IsKeyDown(KeyboardKey.Escape));
        var point = screen.ToCanvas(Raylib.GetMousePosition());
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            _device.Pointer.Press(point);
        _device.Pointer.Move(point);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            _device.Pointer.Release(point);
    }
}
