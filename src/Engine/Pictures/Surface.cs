using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>
/// The one surface of the interface: a soft shadow, a darker lip below, a gradient face and a thin light rim. It is baked narrow
/// and stretched to the width of its widget.
/// </summary>
public sealed record Surface(float Height, float Rounding, Color Top, Color Bottom, Color LipColor) : Picture
{
    const float RimInset = 6;

    /// <summary>How far the lip shows below the face.</summary>
    public float Lip { get; init; } = 14;

    /// <summary>How far the face has sunk onto the lip, as when a button is pressed.</summary>
    public float Sunk { get; init; }

    public float Shadow { get; init; } = 0.31f;

    public override Vector2 Size => new(2 * Corner + 8, Height);

    public override Edges Slices => new(Corner, 0, Corner, 0);

    public override float Bleed => Shadow > 0 ? 52 : 0;

    float Corner => MathF.Max(2 * RimInset, MathF.Min(Rounding, Height / 2));

    public override void Draw(SKCanvas canvas) => Draw(canvas, Size.X);

    internal void Draw(SKCanvas canvas, float width)
    {
        var body = new SKRect(0, Sunk, width, Height);
        var face = new SKRect(0, Sunk, width, Height - Lip + Sunk);
        float rounding = MathF.Min(Rounding, face.Height / 2);
        using var paint = new SKPaint { IsAntialias = true };
        if (Shadow > 0)
        {
            // A wide one for its height above the ground, and a narrow one where it meets it.
            DrawShadow(canvas, body, Lip + 12, 15, Shadow * 0.75f);
            DrawShadow(canvas, body, 5, 4, Shadow * 0.4f);
        }
        using (var fade = Skia.Fade(face.Bottom - rounding, Height, LipColor, Color.Mix(LipColor, LipColor.Shaded(), 0.25f)))
        {
            paint.Shader = fade;
            canvas.DrawRoundRect(body, rounding, rounding, paint);
        }
        using (var fade = Skia.Fade(face.Top, face.Bottom, Top, Bottom))
        {
            paint.Shader = fade;
            canvas.DrawRoundRect(face, rounding, rounding, paint);
        }
        // Light comes from above, and dark things throw less of it back.
        float light = 0.22f + 0.4f * Top.Brightness;
        face.Inflate(-RimInset, -RimInset);
        using (var fade = Skia.Fade(face.Top, face.Bottom, Color.White.Fade(light), Color.White.Fade(light * 0.6f)))
        {
            paint.Shader = fade;
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 4;
            float rimRounding = MathF.Max(0, rounding - RimInset);
            canvas.DrawRoundRect(face, rimRounding, rimRounding, paint);
        }
    }

    void DrawShadow(SKCanvas canvas, SKRect body, float lower, float softness, float strength)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            MaskFilter = blur,
            Color = Color.Rgb(0x160A3C, strength).ToSkia(),
        };
        float rounding = MathF.Min(Rounding, Height / 2);
        canvas.DrawRoundRect(body.Left, body.Top + lower, body.Width, body.Height - MathF.Min(lower, Lip), rounding, rounding, paint);
    }
}
