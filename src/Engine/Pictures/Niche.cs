using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A window sunk into a card, with a sky behind it and clouds along its lower edge: a stage for one toy.</summary>
public sealed record Niche(float Width, float Height, Color Top, Color Bottom, Color Clouds) : Picture
{
    const float Rounding = 56;

    // As wide as a popup's content.
    const float Usual = 846;

    /// <summary>Small white stars, for a night.</summary>
    public int Stars { get; init; }

    /// <summary>For action and good news.</summary>
    public static Niche Day(float height) => new(Usual, height, Color.Rgb(0x6FAEFF), Color.Rgb(0xC3B4FF), Color.Rgb(0xE4DCFF, 0.6f));

    /// <summary>For what is calm and light.</summary>
    public static Niche Morning(float height) => new(Usual, height, Color.Rgb(0x7FB8FF), Color.Rgb(0xC9B6FF), Color.Rgb(0xEFF3FF, 0.6f));

    /// <summary>For what has not worked.</summary>
    public static Niche Evening(float height) => new(Usual, height, Color.Rgb(0x4A6FD8), Color.Rgb(0xA9B6FF), Color.Rgb(0xDDE6FF, 0.5f));

    /// <summary>For rest.</summary>
    public static Niche Night(float height) =>
        new(Usual, height, Color.Rgb(0x3B2F8F), Color.Rgb(0x8C6BE8), Color.Rgb(0xB9A2FF, 0.55f)) { Stars = 26 };

    public override Vector2 Size => new(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        using var shape = new SKRoundRect(new(0, 0, Width, Height), Rounding);
        canvas.ClipRoundRect(shape, antialias: true);
        using var paint = new SKPaint { IsAntialias = true };
        using (var fade = Skia.Fade(0, Height, Top, Bottom))
        {
            paint.Shader = fade;
            canvas.DrawPaint(paint);
        }
        paint.Shader = null;
        DrawLight(canvas);
        for (int i = 0; i < Stars; i++)
        {
            paint.Color = Color.White.Fade(0.35f + 0.4f * Share(i, 0.37f)).ToSkia();
            canvas.DrawCircle(Width * Share(i, 0.618f), 0.62f * Height * Share(i, 0.29f) + 24, 3 + 4 * Share(i, 0.73f), paint);
        }
        DrawClouds(canvas, paint, 0.3f, 0.8f, 0.5f);
        DrawClouds(canvas, paint, 2.2f, 0.9f, 1);

        // The card's edge throws its shadow into the window.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7);
        (paint.MaskFilter, paint.IsStroke, paint.StrokeWidth) = (blur, true, 18);
        paint.Color = Top.Shaded().Shaded().Fade(0.55f).ToSkia();
        canvas.DrawRoundRect(-7, -3, Width + 14, Height + 24, Rounding + 7, Rounding + 7, paint);
    }

    void DrawLight(SKCanvas canvas)
    {
        using var light = SKShader.CreateRadialGradient(
            new(Width / 2, 0.56f * Height),
            0.62f * Width,
            [Color.White.Fade(0.42f).ToSkia(), Color.White.Fade(0.14f).ToSkia(), SKColors.White.WithAlpha(0)],
            [0, 0.5f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = light };
        canvas.DrawPaint(paint);
    }

    void DrawClouds(SKCanvas canvas, SKPaint paint, float start, float height, float strength)
    {
        using var clouds = new SKPathBuilder();
        for (int i = 0; i < 8; i++)
            clouds.AddCircle(Width * i / 7, Height * height + 40 + 22 * MathF.Cos(1.9f * i + start), 74 + 26 * MathF.Sin(2.3f * i + start));
        using var path = clouds.Detach();
        paint.Color = Clouds.Fade(strength).ToSkia();
        canvas.DrawPath(path, paint);
    }

    // Steps of this kind spread evenly without looking ordered.
    static float Share(int i, float step) => (i + 1) * step % 1;
}
