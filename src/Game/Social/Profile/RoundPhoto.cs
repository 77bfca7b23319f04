using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>The middle of a photograph, as large among the faces as the hole of a frame.</summary>
sealed record RoundPhoto(Picture Photo) : Picture
{
    const float Radius = 100;

    public override Vector2 Size => new(2 * Faces.Reach * Radius);

    public override void Draw(SKCanvas canvas)
    {
        var middle = Size / 2;
        using var hole = new SKRoundRect(SKRect.Create(middle.X - Radius, middle.Y - Radius, 2 * Radius, 2 * Radius), Radius);
        canvas.ClipRoundRect(hole, antialias: true);
        canvas.Translate(middle.X, middle.Y);
        canvas.Scale(2 * Radius / MathF.Min(Photo.Size.X, Photo.Size.Y));
        canvas.Translate(-Photo.Size.X / 2, -Photo.Size.Y / 2);
        Photo.Draw(canvas);
    }
}
