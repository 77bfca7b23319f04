/*
 * Draws a round blob with 11 uneven arms, each ending in a drop, whose angles, lengths and sizes
 * come from sines of the arm's index and Shape, so one number gives the same splash each time.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>White icing that has splashed about, to be shown in any colour. Each number gives it another shape.</summary>
sealed record IcingSplash(int Shape) : Picture
{
    const int Arms = 11;
    const float Middle = 100;

    public override Vector2 Size => new(2 * Middle);

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(Middle, Middle, 66, paint);
        for (int i = 0; i < Arms; i++)
        {
            // An arm strays by at most 0.3 of the gap between arms, so neighbours cannot change
            // places. For Shape 0, arm 0 points right, with a drop of radius 15 at (176, 100).
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.3f * MathF.Sin(2.1f * i + Shape)) / Arms);
            float reach = 76 + 14 * MathF.Sin(1.7f * i + 2.3f * Shape);
            float size = 11 + 4 * MathF.Cos(2.9f * i + Shape);
            paint.StrokeWidth = 1.5f * size;
            canvas.DrawLine(Middle, Middle, Middle + reach * cos, Middle + reach * sin, paint);
            canvas.DrawCircle(Middle + reach * cos, Middle + reach * sin, size, paint);
        }
    }
}
