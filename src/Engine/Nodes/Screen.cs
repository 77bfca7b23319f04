using System.Numerics;

namespace TessaSort.Engine.Nodes;

/// <summary>
/// The window as the game measures it: a canvas of fixed width in the middle, whose height follows the window within bounds.
/// Canvas points have their origin in the centre, x to the right and y up, so that no other part of the game counts pixels.
/// </summary>
public sealed class Screen(World world)
{
    public const float Width = 1242;
    public const float LeastHeight = 2208;
    public const float MostHeight = 2688;

    /// <summary>The window in pixels, as many as are drawn.</summary>
    public Vector2 Pixels { get; private set; } = new(Width, LeastHeight);

    /// <summary>The canvas in its own units.</summary>
    public Vector2 Canvas { get; private set; } = new(Width, LeastHeight);

    /// <summary>How many pixels a canvas unit covers.</summary>
    public float Sharpness { get; private set; } = 1;

    /// <summary>The whole window in canvas units: what lies outside the canvas shows only sky.</summary>
    public Vector2 Window => Pixels / Sharpness;

    /// <summary>How far the window reaches beyond each edge of the canvas.</summary>
    public Vector2 Margin => (Window - Canvas) / 2;

    /// <summary>The share of the window's width and height in pixels that is really drawn; less is quicker and less sharp.</summary>
    public float Detail { get; set; } = 1;

    public event Action? Resized;

    public void Resize(Vector2 pixels)
    {
        pixels = Vector2.Max(pixels, Vector2.One);
        if (pixels == Pixels)
            return;
        Pixels = pixels;
        Canvas = new(Width, Math.Clamp(Width * pixels.Y / pixels.X, LeastHeight, MostHeight));
        Sharpness = MathF.Min(pixels.X / Canvas.X, pixels.Y / Canvas.Y);
        world.Tell(Resized, static listener => listener());
    }

    public Vector2 ToCanvas(Vector2 pixel) => new Vector2(pixel.X - Pixels.X / 2, Pixels.Y / 2 - pixel.Y) / Sharpness;

    public Vector2 ToPixels(Vector2 point) => new(Pixels.X / 2 + point.X * Sharpness, Pixels.Y / 2 - point.Y * Sharpness);
}
