using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A channel sunk into a surface, in which bars fill and knobs run.</summary>
public sealed record Groove(float Height, float Rounding, Color Color) : Picture
{
    public override Vector2 Size => new(2 * Slices.Left + 8, Height);

    public override Edges Slices => new(MathF.Max(12, Corner), 0, MathF.Max(12, Corner), 0);

    float Corner => MathF.Min(Rounding, Height / 2);

    public override void Draw(SKCanvas canvas)
    {
        using var shape = new SKRoundRect(new(0, 0, Size.X, Height), Corner);
        canvas.ClipRoundRect(shape, antialias: true);
        using var paint = new SKPaint { IsAntialias = true, Color = Color.ToSkia() };
        canvas.DrawRoundRect(shape, paint);

        // The light comes from above: the upper edge throws its shadow into the channel.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
        paint.MaskFilter = blur;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 12;
        paint.Color = Color.Shaded().Fade(0.6f).ToSkia();
        canvas.DrawRoundRect(-5, -2, Size.X + 10, Height + 16, Corner + 5, Corner + 5, paint);
    }
}
