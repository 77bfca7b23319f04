using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Svg.Skia;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Pictures;

/// <summary>An SVG file of <c>assets/art</c>, in its own colours, greyed, or all in one colour.</summary>
public sealed record Art(string Name) : Picture
{
    static readonly ConcurrentDictionary<string, SKPicture> Files = new();

    public Color? Tint { get; init; }

    public bool IsGrey { get; init; }

    public override Vector2 Size => new(File.CullRect.Width, File.CullRect.Height);

    SKPicture File => Files.GetOrAdd(Name, Load);

    public override void Draw(SKCanvas canvas)
    {
        using var filter = Filter();
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.DrawPicture(File, paint);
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

    static SKPicture Load(string name) =>
        SKSvg.CreateFromFile(Assets.PathOf($"art/{name}.svg")).Picture
        ?? throw new InvalidDataException($"The art \"{name}\" cannot be read.");
}
