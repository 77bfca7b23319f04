using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Services;
using Art = TessaSort.Engine.Pictures.Art;

namespace TessaSort.Desktop;

/// <summary>The window on the player's screen: it hands his input to the device and draws what the device's world shows.</summary>
public sealed class GameWindow : IDisposable
{
    const int FramesPerSecond = 60;
    const int LeastWidth = 270;
    const int LeastHeight = 480;

    // Nobody sees the game; it only looks now and then whether somebody wants it back.
    const int MillisecondsOutOfSight = 100;

    // No system tells of all that it does to a window's picture, so that even a still one is drawn anew after so long.
    const double MostSecondsOfRest = 10;

    const double SecondsBetweenLinks = 0.2;

    readonly Device _device;
    readonly LinkBox _links;
    readonly Renderer _renderer;
    readonly DisplayNews _news;
    readonly Keys _keys;
    readonly Viewer _viewer;
    readonly CoarsePicture _coarse = new();
    readonly DesktopNotices _notices = new();
    readonly Smoothness _smoothness = new();
    readonly Tidying _tidying = new();
    bool _isStale = true;
    bool _wasSmooth;
    double _drawn;
    double _nextLinks;

    /// <param name="game">What is being made for the device meanwhile.</param>
    public GameWindow(Device device, LinkBox links, Task game)
    {
        (_device, _links) = (device, links);
        // Of itself the library stops the whole loop while the window is minimised: the game would not hear that it is paused or shall end.
        const ConfigFlags runsOn = ConfigFlags.AlwaysRunWindow;
        // A Mac counts in points, and draws finely only when asked. Elsewhere the library would scale a pointer and a picture that are in pixels.
        var finely = OperatingSystem.IsMacOS() ? ConfigFlags.HighDpiWindow : 0;
        Display.Open(540, 960, ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | finely | runsOn);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(FramesPerSecond);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        FitMonitor();
        ShowIcon();
        _renderer = new();
        if (Display.IsSoftware)
            device.World.Clock.BreathPause = 2 * Clock.BreathEvery;
        else
            device.World.Clock.IsTireless = true;
        _news = new(Display.Connection);
        var machine = SystemParts.Read(Display.Renderer);
        game.GetAwaiter().GetResult();
        device.Machine = machine;
        _viewer = new(device.World);
        _keys = new(device.Keyboard);
        device.TextCopied += Raylib.SetClipboardText;
        device.PageOpened += ShowPage;
        device.Notify = _notices.Say;
    }

    bool CanSmooth => Display.IsSoftware && _device.World.Screen.Detail >= 1;

    public void Run()
    {
        while (!IsClosed())
        {
            // What fails in a picture or at a touch is reported once, and the player can still go on, or leave with all he has.
            _device.World.Guard(this, static window => window.Listen());
            if (_device.IsPaused)
            {
                _isStale = true;
                _device.Rest();
                _tidying.Rest(Raylib.GetTime(), _drawn);
                Rest(MillisecondsOutOfSight);
                continue;
            }
            _device.Frame();
            _device.World.Guard(this, static window => window.Look());
            if (_isStale)
                _device.World.Guard(this, static window => window.Draw());
            else
            {
                _tidying.Rest(Raylib.GetTime(), _drawn);
                Rest(1000 / FramesPerSecond);
            }
        }
        // What is still on its way to the cloud needs no window.
        Raylib.SetWindowState(ConfigFlags.HiddenWindow);
        _device.Close();
    }

    // The player may have to hear something before his game closes. Then its window stays, and comes to the front.
    bool IsClosed()
    {
        if (Raylib.WindowShouldClose())
        {
            _device.Quit();
            if (!_device.WantsToQuit)
                ComeBack();
        }
        return _device.WantsToQuit;
    }

    public void Dispose()
    {
        _coarse.Dispose();
        _renderer.Dispose();
        Raylib.CloseWindow();
    }

