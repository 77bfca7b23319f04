/*
 * Stacks shaded copies of a hexagon from the lowest up, then covers them with the gradient face,
 * which leaves the lip showing below.
 */
using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A tile as a flat picture: a six-sided face with a lip below.</summary>
public sealed record Hexagon(Color Color) : Picture
{
    const float Rounding = 6;

    public float Lip { get; init; } = 14;

    public override Vector2 Size => new(100, 86 + Lip);

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Color.Shaded().ToSkia() };
        // A lip of 14 takes seven copies, from 14 down to 2 units below the face; 0 takes none.
        for (float lower = Lip; lower > 0; lower -= 2)
            canvas.DrawHexagon(paint, new(50, 43 + lower), 49, Rounding);
        using var fade = Skia.Fade(0, 86, Color.Mix(Color, Color.White, 0.12f), Color);
        paint.Shader = fade;
        canvas.DrawHexagon(paint, new(50, 43), 49, Rounding);
    }
}
