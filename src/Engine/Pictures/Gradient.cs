using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>Three colours from top to bottom, as for a sky. It is one pixel wide, however large it is shown.</summary>
public sealed record Gradient(Color Top, Color Middle, Color Bottom) : Picture
{
    public override Vector2 Size => new(1, 256);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = Skia.Fade(0, Size.Y, Top, Middle, Bottom);
        using var paint = new SKPaint { Shader = fade };
        canvas.DrawPaint(paint);
    }
}
