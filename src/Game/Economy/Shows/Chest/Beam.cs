/*
 * Paints a blurred, four-cornered beam that fades out towards its top; ChestView stretches and
 * tints it behind the open chest.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Economy;

/// <summary>White light that rises from something open, wider and fainter the higher it gets.</summary>
sealed record Beam : Picture
{
    public override Vector2 Size => new(400, 400);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        using var fade = Skia.Fade(20, 390, Color.Clear, Color.White.Fade(0.35f), Color.White);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            MaskFilter = blur,
            Shader = fade,
        };
        // It widens from 290 - 110 = 180 at the bottom to 380 - 20 = 360 at the top; the margin of
        // 20 leaves room for the blur.
        canvas.DrawShape(paint, new(110, 400), new(20, 20), new(380, 20), new(290, 400));
    }
}
