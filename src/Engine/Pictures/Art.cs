using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Svg.Skia;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Pictures;

/// <summary>
/// An SVG file of <c>assets/art</c>, in its own colours, greyed, or all in one colour. Icons are white, and so take the colour of their
/// widget without a texture of their own.
/// </summary>
public sealed record Art(string Name) : Picture
{
    static readonly ConcurrentDictionary<string, SKPicture?> Files = new();

    public Color? Tint { get; init; }

    public bool IsGrey { get; init; }

    public override Vector2 Size => File is { CullRect: var box } ? new(box.Width, box.Height) : new(100);

    SKPicture? File => Files.GetOrAdd(Name, Load);

    public override void Draw(SKCanvas canvas)
    {
        if (File is not { } file)
            return;
        using var filter = Filter();
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.DrawPicture(file, paint);
    }

    SKColorFilter? Filter()
    {
        if (Tint is { } tint)
            return SKColorFilter.CreateBlendMode(tint.ToSkia(), SKBlendMode.SrcIn);
        if (!IsGrey)
            return null;
        float[] toGrey = [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0];
        return SKColorFilter.CreateColorMatrix(toGrey);
    }

    // A missing picture is a pity, no reason to stop the game: it is reported once and shows nothing.
    static SKPicture? Load(string name)
    {
        try
        {
            return SKSvg.CreateFromFile(Assets.PathOf($"art/{name}.svg")).Picture
                ?? throw new InvalidDataException($"The art \"{name}\" shows nothing.");
        }
        catch (Exception exception)
        {
            Log.Error("Art", exception);
            return null;
        }
    }
}
