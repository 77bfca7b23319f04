using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A surface with light behind it: something good waits there.</summary>
public sealed record Lit(Surface Surface, Color Rim, float Reach) : Picture
{
    public override Vector2 Size => Surface.Size;

    public override Edges Slices => Surface.Slices;

    public override float Bleed => 2 * Reach;

    public override void Draw(SKCanvas canvas)
    {
        // Yellow turns grey on a blue sky: only the narrow rim has colour, and the wide light is white.
        Shine(0.34f * Reach, Reach / 2, Color.White.Fade(0.8f));
        Shine(0.1f * Reach, Reach / 10, Rim);
        Surface.Draw(canvas);

        void Shine(float beyond, float softness, Color color)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
            using var paint = new SKPaint
            {
                IsAntialias = true,
                MaskFilter = blur,
                Color = color.ToSkia(),
            };
            var box = new SKRect(0, 0, Size.X, Size.Y);
            box.Inflate(beyond, beyond);
            canvas.DrawRoundRect(box, Surface.Rounding + beyond, Surface.Rounding + beyond, paint);
        }
    }
}
