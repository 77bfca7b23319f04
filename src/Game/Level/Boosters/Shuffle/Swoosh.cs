using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>
/// The white trail of something that swings clockwise round the middle of the picture: thin and faint where it began, broad where it is
/// now. Degrees run clockwise from the right.
/// </summary>
sealed record Swoosh(float From, float To, float Breadth = 0.3f) : Picture
{
    const float Radius = 100;
    const int Steps = 48;

    public override Vector2 Size => new(2 * Radius);

    public override void Draw(SKCanvas canvas)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(At(0, 1));
        for (int i = 1; i <= Steps; i++)
            builder.LineTo(At(i / (float)Steps, 1));
        for (int i = Steps; i >= 0; i--)
            builder.LineTo(At(i / (float)Steps, 0));
        builder.Close();
        using var path = builder.Detach();
        using var fade = SKShader.CreateSweepGradient(
            new(Radius, Radius),
            [SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(70), SKColors.White],
            [0, 0.5f, 1],
            SKShaderTileMode.Clamp,
            0,
            To - From
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.RotateDegrees(From, Radius, Radius);
        canvas.DrawPath(path, paint);
    }

    SKPoint At(float share, float side)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians((To - From) * share));
        float reach = Radius * (1 - Breadth / 2 * (1 - (2 * side - 1) * MathF.Sin(MathF.PI / 2 * share)));
        return new(Radius + reach * cos, Radius + reach * sin);
    }
}
