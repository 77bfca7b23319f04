/*
 * Paints one hanging outline three times, from back to front: a blurred shadow, a pale band, and
 * the gradient band, which ends 34 higher so that the pale one shows below it.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>A band of colour that hangs into the picture from above, lowest in its middle, with a paler one behind it.</summary>
sealed record Drape(float Height, Color Top, Color Bottom) : Picture
{
    const float Sag = 70;
    const float Behind = 34;

    public override Vector2 Size => new(1242, Height);

    public override void Draw(SKCanvas canvas)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur };
        paint.Color = Color.Rgb(0x160A3C, 0.3f).ToSkia();
        Hang(canvas, paint, Height - 40);
        paint.MaskFilter = null;
        paint.Color = Color.Mix(Bottom, Color.White, 0.3f).Fade(0.55f).ToSkia();
        Hang(canvas, paint, Height - 30);
        using var fade = Skia.Fade(0, Height - Behind, Top, Bottom);
        // The shader is still scaled by the paint's alpha, so the pale band's 0.55 must be
        // replaced by an opaque colour.
        paint.Color = SKColors.White;
        paint.Shader = fade;
        Hang(canvas, paint, Height - 30 - Behind);
    }

    void Hang(SKCanvas canvas, SKPaint paint, float lowest)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(-60, -60);
        builder.LineTo(-60, lowest - Sag);
        // The control point lies Sag below the lowest point, so the curve's middle lands exactly
        // on it: with 416, the ends are at 346, the control at 486.
        builder.QuadTo(Size.X / 2, lowest + Sag, Size.X + 60, lowest - Sag);
        builder.LineTo(Size.X + 60, -60);
        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }
}
