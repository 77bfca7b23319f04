/*
 * Draws one letter by stroking the same path many times, each time a little higher, so that a flat
 * line looks like a thick body. Draw works from the back to the front: a blurred shadow, the side
 * and face of the rim, the coloured slabs from the lowest up, then a thin shine. Each later stroke
 * covers part of the earlier ones, so the order matters.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>A letter of the game's name as a thick, glossy toy.</summary>
/// <param name="Line">The way of its stroke, as an SVG path that begins at the upper left.</param>
/// <param name="Colors">One for each slab it is piled from, the lowest first.</param>
public sealed record LogoLetter(string Line, Vector2 Room, params Color[] Colors) : Picture
{
    const float Thickness = 40;
    const float Rim = 11;
    const float Depth = 20;
    const float Slab = 17;
    const float Lip = 9;
    /// <summary>
    /// A stroke reaches half its width beyond the path: (40 + 2 * 11) / 2 = 31.
    /// </summary>
    const float Margin = Thickness / 2 + Rim;

    static readonly Color RimColor = Color.Rgb(0x43358F);

    /// <summary>What its line encloses is filled.</summary>
    public bool IsFilled { get; init; }

    public override Vector2 Size => Room + new Vector2(2 * Margin, 2 * Margin + Depth + Pile);

    public override float Bleed => 16;

    /// <summary>
    /// How far the lowest slab lies under the highest: three colours give 2 * 17 = 34.
    /// </summary>
    float Pile => (Colors.Length - 1) * Slab;

    public override void Draw(SKCanvas canvas)
    {
        canvas.Translate(Margin, Margin);
        using var line = SKPath.ParseSvgPathData(Line);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = IsFilled ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6))
        {
            paint.MaskFilter = blur;
            Show(Thickness + 2 * Rim, Color.Rgb(0x160A3C, 0.35f), Pile + Depth + 4);
            // The paint is used again for all that follows, which must be sharp.
            paint.MaskFilter = null;
        }
        Extrude(Thickness + 2 * Rim, RimColor.Shaded(), Pile + Depth, Pile);
        Extrude(Thickness + 2 * Rim, RimColor, Pile, 0);
        for (int i = 0; i < Colors.Length; i++)
        {
            // Counted downwards, so the first colour is the lowest. With three colours the faces
            // lie at 29.5, 12.5 and -4.5.
            float lower = Pile - i * Slab - Lip / 2;
            Extrude(Thickness, Colors[i].Shaded(), lower + Lip, lower);
            using var fade = Skia.Fade(-Thickness / 2, Room.Y + Thickness / 2, Color.Mix(Colors[i], Color.White, 0.3f), Colors[i]);
            paint.Shader = fade;
            // The shader gives the colour here; opaque white only keeps it at full strength.
            Show(Thickness, Color.White, lower);
            paint.Shader = null;
        }
        using var shine = Skia.Fade(0, Room.Y * 0.8f, Color.White.Fade(0.8f), Color.White.Fade(0));
        paint.Shader = shine;
        // A filled letter would otherwise have its whole inside covered by the shine.
        paint.Style = SKPaintStyle.Stroke;
        canvas.Translate(-Thickness * 0.14f, 0);
        Show(Thickness * 0.17f, Color.White, -Lip / 2 - Thickness * 0.2f);

        void Extrude(float width, Color color, float from, float to)
        {
            // So round a line shows no steps of this size.
            const float step = 4;
            for (float lower = from; lower > to; lower -= step)
                Show(width, color, lower);
            // The loop stops short of the end, so the last stroke is set exactly there: from 9 to
            // 0 it draws at 9, 5, 1 and then 0.
            Show(width, color, to);
        }

        void Show(float width, Color color, float lower)
        {
            paint.StrokeWidth = width;
            paint.Color = color.ToSkia();
            canvas.Save();
            canvas.Translate(0, lower);
            canvas.DrawPath(line, paint);
            canvas.Restore();
        }
    }
}
