using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>Violet night with light in its middle. It is one picture, since all of it is drawn again with whatever moves before it.</summary>
sealed record PackSky : Picture
{
    /// <summary>It covers a window of any shape.</summary>
    public const float Width = 4400;

    const float Unit = 1024 / Width;

    public override Vector2 Size => new(1024);

    public override float MostSharpness => 1;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = Skia.Fade(256, 768, Color.Rgb(0x2A2164), Color.Rgb(0x38267A), Color.Rgb(0x302262));
        using var paint = new SKPaint { Shader = fade, IsDither = true };
        canvas.DrawPaint(paint);
        Light(canvas, new Spot(0), 2000, Color.Rgb(0x8A4DFF, 0.6f));
        Light(canvas, new Rays(), 3600, Palette.Current.Rays);
        Light(canvas, new Spot(0), 1200, Color.Rgb(0xFF7AC8, 0.4f));
    }

    void Light(SKCanvas canvas, Picture light, float width, Color color)
    {
        using var tint = SKColorFilter.CreateBlendMode((color with { A = 1 }).ToSkia(), SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = tint, Color = SKColors.White.WithAlpha((byte)(255 * color.A)) };
        canvas.SaveLayer(paint);
        canvas.Translate((Size.X - width * Unit) / 2, (Size.Y - width * Unit) / 2);
        canvas.Scale(width * Unit / light.Size.X);
        light.Draw(canvas);
        canvas.Restore();
    }
}
