/*
 * Draws a white hexagon, a smaller one in the tile's colour over it, and the symbol on top, opaque
 * even where its own colour is faded.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>A tile with its symbol, as a small flat sign with a white edge.</summary>
sealed record SymbolTile(BlockStyleInfo Style) : Picture
{
    const float Share = 0.66f;

    public override Vector2 Size => new(100);

    public override void Draw(SKCanvas canvas)
    {
        var middle = new SKPoint(50, 50);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawHexagon(paint, middle, 50, 10);
        paint.Color = Style.Color.ToSkia();
        canvas.DrawHexagon(paint, middle, 42, 8);
        // Keeps the middle in place: 50 * 0.34 = 17, and 17 + 50 * 0.66 = 50. Scaling first would
        // shrink this shift, too.
        canvas.Translate(50 * (1 - Share), 50 * (1 - Share));
        canvas.Scale(Share);
        (Style.SymbolSprite with { Tint = Style.SymbolColor with { A = 1 } }).Draw(canvas);
    }
}
