/*
 * Draws 32 curved spokes at the default of 16 sparks, long and short in turn around one centre.
 * One radial gradient is shared by the trails, so they brighten with distance, and a solid dot
 * closes each. It is all white because the widget's colour tints it.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>A white rocket that has burst: two rings of sparks that bow to the ground. The widget colours it.</summary>
sealed record Firework(int Sparks = 16) : Picture
{
    const float Radius = 200;

    public override Vector2 Size => new(2 * Radius);

    public override void Draw(SKCanvas canvas)
    {
        using var fade = SKShader.CreateRadialGradient(
            new(Radius, Radius),
            Radius,
            [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(110), SKColors.White],
            [0.1f, 0.4f, 0.95f],
            SKShaderTileMode.Clamp
        );
        using var trail = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
            Shader = fade,
        };
        using var head = new SKPaint { IsAntialias = true, Color = SKColors.White };
        for (int i = 0; i < 2 * Sparks; i++)
        {
            bool isInner = i % 2 == 1;
            // Even spokes reach 150 to 170, the sine making them uneven in the same way at every
            // draw; odd ones reach 100. The longest with its sag and dot needs 170 * 1.09 + 8.5 =
            // 193.8, which stays inside Radius.
            float reach = Radius * (isInner ? 0.5f : 0.8f + 0.05f * MathF.Sin(2.3f * i));
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Sparks);
            // Y grows downwards: the bend is lifted by 6 and the end sinks by 9% of the reach,
            // which gives the arc.
            var middle = new SKPoint(Radius + 0.6f * reach * cos, Radius + 0.6f * reach * sin - 6);
            var end = new SKPoint(Radius + reach * cos, Radius + reach * sin + 0.09f * reach);
            using var line = new SKPathBuilder();
            line.MoveTo(Radius + 0.2f * reach * cos, Radius + 0.2f * reach * sin);
            line.QuadTo(middle, end);
            using var path = line.Detach();
            trail.StrokeWidth = isInner ? 5 : 7;
            canvas.DrawPath(path, trail);
            canvas.DrawCircle(end, isInner ? 5.5f : 8.5f, head);
        }
    }
}
