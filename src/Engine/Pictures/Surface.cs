using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>
/// The one surface of the interface: a soft shadow, a darker lip below, a gradient face and a thin light rim. It is baked narrow
/// and stretched to the width of its widget.
/// </summary>
public sealed record Surface(float Height, float Rounding, Color Top, Color Bottom, Color LipColor) : Picture
{
    /// <summary>How far the lip shows below the face.</summary>
    public float Lip { get; init; } = 14;

    /// <summary>How far the face has sunk onto the lip, as when a button is pressed.</summary>
    public float Sunk { get; init; }

    public float Shadow { get; init; } = 0.31f;

    public override Vector2 Size => new(2 * Corner + 8, Height);

    public override Edges Slices => new(Corner, 0, Corner, 0);

    public override float Bleed => Shadow > 0 ? 48 : 0;

    float Corner => MathF.Min(Rounding, Height / 2) + 6;

    public override void Draw(SKCanvas canvas)
    {
        float rounding = MathF.Min(Rounding, Height / 2);
        var body = new SKRect(0, Sunk, Size.X, Height);
        var face = new SKRect(0, Sunk, Size.X, Height - Lip + Sunk);
        using var paint = new SKPaint { IsAntialias = true };
        if (Shadow > 0)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 13);
            paint.MaskFilter = blur;
            paint.Color = new SKColor(22, 10, 60, (byte)(255 * Shadow));
            canvas.DrawRoundRect(0, Lip + 9, Size.X, Height - Lip + 4, rounding, rounding, paint);
            paint.MaskFilter = null;
        }
        paint.Color = LipColor.ToSkia();
        canvas.DrawRoundRect(body, rounding, rounding, paint);
        using (var fade = Skia.Fade(face.Top, face.Bottom, Top, Bottom))
        {
            paint.Color = SKColors.Black;
            paint.Shader = fade;
            canvas.DrawRoundRect(face, rounding, rounding, paint);
            paint.Shader = null;
        }
        face.Inflate(-6, -6);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 4.5f;
        paint.Color = new SKColor(255, 255, 255, 110);
        canvas.DrawRoundRect(face, rounding - 6, rounding - 6, paint);
    }
}
