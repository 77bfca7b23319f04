/*
 * Draws a card with a tab as one closed outline, used three times: blurred as a shadow, filled
 * with a fade from top to bottom, and stroked as a pale rim. All of them share one paint, so each
 * step has to clear what the one before has set.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Messaging;

/// <summary>A sheet of card with a tab on its upper edge.</summary>
/// <param name="Left">Where the tab begins.</param>
/// <param name="Right">Where it ends.</param>
public sealed record Folder(float Width, float Height, float Left, float Right, Color Top, Color Bottom) : Picture
{
    /// <summary>How far the tab stands out.</summary>
    public const float TabHeight = 128;

    const float Rounding = 60;
    const float Flare = 34;

    public override Vector2 Size => new(Width, Height);

    /// <summary>
    /// The shadow's blur of 14 has all but faded out about 40 beyond the edge.
    /// </summary>
    public override float Bleed => 40;

    public override void Draw(SKCanvas canvas)
    {
        using var shape = MakeShape();
        using var paint = new SKPaint { IsAntialias = true };
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14))
        {
            (paint.MaskFilter, paint.Color) = (blur, Color.Rgb(0x160A3C, 0.3f).ToSkia());
            // Afterwards the blur is taken off and the color made opaque, as the paint's alpha
            // would also thin the fade.
            canvas.DrawPath(shape, paint);
            (paint.MaskFilter, paint.Color) = (null, SKColors.White);
        }
        using (var fade = Skia.Fade(0, Height, Top, Bottom))
        {
            paint.Shader = fade;
            canvas.DrawPath(shape, paint);
            paint.Shader = null;
        }
        // Comes after the shadow, which has to reach outside. Of the rim's 10 only the inner 5
        // remain.
        canvas.ClipPath(shape, antialias: true);
        (paint.IsStroke, paint.StrokeWidth, paint.Color) = (true, 10, Color.White.Fade(0.55f).ToSkia());
        canvas.DrawPath(shape, paint);
    }

    SKPath MakeShape()
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, Height);
        path.LineTo(0, TabHeight + Rounding);
        // A tab that begins within 60 of the left edge is moved onto it, and the side runs
        // straight up. With Left at 300, the card's own corner comes first, then its edge up to
        // 266, and a curve up into the tab at (300, 94).
        if (Left < Rounding)
            path.LineTo(0, Rounding);
        else
        {
            path.QuadTo(0, TabHeight, Rounding, TabHeight);
            path.LineTo(Left - Flare, TabHeight);
            path.QuadTo(Left, TabHeight, Left, TabHeight - Flare);
            path.LineTo(Left, Rounding);
        }
        float left = Left < Rounding ? 0 : Left;
        path.QuadTo(left, 0, left + Rounding, 0);
        path.LineTo(Right - Rounding, 0);
        path.QuadTo(Right, 0, Right, Rounding);
        // A tab that ends at the right edge needs no shoulder, and its side runs straight down to
        // the bottom.
        if (Right < Width)
        {
            path.LineTo(Right, TabHeight - Flare);
            path.QuadTo(Right, TabHeight, Right + Flare, TabHeight);
            path.LineTo(Width - Rounding, TabHeight);
            path.QuadTo(Width, TabHeight, Width, TabHeight + Rounding);
        }
        path.LineTo(Width, Height);
        path.Close();
        // The path now belongs to the caller, who disposes of it.
        return path.Detach();
    }
}
