using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// A solid thing printed on paper and cut out with a rim, as large as its box allows. With a <see cref="Fill"/> there is only its shape. As
/// with every portrait, only the renderer can draw it.
/// </summary>
public sealed record Cutout(Portrait Portrait, Vector2 Box) : Picture
{
    const int Copies = 16;
    const float LineWidth = 3;

    public override Vector2 Size => Box;

    public float RimWidth { get; init; } = 10;

    public Color Rim { get; init; } = Color.White;

    /// <summary>Shown in the place of the thing itself.</summary>
    public Color? Fill { get; init; }

    public Color Shadow { get; init; } = Color.Rgb(0x2A1C6B, 0.34f);

    // Room for the shadow.
    public override float Bleed => 16;

    public override void Draw(SKCanvas canvas) { }

    /// <summary>Draws it into pixels.</summary>
    /// <param name="portrait">The thing as the renderer sees it, at least as sharp.</param>
    public SKBitmap Bake(float sharpness, SKBitmap portrait) => Bake(sharpness, canvas => Draw(canvas, sharpness, portrait));

    void Draw(SKCanvas canvas, float sharpness, SKBitmap portrait)
    {
        var seen = BoundsOf(portrait);
        if (seen.IsEmpty)
            return;
        var room = Box - new Vector2(2 * RimWidth);
        float scale = MathF.Min(room.X / seen.Width, room.Y / seen.Height);
        var size = scale * new Vector2(seen.Width, seen.Height);
        var place = SKRect.Create((Box.X - size.X) / 2, (Box.Y - size.Y) / 2, size.X, size.Y);
        using var all = SKImage.FromBitmap(portrait);
        using var thing = Layer(layer =>
        {
            layer.Scale(sharpness);
            layer.Translate(Bleed, Bleed);
            layer.DrawImage(all, seen, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        });
        using var rim = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Rim.ToSkia(), SKBlendMode.SrcIn) };
        using var paper = Layer(layer => layer.DrawImage(thing, 0, 0, SKSamplingOptions.Default, rim));
        using var shape = Layer(layer => Spread(layer, paper, RimWidth * sharpness));
        canvas.ResetMatrix();
        if (Fill is { } fill)
        {
            // Holes that the rim has closed stay closed.
            int line = Math.Max(1, (int)MathF.Round(LineWidth * sharpness));
            using var inside = new SKPaint
            {
                ColorFilter = SKColorFilter.CreateBlendMode(fill.ToSkia(), SKBlendMode.SrcIn),
                ImageFilter = SKImageFilter.CreateErode(line, line),
            };
            canvas.DrawImage(shape, 0, 0, SKSamplingOptions.Default);
            canvas.DrawImage(shape, 0, 0, SKSamplingOptions.Default, inside);
            return;
        }
        using var shadow = new SKPaint
        {
            ImageFilter = SKImageFilter.CreateDropShadowOnly(0, 6 * sharpness, 4 * sharpness, 4 * sharpness, Shadow.ToSkia()),
        };
        canvas.DrawImage(shape, 0, 0, SKSamplingOptions.Default, shadow);
        canvas.DrawImage(shape, 0, 0, SKSamplingOptions.Default);
        canvas.DrawImage(thing, 0, 0, SKSamplingOptions.Default);

        SKImage Layer(Action<SKCanvas> draw)
        {
            var (width, height) = PixelsAt(sharpness);
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            draw(surface.Canvas);
            return surface.Snapshot();
        }
    }

    // The same, grown to all sides. Whole pixels are quick to copy, and it takes many copies.
    static void Spread(SKCanvas canvas, SKImage thing, float reach)
    {
        HashSet<(int X, int Y)> places = [(0, 0)];
        for (int i = 0; i < Copies; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Copies);
            places.Add(((int)MathF.Round(reach * cos), (int)MathF.Round(reach * sin)));
            // A smaller circle of copies, too: the large one alone would leave gaps round thin parts.
            places.Add(((int)MathF.Round(reach / 2 * cos), (int)MathF.Round(reach / 2 * sin)));
        }
        foreach (var (x, y) in places)
            canvas.DrawImage(thing, x, y, SKSamplingOptions.Default);
    }

    static SKRectI BoundsOf(SKBitmap bitmap)
    {
        const byte Faint = 24;
        var pixels = bitmap.GetPixelSpan();
        int stride = bitmap.RowBytes;
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        for (int y = 0; y < bitmap.Height; y++)
        for (int x = 0; x < bitmap.Width; x++)
            if (pixels[y * stride + 4 * x + 3] > Faint)
            {
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                (top, bottom) = (Math.Min(top, y), Math.Max(bottom, y + 1));
            }
        return right > left ? new(left, top, right, bottom) : SKRectI.Empty;
    }
}
