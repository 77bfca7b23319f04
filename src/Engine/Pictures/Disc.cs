using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A white disc to be shown in any colour; with a hole, as a share of its radius, it is a ring.</summary>
public sealed record Disc(float Hole = 0) : Picture
{
    public override Vector2 Size => new(100);

    public override void Draw(SKCanvas canvas)
    {
        float thickness = 50 * (1 - Hole);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = Hole > 0,
            StrokeWidth = thickness,
            Color = SKColors.White,
        };
        canvas.DrawCircle(50, 50, Hole > 0 ? 50 - thickness / 2 : 50, paint);
    }
}
