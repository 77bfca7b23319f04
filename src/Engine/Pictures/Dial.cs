using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A ring that is open below and fills clockwise. What has just been added is white hot.</summary>
/// <param name="Share">How full it is, from 0 to 1.</param>
/// <param name="Width">How thick it is, as a share of its radius.</param>
public sealed record Dial(float Share, float Width, Color Track, Color Light, Color Deep) : Picture
{
    const float Radius = 200;

    // Where it begins, in degrees from the right, and how far it reaches.
    const float Start = 136;
    const float Whole = 268;

    /// <summary>The share that came last.</summary>
    public float Fresh { get; init; }

    public override Vector2 Size => new(2 * Radius);

    public override void Draw(SKCanvas canvas)
    {
        float thickness = Width * Radius;
        float middle = Radius - thickness / 2;
        var box = new SKRect(Radius - middle, Radius - middle, Radius + middle, Radius + middle);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeCap = SKStrokeCap.Round,
        };
        Arc(0, 1, thickness, Track);
        if (Share <= 0)
            return;
        // A dark edge first, so that it stands out from white as well.
        Arc(0, Share, thickness, Deep);
        Arc(0, Share, 0.72f * thickness, Light);
        if (Fresh > 0)
            Arc(Share - Fresh, Fresh, 0.72f * thickness, Color.White);

        void Arc(float from, float share, float width, Color color)
        {
            paint.StrokeWidth = width;
            paint.Color = color.ToSkia();
            canvas.DrawArc(box, Start + Whole * from, Whole * share, false, paint);
        }
    }
}
