using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>Small stars, fewer and fainter towards the day. Laid side by side, they fill any window.</summary>
sealed record Starlight : Picture
{
    const int Stars = 120;

    public override Vector2 Size => new(1242, 1400);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (int i = 0; i < Stars; i++)
        {
            float down = Share(i, 0.29f) * Share(i, 0.29f);
            paint.Color = Color.White.Fade((0.25f + 0.6f * Share(i, 0.37f)) * (1 - down)).ToSkia();
            canvas.DrawCircle(Size.X * Share(i, 0.618f), Size.Y * down + 6, 1.6f + 3.4f * Share(i, 0.73f) * Share(i, 0.73f), paint);
        }
    }

    // Steps of this kind spread evenly without looking ordered.
    static float Share(int i, float step) => (i + 1) * step % 1;
}
