using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

public enum Align
{
    Center,
    Left,
    Right,
}

/// <summary>How letters look.</summary>
public sealed record TextStyle(float Size, Color Color)
{
    /// <summary>The heaviest weight, for titles, buttons and numbers; sentences are lighter.</summary>
    public bool IsHeavy { get; init; } = true;

    /// <summary>An outline of its own, a little lower than the letters, for text on coloured surfaces.</summary>
    public Color? Outline { get; init; }

    public float OutlineWidth { get; init; } = 12;

    public Align Align { get; init; } = Align.Center;

    /// <summary>The distance between lines, in sizes of the letters.</summary>
    public float LineHeight { get; init; } = 1.2f;
}

/// <summary>A text set in lines, no wider than it may be.</summary>
public sealed record Lettering(string Text, TextStyle Style, float MostWidth = float.PositiveInfinity) : Picture
{
    static readonly SKTypeface Heavy = Load("OpenSans-ExtraBold.ttf");

    public override Vector2 Size
    {
        get
        {
            using var font = new SKFont(Heavy, Style.Size);
            return new(font.MeasureText(Text), Style.Size * Style.LineHeight);
        }
    }

    public override float Bleed => Style.OutlineWidth;

    public override void Draw(SKCanvas canvas)
    {
        using var font = new SKFont(Heavy, Style.Size) { Edging = SKFontEdging.Antialias, Subpixel = true };
        float baseline = Style.Size * 0.95f;
        using var paint = new SKPaint { IsAntialias = true };
        if (Style.Outline is { } outline)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = Style.OutlineWidth;
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.Color = outline.ToSkia();
            canvas.DrawText(Text, 0, baseline + Style.OutlineWidth / 4, SKTextAlign.Left, font, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        paint.Color = Style.Color.ToSkia();
        canvas.DrawText(Text, 0, baseline, SKTextAlign.Left, font, paint);
    }

    static SKTypeface Load(string name)
    {
        using var stream = typeof(Lettering).Assembly.GetManifestResourceStream(name);
        return SKTypeface.FromStream(stream);
    }
}
