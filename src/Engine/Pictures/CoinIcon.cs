/*
 * Paints a coin from back to front with one shared paint: a dark disc set lower as its edge, three
 * shrinking gradient discs, then a hexagon over its darker copy.
 */
using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A golden coin with a hexagon on it.</summary>
public sealed record CoinIcon : Picture
{
    const float Radius = 46;

    public override Vector2 Size => new(100);

    public override void Draw(SKCanvas canvas)
    {
        // Above the box's centre, to leave room for the edge: the face spans 1 to 93 down, the
        // edge 7 to 99.
        var middle = new SKPoint(50, 47);
        using var paint = new SKPaint { IsAntialias = true, Color = Color.Rgb(0xD07B00).ToSkia() };
        canvas.DrawCircle(middle.X, middle.Y + 6, Radius, paint);
        Fill(canvas, paint, middle, Radius, 0xFFEB8A, 0xFFB11A);
        Fill(canvas, paint, middle, Radius * 0.8f, 0xF08E00, 0xFBA60A);
        Fill(canvas, paint, middle, Radius * 0.68f, 0xFFC02B, 0xFFD550);
        paint.Color = Color.Rgb(0xE48A00).ToSkia();
        canvas.DrawHexagon(paint, new(middle.X, middle.Y + 3), Radius * 0.44f, 4);
        paint.Color = Color.Rgb(0xFFF6C8).ToSkia();
        canvas.DrawHexagon(paint, middle, Radius * 0.44f, 4);
    }

    static void Fill(SKCanvas canvas, SKPaint paint, SKPoint middle, float radius, uint top, uint bottom)
    {
        using var fade = Skia.Fade(middle.Y - radius, middle.Y + radius, Color.Rgb(top), Color.Rgb(bottom));
        paint.Shader = fade;
        canvas.DrawCircle(middle, radius, paint);
        // The hexagons come later with the same paint, and a shader left in it would replace their
        // colour.
        paint.Shader = null;
    }
}
