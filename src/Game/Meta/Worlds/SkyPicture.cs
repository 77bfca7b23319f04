/*
 * Paints a sky from back to front: a gradient, two glows over each other, then a far and a near
 * bank of clouds that hide what lies below them.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.App;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>
/// Warm light in the middle, and a sea of clouds below. It is one picture, since it is drawn again with whatever moves before it, and looks
/// well in a window of any shape.
/// </summary>
sealed record SkyPicture(Color Top, Color Bottom) : Picture
{
    public override Vector2 Size => new(1242, 2208);

    public override float MostSharpness => 1;

    /// <summary>
    /// Judged by the upper colour alone. Night makes the glows weaker and mixes less white into the
    /// clouds.
    /// </summary>
    public bool IsNight => Top.Brightness < 0.3f;

    public override void Draw(SKCanvas canvas)
    {
        using var fade = Skia.Fade(0, Size.Y, Top, Color.Mix(Top, Bottom, 0.6f), Bottom);
        using var paint = new SKPaint { Shader = fade, IsDither = true };
        canvas.DrawPaint(paint);
        Light(canvas, 850, IsNight ? 0.1f : 0.3f);
        Light(canvas, 550, IsNight ? 0.12f : 0.35f);
        var far = Color.Mix(Bottom, Color.White, IsNight ? 0.1f : 0.4f);
        var near = Color.Mix(Bottom, Color.White, IsNight ? 0.2f : 0.72f);
        Clouds(canvas, 840, new(0.6f, far.Fade(0.6f), far.Fade(0.1f)));
        Clouds(canvas, 620, new(2.1f, near.Fade(0.75f), near.Fade(0.25f)));
    }

    /// <summary>
    /// The tint and the strength belong to the layer, so they act on the finished spot as a whole;
    /// 0.3 becomes an alpha of 76. Save and SaveLayer each need their own Restore.
    /// </summary>
    void Light(SKCanvas canvas, float radius, float strength)
    {
        var spot = new Spot(0);
        using var tint = SKColorFilter.CreateBlendMode(Color.Rgb(0xFFF6E8).ToSkia(), SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = tint, Color = SKColors.White.WithAlpha((byte)(255 * strength)) };
        canvas.Save();
        canvas.SaveLayer(paint);
        canvas.Translate(Size.X / 2 - radius, Size.Y / 2 - 180 - radius);
        canvas.Scale(2 * radius / spot.Size.X);
        spot.Draw(canvas);
        canvas.Restore();
        canvas.Restore();
    }

    /// <summary>
    /// Stretches the bank to the full width and the given height, standing on the lower edge: 840
    /// begins at 2208 - 840 = 1368.
    /// </summary>
    void Clouds(SKCanvas canvas, float height, CloudBank bank)
    {
        canvas.Save();
        canvas.Translate(0, Size.Y - height);
        canvas.Scale(Size.X / bank.Size.X, height / bank.Size.Y);
        bank.Draw(canvas);
        canvas.Restore();
    }
}
