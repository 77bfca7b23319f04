/*
 * Joins eleven circles and a rectangle into one path, so that a single fade from Top to Bottom
 * runs through the whole bank.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>A row of round clouds, to be stretched as wide as the window is.</summary>
sealed record CloudBank(float Start, Color Top, Color Bottom) : Picture
{
    const int Puffs = 11;

    public override Vector2 Size => new(1242, 800);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var clouds = new SKPathBuilder();
        for (int i = 0; i < Puffs; i++)
        {
            // Start shifts both waves, so banks with different values differ in outline; radii
            // stay between 64 and 156.
            float radius = 110 + 46 * MathF.Sin(2.3f * i + Start);
            // Dividing by Puffs - 1 puts the first centre at 0 and the last at 1242.
            clouds.AddCircle(Size.X * i / (Puffs - 1), 190 + 30 * MathF.Cos(1.7f * i + Start), radius);
        }
        // These are edges, not a size: the body ends at 800.
        clouds.AddRect(new(0, 200, Size.X, Size.Y));
        using var path = clouds.Detach();
        using var fade = Skia.Fade(60, 640, Top, Bottom);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade };
        canvas.DrawPath(path, paint);
    }
}
