/*
 * Paints a landscape from two colours and a wave offset, at the size its init properties give. Of
 * picks the colours by number. Draw works from back to front with one shared paint: sky, pale
 * discs, far hills, near hills, and last the shadow of the frame, so each step depends on what the
 * one before left on that paint.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Collections;

/// <summary>A painted view for a toy to stand in: a sky with a low sun, and two rows of soft hills.</summary>
/// <param name="Start">Where in their waves the hills begin.</param>
public sealed record Vista(Color Sky, Color Land, float Start) : Picture
{
    // Neighbours never share a sky.
    static readonly (Color Sky, Color Land)[] Views =
    [
        (Rgb(0x6FC3FF), Rgb(0x6CD66E)),
        (Rgb(0xFF9CC6), Rgb(0xB58CFF)),
        (Rgb(0x7FE0D8), Rgb(0x6CD66E)),
        (Rgb(0xB58CFF), Rgb(0xFF9CC6)),
        (Rgb(0xFFC46A), Rgb(0x9ADB6A)),
        (Rgb(0x7CC8FF), Rgb(0xFFC77A)),
        (Rgb(0xFF9CA8), Rgb(0x7CC8FF)),
    ];

    public float Width { get; init; } = 300;

    public float Height { get; init; } = 310;

    public float Rounding { get; init; } = 40;

    public override Vector2 Size => new(Width, Height);

    /// <summary>
    /// The number must not be negative, as a negative remainder is no index. Colours repeat after
    /// seven but the waves move on: 9 takes entry 2 with Start 11.7, while 2 itself has Start 2.6.
    /// </summary>
    public static Vista Of(int number)
    {
        var (sky, land) = Views[number % Views.Length];
        return new(sky, land, 1.3f * number);
    }

    public override void Draw(SKCanvas canvas)
    {
        using var frame = new SKRoundRect(new(0, 0, Width, Height), Rounding);
        canvas.ClipRoundRect(frame, antialias: true);
        using var paint = new SKPaint { IsAntialias = true };
        var haze = Mix(Sky, White, 0.62f);
        using (var fade = Skia.Fade(0, 0.75f * Height, Sky, haze))
        {
            paint.Shader = fade;
            canvas.DrawPaint(paint);
            // With a shader still set, the discs would be filled with the sky's gradient instead
            // of white.
            paint.Shader = null;
        }
        paint.Color = White.Fade(0.28f).ToSkia();
        canvas.DrawCircle(0.5f * Width, 0.5f * Height, 0.46f * Height, paint);
        canvas.DrawCircle(0.5f * Width, 0.5f * Height, 0.34f * Height, paint);
        DrawHills(canvas, paint, 0.64f, 0.05f, 1.7f, Mix(Land, haze, 0.5f));
        DrawHills(canvas, paint, 0.76f, 0.04f, 1.1f, Land);
        // The frame throws a shadow on it.
        paint.Color = Sky.Shaded().Fade(0.35f).ToSkia();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        (paint.MaskFilter, paint.IsStroke, paint.StrokeWidth) = (blur, true, 12);
        // The stroke is 12 wide. Its line runs 6 outside the left and right edges, so only the
        // blur gets in there, but just 3 above the top, where the stroke itself reaches 3 units
        // in.
        canvas.DrawRoundRect(-6, -3, Width + 12, Height + 20, Rounding + 6, Rounding + 6, paint);
    }

    void DrawHills(SKCanvas canvas, SKPaint paint, float level, float height, float waves, Color color)
    {
        using var line = new SKPathBuilder();
        line.MoveTo(0, Height);
        // Both ends count, so the 25th point falls exactly on the right edge. Adding 3 * level
        // keeps the two rows out of step.
        for (int i = 0; i <= 24; i++)
            line.LineTo(Width * i / 24, Height * (level - height * MathF.Sin(MathF.Tau * waves * i / 24 + Start + 3 * level)));
        line.LineTo(Width, Height);
        using var path = line.Detach();
        // It begins at the highest possible crest: (0.64 - 0.05) * 310 = 182.9 for the far row.
        using var fade = Skia.Fade((level - height) * Height, Height, Mix(color, White, 0.16f), color);
        paint.Shader = fade;
        canvas.DrawPath(path, paint);
        paint.Shader = null;
    }
}
