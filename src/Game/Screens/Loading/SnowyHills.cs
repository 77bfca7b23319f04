using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>A row of hills under snow, to be stretched as wide as the window is.</summary>
public sealed record SnowyHills(string Ridge, Color Top, Color Bottom) : Picture
{
    public override Vector2 Size => new(1200, 900);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = Skia.Fade(0, Size.Y * 0.6f, Top, Bottom);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        using var path = SKPath.ParseSvgPathData($"{Ridge}V{Size.Y}H0Z");
        canvas.DrawPath(path, paint);
    }
}
