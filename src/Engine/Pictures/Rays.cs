/*
 * Draws the beams as triangles that share the middle as a corner, all filled by one radial
 * gradient that is clear from Radius outwards.
 */
using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>White beams from the middle that fade outwards, to be turned slowly behind good news.</summary>
public sealed record Rays(int Count = 10) : Picture
{
    const float Radius = 256;

    public override Vector2 Size => new(2 * Radius);

    public override float MostSharpness => 2;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = SKShader.CreateRadialGradient(
            new(Radius, Radius),
            Radius,
            [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(40), SKColors.White.WithAlpha(0)],
            [0, 0.35f, 0.75f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        // This is half the turn from one beam to the next: with 10 beams it is 18 degrees, so they
        // stand 36 apart and each fills 18.
        float width = MathF.PI / Count;
        for (int i = 0; i < Count; i++)
            canvas.DrawShape(paint, new(Radius, Radius), At((2 * i - 0.5f) * width), At((2 * i + 0.5f) * width));
    }

    /// <summary>
    /// Corners lie at twice Radius, so a beam's straight outer side falls where the gradient is
    /// already clear.
    /// </summary>
    static SKPoint At(float angle) => new(Radius + 2 * Radius * MathF.Cos(angle), Radius + 2 * Radius * MathF.Sin(angle));
}
