using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Screens;

/// <summary>The part of the window in which the menu's things stand: upright the canvas, and in a wide window the sky beside it, too.</summary>
static class MainMenuRoom
{
    // So many times as wide as high.
    const float Wide = 1.45f;

    // In a wider window they stay near the island.
    const float MostRoom = 3925;

    public static bool IsWide(Screen screen) => screen.Window.X >= Wide * screen.Window.Y;

    public static Vector2 Of(Screen screen) => IsWide(screen) ? new(MathF.Min(MostRoom, screen.Window.X), screen.Window.Y) : screen.Canvas;

    /// <summary>How far the head of the menu stays from its edges.</summary>
    public static float Margin(Screen screen) => IsWide(screen) ? 90 : 48;
}
