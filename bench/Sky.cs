/*
 * Paints a vertical fade of three colours over its full height; nothing varies from left to right,
 * so 32 units of width are enough.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Bench;

sealed record Sky : Picture
{
    public override Vector2 Size => new(32, 512);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = Skia.Fade(0, Size.Y, Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF));
        using var paint = new SKPaint { Shader = fade };
        canvas.DrawPaint(paint);
    }
}
