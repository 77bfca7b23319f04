using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>Distances from the four edges of a box.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all) { }

    public Vector2 Sum => new(Left + Right, Top + Bottom);
}

/// <summary>
/// Something flat, drawn as vectors and baked into a texture once for every sharpness it is seen at. Pictures are values: equal
/// ones share a texture, so a widget may make a new one whenever its state changes.
/// </summary>
public abstract record Picture
{
    /// <summary>The box it is drawn for, in units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>How far from each edge it keeps its shape when it is shown in a larger box; between them it is stretched.</summary>
    public virtual Edges Slices => default;

    /// <summary>How far it reaches beyond its box on all sides, for soft shadows.</summary>
    public virtual float Bleed => 0;

    /// <summary>The pixels to a unit beyond which nobody sees a difference: soft and plain things need few.</summary>
    public virtual float MostSharpness => float.PositiveInfinity;

    /// <summary>Draws it in units, the box's upper left corner at the origin, y down.</summary>
    public abstract void Draw(SKCanvas canvas);

    /// <summary>Its size in pixels at a sharpness, bleed included.</summary>
    public (int Width, int Height) PixelsAt(float sharpness) =>
        (
            Math.Max(1, (int)MathF.Ceiling((Size.X + 2 * Bleed) * sharpness)),
            Math.Max(1, (int)MathF.Ceiling((Size.Y + 2 * Bleed) * sharpness))
        );

    /// <summary>Draws it into pixels with premultiplied alpha, red first.</summary>
    public SKBitmap Bake(float sharpness) => Bake(sharpness, Draw);

    private protected SKBitmap Bake(float sharpness, Action<SKCanvas> draw)
    {
        var (width, height) = PixelsAt(sharpness);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(sharpness);
        canvas.Translate(Bleed, Bleed);
        draw(canvas);
        return bitmap;
    }
}
