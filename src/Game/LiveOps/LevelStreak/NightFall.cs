using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>The sky from the clouds, where it is still day, up to the stars.</summary>
sealed record NightFall : Picture
{
    const int Stars = 120;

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

    public override Vector2 Size => new(1242, 2208);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = SKShader.CreateLinearGradient(
            default,
            new(0, Size.Y),
            [.. Colors.Select(stop => Color.Rgb(stop.Color).ToSkia())],
            [.. Colors.Select(stop => stop.Place)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.DrawPaint(paint);
        paint.Shader = null;
        for (int i = 0; i < Stars; i++)
        {
            // Fewer and fainter towards the day.
            float down = Share(i, 0.29f) * Share(i, 0.29f);
            paint.Color = Color.White.Fade((0.25f + 0.6f * Share(i, 0.37f)) * (1 - down)).ToSkia();
            canvas.DrawCircle(Size.X * Share(i, 0.618f), 0.62f * Size.Y * down + 6, 1.6f + 3.4f * Share(i, 0.73f) * Share(i, 0.73f), paint);
        }
    }

    // Steps of this kind spread evenly without looking ordered.
    static float Share(int i, float step) => (i + 1) * step % 1;
}
