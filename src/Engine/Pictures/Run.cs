/*
 * Holds one piece at its final size and position, so that it can be drawn or tested against a
 * point without setting the text again. Covers takes in the borders and the full height of the
 * line, not just the letters.
 */
using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A piece in its place: where its letters begin, on their baseline, and what its line covers of the height.</summary>
readonly record struct Run(TextPiece Piece, float Size, Vector2 Start, float Width, float Top, float Bottom)
{
    public bool Covers(Vector2 point) => point.X >= Start.X && point.X <= Start.X + Width && point.Y >= Top && point.Y <= Bottom;

    public void Draw(SKCanvas canvas, SKPaint paint, float lower)
    {
        float baseline = Start.Y + lower;
        // The underline comes before the check for glyphs, so a link without any still gets one.
        // At size 50 it starts 6 below the baseline and is 3.5 thick.
        if (Piece.Look.Link is not null)
            canvas.DrawRect(Start.X, baseline + 0.12f * Size, Width, 0.07f * Size, paint);
        if (Piece.Glyphs.Length == 0)
            return;
        using var font = Piece.Typeface.At(Size);
        using var builder = new SKTextBlobBuilder();
        var places = new SKPoint[Piece.Places.Length];
        for (int i = 0; i < places.Length; i++)
            places[i] = new(Start.X + Piece.Places[i].X * Size, baseline + Piece.Places[i].Y * Size);
        builder.AddPositionedRun(Piece.Glyphs, font, places);
        using var blob = builder.Build();
        canvas.DrawText(blob, 0, 0, paint);
    }
}
