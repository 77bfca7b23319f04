using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>Small bridges to the drawing library, for everyone who draws a picture.</summary>
public static class Skia
{
    public static SKColor ToSkia(this Color color)
    {
        uint bytes = color.ToBytes();
        return new((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
    }

    /// <summary>A gradient from top to bottom.</summary>
    public static SKShader Fade(float top, float bottom, params ReadOnlySpan<Color> colors)
    {
        var converted = new SKColor[colors.Length];
        for (int i = 0; i < colors.Length; i++)
            converted[i] = colors[i].ToSkia();
        return SKShader.CreateLinearGradient(new(0, top), new(0, bottom), converted, SKShaderTileMode.Clamp);
    }

    /// <summary>Fills the shape between some corners.</summary>
    public static void DrawShape(this SKCanvas canvas, SKPaint paint, params ReadOnlySpan<SKPoint> corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(corners, close: true);
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }

    /// <summary>Fills a hexagon that stands on a side, with rounded corners.</summary>
    public static void DrawHexagon(this SKCanvas canvas, SKPaint paint, SKPoint middle, float radius, float rounding)
    {
        Span<SKPoint> corners = stackalloc SKPoint[6];
        for (int i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 3 * i);
            corners[i] = new(middle.X + (radius - rounding) * cos, middle.Y + (radius - rounding) * sin);
        }
        (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, 2 * rounding, SKStrokeJoin.Round);
        canvas.DrawShape(paint, corners);
        paint.Style = SKPaintStyle.Fill;
    }
}