    // As tall as the monitor comfortably allows, in the shape of the canvas, and in its middle: of several monitors, only one begins at 0.
    static void FitMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor();
        var corner = Raylib.GetMonitorPosition(monitor);
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        int height = (int)Math.Clamp(room.Y * 0.86f, LeastHeight, 1600 * Raylib.GetWindowScaleDPI().Y);
        int width = height * 9 / 16;
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)(corner.X + (room.X - width) / 2), (int)(corner.Y + (room.Y - height) / 2));
    }

    // The game does not wait for it.
    static async void ShowIcon()
    {
        using var icon = await Task.Run(static () => new Art("tessasort").Bake(1.28f));
        Raylib.SetWindowIcon(Textures.ImageOf(icon));
    }

    // Hands the address to the system's own opener as it is; no command line reads it.
    static void ShowPage(Uri page) => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    void Listen()
    {
        var screen = _device.World.Screen;
        var pixels = Vector2.Round(new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) * screen.Detail);
        screen.Resize(pixels);
        if (_notices.TakeWish())
            ComeBack();
        FollowLinks();
        _device.SetPaused(Raylib.IsWindowMinimized());
        _device.SetFocus(Raylib.IsWindowFocused());
        _keys.Listen();
        if (_keys.AskForFullScreen)
            Raylib.ToggleBorderlessWindowed();
        _device.SetBack(_keys.IsBackHeld);

        var points = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var pointer = screen.ToCanvas(Raylib.GetMousePosition() * pixels / points);
        bool isPressed = Raylib.IsMouseButtonPressed(MouseButton.Left);
        if (isPressed)
            _device.Pointer.Press(pointer);
        _device.Pointer.Move(pointer);
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            _device.Pointer.Wheel(wheel);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            _device.Pointer.Release(pointer);
        if (_news.WasClickMissed(isPressed) && _device.HasFocus && Raylib.IsCursorOnScreen())
        {
            _device.Pointer.Press(pointer);
            _device.Pointer.Release(pointer);
        }
    }

    // Comes to the front with each link that has arrived: the player wants to see where it leads.
    void FollowLinks()
    {
        if (Raylib.GetTime() < _nextLinks)
            return;
        _nextLinks = Raylib.GetTime() + SecondsBetweenLinks;
        foreach (var link in _links.Take())
        {
            ComeBack();
            _device.Follow(link);
        }
    }

    static void ComeBack()
    {
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    // Lets the machine rest instead of drawing. The library asks for input only when it draws.
    static void Rest(int milliseconds)
    {
        Thread.Sleep(milliseconds);
        Raylib.PollInputEvents();
    }

    // A picture that still stands in the window as it should is not drawn again.
    void Look()
    {
        double now = Raylib.GetTime();
        _isStale |= Raylib.IsWindowResized() || _news.HaveWindowsMoved || now - _drawn > MostSecondsOfRest;
        if (_viewer.SeesNews())
        {
            _isStale = true;
            _smoothness.Move(now);
        }
        else
            _isStale |= CanSmooth && _smoothness.Rest(now);
    }

    void Draw()
    {
        // If this picture fails, the next one cannot build on it.
        bool wasSmooth = _wasSmooth;
        _wasSmooth = false;
        Raylib.BeginDrawing();
        try
        {
            var screen = _device.World.Screen;
            bool isCoarse = screen.Detail < 1;
            if (isCoarse)
                _coarse.Begin(screen.Pixels);
            Raylib.ClearBackground(Color.Black);
            if (CanSmooth && _smoothness.IsOn)
            {
                double start = Raylib.GetTime();
                _renderer.DrawSmooth(_viewer.Seen, screen.Pixels, wasSmooth ? _viewer.News : Renderer.Whole);
                Renderer.Finish();
                _smoothness.Drawn(Raylib.GetTime() - start);
                _wasSmooth = true;
            }
            else
                _renderer.Draw(_viewer.Seen, screen.Pixels);
            if (isCoarse)
                _coarse.Show();
            (_isStale, _drawn) = (false, Raylib.GetTime());
        }
        finally
        {
            // Here the library also asks for input.
            Raylib.EndDrawing();
        }
    }
}
