using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Quests;

/// <summary>The country behind a season's toys: sky, a sun or a moon, and what lies below, the farthest first.</summary>
public sealed record SeasonScene(float Height, params IReadOnlyList<SeasonScene.Land> Lands) : Picture
{
    /// <param name="Top">Where it begins, as a share of the height.</param>
    /// <param name="Waves">How high its hills or waves are.</param>
    /// <param name="Length">How long one of them is.</param>
    public readonly record struct Land(float Top, float Waves, float Length, uint High, uint Low);

    public (uint Top, uint Middle, uint Bottom) Sky { get; init; } = (0x56B8FF, 0xBDEBFF, 0xFFF3D6);

    public uint Light { get; init; } = 0xFFF6D0;

    /// <summary>Counted from the middle, and as a share of the height.</summary>
    public Vector2 LightAt { get; init; } = new(140, 0.5f);

    /// <summary>At night there are stars.</summary>
    public bool HasStars { get; init; }

    /// <summary>A wide window shows more of it.</summary>
    public float Width { get; init; } = 1242;

    public override Vector2 Size => new(Width, Height);

    // It is soft, and there is much of it.
    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        Fill(0, 0, 1, Sky.Top, Sky.Middle, Sky.Bottom);
        if (HasStars)
            DrawStars(canvas, paint);
        var (x, y) = (Width / 2 + LightAt.X, LightAt.Y * Height);
        paint.Color = Color.Rgb(Light, 0.45f).ToSkia();
        canvas.DrawCircle(x, y, 190, paint);
        paint.Color = Color.Rgb(Light, 0.92f).ToSkia();
        canvas.DrawCircle(x, y, 126, paint);
        foreach (var land in Lands)
            Fill(land.Top * Height, land.Waves, land.Length, land.High, land.Low);

        // Down to the lower edge.
        void Fill(float top, float waves, float length, params ReadOnlySpan<uint> colors)
        {
            using var line = new SKPathBuilder();
            line.MoveTo(0, Height);
            for (float x = 0; x <= Width; x += 20)
                line.LineTo(x, top - waves * MathF.Sin(MathF.Tau * (x - Width / 2) / length + top));
            line.LineTo(Width, top);
            line.LineTo(Width, Height);
            using var path = line.Detach();
            using var fade = Skia.Fade(
                top - waves,
                colors.Length > 2 ? 0.7f * Height : Height,
                [.. colors.ToArray().Select(one => Color.Rgb(one))]
            );
            paint.Shader = fade;
            canvas.DrawPath(path, paint);
            paint.Shader = null;
        }
    }

    void DrawStars(SKCanvas canvas, SKPaint paint)
    {
        // These steps spread any number evenly.
        for (int i = 0; i < Width / 26; i++)
        {
            paint.Color = Color.White.Fade(0.35f + 0.5f * (i * 0.618f % 1)).ToSkia();
            canvas.DrawCircle(i * 0.7549f % 1 * Width, i * 0.5698f % 1 * 0.6f * Height, 2 + i % 3 * 1.6f, paint);
        }
    }
}
