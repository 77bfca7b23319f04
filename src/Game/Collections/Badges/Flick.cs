using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>A white bow with a tip, from behind a thing round its right side to the front: it can be spun.</summary>
sealed record Flick : Picture
{
    public override Vector2 Size => new(160, 150);

    public override void Draw(SKCanvas canvas)
    {
        using var fade = Skia.Fade(14, 80, Color.White.Fade(0), Color.White);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 16,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Shader = fade,
        };
        using var path = SKPath.ParseSvgPathData("M30 14C120 20 176 62 126 92C106 104 76 110 46 112M80 80L42 112L84 138");
        canvas.DrawPath(path, paint);
    }
}
