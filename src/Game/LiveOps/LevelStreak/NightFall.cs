/*
 * Paints one vertical gradient, which the tower's popup lays over the whole window as its farthest
 * layer.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>The sky from the clouds, where it is still day, up to the stars.</summary>
sealed record NightFall : Picture
{
    // From the top down.
    static readonly (float Place, uint Color)[] Colors =
    [
        (0, 0x17104A),
        (0.22f, 0x2E2079),
        (0.45f, 0x5B43B8),
        (0.66f, 0x8F78E8),
        (0.84f, 0xC9A6FF),
        (1, 0xFFD0DC),
    ];

    /// <summary>
    /// The colour changes only with the height, so a few units of width hold all of it.
    /// </summary>
    public override Vector2 Size => new(8, 2208);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        // Places are shares of the height: the stop at 0.45 lies 0.45 * 2208 = 993.6 below the
        // top.
        using var fade = SKShader.CreateLinearGradient(
            default,
            new(0, Size.Y),
            [.. Colors.Select(stop => Color.Rgb(stop.Color).ToSkia())],
            [.. Colors.Select(stop => stop.Place)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.DrawPaint(paint);
    }
}
