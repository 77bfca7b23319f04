using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Store;

/// <summary>The striped cloth over a shop, with a round end to each stripe. Its lower edge is the picture's.</summary>
sealed record Awning(int Stripes, Color Color, float Height) : Picture
{
    const float StripeWidth = 138;

    /// <summary>As many stripes as a window is wide, with one in the middle.</summary>
    public static Awning Over(float width, Color color, float height) =>
        new(Math.Max(1, 2 * (int)MathF.Ceiling((width / StripeWidth - 1) / 2) + 1), color, height);

    public override Vector2 Size => new(Stripes * StripeWidth, Height);

    public override float Bleed => 40;

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14))
        {
            paint.MaskFilter = blur;
            paint.Color = Color.Rgb(0x160A3C, 0.3f).ToSkia();
            for (int i = 0; i < Stripes; i++)
                DrawStripe(canvas, paint, i, 16);
            paint.MaskFilter = null;
        }
        for (int i = 0; i < Stripes; i++)
        {
            // The outermost ones have the colour.
            bool isColored = i % 2 == 0;
            var color = isColored ? Color : Color.White;
            paint.Color = Color.Mix(color, color.Shaded(), isColored ? 0.8f : 0.35f).ToSkia();
            DrawStripe(canvas, paint, i, 0);
            using var fade = Skia.Fade(0, Height, Color.Mix(color, color.Shaded(), 0.35f), color, Color.Mix(color, Color.White, 0.25f));
            paint.Shader = fade;
            DrawStripe(canvas, paint, i, -12);
            paint.Shader = null;
        }
    }

    void DrawStripe(SKCanvas canvas, SKPaint paint, int index, float lower) =>
        canvas.DrawRoundRect(index * StripeWidth, -100, StripeWidth, Height + 100 + lower, StripeWidth / 2, StripeWidth / 2, paint);
}
