using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A band for titles: a surface whose ends are folded behind it and hang out beyond its box at both sides.</summary>
public sealed record Ribbon(Surface Face) : Picture
{
    // How far an end shows beside the face, how much of it lies behind, and how deep it is notched.
    const float End = 96;
    const float Fold = 62;
    const float Notch = 50;

    public override Vector2 Size => new(2 * Slices.Left + 8, Face.Height);

    public override Edges Slices => new(MathF.Max(Fold + 8, Face.Slices.Left), 0, MathF.Max(Fold + 8, Face.Slices.Right), 0);

    public override float Bleed => End + 4;

    public override void Draw(SKCanvas canvas)
    {
        DrawEnd(canvas);
        canvas.Save();
        canvas.Scale(-1, 1, Size.X / 2, 0);
        DrawEnd(canvas);
        canvas.Restore();
        Face.Draw(canvas, Size.X);
    }

    void DrawEnd(SKCanvas canvas)
    {
        float top = Face.Height * 0.42f;
        float foldTop = Face.Height - Face.Lip;
        float bottom = Face.Height * 1.18f;
        var color = Color.Mix(Face.LipColor, Face.LipColor.Shaded(), 0.35f);
        using var paint = new SKPaint { IsAntialias = true, Color = color.Shaded().ToSkia() };
        canvas.DrawShape(paint, new(0, foldTop), new(Fold, foldTop), new(Fold, bottom));
        using var fade = Skia.Fade(top, bottom, Color.Mix(Face.LipColor, Face.Bottom, 0.25f), color);
        paint.Shader = fade;
        canvas.DrawShape(
            paint,
            new(-End, top),
            new(40, top),
            new(40, foldTop),
            new(0, foldTop),
            new(Fold, bottom),
            new(-End, bottom),
            new(Notch - End, (top + bottom) / 2)
        );
    }
}
