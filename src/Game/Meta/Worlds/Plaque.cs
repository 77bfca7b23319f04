/*
 * Draws a pill-shaped card as one path painted twice, first in the lip colour and lower down, then
 * with a gradient and higher up, so that the first shows as a rim below.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>A small card that stands in the world, for a number. It may point down to what it speaks of.</summary>
sealed record Plaque(Tone Tone, bool Points) : Picture
{
    /// <summary>
    /// The empty margin leaves room for both shifts in Draw: a lip that ends at 92 moves down to
    /// 98, still inside 100.
    /// </summary>
    const float Edge = 8;
    const float Tip = 24;

    public override Vector2 Size => new(204, 100 + (Points ? Tip : 0));

    public override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(Edge, Edge, Size.X - Edge, 100 - Edge);
        using var outline = new SKPathBuilder();
        outline.AddRoundRect(new SKRoundRect(box, box.Height / 2));
        if (Points)
        {
            outline.MoveTo(Size.X / 2 - 22, box.Bottom - 6);
            outline.LineTo(Size.X / 2, Size.Y - Edge);
            outline.LineTo(Size.X / 2 + 22, box.Bottom - 6);
            outline.Close();
        }
        using var path = outline.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = Tone.Lip.ToSkia() };
        canvas.Translate(0, 6);
        canvas.DrawPath(path, paint);
        // This adds to the first shift, so the face lies 3 above its place and 9 above the lip.
        canvas.Translate(0, -9);
        using var fade = Skia.Fade(box.Top, box.Bottom, Tone.Top, Tone.Bottom);
        paint.Shader = fade;
        canvas.DrawPath(path, paint);
    }
}
