using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A white disc that fades towards its edge, from the share of its radius at which it begins to.</summary>
public sealed record Spot(float Solid) : Picture
{
    const float Radius = 32;

    public override Vector2 Size => new(2 * Radius);

    public override float MostSharpness => 2;

    public override void Draw(SKCanvas canvas)
    {
        // Steps of a smooth curve: a straight fade shows its edges.
        SKColor[] colors = [.. Enumerable.Range(0, 9).Select(i => SKColors.White.WithAlpha(Fade(i / 8f)))];
        float[] places = [.. Enumerable.Range(0, 9).Select(i => float.Lerp(Solid, 1, i / 8f))];
        using var shader = SKShader.CreateRadialGradient(new(Radius, Radius), Radius - 0.5f, colors, places, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(Radius, Radius, Radius, paint);
    }

    static byte Fade(float share) => (byte)(255 * (1 - share * share * (3 - 2 * share)));
}
