using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>A ball of which many make a cloud: lit from above, and blue where the next one begins.</summary>
sealed record MetaCloud : Picture
{
    const float Radius = 100;

    public override Vector2 Size => new(2 * Radius);

    public override float MostSharpness => 2;

    public override void Draw(SKCanvas canvas)
    {
        SKColor[] colors = [SKColors.White, new(0xF6, 0xF7, 0xFF), new(0xC4, 0xC9, 0xFA)];
        using var shader = SKShader.CreateRadialGradient(
            new(0.85f * Radius, 0.6f * Radius),
            1.45f * Radius,
            colors,
            [0.2f, 0.55f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawCircle(Radius, Radius, Radius - 1, paint);
    }
}
