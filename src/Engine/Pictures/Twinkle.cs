/*
 * Fills one closed path of four curves, whose control points lie only 4 from the middle on each
 * axis, which draws the sides in and leaves thin tips.
 */
using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A white star of light with four thin tips.</summary>
public sealed record Twinkle : Picture
{
    public override Vector2 Size => new(100);

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var path = SKPath.ParseSvgPathData("M50 0Q54 46 100 50Q54 54 50 100Q46 54 0 50Q46 46 50 0Z");
        canvas.DrawPath(path, paint);
    }
}
