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
}
