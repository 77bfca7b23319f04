using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>White all over: shown in a colour, it fills a box with that colour.</summary>
public sealed record Plain : Picture
{
    public static readonly Plain White = new();

    public override Vector2 Size => Vector2.One;

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas) => canvas.Clear(SKColors.White);
}
