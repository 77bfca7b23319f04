using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>Stands where there is no picture yet.</summary>
sealed record Nothing : Picture
{
    public override Vector2 Size => Vector2.One;

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas) { }
}
