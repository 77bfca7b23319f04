using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>Keeps the place of a picture that is on its way.</summary>
sealed record Awaited : Picture
{
    public override Vector2 Size => Vector2.One;

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas) { }
}
